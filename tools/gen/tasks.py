"""sample/task/ID.txt -> the two files of a task.

    type 5
    take.npc 102
    award.items 201:2 202:1
    TaskName "Two wolves"

A line in small letters sets a field of LAYOUT; what isn't set is 0, and a flag is set by its name alone. An area is
its map and its left, bottom, right and top edges. Lines that begin with a capital are the task's texts.
"""
import struct

from lists import ListError, Line, contents, write

FLAG, BYTE, NUMBER, SIGNED = "?", "B", "I", "i"
ITEMS = (NUMBER + BYTE) * 4
AREA = FLAG + NUMBER + SIGNED * 4

LAYOUT = {
    "type": SIGNED, "cancel": FLAG, "items": ITEMS, "talk": FLAG, "walk": FLAG, "walk.taken": FLAG, "walk.ready": FLAG,
    "script": FLAG, "effect": FLAG, "play.taken": NUMBER, "play.done": NUMBER, "nocard": FLAG,
    "plot.taken": NUMBER, "plot.ready": NUMBER, "plot.done": NUMBER, "openui": NUMBER * 2,
    "help": NUMBER, "help.ready": NUMBER,
    "take.mode": NUMBER, "take.npc": NUMBER, "take.levels": NUMBER * 2, "take.area": AREA,
    "timelimit": NUMBER,
    "fulfil.mode": SIGNED, "fulfil.npc": NUMBER, "drop": NUMBER * 2 + BYTE, "bring": NUMBER * 5, "bring.count": BYTE,
    "kill": SIGNED + NUMBER, "kill.levels": NUMBER * 2, "kill.maptype": NUMBER, "kill.place": NUMBER * 3,
    "level": NUMBER, "answers.count": BYTE, "answers": BYTE * 10, "autocomplete": NUMBER, "area": AREA,
    "interact": SIGNED, "ectype": SIGNED,
    "award.money": NUMBER, "award.lockgold": NUMBER, "award.exp": NUMBER, "award.items": ITEMS,
    "award.skillpoints": NUMBER, "choice.type": NUMBER, "choice.items": ITEMS, "award.shown": NUMBER,
}


def field(line):
    name, words = line.words[0], " ".join(line.words[1:]).replace(":", " ").split()
    if name not in LAYOUT:
        raise ListError(line, f"a task has no field {name}")
    form = LAYOUT[name]
    try:
        values = [1] * form.startswith(FLAG) + [int(word) for word in words]
        return struct.pack("<" + form, *values, *[0] * (len(form) - len(values)))
    except (ValueError, struct.error) as error:
        raise ListError(line, f"{name}: {error}") from None


def pack_task(path):
    """(the bytes of the data file, the text file)"""
    if not path.stem.isdigit():
        raise ListError(Line(path, 1, ""), "a task's file is named after its id")
    fields, texts = {}, ""
    for number, text in enumerate(contents(path).split("\n"), 1):
        line = Line(path, number, text)
        if not line.words or text.startswith("#"):
            continue
        if text[0].isupper():
            texts += text + "\n"
        elif line.words[0] in fields:
            raise ListError(line, f"{line.words[0]} stands here twice")
        else:
            fields[line.words[0]] = field(line)
    body = b"".join(fields.get(name, bytes(struct.calcsize("<" + form))) for name, form in LAYOUT.items())
    return struct.pack("<II", 0, int(path.stem)) + body, texts


def run(folder, out):
    for path in sorted(folder.glob("*.txt")):
        data, texts = pack_task(path)
        write(out / f"{path.stem}.data", data)
        write(out / f"{path.stem}.string", texts)
