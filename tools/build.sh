# Sourced by the commands at the root: installs what the machine lacks, builds, packs the resources.
set -o pipefail

root=$(cd "$(dirname "${BASH_SOURCE[0]}")/.." && pwd)
cd "$root"

# follow STEP COMMAND...   names the step once the command counts in lines like "[3/639] name". A terminal also shows how
# far it is. All else that the command says is passed on.
follow() {
    local step=$1 begun= clear= line
    shift
    [ ! -t 1 ] || clear=$'\r\e[K'
    "$@" | {
        while IFS= read -r line; do
            case $line in
                "ninja: Entering"* | "ninja: no work to do." | *"] Re-"* | "-- "*) ;;
                "["*/*"] "*)
                    [ "$begun" ] || echo "$step"
                    begun=1
                    [ ! "$clear" ] || printf '%s' "$clear" "  ${line%%]*}]"
                    ;;
                *) printf '%s\n' "$clear$line" ;;
            esac
        done
        printf '%s' "$clear"
    }
}

# apt's own count is in per cent: first of what it fetches, then of what it sets up.
apt_install() {
    local sudo=
    [ "$(id -u)" = 0 ] || sudo=sudo
    echo "[0/100] "
    $sudo apt-get update -qq
    # The packages' own scripts write to the same output as apt: the count needs another one, which sudo would close.
    $sudo env DEBIAN_FRONTEND=noninteractive sh -c 'exec apt-get install -y -qq --no-install-recommends \
        -o APT::Status-Fd=3 "$@" 3>&1 >/dev/null' sh "$@" |
        sed -unE 's|^..status:[^:]*:([0-9]+).*|[\1/100] |p'
}

# install_packages [MORE...]
install_packages() {
    local installed missing
    installed=$(dpkg-query -W -f='${Package} ${Status}\n' | sed -n 's/ [a-z]* ok installed$//p')
    missing=($(printf '%s\n' "$@" | cat tools/packages.txt - | grep -vxF "$installed" || true))
    # Any JDK and any node will do, also one that did not come as a package.
    command -v javac >/dev/null && missing=("${missing[@]/default-jdk-headless/}")
    command -v npm >/dev/null || missing+=(npm)
    missing=(${missing[@]})
    [ ${#missing[@]} -eq 0 ] || follow "installing: ${missing[*]}" apt_install "${missing[@]}"
}

# configure KIND [OPTION...]   once; the options are for cmake.
configure() {
    local sanitize=OFF
    [ "$1" = test ] && sanitize=ON
    [ -f "build/$1/build.ninja" ] || cmake -S . -B "build/$1" -G Ninja -DSANITIZE=$sanitize "${@:2}" >/dev/null
}

# build KIND TARGET...   with KIND play (optimised) or test (sanitized). JOBS=3 leaves cores to others.
build() {
    local kind=$1
    shift
    configure "$kind"
    follow "building: ${*:-all}" ninja -C "build/$kind" ${JOBS:+-j$JOBS} "$@"
}

pack() {
    build play pack
    follow "packing pictures and sounds" build/play/bin/pack content build/resources
}
