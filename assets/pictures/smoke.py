"""Smoke is cut paper: one flat tone with a light edge along the upper left, no facets and no softness. Each picture holds four
cuts side by side, which follow each other while it thins (`cuts` of a particle system), and below them other takes of the same.
The edge is white and the body a fifth darker, so a particle's colour is that of its edge; what has its own colours here is white there."""
from drawing import *

STRENGTH = (.95, .92, .85, .6)
_sheets = 0


def sheet(points, rim, tone='#d4c7db', edge=WHITE):
    """in pixels; the edge is what the same shape leaves free when it moves right and down"""
    global _sheets
    _sheets += 1
    path = '<path d="M%sz"/>' % ' '.join('%.2f %.2f' % p for p in points)
    return '<clipPath id="s%d">%s</clipPath>%s<g clip-path="url(#s%d)">%s</g>' % (
        _sheets, path, shape(points, edge), _sheets, shape([(x + rim * .82, y + rim) for x, y in points], tone))


def smoke(name, width, height, *takes, strength=STRENGTH):
    """a take is four cuts, each of them so wide and high: a list of sheets around its middle, in halves of the width; y points up"""
    half = width / 2
    parts = []
    for row, take in enumerate(takes):
        for column, cut in enumerate(take):
            parts.append('<g opacity="%g">' % strength[column])
            for points, rim, *tones in cut:
                parts.append(sheet([(half * (2 * column + 1 + x), height * (row + .5) - half * y) for x, y in points], rim * half, *tones))
            parts.append('</g>')
    picture(name, 4 * width, len(takes) * height, *parts)


# ---- the four cuts of every puff, each with the width of its edge ----
LUMP = [(-.96, -.26), (-.8, .28), (-.36, .36), (-.12, .76), (.44, .7), (.7, .2), (.98, -.08), (.82, -.5), (-.62, -.54)], .24
LOBES = [(-1.15, -.3), (-1.12, .1), (-.76, .44), (-.5, .4), (-.4, .84), (.02, 1.06), (.44, .82), (.54, .44), (.9, .46), (1.22, .08), (1.12, -.36),
         (.74, -.62), (.2, -.54), (-.2, -.7), (-.78, -.62)], .24
TORN = [(-1.04, -.26), (-.98, .08), (-.6, .3), (-.3, .28), (-.14, .6), (.32, .66), (.56, .32), (.98, .26), (1.26, -.06), (.92, -.24), (.44, -.16),
        (.1, -.34), (-.36, -.22), (-.7, -.36)], .2
CRUMBS = [([(-1.46, -.1), (-1.36, .08), (-1.16, .04), (-1.14, -.12), (-1.28, -.2)], .12), ([(1.2, .28), (1.36, .42), (1.5, .28), (1.38, .18)], .1)]
SLIVER = [(-1.36, -.18), (-.8, .06), (-.36, .08), (.06, .26), (.5, .1), (1.42, .2), (.84, -.04), (.3, -.06), (-.1, -.2), (-.56, -.08)], .13


def put(cut, x, y, size, side=1, turn=0., *tones):
    """side -1: as in a mirror; its edge stays at the upper left"""
    points, rim = cut
    s, c = math.sin(math.radians(turn)), math.cos(math.radians(turn))
    return ([(x + size * (a * side * c - b * s), y + size * (a * side * s + b * c)) for a, b in points], rim * size, *tones)


def puff(side):
    return [[put(LUMP, 0, 0, .46, side)], [put(LOBES, 0, -.06, .64, side)],
            [put(cut, 0, 0, .65, side) for cut in (TORN, *CRUMBS)], [put(SLIVER, 0, 0, .68, side)]]


smoke('puff', 96, 64, puff(1), puff(-1))

# ---- out of a chimney: a ribbon that leans over and breaks. Its mouth is the middle of the lower edge, and all grows from there ----
def ribbon(scale, *points):
    return [(x / scale, y / scale - .65) for x, y in points], .08 / scale


def drifting(scale, *puffs):
    return [put(cut, x / scale, y / scale - .65, size / scale, 1, turn) for cut, x, y, size, turn in puffs]


