# Sourced by the commands at the root: installs what the machine lacks, builds, packs the resources.

root=$(cd "$(dirname "${BASH_SOURCE[0]}")/.." && pwd)
cd "$root"

install_packages() {
    local missing=() package
    for package in $(cat tools/packages.txt); do
        dpkg-query -W -f='${Status}' "$package" 2>/dev/null | grep -q 'ok installed' || missing+=("$package")
    done
    # Any JDK and any node will do, also one that did not come as a package.
    command -v javac >/dev/null && missing=("${missing[@]/default-jdk-headless/}")
    command -v npm >/dev/null || missing+=(npm)
    missing=(${missing[@]})
    [ ${#missing[@]} -eq 0 ] && return
    echo "installing: ${missing[*]}"
    local sudo=
    [ "$(id -u)" = 0 ] || sudo=sudo
    $sudo apt-get update -qq
    DEBIAN_FRONTEND=noninteractive $sudo apt-get install -y -qq --no-install-recommends "${missing[@]}" >/dev/null
}

# build KIND TARGET...   with KIND play (optimised) or test (sanitized)
build() {
    local kind=$1 sanitize=OFF
    shift
    [ "$kind" = test ] && sanitize=ON
    [ -f "build/$kind/build.ninja" ] || cmake -S . -B "build/$kind" -G Ninja -DSANITIZE=$sanitize >/dev/null
    ninja -C "build/$kind" --quiet "$@"
}

pack() {
    build play pack
    build/play/bin/pack content build/resources
}
