# What `play` and `test` share: installs the missing packages and builds. Both start it from the project's folder.
# shellcheck shell=bash

export PATH="${PATH:-}:/usr/local/sbin:/usr/local/bin:/usr/sbin:/usr/bin:/sbin:/bin"

fail() {
  echo "$*" >&2
  exit 1
}

# Whether PRESET was built in this very place. A folder that was moved or copied since is built anew.
is_built_here() { grep -qsxF "CMAKE_HOME_DIRECTORY:INTERNAL=$PWD" "build/$1/CMakeCache.txt"; }

# The game of another user, who alone may build it, is played as it is.
is_game_of_another() { [[ -x build/release/armoured-train && ! -w build/release && ! -w . ]] && is_built_here release; }

make_folder() {
  { mkdir -p "$1" 2>/dev/null && [[ -w $1 ]]; } || fail "$PWD/$1 can't be written. Does it belong to another user?"
}

# What of packages.txt isn't installed. Its lines read like a package's dependencies: ONE (>= VERSION) | OTHER
missing_packages() {
  local -A installed
  local state name version line choice choices least end=
  while read -r state name version; do
    [[ $state == installed ]] && installed[$name]=$version
  done < <(dpkg-query -W -f '${db:Status-Status} ${Package} ${Version}\n' 2>/dev/null)
  [[ $1 == play ]] && end='/^# to test/Q'
  while read -r line; do
    IFS='|' read -ra choices <<<"$line"
    for choice in "${choices[@]}"; do
      read -r name _ least <<<"${choice//[()]/}"
      version=${installed[$name]:-}
      [[ -n $version ]] && { [[ -z $least ]] || dpkg --compare-versions "$version" ge "$least"; } && continue 2
    done
    echo "$line"
  done < <(sed -e "$end" -e '/^#/d' -e '/^$/d' cmake/packages.txt)
}

# take_turn FOLDER: one start at a time works there, until it closes $turn.
take_turn() {
  exec {turn}<"$1"
  flock --nonblock "$turn" || { echo "Waiting for another start, which installs or builds" && flock "$turn"; }
}

# install_missing play|test
install_missing() {
  # CMake, ninja or ccache would fail, some only after minutes.
  [[ $PWD == *[]\;\#\"\$\|\<\>[\\]* ]] && fail "$PWD
Armoured Train can't be built there. None of these may be in the name of a folder: ; # \" \$ | < > [ ] \\"
  make_folder build/release
  local wanted turn
  take_turn build
  wanted=$(missing_packages "$1")
  [[ -z $wanted ]] || install_packages "${wanted//$'\n'/, }"
  exec {turn}<&-
}

# install_packages LIST, as a package's dependencies are written
install_packages() {
  local wanted=$1
  command -v apt-get >/dev/null ||
    fail "Armoured Train needs these Debian packages, or what stands for them on this system: $wanted"
  echo "To build and run Armoured Train, these Debian packages will be installed: $wanted"
  local admin=()
  if [[ $EUID -ne 0 ]]; then
    # Asked once, for all that follows.
    { command -v sudo >/dev/null && sudo true; } || fail "
You may not install packages on this computer. Ask its administrator to run this, then start again:

  apt-get update && apt-get satisfy --no-install-recommends '$wanted'"
    admin=(sudo)
  fi
  # `env`, because sudo drops variables. Another installation that is under way is waited for.
  admin+=(env DEBIAN_FRONTEND=noninteractive apt-get -q -o DPkg::Lock::Timeout=600)
  local satisfy=(satisfy --no-install-recommends "$wanted") updated=true
  local no_network="The packages could not be loaded: the network is missing. Once they are installed, the game needs none."
  "${admin[@]}" -o APT::Update::Error-Mode=any update || updated=false
  # Only asks.
  local ask=(apt-get -o Debug::NoLocking=1) size
  size=$(LC_ALL=C "${ask[@]}" --assume-no "${satisfy[@]}" 2>/dev/null |
    sed -nE 's/^Need to get (.*) of archives\.$/They take \1 to load/p
             s/^After this operation, (.*) of additional disk space.*/and \1 on the disk./p')
  [[ -n $size || $updated == true ]] || fail "$no_network"
  echo "${size//$'\n'/ }"
  if ! "${admin[@]}" --yes "${satisfy[@]}"; then
    [[ -z $("${ask[@]}" -qq --print-uris "${satisfy[@]}" 2>/dev/null) ]] || fail "$no_network"
    fail "The packages could not be installed. Armoured Train is made for Debian 12 and 13."
  fi
  # What was configured before doesn't know the new packages.
  rm -f build/*/build.ninja
}

# In megabytes. A container may use less than its machine has.
free_memory() {
  local free limit
  free=$(awk '/^MemAvailable/ { print int($2 / 1000) }' /proc/meminfo)
  for limit in $(cat /sys/fs/cgroup/memory{.max,/memory.limit_in_bytes} 2>/dev/null); do
    [[ $limit != max ]] && ((limit / 1000000 < free)) && free=$((limit / 1000000))
  done
  echo "$free"
}

# at_once MEGABYTES: how many programs of that size may run, of which each core takes one. `test` sets $memory to what
# its own tests leave.
at_once() {
  local count=$((${memory:-$(free_memory)} / $1)) cores
  cores=$(nproc)
  count=$((count < cores ? count : cores))
  echo $((count > 0 ? count : 1))
}

# build PRESET TARGET...
build() {
  local preset=$1 folder=build/$1 size turn
  shift
  make_folder "$folder"
  take_turn "$folder"
  # Emptied, not removed: another start may wait for it.
  is_built_here "$preset" || find "$folder" -mindepth 1 -delete || exit 1
  if [[ ! -f $folder/build.ninja ]]; then
    echo "Building Armoured Train, which takes a few minutes the first time"
    cmake --preset "$preset" >"$folder/configure.log" 2>&1 || fail "$(<"$folder/configure.log")"
  fi
  # What the largest of its compilers take.
  case "$preset $*" in
    sanitize*) size=2000 ;;
    "release armoured-train") size=700 ;;
    *) size=900 ;;
  esac
  # With large pages the compiler takes a fifth less time.
  GLIBC_TUNABLES=glibc.malloc.hugetlb=1 \
    ninja -C "$folder" -j "$(at_once "$size")" "$@" ||
    fail "The build failed. If it fails again after an update, remove the folder $PWD/$folder first."
  exec {turn}<&-
}
