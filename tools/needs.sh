# What the game needs from the system. The scripts at the top of the repository source this file.

export DOTNET_NOLOGO=1 DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_CLI_UI_LANGUAGE=en
export HOME="${HOME:-/tmp}"
PATH="$PATH:/usr/sbin:/sbin:$HOME/.dotnet"

stop() {
  echo "$1" >&2
  exit 1
}

need_dotnet() {
  local where="get it from https://dot.net and start this again."
  command -v dotnet > /dev/null || stop "Kerbline needs the .NET 10 SDK: $where"
  [[ $(dotnet --list-sdks) =~ (^|$'\n')[1-9][0-9]\. ]] || stop "Kerbline needs the .NET 10 SDK, not an older one: $where"
  # Some systems pack it apart from the SDK.
  [[ $(dotnet --list-runtimes) =~ AspNetCore.App\ [1-9][0-9]\. ]] || stop "Kerbline needs the ASP.NET Core runtime of .NET 10 as well: $where"
}

# Window, 3D picture and texts need these libraries, also for pictures without a screen.
need_libraries() {
  [ "$(uname)" = Linux ] || return 0
  local missing=()
  has_library libGL.so.1 || missing+=(libgl1)
  has_library libEGL.so.1 || missing+=(libegl1)
  has_library libfontconfig.so.1 || missing+=(libfontconfig1)
  has_library libicuuc.so || missing+=('libicu[0-9]+')
  if ! command -v apt-get > /dev/null; then
    [ ${#missing[@]} = 0 ] || stop "Please install OpenGL (libGL and libEGL), fontconfig and ICU with your system's package manager."
    return 0
  fi

  # Sound, music of trackers and Chinese letters alone are not worth asking for a password, and the game starts without them.
  local needed=${#missing[@]}
  if [ "$needed" = 0 ] && [ "$(id -u)" != 0 ]; then
    has_chinese || echo "Chinese texts need a font, such as that of the package fonts-droid-fallback." >&2
    return 0
  fi

  has_library libasound.so.2 || missing+=('libasound2(t64)?')
  has_library libopenmpt.so.0 || missing+=('libopenmpt0(t64)?')
  has_chinese || missing+=(fonts-droid-fallback)
  [ ${#missing[@]} = 0 ] || (install "${missing[@]}") || [ "$needed" = 0 ] || exit 1
}

# For 64 bits: other programs bring the same ones for 32.
has_library() { [[ $(ldconfig -p) =~ "$1"[^\ ]*\ \(libc6, ]]; }

has_chinese() {
  [ -n "$(find /usr/share/fonts /usr/local/share/fonts "$HOME/.local/share/fonts" -type f 2> /dev/null |
    grep -iE 'cjk|fallback|wqy|uming|ukai|hans|chinese')" ]
}

# Debian packages. Names may be patterns, because some change with every release.
install() {
  local names
  names=$(present_names "$@") || { as_root update; names=$(present_names "$@"); } ||
    stop "This system does not offer what Kerbline needs: $*"
  echo "Installing what Kerbline needs from the system:" $names
  as_root install --no-install-recommends $names || { as_root update && as_root install --no-install-recommends $names; } ||
    stop "Please install these packages as root, then start this again: $(echo $names)"
}

present_names() {
  local pattern name
  for pattern; do
    name=$(apt-cache search --names-only "^$pattern\$" 2> /dev/null | cut -d' ' -f1 | sort -V | tail -n1)
    [ -n "$name" ] || return 1
    echo "$name"
  done
}

as_root() {
  local command=(env DEBIAN_FRONTEND=noninteractive apt-get -qq -y "$@")
  [ "$(id -u)" = 0 ] || command=(sudo "${command[@]}")
  command -v "${command[0]}" > /dev/null && "${command[@]}" > /dev/null
}
