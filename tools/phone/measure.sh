#!/usr/bin/env bash
# measure.sh [STAGE...]: prints what a frame of ./stage horde, or of other stages, costs on a phone's page. Below 10 ms
# with the processor slowed six times it leaves a middling phone enough room.
set -euo pipefail
here=$(dirname "$(readlink -f "${BASH_SOURCE[0]}")")
. "$here/../packages.sh"
install_missing chromium nodejs
[ $# -gt 0 ] || set -- horde
exec node "$here/measure.mjs" "$("$here/page.sh" stage)" "$@"
