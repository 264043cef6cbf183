"""protocol.messages and the message schemas, protocol/*.proto: one small typed class for each message, over the
records that the client builds from the same schema files at run time.

    lantern_protocol
      64001 LanternLightReqC2G once
      64002 LanternLightAckG2C
      64003 LanternOilReqC2G once LanternFilledNtfG2C LanternSpiltNtfG2C
      64004 LanternSwingReqC2G routine

The heading is a schema, and under it stand the type ids of its messages that are sent by themselves. A schema
holds messages and imports. protocol/lantern_protocol.h has the classes, and protocol/lantern_protocol_fwd.h names
them for headers.

What costs something, or would be done or refused a second time, is meant once: such a request doesn't go out again,
word for word, before its answer (ZQDrovNetwork::send). Behind the mark stand the answers, any of which will do;
without them it is the Ack of the same name, from any server. A number before them is how many seconds it waits, if
not as long as the others.
What is routine, signs of life and movement, doesn't count as something that the player asks for.
"""
import re

from lists import ListError, Place, blocks, contents, find, quoted, write_code

PROTOS = "protocol"

# Schema type -> (C++ type of a value, kind of access)
SCALARS = {
    **dict.fromkeys(["int32", "sint32", "sfixed32"], ("int", "Int")),
    **dict.fromkeys(["uint32", "fixed32"], ("std::uint32_t", "Uint")),
    **dict.fromkeys(["int64", "sint64", "sfixed64", "uint64", "fixed64"], ("Int64", "Wide")),
    **dict.fromkeys(["float", "double"], ("double", "Real")),
    "bool": ("bool", "Flag"),
    **dict.fromkeys(["string", "bytes"], ("std::string", "Text")),
}


class Token(Place):
    def __init__(self, path, number, text):
        super().__init__(path, number)
        self.text = text


class Message:
    def __init__(self, token):
        self.token, self.name, self.fields = token, token.text, []


class Schema:
    def __init__(self, path):
        self.path, self.name = path, path.stem
        self.imports, self.messages = [], []
        text = contents(path)
        text = re.sub(r"/\*.*?\*/", lambda m: re.sub(r"[^\n]", " ", m.group()), text, flags=re.S)
        self.tokens = [
            Token(path, number, token)
            for number, line in enumerate(text.split("\n"), 1)
            for token in re.findall(r'"[^"]*"|[\w.]+|[^\s\w]', re.sub(r"//.*", "", line))
        ]
        self.at = 0
        while self.at < len(self.tokens):
            self.statement()

    def take(self, want=None):
        if self.at >= len(self.tokens):
            last = self.tokens[-1] if self.tokens else Token(self.path, 1, "")
            raise ListError(last, "the file ends in the middle")
        token = self.tokens[self.at]
        if want and token.text != want:
            raise ListError(token, f'expected "{want}" before "{token.text}"')
        self.at += 1
        return token

    def skip_to(self, end):
        while self.take().text != end:
            pass

    def statement(self):
        word = self.take()
        if word.text == "message":
            self.message()
        elif word.text == "import":
            self.imports.append(self.take())
            self.take(";")
        elif word.text in ("syntax", "package", "option"):
            self.skip_to(";")
        elif word.text != ";":
            raise ListError(word, f'"{word.text}" has no place here: messages and imports only')

    def message(self):
        message = Message(self.take())
        self.messages.append(message)
        self.take("{")
        numbers = set()
        while (label := self.take()).text != "}":
            if label.text == ";":
                continue
            if label.text not in ("optional", "required", "repeated"):
                raise ListError(label, f'a field begins with optional, required or repeated, not "{label.text}"')
            kind, name = self.take(), self.take()
            if not re.fullmatch(r"[A-Za-z]\w*", name.text):
                raise ListError(name, f"{name.text}: a field's name begins with a letter")
            if name.text in {field for _, _, field in message.fields}:
                raise ListError(name, f"{name.text} stands here twice")
            self.take("=")
            number = self.take()
            if not number.text.isdigit():
                raise ListError(number, f"{name.text} = {number.text}: a field has a number")
            if number.text in numbers:
                raise ListError(number, f"{name.text} has the number of another field, {number.text}")
            numbers.add(number.text)
            if self.at < len(self.tokens) and self.tokens[self.at].text == "[":
                self.skip_to("]")
            self.take(";")
            message.fields.append((label.text, kind, name.text))


