#!/usr/bin/env bash
# Takes the README's picture anew.
set -e
cd "$(dirname "$(readlink -f "$0")")"
saves=$(mktemp -d)
trap 'rm -rf "$saves"' EXIT
../play --seconds 3.6 --seed 1 --input ../.ci/walk.txt --data "$saves" --size 800x450 --shot picture.png
