#!/usr/bin/env bash
# Takes the README's picture anew.
set -e
cd "$(dirname "$(readlink -f "$0")")"
../play --seconds 3.6 --seed 1 --input ../.ci/walk.txt --size 800x450 --shot picture.png