def registry(root):
    """(type id, file, name, line) of every message that has an id."""
    rows, ids, names = [], set(), set()
    for path in find(root, "*.messages"):
        for head, lines in blocks(path):
            for line in lines:
                if len(line.words) < 2 or not line.words[0].isdigit():
                    raise ListError(line, "a message is a type id and a name")
                number, name = int(line.words[0]), line.words[1]
                if number in ids or name in names:
                    raise ListError(line, f"{number} {name} stands here twice")
                ids.add(number)
                names.add(name)
                rows.append((number, head.words[0], name, line))
    return sorted(rows, key=lambda row: row[0])


def patience(line):
    """How many seconds a request waits for its answer; 0 for the usual time."""
    return int(line.words[3]) if line.words[3:] and line.words[3].isdigit() else 0


def answers(line, ids):
    """The type ids that answer a request that is meant once; none for other messages."""
    name, mark, named = line.words[1], line.words[2:3], line.words[3 + (patience(line) > 0):]
    if mark in ([], ["routine"]) and not named:
        return []
    if mark != ["once"]:
        raise ListError(line, f'behind {name} stands nothing, "routine", or "once" and its answers')
    found = named or [f"{name[:-6]}Ack{server}2C" for server in "AGM" if f"{name[:-6]}Ack{server}2C" in ids]
    for answer in found:
        if answer not in ids or not answer.endswith("2C"):
            raise ListError(line, f"{answer} is no message to the client")
    if not found:
        raise ListError(line, f"what answers {name}? Name it behind once")
    return [ids[answer] for answer in found]


def accessors(label, kind, name, slot, known):
    """The declarations of one field, and the bodies that need the other classes."""
    if name == "friend":  # a keyword: the library's own classes add the underscore too
        name += "_"
    if kind.text in SCALARS:
        value, access = SCALARS[kind.text]
        given = "std::string_view" if access == "Text" else "const ZQInt64&" if access == "Wide" else value
        if label == "repeated":
            return [
                f"  RecordValues<{value}> {name}() const {{ return {{*this, {slot}}}; }}",
                f"  void add_{name}({given} value) {{ add{access}({slot}, value); }}",
            ], []
        return [
            f"  bool has_{name}() const {{ return has({slot}); }}",
            f"  {value} {name}() const {{ return get{access}({slot}); }}",
            f"  void set_{name}({given} value) {{ set{access}({slot}, value); }}",
        ], []
    record = known.get(kind.text)
    if record is None:
        raise ListError(kind, f"{kind.text} is neither a value type nor a message of this file or its imports")
    if label == "repeated":
        return [
            f"  RecordList<{kind.text}> {name}() const {{ return {{*this, {slot}}}; }}",
            f"  {kind.text} add_{name}();",
            f"  void add_{name}(const {kind.text}& value);",
        ], [
            (f"{kind.text} @::add_{name}()", f"return addRecord<{kind.text}>({slot});"),
            (f"void @::add_{name}(const {kind.text}& value)", f"addRecord<{kind.text}>({slot}).copy(value);"),
        ]
    return [
        f"  bool has_{name}() const {{ return has({slot}); }}",
        f"  {kind.text} {name}() const;",
        f"  {kind.text} mutable_{name}();",
        f"  void set_{name}(const {kind.text}& value);",
    ], [
        (f"{kind.text} @::{name}() const", f"return getRecord<{kind.text}>({slot});"),
        (f"{kind.text} @::mutable_{name}()", f"return makeRecord<{kind.text}>({slot});"),
        (f"void @::set_{name}(const {kind.text}& value)", f"makeRecord<{kind.text}>({slot}).copy(value);"),
    ]


def description(label, kind, name, index):
    """A RecordField."""
    held = "Nested" if kind.text not in SCALARS else "Text" if SCALARS[kind.text][1] == "Text" else "Number"
    return f"{{{quoted(name)}, RecordField::{held}, {str(label == 'repeated').lower()}, {index.get(kind.text, 0)}}}"


