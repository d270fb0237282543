#!/usr/bin/env bash
# Makes a machine ready to build and run: checks for the .NET SDK and, on Linux, for the system libraries that a window needs.
# Installs missing ones when it may, else says which and ends with 1. Does nothing, quickly, when all is there. "tests" asks for theirs, too.
set -euo pipefail

if ! command -v dotnet >/dev/null || ! dotnet --list-sdks | grep -q '^10\.'; then
    echo "The .NET 10 SDK is missing: https://dotnet.microsoft.com/download" >&2
    exit 2
fi
[ "$(uname)" = Linux ] || exit 0

libraries=$(PATH=$PATH:/sbin:/usr/sbin ldconfig -p)
missing=()
need() { missing+=("$1"); }
[[ $libraries == *libGL.so.1* ]] || need libgl1
[[ $libraries == *libGLX_mesa.so* || $libraries == *libGLX_nvidia.so* ]] || need libgl1-mesa-dri
[[ $libraries == *libX11.so.6* ]] || need libx11-6
[[ $libraries == *libXext.so.6* ]] || need libxext6
[[ $libraries == *libXcursor.so.1* ]] || need libxcursor1
[[ $libraries == *libXi.so.6* ]] || need libxi6
[[ $libraries == *libXrandr.so.2* ]] || need libxrandr2
# The window test clicks with it.
[ "${1:-}" != tests ] || [[ $libraries == *libXtst.so.6* ]] || need libxtst6
# The small window that says why there is no game is written in one of the screen's own fonts.
[ "${1:-}" != tests ] || [ -d /usr/share/fonts/X11/misc ] || [ -d /usr/share/X11/fonts/misc ] || need xfonts-base
# Without a screen, the game and its window test run on a virtual one.
[ -n "${DISPLAY:-}${WAYLAND_DISPLAY:-}" ] || command -v Xvfb >/dev/null || need xvfb
[ ${#missing[@]} -gt 0 ] || exit 0

root=()
[ "$(id -u)" = 0 ] || root=(sudo -n)
if command -v apt-get >/dev/null && "${root[@]}" true 2>/dev/null; then
    echo "Installing ${missing[*]}"
    "${root[@]}" apt-get update -qq || true
    "${root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends "${missing[@]}" >/dev/null && exit 0
fi
echo "Please install these packages (Debian's names): ${missing[*]}" >&2
exit 1
