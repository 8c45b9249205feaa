#!/usr/bin/env bash
# check.sh PNG: builds the page and plays it in Chromium, as a phone shows it. PNG shows what was seen last.
set -euo pipefail
here=$(dirname "$(readlink -f "${BASH_SOURCE[0]}")")
. "$here/../packages.sh"
install_missing chromium nodejs
exec node "$here/check.mjs" "$("$here/page.sh")" "$1"
