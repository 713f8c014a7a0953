"""Writes the Chinese characters that the game's fonts must have: characters.py ASSETS FILE

These are the 3755 of everyday writing, so that most new texts need no new fonts, and all others that stand in some text
under ASSETS. The file is touched only when the list changes.
"""
import pathlib
import sys

folder, out = map(pathlib.Path, sys.argv[1:])
everyday = bytes(b for high in range(0xB0, 0xD8) for low in range(0xA1, 0xFA if high == 0xD7 else 0xFF) for b in (high, low))
signs = bytes(b for row in (0xA1, 0xA3) for low in range(0xA1, 0xFF) for b in (row, low))
characters = set((everyday + signs).decode("gb2312"))
for file in folder.rglob("*"):
    if file.suffix in (".xml", ".txt", ".tsv", ".csv", ".json"):
        characters.update(c for c in file.read_text("utf-8", "ignore") if ord(c) >= 0x2E80)
text = "".join(sorted(characters))
if not out.exists() or out.read_text("utf-8") != text:
    out.write_text(text, "utf-8")
