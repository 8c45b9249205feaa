#!/usr/bin/env bash
# setup.sh [--sanitize] TARGET...: installs what is missing, configures, builds, and prints the folder of the programs.
# Says nothing else on the standard output. Made for Debian 12; elsewhere it leaves the packages to you.
# JOBS=2 keeps it to two compilers at once, for builds side by side.
set -euo pipefail
root=$(cd "$(dirname "$(readlink -f "${BASH_SOURCE[0]}")")/.." && pwd)

packages=(
    g++ cmake ninja-build ccache mold pkg-config
    libsdl2-dev libegl-dev libgles-dev libbullet-dev libopenal-dev libfreetype-dev libcurl4-openssl-dev liblua5.4-dev
    libpng-dev libglm-dev nlohmann-json3-dev libtinygltf-dev libmeshoptimizer-dev libstb-dev libvorbis-dev
    libgtest-dev
    libgl1-mesa-dri   # draws without a GPU
    fonts-quicksand   # the game's letters
    ca-certificates   # to trust servers
)

. "$root/tools/packages.sh"

build() { # folder, targets...
    local folder=$1; shift
    set -- ${JOBS:+-j "$JOBS"} "$@"
    if [ -t 2 ]; then
        ninja -C "$folder" "$@" >&2 && printf '\e[A\e[K\e[A\e[K' >&2 # leaves no trace of a build that went well
    else
        quietly ninja --quiet -C "$folder" "$@"
    fi
}

folder="$root/out/build"
options=()
if [ "${1:-}" = --sanitize ]; then
    folder="$root/out/sanitized"
    options=(-DSANITIZE=ON)
    shift
fi

install_missing "${packages[@]}"
# Without the last, nothing that uses precompiled headers is ever found again.
export CCACHE_BASEDIR="$root" CCACHE_NOHASHDIR=1 CCACHE_SLOPPINESS=pch_defines,time_macros
mkdir -p "$root/out"
exec 9>"$folder.lock"; flock 9 # two commands at once would build into each other
# A folder that was configured elsewhere, before the project moved here, can't be used.
grep -qsxF "CMAKE_HOME_DIRECTORY:INTERNAL=$root" "$folder/CMakeCache.txt" || rm -rf "$folder"
if [ ! -f "$folder/build.ninja" ]; then
    say "Building for the first time: this takes a few minutes"
    quietly cmake -G Ninja -S "$root" -B "$folder" "${options[@]}"
fi
build "$folder" "$@"
echo "$folder"
