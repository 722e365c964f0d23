"""Temporaries in a co_await that g++ 12 destroys twice: braces, lambdas with captures of their own, "a ? b : c".

A value with a name is safe: `const auto work = [text] { ... };  co_await InBackground(work);`
"""
import pathlib
import re

HARMLESS_CAPTURES = r'(?:this|&|)'  # nothing in them needs destroying


def has_choice_inside(call):
    depth = 0
    for sign in call:
        depth += (sign == '(') - (sign == ')')
        if sign == '?' and depth > 0:
            return True
    return False


def is_unsafe(statement):
    awaited = statement[statement.index('co_await'):]
    captures = re.findall(r'(?<![\w\])])\[([^\]\[]*)\]\s*(?:\([^)]*\)\s*)?(?:mutable\s*)?(?:->\s*\w+\s*)?\{', awaited)
    before_body = re.split(r'\{(?!\s*\.?\w*\s*[,}])', awaited)[0] if captures else awaited
    return (any(not re.fullmatch(HARMLESS_CAPTURES, each.strip()) for each in captures)
            or re.search(r'\(\s*\{|,\s*\{[^}]|\w\{[^}]', before_body) is not None
            or has_choice_inside(awaited.split('{')[0]))


def find_faults(root):
    faults = []
    for folder in ('engine', 'game', 'app'):
        for file in sorted((root / folder).rglob('*')):
            if file.suffix not in ('.h', '.cpp') or 'co_await' not in (text := file.read_text()):
                continue
            code = re.sub(r'//[^\n]*|"(?:\\.|[^"\\])*"', lambda found: '""' if found[0][0] == '"' else '', text)
            for found in re.finditer(r'co_await[^;]*;', code):
                if is_unsafe(found[0]):
                    line = code.count('\n', 0, found.start()) + 1
                    faults.append(f'{file.relative_to(root)}:{line}: a nameless value in a co_await is destroyed '
                                  f'twice; see tests/awaits.py')
    return faults


if __name__ == '__main__':
    print('\n'.join(find_faults(pathlib.Path(__file__).resolve().parents[1])) or 'all awaits are safe')
