#!/usr/bin/env bash
# Builds the content and the programs asked for: tools/build.sh PRESET:TARGET...
set -euo pipefail
cd "$(dirname "$0")/.."
mkdir -p build

/usr/bin/python3 tools/content/build.py --out build/content >build/content.log 2>&1 &
content=$!
trap 'kill $content 2>/dev/null || true' EXIT
for wanted in "$@"; do
    preset=${wanted%:*}
    # A folder that another compiler has made is made anew.
    grep -qs '^CMAKE_CXX_COMPILER:.*clang++-19$' "build/$preset/CMakeCache.txt" || rm -rf "build/$preset"
    [ -f "build/$preset/build.ninja" ] || cmake --preset "$preset" >/dev/null
    ninja -C "build/$preset" --quiet "${wanted#*:}"
done
if ! wait $content; then
    cat build/content.log >&2
    echo "the content could not be built" >&2
    exit 1
fi
trap - EXIT
