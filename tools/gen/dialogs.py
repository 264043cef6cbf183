"""*.dialogs: each dialog as the list of its controls in index order.

    uiserverlevelinfo
      button_close
      text_serverlevel

The name decides whether a control has a listener: button_ a click, toggle_ a change, inputfield the end of an
edit. Marks cover the rest: "click" for an image that can be clicked, "input" for an input field with another name,
"none" for a control without a listener; "path=group_why/text_title" for one that is bound by its path, and "named" for
one that is found by its name, both without an index. Behind a dialog's name, "none" takes the listeners from all its controls.

Further marks tell a host without designs of its own what a design would. "choice" says which toggles exclude each
other: those in the rows of a list, or those with the same word (choice=sex), or those in groups that have it. "on" is a
toggle that starts on, "inactive" a control that starts hidden, and "in=group_item" one that lies in another of the
list. Behind a dialog's name, "canvas=HUD" names the canvas of one that is no window.

What closes a dialog is marked behind its name too. A "popup" closes at a touch beside it; with "popup=dialogs" only one
on another dialog counts, with "popup=scene" only one outside all dialogs. "league" closes when the player is in no
league any more. "kept" stays through every change of state: notices, questions, and what covers the change itself.
Which dialogs are loaded at start-up, and in which order, stands in src/ui/UIManagerLifeCycle.cpp.

A dialog marked "unregistered" is built, but not found by its name: a table row that still names it opens nothing.
"""
import re

from lists import ListError, blocks, find, included, quoted, write_code, write_source

EVENTS = {"click": "EVENT_ButtonClick", "toggle": "EVENT_ToggleValueChanged", "input": "EVENT_EditEnd"}
CANVASES = ("Windows", "WorldSpace", "CutScene", "HUD", "Topend", "FakeScreen")
TRAITS = {
    "popup": "ClosedByDialogs | ClosedByScene",
    "popup=dialogs": "ClosedByDialogs",
    "popup=scene": "ClosedByScene",
    "league": "ClosedWithLeague",
    "kept": "KeptByStates",
}


class Control:
    def __init__(self, line, silent):
        self.name, marks = line.words[0], line.words[1:]
        if not re.fullmatch(r"[a-z]\w*", self.name):
            raise ListError(line, f"{self.name}: a control's name is made of small letters, digits and _")
        self.path, self.named, self.event, self.choice = None, False, None, None
        self.line, self.parent, self.on, self.inactive = line, None, False, False
        if not silent:
            for prefix, event in (("button_", "click"), ("toggle_", "toggle"), ("inputfield", "input")):
                if self.name.startswith(prefix):
                    self.event = EVENTS[event]
        for mark in marks:
            if mark.startswith("path="):
                self.path = mark.removeprefix("path=")
            elif mark.startswith("choice=") or mark == "choice":
                self.choice = mark.removeprefix("choice").removeprefix("=")
            elif mark.startswith("in="):
                self.parent = mark.removeprefix("in=")
            elif mark in ("on", "inactive"):
                setattr(self, mark, True)
            elif mark in ("click", "input"):
                self.event = EVENTS[mark]
            elif mark == "named":
                self.named = True
            elif mark == "none":
                self.event = None
            else:
                raise ListError(line, f"{mark}: a control is marked click, input, none, named, path=PATH, choice, on, "
                                      "inactive or in=CONTROL")

    def design(self):
        """Its ControlDesign; None when no mark asks for one."""
        if self.parent is None and self.choice is None and not self.on and not self.inactive:
            return None
        texts = ["nullptr" if text is None else quoted(text) for text in (self.path or self.name, self.parent, self.choice)]
        return "{" + ", ".join([*texts, str(self.on).lower(), str(self.inactive).lower()]) + "}"


def canvas_of(head):
    canvas = CANVASES[0]
    for mark in head.words[1:]:
        if mark.startswith("canvas=") and mark.removeprefix("canvas=") in CANVASES:
            canvas = mark.removeprefix("canvas=")
        elif mark not in ("none", "unregistered", *TRAITS):
            raise ListError(head, f"{mark}: a dialog is marked none, unregistered, {', '.join(TRAITS)} or canvas= with "
                                  f"one of {', '.join(CANVASES)}")
    return canvas


def base_arguments(head):
    """Its name, and its traits if it has any."""
    traits = [TRAITS[mark] for mark in head.words[1:] if mark in TRAITS]
    return ", ".join([quoted(head.words[0]), *([" | ".join(traits)] if traits else [])])


