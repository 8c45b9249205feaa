# What the scripts here share: how to speak, and how to get what is missing from Debian. Sourced, not run.

say() { echo "$*" >&2; }

quietly() { # runs a command and shows what it said only if it fails
    local log; log=$(mktemp)
    "$@" >"$log" 2>&1 && { rm -f "$log"; return; }
    cat "$log" >&2; rm -f "$log"
    say "This failed: $*"
    return 1
}

as_root() {
    [ "$(id -u)" != 0 ] || { "$@"; return; }
    command -v sudo >/dev/null || { say "Root has to run this, then try again: $*"; return 1; }
    sudo "$@"
}

install_missing() { # packages...
    command -v dpkg-query >/dev/null || { say "Not a Debian system: these packages are needed: $*"; return 0; }
    local package installed missing=()
    installed=$(dpkg-query -W -f '${Package} ${db:Status-Status}\n' "$@" 2>/dev/null || true)
    for package in "$@"; do
        grep -qxF "$package installed" <<<"$installed" || missing+=("$package")
    done
    [ ${#missing[@]} -gt 0 ] || return 0

    say "Installing from Debian: ${missing[*]}"
    as_root true # asks for the password where it can be seen
    quietly as_root apt-get update
    quietly as_root env DEBIAN_FRONTEND=noninteractive apt-get -o DPkg::Lock::Timeout=600 install -y \
        --no-install-recommends "${missing[@]}"
}
