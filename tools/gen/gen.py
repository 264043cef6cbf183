#!/usr/bin/env python3
"""Turns the lists beside the features into C++, and sample/ into the files that the client reads.

gen.py code ROOT OUT    lists -> C++ in OUT
gen.py data ROOT OUT    sample/ -> the game's files in OUT
"""
import pathlib
import sys

import dialogs
import enums
import messages
import pack
import settings
import tables
from lists import ListError

STEPS = {"code": [enums, settings, tables, dialogs, messages], "data": [pack]}


def main(args):
    if len(args) != 3 or args[0] not in STEPS:
        sys.exit(__doc__.strip())
    root, out = pathlib.Path(args[1]).resolve(), pathlib.Path(args[2])
    try:
        for step in STEPS[args[0]]:
            step.run(root, out)
    except ListError as error:
        sys.exit(str(error))


main(sys.argv[1:])
