"""The kinds of lists, each with the module that turns it into C++."""
import dialogs
import enums
import messages
import settings
import tables

STEPS = [enums, settings, tables, dialogs, messages]


def run(root, out):
    for step in STEPS:
        step.run(root, out)
