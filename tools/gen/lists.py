"""What every kind of list shares: reading lines, errors that name file and line, writing files."""
import pathlib
import re


class ListError(Exception):
    def __init__(self, line, text):
        super().__init__(f"{line.path}:{line.number}: error: {text}")


class Line:
    """A line that says something: its words, whether it is indented, and where it stands."""

    def __init__(self, path, number, text):
        self.path, self.number = path, number
        self.indented = text[:1] in " \t"
        self.words = text.split()

    def __iter__(self):
        return iter(self.words)


def read(path):
    """The lines of a list without blank ones and comments (from "#" to the end of the line)."""
    lines = []
    for number, text in enumerate(path.read_text(encoding="utf-8").split("\n"), 1):
        text = re.sub(r"(^|\s)#.*", "", text).rstrip()
        if text.strip():
            lines.append(Line(path, number, text))
    return lines


def blocks(path):
    """A list of (heading, indented lines under it)."""
    found = []
    for line in read(path):
        if not line.indented:
            found.append((line, []))
        elif not found:
            raise ListError(line, "an indented line needs a heading above it")
        else:
            found[-1][1].append(line)
    return found


def find(root, pattern):
    return sorted((root / "src").rglob(pattern))


def write(path, text):
    """Write only what changed, so that nothing else is built again."""
    path = pathlib.Path(path)
    data = text if isinstance(text, bytes) else text.encode("utf-8")
    if path.exists() and path.read_bytes() == data:
        return
    path.parent.mkdir(parents=True, exist_ok=True)
    path.write_bytes(data)


def quoted(text):
    """A C++ string literal."""
    return '"' + text.replace("\\", "\\\\").replace('"', '\\"') + '"'
