# Puts in place what a bare Debian lacks for building, drawing and testing. Sourced by ./play, ./test and .ci/run.
# As root it installs; otherwise it says in one line what to install.
install_needs() {
  local packages="ca-certificates libgl1 libgl1-mesa-dri libegl1 libx11-6 libxext6 libxcursor1 libxi6 libxrandr2 libxfixes3 libxss1 libfontconfig1 fonts-noto-cjk $*"
  local missing=""
  command -v dotnet >/dev/null || { echo "Please install the .NET 10 SDK first." >&2; return 1; }
  command -v dpkg-query >/dev/null || return 0 # Another system: what is missing shows when it is needed.
  for package in $packages; do
    dpkg-query -W -f='${db:Status-Abbrev}' "$package" 2>/dev/null | grep -q '^ii' || missing="$missing $package"
  done
  dpkg-query -W -f='${db:Status-Abbrev}\n' 'libicu[0-9]*' 2>/dev/null | grep -q '^ii' || missing="$missing ^libicu[0-9]+\$"
  [ -z "$missing" ] && return 0
  if [ "$(id -u)" = 0 ]; then
    echo "Installing$missing"
    apt-get update -qq && DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends $missing >/dev/null
  else
    echo "Please install what is missing: sudo apt-get install$missing" >&2
    return 1
  fi
}
