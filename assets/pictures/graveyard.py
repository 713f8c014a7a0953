"""The night behind the Graveyard. Of its two strips of far land `home` has the old kings' house; tombs stand as far as one sees."""
import random
from distance import *


def ridge(points, x):
    for (a, y), (b, w) in zip(points, points[1:]):
        if x <= b:
            return y + (w - y) * (x - a) / (b - a)


def tombs(hill, *rows):
    """small and leaning, in rows along a hill"""
    parts = []
    for x, count in rows:
        for _ in range(count):
            y, w, h, lean = EYE + ridge(hill, x) * LAND + 5, rnd.uniform(4, 6), rnd.uniform(15, 25), rnd.uniform(-4, 4)
            parts.append(shape([(x - w, y), (x - w + lean, y - h * .7), (x + lean, y - h), (x + w + lean, y - h * .7), (x + w, y)], '#4a60a4'))
            x += rnd.uniform(15, 21)
    return parts


def house(x, y):
    """Somebody is at home there, and it isn't warm."""
    to = lambda color, *points: shape([(x + a, y + b) for a, b in points], color)
    return [to('#3f5396', (-50, 0), (-50, -34), (-58, -34), (0, -66), (58, -34), (50, -34), (50, 0)),
            to('#34457f', (0, -66), (58, -34), (50, -34), (50, 0), (16, 0), (16, -34)),
            *(to('#7f99d6', (a, 0), (a, -28), (a + 10, -28), (a + 10, 0)) for a in (-44, -25)),
            to('Ice', (-9, 0), (-9, -24), (-1, -30), (7, -24), (7, 0))]


def land(name, hill, rows, *there):
    strip(name, fades('haze', (0, '#a9c0ee', 0), (.5, '#a9c0ee', .5), (1, '#7f98d4', 0)),
          shape(at((0, .42), (240, .32), (560, .46), (900, .34), (1240, .26), (1500, .36), (1900, .24), (W, .42), (W, 1.1), (0, 1.1)), '#7f99d6'),
          shape(at((1240, .26), (1500, .36), (1440, .9), (1120, .9)), '#6c84c6'), shape(at((1900, .24), (W, .42), (W, .9), (1800, .9)), '#6c84c6'),
          shape(at((0, .24), (W, .24), (W, .86), (0, .86)), 'url(#haze)'),
          shape(at(*hill, (W, 1.2), (0, 1.2)), '#566fb4'), *tombs(hill, *rows), *there,
          shape(at((0, .82), (330, .76), (620, .88), (1000, .82), (1300, .70), (1800, .76), (W, .82), (W, 1.2), (0, 1.2)), '#445a9e'),
          shape(at((1300, .70), (1800, .76), (1740, 1.2), (1180, 1.2)), '#3a4c8c'))


rnd = random.Random(6)
HILL = [(0, .60), (420, .56), (700, .68), (1000, .62), (1210, .44), (1330, .42), (1490, .60), (1800, .54), (W, .60)]
land('home', HILL, ((260, 4), (520, 3), (870, 4), (1040, 5), (1400, 4), (1640, 5), (2000, 4)), *house(1272, EYE + .43 * LAND + 6))
land('far', [(0, .60), (300, .66), (720, .50), (1100, .64), (1500, .52), (1900, .66), (W, .60)], ((150, 5), (600, 6), (1000, 3), (1420, 5), (1760, 4), (2100, 4)))


# ---- trees that have had no leaves for a long time, where lanes 0 and 1 would else end in the open ----
def bare(x, y, dx, dy, long, thick, color, forks):
    u, v = x + dx * long, y + dy * long
    nx, ny, thin = -dy * thick, dx * thick, .62 if forks else 0
    parts = [shape([(x + nx, y + ny), (u + nx * thin, v + ny * thin), (u - nx * thin, v - ny * thin), (x - nx, y - ny)], color)]
    for side in (-1, 1) if forks else ():
        a = side * rnd.uniform(.35, .85)
        parts += bare(u, v, dx * math.cos(a) - dy * math.sin(a), min(-.05, dx * math.sin(a) + dy * math.cos(a)), long * rnd.uniform(.58, .82), thick * .6, color, forks - 1)
    return parts


def trees():
    parts = []
    for color, foot, tall, step in (('#5468ac', 168, .7, 44), ('#44579c', 196, .9, 56), ('#38488a', 222, 1, 76)):
        x = 60.
        while x < 1470:
            h = (60 + 170 * min(1, x / 620)) * tall * rnd.uniform(.75, 1.15)
            parts += bare(x, EYE + foot, rnd.uniform(-.14, .14), -1, h * .36, h * .04, color, 4)
            x += step * rnd.choice((.5, .8, 1.1, 1.9))
        parts.append(shape([(0, EYE + foot + 6), (60, EYE + foot - 3), (1480, EYE + foot - 3), (1536, EYE + foot + 6), (1536, 380), (0, 380)], color))
    return parts


picture('trees', 1536, 380, *trees(), pixels=1)

# ---- the moon: its glow belongs to the sky ----
R = 158
moon = ring(R + 2, R + 2, R, 18, 0)
picture('moon', 2 * R + 4, 2 * R + 4, shape(moon, '#f2f5ff'), shape(moon[2:12], '#d7e1fb'),
        *(shape(ring(R + 2 + x, R + 2 + y, r, 7), '#c3d1f4') for x, y, r in ((-92, -46, 22), (-84, 34, 30), (84, 66, 18), (86, -58, 20), (-118, -4, 11))))

stars = []
for _ in range(46):
    x, y, r = rnd.uniform(10, 2290), 8 + 284 * rnd.random() ** 1.5, rnd.choice((3, 3, 4, 5, 6))
    stars.append(shape([(x + k * math.sin(i * math.pi / 4), y - k * math.cos(i * math.pi / 4)) for i, k in enumerate((r, r * .3) * 4)], '#dbe6ff'))
picture('stars', W, 300, *stars, pixels=1)

cloud('cloud-near', 1, '#5268ac', '#6a82c6', '#c6d8fb')
cloud('cloud-far', 1.2, '#2f3a7a', '#3f4c8e', '#7a92d0')
mist('#a9c0ee', '#9ab2e6', '#7f98d4')

# ---- light from the chapel's lantern and door lies on the ground ----
picture('lamplight', 256, 256, glow('warm', (0, '#ffc46a', .62), (.45, '#f0935a', .28), (1, '#c8606a', 0)), disc(128, 128, 128, 'url(#warm)'), pixels=1)

grass('#171a48', '#33407e', '#171a48', '#232a60', tall=130)
dusk('#12143a')
finish()
