"""The library's headers for an engine: each finds the others from its own place. By the names that the library itself
uses, an engine's own "common/Timer.h" would come first.
"""
import pathlib
import posixpath
import re

from lists import find, included, write, written


def run(root, out):
    headers = {included(root, path): path for path in find(root, "*.h")}
    headers |= {path.relative_to(out): path for path in written if path.suffix == ".h"}
    for name, path in headers.items():
        folder = name.parent.as_posix()
        text = re.sub(r'(?m)^#include "(.+)"', lambda line: f'#include "{posixpath.relpath(line[1], folder)}"',
                      path.read_text(encoding="utf-8"))
        write(out / "engine" / "zq" / name, text)
