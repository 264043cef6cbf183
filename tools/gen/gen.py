#!/usr/bin/env python3
"""Turns the lists beside the features into C++, and data/ into the files that the client reads.

gen.py code ROOT OUT    lists -> C++ in OUT
gen.py data ROOT OUT    data/ -> the game's files in OUT
"""
import pathlib
import sys

from lists import ListError


def main(args):
    if len(args) != 3 or args[0] not in ("code", "data"):
        sys.exit(__doc__.strip())
    root, out = pathlib.Path(args[1]).resolve(), pathlib.Path(args[2])
    try:
        if args[0] == "code":
            import code_steps

            code_steps.run(root, out)
        else:
            import pack

            pack.run(root, out)
    except ListError as error:
        sys.exit(str(error))


main(sys.argv[1:])
