# What `play` and `test` share: installs the missing packages and builds. Both start it from the project's folder.
# shellcheck shell=bash

export PATH="${PATH:-}:/usr/local/sbin:/usr/local/bin:/usr/sbin:/usr/bin:/sbin:/bin"

fail() {
  echo "$*" >&2
  exit 1
}

# install_missing play|test
install_missing() {
  local wanted missing=() package end=
  [[ $1 == play ]] && end='/^# to test/Q'
  mapfile -t wanted < <(sed -e "$end" -e '/^#/d' -e '/^$/d' cmake/packages.txt)
  for package in "${wanted[@]}"; do
    dpkg-query -W -f '${db:Status-Status}\n' "$package" 2>/dev/null | grep -qx installed || missing+=("$package")
  done
  [[ ${#missing[@]} -eq 0 ]] && return

  command -v apt-get >/dev/null ||
    fail "Armoured Train needs these Debian packages, or what stands for them on this system: ${missing[*]}"
  echo "To build and run Armoured Train, these Debian packages will be installed: ${missing[*]}"
  local admin=()
  if [[ $EUID -ne 0 ]]; then
    command -v sudo >/dev/null || fail "Only root can do that, and there is no sudo. Have them installed as root, then start again."
    admin=(sudo)
  fi
  # `env`, because sudo drops variables.
  admin+=(env DEBIAN_FRONTEND=noninteractive apt-get -q)
  "${admin[@]}" update
  "${admin[@]}" install --yes --no-install-recommends "${missing[@]}" ||
    fail "The packages could not be installed. Armoured Train is made for Debian 12."
  # What was configured before doesn't know the new packages.
  rm -f build/*/build.ninja
}

# build PRESET TARGET...
build() {
  local preset=$1 folder=build/$1 jobs memory
  shift
  # A folder that was moved or copied is configured anew.
  grep -qsxF "CMAKE_HOME_DIRECTORY:INTERNAL=$PWD" "$folder/CMakeCache.txt" || rm -rf "$folder"
  { mkdir -p "$folder" && [[ -w $folder ]]; } || fail "$PWD/$folder can't be written. Does it belong to another user?"
  if [[ ! -f $folder/build.ninja ]]; then
    echo "Building Armoured Train, which takes a few minutes the first time"
    cmake --preset "$preset" >"$folder/configure.log" 2>&1 || fail "$(<"$folder/configure.log")"
  fi
  # A compiler may take one and a half gigabytes.
  jobs=$(nproc)
  memory=$(awk '/^MemAvailable/ { print int($2 / 1500000) }' /proc/meminfo)
  jobs=$((memory < jobs ? memory : jobs))
  ninja -C "$folder" -j $((jobs > 0 ? jobs : 1)) "$@" || fail "The build failed."
}
