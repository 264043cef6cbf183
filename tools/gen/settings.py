"""*.settings: the fields of a settings file, which its class reads in one go.

    ZQConfig
      fConnectTimeOut
      strLoginSceneMusic
      listDanceDesignID        numbers
      listTeacherRewardNormal  texts  key=UITeacherRewardNormal

The heading names the class, which derives from ZQConfigFields. A field's prefix gives its kind: i or n a whole number,
f a number, b a flag, str a text, list what the file separates by ";", either "numbers" or "texts". The rest of its name
is its key in the file, unless "key=NAME" names another.
"""
import re

from lists import ListError, blocks, find, included, quoted, write_code

KINDS = {"i": "int", "n": "int", "f": "double", "b": "bool", "str": "std::string"}
LISTS = {"numbers": "std::vector<std::optional<double>>", "texts": "std::vector<std::string>"}
FIELD = re.compile(r"(list|str|i|n|f|b)([A-Z]\w*)$")


def run(root, out):
    for path in find(root, "*.settings"):
        for head, lines in blocks(path):
            name = head.words[0] + "Fields"
            relative = included(root, path).parent
            header = ["#pragma once", "", "#include <optional>", "#include <string>", "#include <string_view>",
                      "#include <vector>", "", "class ZQStringFile;", "", f"struct {name} {{"]
            reads, texts = [], []
            for line in lines:
                match = FIELD.match(line.words[0])
                if not match:
                    raise ListError(line, f"{line.words[0]}: no kind of setting begins like this")
                field, key = line.words[0], match[2]
                for word in line.words[1:]:
                    if word.startswith("key="):
                        key = word.removeprefix("key=")
                    elif word not in LISTS or match[1] != "list":
                        raise ListError(line, f"{word}: a list holds numbers or texts, and key=NAME names its key")
                if match[1] == "list":
                    held = next((word for word in line.words if word in LISTS), None)
                    if not held:
                        raise ListError(line, f"{field}: does it hold numbers or texts?")
                    kind = LISTS[held]
                else:
                    kind = KINDS[match[1]]
                header.append(f"  {kind} {field}{{}};")
                reads.append(f"  readSetting(file, {quoted(key)}, {field});")
                texts.append(f"  if (field == {quoted(field)}) return settingText({field});")
            header += ["", "  void readFields(const ZQStringFile& file);",
                       "  std::optional<std::string> fieldText(std::string_view field) const;", "};", ""]
            source = [f'#include "{relative}/{name}.h"', "", '#include "core/SettingKinds.h"', "",
                      f"void {name}::readFields(const ZQStringFile& file) {{", *reads, "}", "",
                      f"std::optional<std::string> {name}::fieldText(std::string_view field) const {{", *texts,
                      "  return std::nullopt;", "}", ""]
            write_code(out / relative / f"{name}.h", "\n".join(header))
            write_code(out / relative / f"{name}.cpp", "\n".join(source))
