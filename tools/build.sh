#!/usr/bin/env bash
# Builds the content and the programs asked for: tools/build.sh PRESET:TARGET...
set -euo pipefail
cd "$(dirname "$0")/.."
mkdir -p build

# In a terminal, one line tells how far a long build is.
show() { [ ! -t 2 ] || printf '\r\e[K\e[?7l%s\e[?7h' "$1" >&2; }  # without wrapping

log=$(mktemp)
# In a group of its own, since its recipes shall end with it.
setsid /usr/bin/python3 tools/content/build.py --out build/content >"$log" 2>&1 &
content=$!
trap 'kill -- -$content 2>/dev/null || true; rm -f "$log"' EXIT
for wanted in "$@"; do
    preset=${wanted%:*}
    cache=build/$preset/CMakeCache.txt
    # A folder that another compiler has made, or that was made in another place, is made anew.
    { grep -qs '^CMAKE_CXX_COMPILER:.*clang++-19$' "$cache" &&
        [ "$(sed -n 's/^CMAKE_HOME_DIRECTORY:INTERNAL=//p' "$cache")" -ef . ]; } || rm -rf "build/$preset"
    [ -f "build/$preset/build.ninja" ] || cmake --preset "$preset" >/dev/null
    ln -sf "$preset/compile_commands.json" build/  # for editors
    ninja -C "build/$preset" "${wanted#*:}" | while IFS= read -r line; do
        case $line in
            "[0/"* | "ninja: Entering "* | "ninja: no work "*) ;;
            "["*) show "$line" ;;
            *) show "" && echo "$line" ;;
        esac
    done
done
while [ -t 2 ] && kill -0 $content 2>/dev/null; do
    show "$(tail -n 1 "$log")"
    sleep 0.2
done
show ""
if ! wait $content; then
    cat "$log" >&2
    echo "the content could not be built" >&2
    exit 1
fi
