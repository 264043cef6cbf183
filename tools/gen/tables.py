"""*.tables: the configuration tables, each as the list of its columns.

    item/shoptoken  Shoptoken  lazy
      iID              key
      strName          text

The heading is the logical name, the reader's name part and how it loads. A lazy table decodes a row when it is first
asked for; most are lazy. Keyed and scanned ones decode every row at load, where a broken one ends the loading of all
tables. A scanned table can be searched by any of its columns, row by row: it needs no lookups.

The text file is named after the last part of the logical name, or after the reader when that has capitals inside;
"texts=NAME" names another. A column's prefix gives its kind; "text" behind it marks a text key among the str and
listStr columns.
"key", "multi" or "last" makes a lookup: of the only row with a value, of all rows with it, or of the last of them.
A lookup by several columns has a line of its own, its arguments in order: "key iLevel iProfession".
"""
import re

from lists import ListError, blocks, find, included, quoted, write_code, write_source

# prefix -> (kind of a literal, kind of a text key, C++ type)
KINDS = {
    "listStr": ("Literals", "Texts", "std::vector<std::string>"),
    "listI": ("Ints", None, "std::vector<int>"),
    "listF": ("Floats", None, "std::vector<float>"),
    "n64": ("Unsigned64", None, "UInt64"),
    "i64": ("Signed64", None, "Int64"),
    "str": ("Literal", "Text", "std::string"),
    "i": ("Int", None, "int"),
    "f": ("Float", None, "float"),
    "b": ("Flag", None, "bool"),
}
LOOKUPS = ("key", "multi", "last")
COLUMN = re.compile(r"(listStr|listI|listF|n64|i64|str|i|f|b)([A-Z]\w*)$")


class Column:
    def __init__(self, line):
        name, marks = line.words[0], line.words[1:]
        match = COLUMN.match(name)
        if not match:
            raise ListError(line, f"{name}: no kind of column begins like this ({', '.join(KINDS)})")
        self.line, self.name, self.prefix, self.plain = line, name, match[1], match[2]
        literal, text, self.type = KINDS[self.prefix]
        self.text = "text" in marks
        if self.text and not text:
            raise ListError(line, f"{name}: only str and listStr columns hold text keys")
        self.kind = text if self.text else literal
        self.lookup = next((mark for mark in marks if mark in LOOKUPS), None)
        for mark in marks:
            if mark not in (*LOOKUPS, "text"):
                raise ListError(line, f"{mark}: a column is marked key, multi, last or text")


class Table:
    def __init__(self, head, lines):
        self.head = head
        if len(head.words) < 3 or head.words[2] not in ("lazy", "keyed", "scanned"):
            raise ListError(head, "a table is its logical name, its reader's name and lazy, keyed or scanned")
        self.logical, self.name, self.load = head.words[:3]
        last = self.logical.split("/")[-1]
        if self.name.lower() != last:
            raise ListError(head, f"{self.name}: the reader is named after {last}, capitals apart")
        self.texts = last if self.name == last.capitalize() else self.name
        for word in head.words[3:]:
            if not word.startswith("texts="):
                raise ListError(head, f"{word}: expected texts=NAME")
            self.texts = word.removeprefix("texts=")
        self.columns, self.keys = [], []
        composite = []
        for line in lines:
            if line.words[0] in LOOKUPS:
                if len(line.words) == 1:
                    raise ListError(line, f"{line.words[0]} of which columns?")
                composite.append(line)
                continue
            column = Column(line)
            self.columns.append(column)
            if column.lookup:
                self.keys.append((column.lookup, [column]))
        if not self.columns:
            raise ListError(head, "a table without columns")
        by_name = {column.name: column for column in self.columns}
        for line in composite:
            for word in line.words[1:]:
                if word not in by_name:
                    raise ListError(line, f"{word} is no column of this table")
            self.keys.append((line.words[0], [by_name[word] for word in line.words[1:]]))
        for _, columns in self.keys:
            for column in columns:
                if column.prefix not in ("i", "str") or column.text:
                    raise ListError(column.line, f"{column.name}: a key is a whole number or a literal text")
        if self.load == "keyed" and not self.keys:
            raise ListError(head, "a keyed table needs a key")


def parse_all(root):
    tables = {}
    for path in find(root, "*.tables"):
        for head, lines in blocks(path, often=LOOKUPS):
            table = Table(head, lines)
            if table.logical in tables:
                raise ListError(head, f"{table.logical} is also in {tables[table.logical].head.path}")
            table.folder = included(root, path).parent
            tables[table.logical] = table
    return tables


