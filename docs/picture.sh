#!/usr/bin/env bash
# Takes the README's picture anew: the tenth wave, played by the game itself.
set -e
cd "$(dirname "$(readlink -f "$0")")"
../stage wave 10 auto --seconds 16 --seed 3 --size 800x450 --shot picture.png
