"""What every kind of list shares: reading lines, errors that name file and line, writing files."""
import pathlib
import re

written = set()


class ListError(Exception):
    def __init__(self, line, text):
        super().__init__(f"{line.path}:{line.number}: error: {text}")


class Place:
    """Where something stands, for errors."""

    def __init__(self, path, number):
        self.path, self.number = path, number


class Line(Place):
    """A line that says something: its words, and whether it is indented."""

    def __init__(self, path, number, text):
        super().__init__(path, number)
        self.indented = text[:1] in " \t"
        self.words = text.split()

    def __iter__(self):
        return iter(self.words)


def contents(path):
    try:
        return path.read_text(encoding="utf-8")
    except UnicodeDecodeError as error:
        number = error.object.count(b"\n", 0, error.start) + 1
        raise ListError(Place(path, number), "this isn't UTF-8") from None


def read(path):
    """The lines of a list without blank ones and comments (from "#" to the end of the line)."""
    lines = []
    for number, text in enumerate(contents(path).split("\n"), 1):
        text = re.sub(r"(^|\s)#.*", "", text).rstrip()
        if text.strip():
            lines.append(Line(path, number, text))
    return lines


def blocks(path, often=()):
    """A list of (heading, indented lines under it). Only the words in `often` begin several lines of a heading."""
    found, seen = [], set()
    for line in read(path):
        if not line.indented:
            found.append((line, []))
            seen = set()
        elif not found:
            raise ListError(line, "an indented line needs a heading above it")
        elif line.words[0] in seen and line.words[0] not in often:
            raise ListError(line, f"{line.words[0]} stands here twice")
        else:
            seen.add(line.words[0])
            found[-1][1].append(line)
    return found


def find(root, pattern):
    return sorted((root / "src").rglob(pattern))


def included(root, path):
    """A path as includes name it: src/ and src/features/ are both roots."""
    features = root / "src" / "features"
    return path.relative_to(features if path.is_relative_to(features) else root / "src")


def write(path, text):
    """Write only what changed, so that nothing else is built again."""
    path = pathlib.Path(path)
    written.add(path)
    data = text if isinstance(text, bytes) else text.encode("utf-8")
    if path.exists() and path.read_bytes() == data:
        return
    path.parent.mkdir(parents=True, exist_ok=True)
    path.write_bytes(data)


def write_code(path, text):
    """C++, in the library's namespace behind its includes."""
    lines = text.rstrip("\n").split("\n")
    head = 1 + max(number for number, line in enumerate(lines) if line.startswith("#"))
    body = "\n".join(lines[head:]).strip("\n")
    write(path, "\n".join([*lines[:head], "", "namespace zq {", "", body, "", "}  // namespace zq", ""]))


def write_source(path, includes, lines):
    """One file for a whole list: most of a small file's time goes into the headers that all of them share."""
    write_code(path, "\n".join([*[f'#include "{name}"' for name in includes], "", *lines]))


def quoted(text):
    """A C++ string literal."""
    return '"' + text.replace("\\", "\\\\").replace('"', '\\"') + '"'
