"""The golden evening behind the Old Wood: trunks behind trunks up to their crowns. Of its two strips `home` leaves a gap for the
sun, and has the houses that hang in the trees. The height of the eye lies UP below their upper edge."""
import random
from distance import *

UP = 330
FIELD = UP + LAND                      # where the moss ends
SUN = 655                              # its place on `home`


def trunk(x, w, color, dark, top, lean):
    """flat, lit from home; it grows out of its roots"""
    return (shape([(x - w * 1.5, FIELD + 20), (x - w * .8, FIELD - 70), (x - w * .6 + lean, top), (x + w * .6 + lean, top), (x + w * .8, FIELD - 70), (x + w * 1.6, FIELD + 20)], color) +
            shape([(x + w * .2, FIELD + 20), (x + w * .1, FIELD - 70), (x + w * .1 + lean, top), (x + w * .6 + lean, top), (x + w * .8, FIELD - 70), (x + w * 1.6, FIELD + 20)], dark))


def crown(x, y, r, color, dark):
    """a bunch of leaves: three planes"""
    outline = [(x + r * k * math.cos(a), y + r * .62 * k * math.sin(a)) for a, k in ((math.tau * i / 9, rnd.uniform(.72, 1.12)) for i in range(9))]
    return shape(outline, dark) + shape(outline[3:8] + [(x + r * .25, y - r * .05), (x - r * .2, y + r * .22)], color) + \
        shape(outline[4:7] + [(x - r * .15, y - r * .18)], mix(color, 'Gold', 35))


def house(x, y):
    return (shape([(x - 52, y), (x - 44, y - 46), (x + 8, y - 46), (x + 8, y)], '#c99660') + shape([(x + 8, y), (x + 8, y - 46), (x + 46, y - 46), (x + 54, y)], '#946747') +
            shape([(x - 62, y - 42), (x - 4, y - 92), (x + 12, y - 42)], mix('Home blue', '#e2b063', 30)) +
            shape([(x + 12, y - 42), (x - 4, y - 92), (x + 58, y - 42)], mix('Home blue', '#6b4a4a', 45)) +
            shape([(x - 66, y), (x + 66, y), (x + 40, y + 14), (x - 40, y + 14)], '#7a4f40') +
            ''.join(shape([(x + a - 5, y - 10), (x + a - 5, y - 26), (x + a, y - 34), (x + a + 5, y - 26), (x + a + 5, y - 10)], '#ffe08a') for a in (-34, -14, 24)))


def wood(name, cold, free, *home):
    """cold: how much of the wood's shade lies on a place; free: whether nothing hides what stands there"""
    floor = [(W * i / 24, UP + (.78 + .04 * (i * 7 % 5 - 2)) * LAND) for i in range(25)]
    floor[-1] = (W, floor[0][1])
    parts = [shape([*floor, (W, FIELD + .2 * LAND), (0, FIELD + .2 * LAND)], '#a5945a'), fades('mist', (0, '#ffedb0', 0), (.6, '#ffe6a0', .7), (1, '#a5945a', .8))]
    for row, (color, dark, wide, top, steps) in enumerate((('#edc987', '#e3bb79', 6, 130, (22, 30, 44, 110)), ('#d8ae6e', '#c99d62', 9, 120, (38, 54, 120, 190)), ('#b89260', '#a07c54', 13, 70, (70, 110, 260, 330)))):
        x = 12. + 20 * row
        trunks, crowns = [], []
        while x < W - 12:
            t, w = cold(x) * (.5 + .2 * row), wide * rnd.uniform(.7, 1.35)
            if not free(x, row):
                trunks.append(trunk(x, w, mix(color, '#7d8468', t), mix(dark, '#66725f', t), top + 40, rnd.uniform(-14, 14)))
            leaf = mix(mix(color, 'Gold', 30), '#4c5a50', t)
            for _ in range(2 if row else 0):           # the furthest ones end in the haze
                crowns.append(crown(min(W - 60, max(60, x + rnd.uniform(-40, 40))), top + rnd.uniform(-30, 70), rnd.uniform(40, 80), leaf, mix(leaf, dark, 60)))
            x += rnd.choice(steps)
        parts += trunks + crowns
    picture(name, W, FIELD + .2 * LAND, *parts, *home, shape([(0, FIELD - 96), (W, FIELD - 96), (W, FIELD + 24), (0, FIELD + 24)], 'url(#mist)'), pixels=1)


rnd = random.Random(21)
homes = ''.join(shape([(x - w * 1.4, FIELD + 20), (x - w * .7, FIELD - 60), (x - w * .55, 100), (x + w * .55, 100), (x + w * .7, FIELD - 60), (x + w * 1.5, FIELD + 20)], '#c0945e') +
                shape([(x + w * .15, FIELD + 20), (x + w * .1, 100), (x + w * .55, 100), (x + w * .7, FIELD - 60), (x + w * 1.5, FIELD + 20)], '#a67c52') +
                house(x, y) for x, w, y in ((860, 17, UP + 129), (1030, 18, UP + 157)))
wood('home', lambda x: min(62, x / W * 60), lambda x, row: abs(x - SUN) < 70 + 20 * row or row and 800 < x < 1190,
     homes, line([(922, UP + 131), (948, UP + 147), (970, UP + 159)], '#7a4f40', 5))
wood('far', lambda x: 60 - x / W * 60, lambda x, row: False)

grass(mix('Moss', 'Ink', 75), mix('Moss', 'Gold', 35), mix('Moss', 'Ink', 75), mix('Moss', 'Ink', 45), tall=165)
dusk('#1c1436')

# ---- light that falls through the trunks and lies on the moss ----
picture('shaft', 8, 128, fades('shaft', (0, '#ffe9a0', 0), (.22, '#ffe9a0', .3), (1, '#ffe9a0', 0)), shape([(0, 0), (8, 0), (8, 128), (0, 128)], 'url(#shaft)'), pixels=1)
cut_lane((12.9, 12.65, 13.1), (15.9, 15.6, 16.15))   # by the brook
finish()
