"""sample/ -> the files that the client reads.

table/**/NAME.csv   a table: the header names its columns, a row a line. A cell of a text column holds the text
                    itself; lists are separated by ";", or by "|" when their items hold ";" ("1;2|" is one item).
                    The bars of a placeholder like "|Param1|" separate nothing. A table without rows tells why:
                    "# Empty on purpose: no sample map has a balloon."
task/ID.txt         a task, as tasks.py tells
strings/*.text      display texts, "key value" lines, gathered into one file
settings/*.cfg      settings, the same way
gameconfig/, world/ taken over as they are, and so are the schemas of protocol/
"""
import base64
import csv
import io
import re
import shutil
import struct

import tables
import tasks
from lists import ListError, Place, contents, write

VERSION = 13


def string(data):
    if len(data) > 0xFFFF:
        raise ValueError("is longer than 65535 bytes")
    return struct.pack(">H", len(data)) + data


def literal(text):
    return string(base64.b64encode(text.encode("utf-8")))


class Texts:
    """The text file of a table: texts get their keys in the order of their coming."""

    def __init__(self):
        self.keys = {}

    def key(self, text):
        if '"' in text or "\n" in text:
            raise ValueError("a text can't hold a double quote or a line break")
        return string(self.keys.setdefault(text, f"t{len(self.keys) + 1}").encode())

    def file(self):
        return "".join(f'{key} "{text}"\n' for text, key in self.keys.items())


def list_items(cell):
    masked = re.sub(r"\|(Param\d)\|", "\0\\1\0", cell)
    parts = masked.removesuffix("|").split("|" if "|" in masked else ";") if cell else []
    return [part.replace("\0", "|") for part in parts]


def encode(column, cell, texts):
    def items(one):
        parts = list_items(cell)
        return struct.pack(">H", len(parts)) + b"".join(one(part) for part in parts)

    match column.kind:
        case "Int": return struct.pack(">i", int(cell or 0))
        case "Float": return struct.pack(">f", float(cell or 0))
        case "Flag": return bytes([int(cell or 0) != 0])
        case "Unsigned64": return struct.pack(">Q", int(cell or 0))
        case "Signed64": return struct.pack(">q", int(cell or 0))
        case "Literal": return literal(cell)
        case "Text": return texts.key(cell)
        case "Ints": return items(lambda part: struct.pack(">i", int(part)))
        case "Floats": return items(lambda part: struct.pack(">f", float(part)))
        case "Literals": return items(literal)
        case "Texts": return items(texts.key)


def rows_of(table, path):
    """Each row's line and its cells by their columns."""
    rows = csv.reader(io.StringIO(contents(path)))
    header = next(rows, [])
    columns = {column.name: column for column in table.columns}
    for name in header:
        if name not in columns:
            raise ListError(Place(path, 1), f"{table.logical} has no column {name}")
        if header.count(name) > 1:
            raise ListError(Place(path, 1), f"{name} stands here twice")
    for row in rows:
        if not row or row[0].startswith("#"):
            continue
        if len(row) != len(header):
            raise ListError(Place(path, rows.line_num), f"{len(row)} cells under {len(header)} columns")
        yield rows.line_num, dict(zip(header, row))


def pack_table(table, path):
    """(the bytes of the data file, its texts)"""
    texts, records = Texts(), []
    for line, cells in rows_of(table, path):
        body = b""
        for column in table.columns:
            try:
                body += encode(column, cells.get(column.name, ""), texts)
            except (ValueError, struct.error) as error:
                raise ListError(Place(path, line), f"{column.name}: {error}") from None
        records.append(struct.pack(">i", len(body) + 4) + body)
    payload = literal(table.logical) + struct.pack(">H", len(records)) + b"".join(records)
    return bytes(16) + struct.pack(">i", len(payload)) + payload, texts.file()


def index(names):
    head = b"\0csv ver" + struct.pack(">i", VERSION) + bytes(12) + struct.pack(">ii", 0, len(names))
    return head + b"".join(string(name.encode()) for name in names)


def gather(paths):
    """One file of "key value" lines out of several."""
    gathered, seen = [], {}
    for path in paths:
        for number, line in enumerate(contents(path).rstrip("\n").split("\n"), 1):
            key, blank, _ = line.partition(" ")
            place = f"{path.name}, line {number}"
            if blank and seen.setdefault(key, place) != place:
                raise ListError(Place(path, number), f"{key} is also in {seen[key]}")
            gathered.append(line)
    return "\n".join(gathered) + "\n"


def check(root, out):
    """The client takes a missing table and a repeated key as they come; here they are slips."""
    for table in tables.parse_all(root).values():
        path = root / "sample" / "table" / f"{table.logical}.csv"
        if not path.exists():
            raise ListError(table.head, f"{table.logical}.csv is missing in sample/table/")
        rows, seen = list(rows_of(table, path)), {}
        if not rows and "# Empty on purpose: " not in contents(path):
            raise ListError(Place(path, 1), 'no rows, and no line "# Empty on purpose: ..." that tells why')
        for line, cells in rows:
            for kind, columns in table.keys:
                key = ", ".join(f"{column.name} {cells.get(column.name) or 0}" for column in columns)
                if kind == "key" and seen.setdefault(key, line) != line:
                    raise ListError(Place(path, line), f"line {seen[key]} has the same key: {key}")


def run(root, out):
    data, config = root / "sample", out / "gameconfig"
    known, names = tables.parse_all(root), []
    for path in sorted((data / "table").rglob("*.csv")):
        logical = path.relative_to(data / "table").with_suffix("").as_posix()
        if logical not in known:
            raise ListError(Place(path, 1), f"no list names the table {logical}")
        packed, texts = pack_table(known[logical], path)
        names.append(logical)
        write(config / "table" / f"{logical}.data", packed)
        if texts:
            # The client asks for every file in small letters.
            write(config / "table" / f"{known[logical].texts.lower()}.text", texts)
    write(config / "table" / "table.data", index(names))
    tasks.run(data / "task", config / "task")
    for folder, ending, target in (("strings", "text", "gamestring.text"), ("settings", "cfg", "zqconfig.cfg")):
        write(config / target, gather(sorted((data / folder).glob(f"*.{ending}"))))
    for folder in ("gameconfig", "world"):
        if (data / folder).exists():
            shutil.copytree(data / folder, out / folder, dirs_exist_ok=True)
    for path in (root / "protocol").glob("*.proto"):
        write(config / "drov" / "protobuf" / "protos" / path.name, path.read_bytes())