def run(root, out):
    schemas = {path.stem: Schema(path) for path in sorted((root / PROTOS).glob("*.proto"))}
    rows = registry(root)
    ids = {name: number for number, _, name, _ in rows}
    for _, file, name, line in rows:
        if file not in schemas or name not in {message.name for message in schemas[file].messages}:
            raise ListError(line, f"{name} has no schema in {file}.proto")

    owner = {}
    for schema in schemas.values():
        for message in schema.messages:
            if message.name in owner:
                raise ListError(message.token, f"{message.name} is also in {owner[message.name]}.proto")
            owner[message.name] = schema.name

    types, firsts = [], []
    for schema in schemas.values():
        visible = {message.name: message for message in schema.messages}
        write_code(out / "protocol" / f"{schema.name}_fwd.h", "\n".join(
            ["// For headers that only name these messages.", "#pragma once", ""]
            + [f"class {message.name};" for message in schema.messages]) + "\n")
        lines = ["#pragma once", "", '#include "network/Record.h"', f'#include "protocol/{schema.name}_fwd.h"']
        for token in schema.imports:
            name = token.text.strip('"').removesuffix(".proto")
            if name not in schemas:
                raise ListError(token, f"there is no {name}.proto")
            lines.append(f'#include "protocol/{name}.h"')
            visible |= {message.name: message for message in schemas[name].messages}
        # Counted within the file, so that a new record in one schema doesn't change the headers of all others.
        firsts.append(f"extern const int kFirstOf_{schema.name} = {len(types)};")
        lines += ["", f"extern const int kFirstOf_{schema.name};", ""]
        bodies = []
        for number, message in enumerate(schema.messages):
            lines += [
                f"class {message.name} final : public Record {{", " public:",
                f"  static int recordType() {{ return kFirstOf_{schema.name} + {number}; }}",
                f"  static constexpr int kProtocol = {ids.get(message.name, 0)};",
                f"  {message.name}() : Record(recordType()) {{}}",
                f"  {message.name}(NoRecord) : Record() {{}}",
                f"  explicit {message.name}(Record record) : Record(std::move(record)) {{}}",
            ]
            for slot, (label, kind, name) in enumerate(message.fields):
                declared, later = accessors(label, kind, name, slot, visible)
                lines += declared + [f"  void clear_{name}() {{ clear({slot}); }}"]
                bodies += [(message.name, *body) for body in later]
            lines += ["};", ""]
            types.append((schema.name, message.name, message.fields))
        lines += [f"inline {head.replace('@', name)} {{ {body} }}" for name, head, body in bodies]
        write_code(out / "protocol" / f"{schema.name}.h", "\n".join(lines) + "\n")

    write_code(out / "protocol" / "EProtocolType.h", "\n".join(
        ["#pragma once", "", "struct EProtocolType {", "  enum Value : int {"]
        + [f"    E{name} = {number}," for number, _, name, _ in rows] + ["  };", "};"]) + "\n")

    lines = ['#include "network/RecordTypes.h"', "", *firsts, "", "namespace {"]
    index = {name: number for number, (_, name, _) in enumerate(types)}
    for number, (_, _, fields) in enumerate(types):
        if fields:
            described = ", ".join(description(*field, index) for field in fields)
            lines.append(f"constexpr RecordField kFields{number}[] = {{{described}}};")
    lines += ["constexpr RecordType kTypes[] = {"]
    lines += [f"    {{{quoted(file)}, {quoted(name)}, {f'kFields{number}' if fields else '{}'}}},"
              for number, (file, name, fields) in enumerate(types)]
    lines += ["};"]
    replies = {number: answers(line, ids) for number, _, _, line in rows}
    lines += [f"constexpr int kAnswers{number}[] = {{{', '.join(map(str, found))}}};"
              for number, found in replies.items() if found]
    lines += ["constexpr ProtocolMessage kMessages[] = {"]
    lines += [f"    {{{number}, {index[name]}, {str('routine' in line.words).lower()}, "
              f"{f'kAnswers{number}' if replies[number] else '{}'}, {patience(line)}}},"
              for number, _, name, line in rows]
    lines += ["};", "}  // namespace", "",
              "std::span<const RecordType> recordTypes() { return kTypes; }",
              "std::span<const ProtocolMessage> protocolMessages() { return kMessages; }"]
    write_code(out / "protocol" / "types.cpp", "\n".join(lines) + "\n")
