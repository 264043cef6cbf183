"""*.enums: shared enumerations, whose names are data as well as code.

A heading names the enumeration; each indented line is "Name value". A value left out is one more than the last.
An enumeration whose members nobody names yet is a heading alone.
"""
import re

from lists import ListError, blocks, find, included, quoted, write_code


def parse(path):
    enums = []
    for head, lines in blocks(path):
        if len(head.words) != 1:
            raise ListError(head, "a heading is the name of one enumeration")
        members, last = [], -1
        for line in lines:
            if len(line.words) > 2:
                raise ListError(line, "a member is a name and a value")
            if not re.fullmatch(r"[A-Za-z]\w*", line.words[0]):
                raise ListError(line, f"{line.words[0]}: a name is made of letters, digits and _")
            try:
                last = int(line.words[1], 0) if len(line.words) == 2 else last + 1
            except ValueError:
                raise ListError(line, f"{line.words[1]} is not a number") from None
            members.append((line.words[0], last))
        enums.append((head, members))
    return enums


def run(root, out):
    known = {}
    for path in find(root, "*.enums"):
        relative = included(root, path)  # core/core.enums gives core/core.enums.h
        header = [
            "#pragma once", "", "#include <string_view>", "", '#include "common/EnumMembers.h"', "",
        ]
        source = [f'#include "{relative}.h"', ""]
        for head, members in parse(path):
            name = head.words[0]
            if name in known:
                raise ListError(head, f"{name} is also in {known[name]}")
            known[name] = path
            header += [f"struct {name} {{", "  enum Value : int {"]
            header += [f"    {member} = {value}," for member, value in members]
            header += ["  };", "  static EnumMembers members();", "};", ""]
            if not members:
                source += [f"EnumMembers {name}::members() {{ return {{}}; }}", ""]
                continue
            source += [f"EnumMembers {name}::members() {{", "  static constexpr EnumMember kMembers[] = {"]
            source += [f"      {{{quoted(member)}, {value}}}," for member, value in members]
            source += ["  };", "  return EnumMembers(kMembers);", "}", ""]
        write_code(out / f"{relative}.h", "\n".join(header))
        write_code(out / f"{relative}.cpp", "\n".join(source))
