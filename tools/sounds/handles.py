"""Writes the handles of all sounds that the catalogue names, and checks the catalogue.
   handles.py CATALOGUE.xml SOUNDS.txt HANDLES.h        SOUNDS.txt lists the clips that there are, one a line"""
import re
import sys
from xml.parsers import expat

catalogue, clips, header = sys.argv[1:]
known = set(open(clips, encoding='utf-8').read().split())
handles, faults = {}, []


def item(element, values):
    if element != 'AudioItem':
        return

    def fault(what):
        faults.append(f'{catalogue}:{parser.CurrentLineNumber}: {what}')
    name = values.get('Name', '')
    handle = re.sub('[/.-]', '_', name)
    if not re.fullmatch(r'[A-Za-z]\w*', handle, re.ASCII):
        fault(f'not the name of a sound: "{name}"')
    elif handle in handles:
        fault(f'twice in the catalogue: {name}')
    handles[handle] = name
    sounds = [clip.strip() for clip in values.get('AudioClips', '').split(';') if clip.strip()]
    if not sounds:
        fault(f'{name} has no clip')
    for clip in sounds:
        if clip not in known:
            fault(f'no such clip: {clip}')


parser = expat.ParserCreate()
parser.StartElementHandler = item
try:
    parser.Parse(open(catalogue, 'rb').read(), True)
except expat.ExpatError as error:
    faults.append(f'{catalogue}:{error.lineno}: {expat.ErrorString(error.code)}')
if faults:
    sys.exit('\n'.join(faults))

with open(header, 'w', encoding='utf-8') as out:
    out.write('// Made by the build out of the sound catalogue: a handle for each of its sounds.\n'
              '#pragma once\n#include "content/sounds/sound.h"\n\nnamespace Mirk {\n\nstruct AudioManagerGenerated {\n')
    for handle in sorted(handles, key=str.lower):
        out.write(f'    static constexpr GeneratedAudioObject {handle}{{"{handles[handle]}"}};\n')
    out.write('};\n\n}  // namespace Mirk\n')
