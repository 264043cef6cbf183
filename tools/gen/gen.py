#!/usr/bin/env python3
"""Turns the lists beside the features into C++, and sample/ into the files that the client reads.

gen.py code ROOT OUT      lists -> C++ in OUT, where no other C++ stays
gen.py engine ROOT OUT    the same, and in OUT/engine the library's headers as an engine includes them
gen.py data ROOT OUT      sample/ -> the game's files in OUT
gen.py test ROOT OUT      the same for a test, whose game may lack tables and repeat keys
"""
import pathlib
import sys

import dialogs
import enums
import headers
import messages
import pack
import settings
import tables
from lists import ListError, written

CODE = [enums.run, settings.run, tables.run, dialogs.run, messages.run]
STEPS = {
    "code": CODE,
    "engine": [*CODE, headers.run],
    "data": [pack.check, pack.run],
    "test": [pack.run],
}


def main(args):
    if len(args) != 3 or args[0] not in STEPS:
        sys.exit(__doc__.strip())
    root, out = pathlib.Path(args[1]).resolve(), pathlib.Path(args[2])
    try:
        for step in STEPS[args[0]]:
            step(root, out)
    except ListError as error:
        sys.exit(str(error))
    if args[0] in ("code", "engine"):
        # What a renamed or removed list left behind would still be compiled.
        for path in {*out.rglob("*.h"), *out.rglob("*.cpp")} - written:
            path.unlink()


main(sys.argv[1:])
