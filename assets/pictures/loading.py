"""The same view by moonlight, for the way to the graveyard: every colour of the evening is turned into the night's."""
import os
import re
import sys

if sys.argv[1] == '--names':
    print('graveyard', end='')
    sys.exit()


def night(match, lit=True):
    r, g, b = (int(match.group(1)[i:i + 2], 16) / 255 for i in (0, 2, 4))
    light = .3 * r + .55 * g + .15 * b
    dim = light ** 1.25
    mixed = (dim * .55 + .02, dim * .72 + .03, dim * .98 + .09)
    if match.group(1) == 'fff8dc':
        mixed = (.91, .93, .99)                                 # the sun has become the moon
    elif lit and light > .74 and r - b > .25:
        mixed = (r * .95, g * .85, b * .7)                      # windows, lanterns and eyes are lit
    return '#' + ''.join('%02x' % round(min(1, v) * 255) for v in mixed)


here = os.path.dirname(os.path.abspath(__file__))
with open(here + '/loading/heath.svg') as file:
    evening = file.read()
sky = evening.index('id="valley"')                              # up to there nothing is lit by a hand
with open(sys.argv[1] + '/graveyard.svg', 'w') as out:
    out.write(re.sub('#([0-9a-f]{6})', lambda m: night(m, False), evening[:sky]) + re.sub('#([0-9a-f]{6})', night, evening[sky:]))
