#!/usr/bin/env bash
# page.sh [PROGRAM]: compiles the game (shamblestorm) or the stages (stage) into a page for a phone's web view, and prints
# the folder where PROGRAM.html lies. Made for Debian 12; its compiler is kept outside the checkout.
set -euo pipefail
root=$(cd "$(dirname "$(readlink -f "${BASH_SOURCE[0]}")")/../.." && pwd)
. "$root/tools/packages.sh"
. "$root/tools/phone/debian.sh"
program=${1:-shamblestorm} out=$root/out/page

get_compiler() {
    install_missing clang-19 lld-19 llvm-19 node-acorn nodejs python3 cmake ninja-build ccache dpkg-dev
    # The scripts and the standard library are of Debian 13: those of Debian 12 know neither coroutines nor ranges.
    once compiler unpack trixie emscripten binaryen libc6 libstdc++6 libgcc-s1
    once sources unpack_sources bookworm bullet libsdl2 freetype libpng1.6 zlib meshoptimizer lua5.4
    local unpacked=$toolchain/compiler/usr tools=$toolchain/compiler/tools
    local libraries=$unpacked/lib/x86_64-linux-gnu
    ln -sfn /usr/share/nodejs "$unpacked/share/emscripten/node_modules"
    mkdir -p "$tools/bin"
    for tool in "$unpacked"/bin/wasm*; do # each runs with the C library that it was made for
        printf '#!/bin/sh\nexec %s/ld-linux-x86-64.so.2 --library-path %s %s "$@"\n' "$libraries" "$libraries" "$tool" \
            >"$tools/bin/${tool##*/}"
    done
    chmod +x "$tools"/bin/*
    cat >"$tools/config.py" <<END
LLVM_ROOT = '/usr/bin'
LLVM_ADD_VERSION = CLANG_ADD_VERSION = '19'
BINARYEN_ROOT = '$tools'
NODE_JS = '/usr/bin/node'
FROZEN_CACHE = True
END
    # Debian's own Python: another one that comes first may be too old, and slow to start for each file.
    export EM_CONFIG=$tools/config.py EMSDK_PYTHON=/usr/bin/python3 PATH=$unpacked/share/emscripten:$PATH
}

compile() { # source folder, build folder, target, settings...
    local from=$1 to=$2 target=$3; shift 3
    grep -qsxF "CMAKE_HOME_DIRECTORY:INTERNAL=$from" "$to/CMakeCache.txt" || rm -rf "$to" # made for another checkout
    [ -f "$to/build.ninja" ] || quietly emcmake cmake -G Ninja -DCMAKE_BUILD_TYPE=Release -S "$from" -B "$to" "$@"
    quietly ninja --quiet ${JOBS:+-j "$JOBS"} -C "$to" "$target"
}

baked=$("$root/tools/setup.sh" bake art)/baked
export CCACHE_BASEDIR=$root CCACHE_NOHASHDIR=1 CCACHE_SLOPPINESS=pch_defines,time_macros # as in setup.sh
exec 9>"$toolchain/lock"; flock 9 # builds side by side share the toolchain
get_compiler
recipe=$toolchain/recipe # a copy, which stays whatever becomes of this checkout
mkdir -p "$recipe"
cmp -s "$root/tools/phone/libraries/CMakeLists.txt" "$recipe/CMakeLists.txt" ||
    cp "$root/tools/phone/libraries/CMakeLists.txt" "$recipe"
compile "$recipe" "$toolchain/libraries" all -DSOURCES="$toolchain/sources"
flock -u 9
compile "$root" "$out" "$program" -DLIBRARIES="$toolchain/libraries" -DBAKED="$baked" -DFOR_PLAYERS=ON
echo "$out"
