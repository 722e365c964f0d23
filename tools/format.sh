#!/usr/bin/env bash
# Sets all code in our format; with --check it only tells where it isn't.
set -euo pipefail
cd "$(dirname "$0")/.."
how=(-i)
[ "${1:-}" != --check ] || how=(--dry-run --Werror)
find app engine game tests tools \( -name '*.h' -o -name '*.cpp' \) -print0 | xargs -0 -n 50 -P "$(nproc)" clang-format-19 "${how[@]}"
