#!/usr/bin/env bash
# setup.sh [--sanitize] TARGET...: installs what is missing, configures, builds, and prints the folder of the programs.
# Says nothing else on the standard output. Made for Debian 12; elsewhere it leaves the packages to you.
# JOBS=2 keeps it to two compilers at once, for builds side by side.
set -euo pipefail
root=$(cd "$(dirname "$(readlink -f "${BASH_SOURCE[0]}")")/.." && pwd)

packages=(
    g++ cmake ninja-build ccache mold pkg-config
    libsdl2-dev libegl-dev libgles-dev libbullet-dev libopenal-dev libfreetype-dev libcurl4-openssl-dev liblua5.4-dev
    libpng-dev libglm-dev nlohmann-json3-dev libtinygltf-dev libmeshoptimizer-dev libstb-dev libgtest-dev
    libgl1-mesa-dri   # draws without a GPU
    fonts-quicksand   # the game's letters
    ca-certificates   # to trust servers
)

say() { echo "$*" >&2; }

quietly() { # runs a command and shows what it said only if it fails
    local log; log=$(mktemp)
    "$@" >"$log" 2>&1 && { rm -f "$log"; return; }
    cat "$log" >&2; rm -f "$log"
    say "This failed: $*"
    return 1
}

install_missing() {
    command -v dpkg-query >/dev/null || { say "Not a Debian system: these packages are needed: ${packages[*]}"; return 0; }
    local installed missing=() as_root=()
    installed=$(dpkg-query -W -f '${Package} ${db:Status-Status}\n' "${packages[@]}" 2>/dev/null || true)
    for package in "${packages[@]}"; do
        grep -qxF "$package installed" <<<"$installed" || missing+=("$package")
    done
    [ ${#missing[@]} -gt 0 ] || return 0

    if [ "$(id -u)" != 0 ]; then
        command -v sudo >/dev/null || { say "Install these packages as root, then try again: ${missing[*]}"; return 1; }
        as_root=(sudo)
    fi
    say "Installing from Debian${as_root:+ through sudo}: ${missing[*]}"
    "${as_root[@]}" true # asks for the password where it can be seen
    quietly "${as_root[@]}" apt-get update
    quietly "${as_root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -y --no-install-recommends "${missing[@]}"
}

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

install_missing
# Without the last, nothing that uses precompiled headers is ever found again.
export CCACHE_BASEDIR="$root" CCACHE_NOHASHDIR=1 CCACHE_SLOPPINESS=pch_defines,time_macros
# A folder that was configured elsewhere, before the project moved here, can't be used.
grep -qsxF "CMAKE_HOME_DIRECTORY:INTERNAL=$root" "$folder/CMakeCache.txt" || rm -rf "$folder"
if [ ! -f "$folder/build.ninja" ]; then
    say "Building for the first time: this takes a few minutes"
    quietly cmake -G Ninja -S "$root" -B "$folder" "${options[@]}"
fi
build "$folder" "$@"
echo "$folder"
