#!/usr/bin/env python3
"""Trims a font to the letters of our European languages. Usage: trim.py FROM.ttf TO.ttf (needs fonttools)."""

import sys

from fontTools import subset
from fontTools.ttLib import TTFont

LETTERS = "20-24F,2C6-2DD,300-304,308,1E9E,2000-20CF,2100-22FF,25A0-26FF,FB00-FB06"
EXTENSION = 9


def unwrap_extensions(font):
    """The game's font reader knows distances between letters only where they are not wrapped once more."""
    for lookup in font["GPOS"].table.LookupList.Lookup:
        if lookup.LookupType == EXTENSION:
            lookup.SubTable = [wrapped.ExtSubTable for wrapped in lookup.SubTable]
            lookup.LookupType = lookup.SubTable[0].LookupType


def main(source, target):
    font = TTFont(source)
    trimmer = subset.Subsetter(subset.Options(layout_features=["kern"], hinting=False, name_IDs=["*"]))
    trimmer.populate(unicodes=subset.parse_unicodes(LETTERS))
    trimmer.subset(font)
    unwrap_extensions(font)
    font.save(target)


main(*sys.argv[1:])