smoke('chimney', 200, 130, [
    [ribbon(1.1, (-.13, 0), (-.14, .12), (-.27, .18), (-.28, .33), (-.17, .43), (-.02, .42), (.08, .52), (.22, .45), (.28, .28), (.2, .14), (.14, .12), (.13, 0))],
    [ribbon(1.4, (-.14, 0), (-.21, .4), (-.04, .68), (.02, .98), (.28, 1.28), (.76, 1.4), (.56, 1.16), (.41, .9), (.33, .62), (.16, .38), (.14, 0))],
    [ribbon(1.8, (-.14, 0), (-.21, .36), (-.03, .62), (.04, .92), (.2, .82), (.33, .96), (.3, .6), (.16, .36), (.14, 0)),
     *drifting(1.8, (LOBES, .55, 1.14, .25, 8), (TORN, 1.14, 1.36, .26, 12))],
    drifting(2.3, (TORN, .56, 1.16, .26, 8), (TORN, 1.1, 1.42, .3, 12), (SLIVER, 1.74, 1.66, .36, 8))])

# ---- gas: one large veil that tears into strips ----
SICK = 'Goblin', mix('Goblin', WHITE, 50)


def veil(side, *sheets):
    return [([(x * side / 1.85, (y - .82) / 1.85) for x, y in points], .05, *SICK) for points in sheets]


def gas(side):
    return [[put(LOBES, x * side / 1.85, (y - .82) / 1.85, size / 1.85, side * flip, 0, *SICK) for x, y, size, flip in ((-.46, .44, .4, 1), (.5, .48, .42, -1), (.02, .9, .48, 1))],
            veil(side, [(-1.58, .0), (-1.74, .34), (-1.56, .8), (-1.16, .98), (-.86, .88), (-.8, 1.34), (-.42, 1.7), (.1, 1.74), (.48, 1.42), (.54, 1.06), (.84, 1.24),
                        (1.26, 1.12), (1.52, .74), (1.48, .48), (1.7, .22), (1.56, -.02), (.2, -.1), (-1, -.08)]),
            veil(side, [(-1.66, .3), (-1.3, .74), (-.84, .7), (-.5, 1.16), (.1, 1.34), (.56, 1.04), (.92, .98), (1.58, .58), (1.2, .36), (.76, .46), (.3, .22), (-.3, .38), (-.9, .2)]),
            [put(SLIVER, -.36 * side, .02, .34, side, 0, *SICK), put(SLIVER, .27 * side, -.3, .34, -side, 0, *SICK)]]


smoke('gas', 160, 88, gas(1), gas(-1), strength=(.8, .62, .5, .42))

# ---- a mage: his smoke keeps his outline for a blink, and his eyes a little longer ----
MAGIC = '#9e79d4', '#e3d2ff'
BODY = [(-.47, .57), (-.47, .49), (-.27, .38), (-.16, .4), (-.28, -.02), (-.1, -.11), (.16, -.1), (.28, .01), (.2, .24), (.11, .54), (.41, .72), (.4, .75), (.3, .83), (.17, .88),
        (.17, .97), (.2, 1.1), (.41, 1.21), (.4, 1.25), (.05, 1.24), (-.18, .94), (-.32, 1.08), (-.36, 1.06), (-.3, .93), (-.37, .89), (-.38, .81), (-.31, .76), (-.28, .65), (-.32, .6), (-.45, .62)]
EYES = [(-.28, .75), (-.19, .68), (-.19, .64), (-.27, .68)], [(-.15, .67), (-.06, .65), (-.06, .58), (-.14, .62)]


def eyes(up):
    return [([(x / .92, (y + up - .8) / .92) for x, y in eye], 0, '#fff3a8', '#fff3a8') for eye in EYES]


def spell(*puffs):
    return [put(cut, x / .92, (y - .8) / .92, size / .92, side, turn, *MAGIC) for cut, x, y, size, side, turn in puffs]


smoke('mage', 80, 80, [
    [([(x / .92, (y - .8) / .92) for x, y in BODY], .08, *MAGIC), *eyes(0), *spell((LOBES, -.34, .12, .24, 1, 0), (LOBES, .36, .1, .26, -1, 0))],
    [*spell((TORN, 0, .26, .44, 1, 0), (LOBES, -.06, .74, .36, 1, 0), (TORN, .16, 1.26, .26, 1, 15)), *eyes(.09)],
    [*spell((SLIVER, -.1, .4, .42, -1, 0), (TORN, -.06, .84, .34, 1, 0), (SLIVER, .16, 1.34, .3, 1, 15)), *eyes(.13)],
    spell((SLIVER, -.22, .62, .4, 1, 0), (SLIVER, .26, 1.02, .44, -1, 0), (SLIVER, .1, 1.44, .3, 1, 15))], strength=(.96, .9, .82, .6))

finish()