def argument(column):
    if column.prefix == "str":
        return f"std::string_view {column.name}"
    reference = column.prefix.startswith("list") or column.prefix.endswith("64")
    return f"const {column.type}& {column.name}" if reference else f"{column.type} {column.name}"


def lookups(table):
    row = f"ZQCsv{table.name}"
    lines = []
    if table.load == "scanned":
        for column in table.columns:
            same = f"[&](const {row}& row) {{ return row.{column.name} == {column.name}; }}"
            lines += [
                f"  const {row}* getDataBy{column.plain}({argument(column)}) const {{ return first({same}); }}",
                f"  std::vector<const {row}*> getDataListBy{column.plain}({argument(column)}) const "
                f"{{ return every({same}); }}",
            ]
        return lines
    for number, (kind, columns) in enumerate(table.keys):
        unique = kind != "multi"
        name = "_".join(column.plain for column in columns)
        arguments = ", ".join(map(argument, columns))
        values = ", ".join(column.name for column in columns)
        same = " && ".join(f"row.{column.name} == {column.name}" for column in columns)
        result, how = (f"const {row}*", "find") if unique else (f"std::vector<const {row}*>", "findAll")
        lines += [
            f"  {result} getData{'By' if unique else 'ListBy'}{name}({arguments}) const {{",
            f"    return {how}({number}, csvKeyHash({values}), [&](const {row}& row) {{ return {same}; }});",
            "  }",
        ]
    return lines


def run(root, out):
    tables = parse_all(root)
    registry = ['#include "csvtable/CsvTable.h"', ""]
    sources = {}
    for table in tables.values():
        row = f"ZQCsv{table.name}"
        includes, source = sources.setdefault(table.folder / f"{table.head.path.name}.cpp", ([], []))
        includes.append(f"{table.folder}/{row}.h")
        header = [
            "#pragma once", "", '#include "csvtable/CsvTable.h"', "", f"struct {row} {{",
            *[f"  {column.type} {column.name}{{}};" for column in table.columns], "};", "",
            f"class {row}Manager final : public CsvRows<{row}>, public Singleton<{row}Manager> {{", " public:",
            f"  {row}Manager();", *lookups(table), "};",
            f"extern template class Singleton<{row}Manager>;", "",
        ]
        source += [f"namespace {row}Layout {{", "constexpr CsvColumn kColumns[] = {"]
        source += [f"    {{{quoted(c.name)}, CsvKind::{c.kind}, offsetof({row}, {c.name})}}," for c in table.columns]
        source += ["};"]
        at = {column.name: number for number, column in enumerate(table.columns)}
        keys = table.keys
        if table.load == "scanned":
            keys = [("multi", [column]) for column in table.columns]
        for number, (_, columns) in enumerate(keys):
            source.append(f"constexpr int kKey{number}[] = {{{', '.join(str(at[c.name]) for c in columns)}}};")
        if keys:
            source += ["constexpr CsvKey kKeys[] = {"]
            for number, (kind, columns) in enumerate(keys):
                name = "_".join(column.plain for column in columns)
                source.append(f"    {{{quoted(name)}, {str(kind != 'multi').lower()}, kKey{number}}},")
            source += ["};"]
        source += ["}  // namespace", "",
                   f"{row}Manager::{row}Manager() : CsvRows({{{quoted(table.logical)}, {quoted(table.texts)}, "
                   f"CsvLoad::{table.load.capitalize()}, {row}Layout::kColumns, "
                   f"{f'{row}Layout::kKeys' if keys else '{}'}}}) {{}}",
                   f"template class Singleton<{row}Manager>;", ""]
        write_code(out / table.folder / f"{row}.h", "\n".join(header))
        registry.append(f'#include "{table.folder}/{row}.h"')
    for path, (includes, source) in sources.items():
        write_source(out / path, includes, ["#include <cstddef>", "", *source])
    registry += ["", "std::span<const CsvEntry> csvEntries() {", "  static constexpr CsvEntry kEntries[] = {"]
    registry += [f"      {{{quoted(t.logical)}, \"ZQCsv{t.name}Manager\", "
                 f"[]() -> CsvTable& {{ return ZQCsv{t.name}Manager::Instance(); }}}}," for t in tables.values()]
    registry += ["  };", "  return kEntries;", "}", ""]
    write_code(out / "client" / "csvEntries.cpp", "\n".join(registry))
