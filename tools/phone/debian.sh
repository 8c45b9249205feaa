# Debian's own versions of other years, unpacked beside each other, outside the checkout and only once. Sourced, not run.

toolchain=${XDG_CACHE_HOME:-$HOME/.cache}/shamblestorm
mkdir -p "$toolchain"

archive() { # where this machine gets its packages from
    apt-get indextargets --format '$(REPO_URI)' 'Codename: bookworm' 'Created-By: Packages' | head -n 1
}

apt_of() { # year's name, apt-get's words...
    local suite=$1 lists=$toolchain/lists/$1 from; shift
    from=$(archive)
    [ -n "$from" ] || { install_missing debian-archive-keyring; as_root apt-get update; from=$(archive); }
    [ -n "$from" ] || { say "apt knows no package server for Debian 12"; return 1; }
    mkdir -p "$lists/state/partial" "$lists/cache/archives/partial"
    local key="signed-by=/usr/share/keyrings/debian-archive-keyring.gpg"
    printf "%s [$key] $from $suite main\n" deb deb-src >"$lists/sources.list"
    local settings=(-qq -o Dir::Etc::SourceList="$lists/sources.list" -o Dir::Etc::SourceParts=/dev/null
        -o Dir::State::Lists="$lists/state" -o Dir::Cache="$lists/cache" -o APT::Sandbox::User=root
        -o Acquire::Retries=5)
    apt-get "${settings[@]}" update
    apt-get "${settings[@]}" "$@"
}

once() { # folder, command...: runs it inside a new folder, unless the same has been done there before
    local folder=$toolchain/$1; shift
    [ "$(cat "$folder/.made-by" 2>/dev/null)" != "$*" ] || return 0
    rm -rf "$folder"; mkdir -p "$folder"
    (cd "$folder" && quietly "$@")
    echo "$*" >"$folder/.made-by"
}

unpack() { # year's name, packages...
    apt_of "$1" download "${@:2}"
    for package in *.deb; do dpkg -x "$package" .; done
    rm ./*.deb
}

unpack_sources() { # year's name, packages...
    apt_of "$1" source --only-source "${@:2}"
    rm -f ./*.tar.* ./*.dsc
}
