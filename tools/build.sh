# Sourced by the commands at the root: installs what the machine lacks, builds, packs the resources.

root=$(cd "$(dirname "${BASH_SOURCE[0]}")/.." && pwd)
cd "$root"

install_packages() {
    local installed missing
    installed=$(dpkg-query -W -f='${Package} ${Status}\n' | sed -n 's/ [a-z]* ok installed$//p')
    missing=($(grep -vxF "$installed" tools/packages.txt || true))
    # Any JDK and any node will do, also one that did not come as a package.
    command -v javac >/dev/null && missing=("${missing[@]/default-jdk-headless/}")
    command -v npm >/dev/null || missing+=(npm)
    missing=(${missing[@]})
    [ ${#missing[@]} -eq 0 ] && return
    echo "installing: ${missing[*]}"
    local sudo=
    [ "$(id -u)" = 0 ] || sudo=sudo
    $sudo apt-get update -qq
    $sudo env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends "${missing[@]}" >/dev/null
}

# build KIND TARGET...   with KIND play (optimised) or test (sanitized). JOBS=3 leaves cores to others.
build() {
    local kind=$1 sanitize=OFF
    shift
    [ "$kind" = test ] && sanitize=ON
    [ -f "build/$kind/build.ninja" ] || cmake -S . -B "build/$kind" -G Ninja -DSANITIZE=$sanitize >/dev/null
    ninja -C "build/$kind" --quiet ${JOBS:+-j$JOBS} "$@"
}

pack() {
    build play pack
    build/play/bin/pack content build/resources
}