def check_parents(controls):
    parents = {control.name: control.parent for control in controls if not control.path}
    for control in controls:
        if control.path and control.parent:
            raise ListError(control.line, "a path says where a control lies: it takes no in=")
        seen, parent = {control.name}, control.parent
        while parent is not None:
            if parent not in parents:
                raise ListError(control.line, f"in={parent}: this dialog lists no such control")
            if parent in seen:
                raise ListError(control.line, f"{parent} would lie in itself")
            seen.add(parent)
            parent = parents[parent]


def write_designs(out, designs):
    lines = ["namespace {"]
    lines += [f"constexpr ControlDesign k_{name}[] = {{{', '.join(marked)}}};" for name, _, marked in designs if marked]
    lines += ["constexpr DialogDesign kDesigns[] = {"]
    lines += [f"    {{{quoted(name)}, UIConstants::CANVAS_{canvas}, {f'k_{name}' if marked else '{}'}}},"
              for name, canvas, marked in designs]
    lines += ["};", "}  // namespace", "", "std::span<const DialogDesign> dialogDesigns() { return kDesigns; }", ""]
    write_source(out / "client" / "dialogDesigns.cpp", ["ui/DialogDesigns.h", "ui/ui.enums.h"], lines)


def entry_of(name, controls):
    """It stands with its list, so that no one file has to read every dialog's header."""
    listed = sorted((c for c in controls if not c.path), key=lambda control: control.named)
    names = ", ".join(quoted(control.name) for control in listed)
    lines = [f"constexpr const char* kControlsOf_{name}[] = {{{names}}};"] if listed else []
    return [*lines, f"extern const UIDialogEntry kEntryOf_{name} =",
            f"    dialogEntry<{name}>({quoted(name)}, {f'kControlsOf_{name}' if listed else '{}'});", ""]


def run(root, out):
    entries, designs, unregistered, known = [], [], [], {}
    for path in find(root, "*.dialogs"):
        folder = included(root, path).parent
        includes, source = ["ui/DialogEntry.h", "ui/ui.enums.h"], []
        for head, lines in blocks(path):
            name = head.words[0]
            canvas = canvas_of(head)
            if name in known:
                raise ListError(head, f"{name} is also in {known[name]}")
            if not (path.parent / f"{name}.h").exists():
                raise ListError(head, f"{name} has no class: {name}.h is missing beside this list")
            known[name] = path
            if "unregistered" in head.words[1:]:
                unregistered.append(name)
            controls = [Control(line, "none" in head.words[1:]) for line in lines]
            check_parents(controls)
            header = ["#pragma once", "", '#include "ui/uibase.h"', "", f"class {name}controls : public uibase {{",
                      " protected:", f"  {name}controls();", f"  ~{name}controls() override;",
                      "  void createControl() override;", "  void registerFunction() override;", ""]
            header += [f"  virtual void on{c.name}(const UIObject& control) {{ defaultHandler({quoted(c.name)}, control); }}"
                       for c in controls if c.event]
            header += ["", *[f"  UIObject _{c.name};" for c in controls], "};", "", "template <class Self>",
                       f"class {name}auto : public {name}controls, public Singleton<Self> {{}};", "",
                       f"class {name};", f"extern template class Singleton<{name}>;", ""]
            includes.append(f"{folder}/{name}.h")
            source += [f"template class Singleton<{name}>;", "",
                       f"{name}controls::{name}controls() : uibase({base_arguments(head)}) {{}}",
                       f"{name}controls::~{name}controls() = default;", ""]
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
            write_code(out / folder / f"{name}auto.h", "\n".join(header))
            source += entry_of(name, controls)
            entries.append(name)
            designs.append((name, canvas, [c.design() for c in controls if c.design()]))
        write_source(out / folder / f"{path.name}.cpp", includes, source)
    write_designs(out, designs)
    lines = ['#include "ui/uibase.h"', '#include "ui/unregisteredDialogs.h"', ""]
    lines += [f"extern const UIDialogEntry kEntryOf_{name};" for name in entries]
    lines += ["", "std::span<const UIDialogEntry> dialogEntries() {", "  static const UIDialogEntry kEntries[] = {"]
    lines += [f"      kEntryOf_{name}," for name in entries]
    lines += ["  };", "  return kEntries;", "}", ""]
    lines += [f"std::vector<std::string_view> unregisteredDialogs() {{ return {{{', '.join(map(quoted, unregistered))}}}; }}", ""]
    write_code(out / "client" / "dialogEntries.cpp", "\n".join(lines))
