#!/usr/bin/env bash
# Installs what the game needs on Debian 12, if anything is missing. Asks for sudo only when not root.
set -euo pipefail
cd "$(dirname "$0")/.."

packages=(
    clang-19 libclang-rt-19-dev lld-19 llvm-19 clang-format-19 cmake ninja-build ccache pkg-config
    libsdl2-dev libegl-dev libgles-dev libegl1 libgles2 libgl1-mesa-dri
    libfreetype-dev libpng-dev libjpeg-dev libwebp-dev zlib1g-dev liblzma-dev
    libcurl4-openssl-dev libvorbis-dev libfmt-dev nlohmann-json3-dev libgtest-dev libgmock-dev
    python3 python3-pil python3-numpy
    fluidsynth fluid-soundfont-gm sox libsox-fmt-all vorbis-tools
)
command -v npm >/dev/null || packages+=(npm)
missing=()
for package in "${packages[@]}"; do
    dpkg-query -W -f='${Status}' "$package" 2>/dev/null | grep -q '^install ok installed' || missing+=("$package")
done
if [ ${#missing[@]} -gt 0 ]; then
    as_root=()
    [ "$(id -u)" = 0 ] || as_root=(sudo)
    "${as_root[@]}" apt-get update -q
    DEBIAN_FRONTEND=noninteractive "${as_root[@]}" apt-get install -y -q --no-install-recommends "${missing[@]}"
fi

if [ ! -f node_modules/.package-lock.json ] || [ package-lock.json -nt node_modules/.package-lock.json ]; then
    npm ci --no-audit --no-fund
fi
