"""What lies behind the lands of all maps is drawn with these: strips of far land, clouds, mist, and the dark grass before it all.

A strip is a quarter of the horizon wide; strips stand round the field side by side, in any order. The height of the eye lies EYE
below their upper edge."""
from drawing import *

W, EYE, LAND = 2304, 112, 209   # LAND: from the height of the eye down to where the field ends


def at(*points):
    """x in units; y as a share of LAND below the eye"""
    return [(x, EYE + y * LAND) for x, y in points]


def strip(name, *parts):
    picture(name, W, EYE + 1.2 * LAND, *parts, pixels=1)


def firs(name, *rows):
    """More of a wood beyond the field, where lanes 0 and 1 would else end in the open. A row is (colour, its dark side)."""
    parts = []
    for row, ((color, dark), (foot, tall, step)) in enumerate(zip(rows, ((150, .62, 21), (178, .84, 25), (212, 1, 31)))):
        x = 40. + 60 * row
        while x < 1520:
            a = (x * .618 + row * .3) % 1
            u = min(1, x / 560)
            h = (46 + 150 * u) * tall * (.72 + .5 * a)
            for i in range(3):
                y, w = EYE + foot - h * .27 * i, h * (.20 - .045 * i)
                top = y - h * .46
                parts += [shape([(x - w, y), (x, top), (x + w, y)], color), shape([(x + w * .2, y), (x, top), (x + w, y)], dark)]
            x += step * (1.1 - .35 * u) * (.6 + .9 * ((x * .377) % 1)) * (2.6 if a > .9 else 1)
        parts.append(shape([(0, EYE + foot + 4), (60, EYE + foot - 2), (1500, EYE + foot - 2), (1536, EYE + foot + 4), (1536, 380), (0, 380)], dark))
    picture(name, 1536, 380, *parts, pixels=1)


def mist(left, middle, right):
    """drifts through the valley"""
    picture('mist', 640, 60, fades('mist', (0, left, 0), (.3, left, .5), (.7, middle, .42), (1, right, 0), across=True),
            shape([(0, 40), (90, 26), (210, 22), (300, 8), (420, 4), (520, 20), (640, 30), (500, 44), (330, 52), (140, 50)], 'url(#mist)'),
            shape([(120, 42), (260, 30), (400, 30), (560, 34), (430, 48), (250, 50)], 'url(#mist)'), pixels=1)


def cloud(name, k, top, body, edge):
    """a long bank; the sun lights its lower edge"""
    to = lambda *points: [(x * k, (y + 44) * k) for x, y in points]
    picture(name, 430 * k, 56 * k, shape(to((0, 0), (60, -14), (96, -12), (140, -34), (196, -40), (236, -24), (290, -27), (340, -10), (430, 2), (300, 9), (120, 8)), top),
            shape(to((96, -12), (140, -34), (172, -16), (236, -24), (290, -27), (262, -6), (150, 0)), body),
            shape(to((0, 0), (80, -3), (150, 0), (262, -6), (340, -3), (430, 2), (300, 9), (120, 8)), edge))


def grass(*colors, tall=150):
    """almost black, for the lower corners of the screen; it grows towards the left edge"""
    for name, width in (('grass-home', 110), ('grass-wood', 400)):
        parts = []
        for i in range(30):
            a, b = (i * 0.618) % 1, (i * 0.367) % 1
            x, h = -14 + a * a * width, tall * (1 - a) ** .8 * (.7 + .4 * b) + 12
            lean = (b - .5) * .6 * h
            parts += [shape([(x + u * 60 - 9, tall + 12), (x + u * 110 + lean, tall + 12 - h * (1 - abs(u) * .6)), (x + u * 60 + 10, tall + 12)], colors[i % len(colors)])
                      for u in (-.42, -.1, .3)]
        picture(name, width + 60, tall + 10, *parts)


def dusk(color):
    """along the lower edge of the screen"""
    picture('dusk', 8, 158, fades('dusk', (0, color, 0), (1, color, .72)), shape([(0, 0), (8, 0), (8, 158), (0, 158)], 'url(#dusk)'), pixels=1)


def cut_lane(near, far):
    """the light on a faced lane that a gap cuts, as battle/lane.svg: 16 to a unit of the world, the tower at the right. Each edge of
    the gap: how far out it is on the lane's upper side, in its middle, and on its lower side"""
    (a, b, c), (d, e, f) = ([(704 - 16 * away, y) for away, y in zip(edge, (4, 20, 36))] for edge in (near, far))
    picture('lane-cut', 704, 40, fades('light', (0, WHITE, 0), (.35, WHITE, .32), (.8, WHITE, .6), (.9, WHITE, 0), across=True),
            shape([(704, 5), (620, 3), (560, 5), a, d, (370, 3), (220, 5), (0, 6), (0, 34), (220, 37), (370, 34), f, c, (590, 35), (704, 35)], 'url(#light)',
                  hole=[a, d, e, f, c, b]))
