"""*.dialogs: each dialog as the list of its controls in index order.

    uiserverlevelinfo
      button_close
      text_serverlevel

The name decides whether a control has a listener: button_ a click, toggle_ a change, inputfield the end of an
edit. Marks cover the rest: "click" for an image that can be clicked, "input" for an input field with another name,
"none" for a control without a listener; "path=group_why/text_title" for one that is bound by its path, and "named" for
one that is found by its name, both without an index. Behind a dialog's name, "none" takes the listeners from all its controls.

"choice" says which toggles exclude each other: those in the rows of a list, or those with the same word (choice=sex).
"""
import re

from lists import ListError, blocks, find, included, quoted, write, write_source

EVENTS = {"click": "EVENT_ButtonClick", "toggle": "EVENT_ToggleValueChanged", "input": "EVENT_EditEnd"}


class Control:
    def __init__(self, line, silent):
        self.name, marks = line.words[0], line.words[1:]
        if not re.fullmatch(r"[a-z]\w*", self.name):
            raise ListError(line, f"{self.name}: a control's name is made of small letters, digits and _")
        self.path, self.named, self.event, self.choice = None, False, None, None
        if not silent:
            for prefix, event in (("button_", "click"), ("toggle_", "toggle"), ("inputfield", "input")):
                if self.name.startswith(prefix):
                    self.event = EVENTS[event]
        for mark in marks:
            if mark.startswith("path="):
                self.path = mark.removeprefix("path=")
            elif mark.startswith("choice=") or mark == "choice":
                self.choice = mark.removeprefix("choice").removeprefix("=")
            elif mark in ("click", "input"):
                self.event = EVENTS[mark]
            elif mark == "named":
                self.named = True
            elif mark == "none":
                self.event = None
            else:
                raise ListError(line, f"{mark}: a control is marked click, input, none, named, choice or path=PATH")


def run(root, out):
    entries, choices, known = [], [], {}
    for path in find(root, "*.dialogs"):
        folder = included(root, path).parent
        includes, source = ["ui/ui.enums.h"], []
        for head, lines in blocks(path):
            name = head.words[0]
            if head.words[1:] not in ([], ["none"]):
                raise ListError(head, "behind a dialog's name only none may stand")
            if name in known:
                raise ListError(head, f"{name} is also in {known[name]}")
            if not (path.parent / f"{name}.h").exists():
                raise ListError(head, f"{name} has no class: {name}.h is missing beside this list")
            known[name] = path
            controls = [Control(line, len(head.words) > 1) for line in lines]
            header = ["#pragma once", "", '#include "ui/uibase.h"', "", f"class {name}controls : public uibase {{",
                      " protected:", f"  {name}controls() : uibase({quoted(name)}) {{}}",
                      "  void createControl() override;", "  void registerFunction() override;", ""]
            header += [f"  virtual void on{c.name}(const UIObject& control) {{ defaultHandler({quoted(c.name)}, control); }}"
                       for c in controls if c.event]
            header += ["", *[f"  UIObject _{c.name};" for c in controls], "};", "", "template <class Self>",
                       f"class {name}auto : public {name}controls, public Singleton<Self> {{}};", ""]
            includes.append(f"{folder}/{name}auto.h")
            source.append(f"void {name}controls::createControl() {{")
            index = 0
            for control in controls:
                if control.path:
                    source.append(f"  _{control.name} = GetUIObjectByPath({quoted(control.path)});")
                elif control.named:
                    source.append(f"  _{control.name} = GetUIObject({quoted(control.name)});")
                else:
                    source.append(f"  _{control.name} = GetUIObjectByIndex({index});")
                    index += 1
            source += ["}", "", f"void {name}controls::registerFunction() {{"]
            source += [f"  bindControl(_{c.name}, UIConstants::{c.event}, static_cast<Handler>(&{name}controls::on{c.name}));"
                       for c in controls if c.event]
            source += ["}", ""]
            write(out / folder / f"{name}auto.h", "\n".join(header))
            listed = sorted((c for c in controls if not c.path), key=lambda control: control.named)
            entries.append((name, folder, [c.name for c in listed]))
            choices += [(name, c.name, c.choice) for c in controls if c.choice is not None]
        write_source(out / folder / f"{path.name}.cpp", includes, source)
    lines = ['#include "ui/DialogChoices.h"', '#include "ui/uibase.h"', ""]
    lines += [f'#include "{folder}/{name}.h"' for name, folder, _ in entries]
    lines += ["", "namespace {", "template <class Dialog>", "constexpr auto showOf() -> void (*)() {",
              "  if constexpr (requires(Dialog& dialog) { dialog.show(); })",
              "    return [] { Dialog::Instance().show(); };", "  else", "    return nullptr;", "}", ""]
    lines += [f"constexpr const char* k_{name}[] = {{{', '.join(map(quoted, controls))}}};"
              for name, _, controls in entries if controls]
    lines += ["constexpr UIDialogEntry kEntries[] = {"]
    lines += [f"    {{{quoted(name)}, []() -> uibase& {{ return {name}::Instance(); }}, "
              f"showOf<{name}>(), "
              f"{f'k_{name}' if controls else '{}'}}}," for name, _, controls in entries]
    lines += ["};", "constexpr DialogChoice kChoices[] = {"]
    lines += [f"    {{{', '.join(map(quoted, choice))}}}," for choice in choices]
    lines += ["};", "}  // namespace", "", "std::span<const UIDialogEntry> dialogEntries() { return kEntries; }",
              "std::span<const DialogChoice> dialogChoices() { return kChoices; }", ""]
    write(out / "ui" / "dialogEntries.cpp", "\n".join(lines))
