"""The Graveyard: grave soil in the moonlight, five trodden lanes, stones that lean together, candles among them, and bare trees
that stand round the far ends of the lanes."""
from land import *

daylight(('#7488c4', 22), ('#12143c', 42))
field(*(mix('Grave soil', *other) for other in (('Ink', 0), ('Ink', 16), ('Moonlight', 12), ('Ink', 26))))
lanes('#525c92', '#6b79b2', '#3a4176')
tufts('grass', 70, '#23275a', '#4a5796', '#4a5796', '#8298d0')

SLAB = mix('Iron', 'Moonlight', 62)
CUT = mix(SLAB, 'Ink', 48)
STAR = [(math.sin(math.pi * i / 4) * k, math.cos(math.pi * i / 4) * k) for i, k in reversed(list(enumerate((1, .3) * 4)))]


def outline(points, size=1, up=0.):
    return ' | '.join('%.3g %.3g' % (a * size, b * size + up) for a, b in points)


def tallest(x, z):
    """what may stand there and still leave the legs of those in view who walk on the lane behind it"""
    yaw = yaw_of(x, z)
    behind = [lane for lane in LANES if lane < yaw < lane + 60]
    return .42 * (math.hypot(x, z) * math.sin(math.radians(yaw - behind[-1])) - .6) if behind else 9


def slab(x, z, kind, lean, size, turn):
    """five cuts of one stone; none stands straight. All look to where the player stands, whichever lane he faces"""
    yaw, size = yaw_of(x, z), min(size, tallest(x, z) / 2.5 / (.68, .92, 1.08, .5, 1.08)[kind])
    put('stones', 'at %.2f -.1 %.2f turn %d %d %d size %.2f' % (x, z, lean, (yaw * .45 if abs(yaw) < 150 else 0) - 90 + turn, lean * 5 % 9 - 4, size * 2.5))
    add = lambda color, text: put('stones', '  ' + text % paint(color))
    if kind == 0:
        add(SLAB, 'plate %s .15  -.26 0 | .26 0 | .26 .5 | .13 .68 | -.13 .68 | -.26 .5')
    if kind == 1:
        add(SLAB, 'plate %s .15  -.2 0 | .2 0 | .23 .66 | 0 .92 | -.23 .66')
    if kind < 2:
        put('stones', '  at .08 0 0')
        add(CUT, '  plate %s 0  ' + outline(STAR, .13, .46 + .14 * kind))
        add(CUT, '  plate %s 0  -.15 .22 | .15 .22 | .15 .26 | -.15 .26')
    if kind == 2:
        add(SLAB, 'box %s  0 .09 0  .52 .18 .52  top .9')
        add(SLAB, 'loft %s 4  .18 .22 .22 | .92 .13 .13 | 1.08 0 0')
    if kind == 3:
        add(SLAB, 'plate %s .15  -.24 0 | .24 0 | .24 .22 | .08 .36 | .02 .3 | -.1 .5 | -.24 .46')
    if kind == 4:
        add(SLAB, 'box %s  0 .07 0  .3 .14 .4  top .9')
        add(SLAB, 'bar %s 4  0 .1 0 .075 | 0 .66 0 .06 roll 45')
        put('stones', '  at 0 .8 0')
        add(SLAB, '  plate %s .12  ' + outline(STAR, .28))


def candle(x, z, size):
    put('stones', 'at %.2f 0 %.2f size %.2f' % (x, z, size * 2.5))
    put('stones', '  bar %s 5  0 0 0 .05 | 0 .2 0 .045' % paint('Bone'))
    put('stones', '  bar %s 4  0 .21 0 .045 | 0 .38 0 0' % paint('#ffd67a', True))


def mound(x, z, turn):
    put('stones', 'at %.2f 0 %.2f turn 0 %d 0 size 2.5' % (x, z, turn))
    put('stones', '  loft %s 7  0 .34 .62 | .1 .24 .46 | .17 .08 .2' % paint(mix('Grave soil', 'Oak', 30)))


# ---- clumps with gaps between them; near the tower there is nothing between the lanes. Each: yaw, far; stones: kind, aside, further, lean, size ----
CLUMPS = ((-45, 20.5, (0, -1.5, -.4, 9, 1.1), (1, .1, -1, -6, 1.1), (3, 1.6, .2, 12, 1.1)),
          (-46, 29, (4, -1.8, 0, -8, 1.3), (0, 0, -1.2, 7, 1.2), (2, 2, .2, 4, 1.3), (1, 3.6, -.8, -12, 1.1)),
          (-14.5, 27.5, (2, -1.8, -.9, -5, 1.4), (0, .4, 0, 13, 1.2), (4, 2.4, -.6, -7, 1.25)),
          (-16, 38, (0, -2, 0, 9, 1.4), (1, 0, -1, -7, 1.4), (3, 2, 0, 5, 1.4)),
          (-108, 27, (1, -1, 0, -8, 1.2), (0, 1, -.7, 9, 1.2)), (-148, 43, (1, -1.2, 0, 6, 1.4), (0, .8, -.8, -9, 1.3)),
          (14, 24, (0, -1, -.4, -11, 1.1), (1, .9, -.9, 7, 1.1), (3, 2.6, .2, -9, 1)), (15, 37, (2, -1.6, 0, 6, 1.3), (1, .6, -.8, -9, 1.3)),
          (45, 20, (1, -1.2, 0, 8, 1.1), (0, .6, -.9, -10, 1.2)), (44, 32, (4, -2, 0, 9, 1.3), (2, .3, -1, -5, 1.3), (0, 2.4, 0, 11, 1.2)),
          (76, 19, (0, -1.2, 0, -9, 1.1), (3, .7, -.5, 10, 1.2)), (79, 33, (1, -1.6, 0, 7, 1.3), (4, .6, -.6, -8, 1.3)),
          (112, 24, (0, -1, 0, 8, 1.2), (2, 1.3, -.6, -5, 1.2)), (-97, 42, (0, -1.6, 0, 9, 1.3), (1, .2, -.8, -6, 1.3), (2, 2.6, 0, 5, 1.3)),
          (180, 33, (4, -1.8, 0, 8, 1.3), (0, .4, -.7, -7, 1.3), (3, 2.2, 0, 6, 1.2)))
for i, (yaw, far, *slabs) in enumerate(CLUMPS):
    x, z = at(yaw, far)
    u, w = at(yaw, 0, 1)                               # towards whoever looks along the lanes beside it
    for j, (kind, aside, further, lean, size) in enumerate(slabs):
        slab(x - w * aside + u * further, z + u * aside + w * further, kind, lean, size, (14, 30, -6, 22)[(i + j) % 4])
    if i % 3 == 0:
        mound(x + w * 1.3 + u * 1.2, z - u * 1.3 + w * 1.2, yaw + 10)
    if i % 3 != 2:
        candle(x + u * 1.5, z + w * 1.5, 1.05)
        candle(x - w * .55 + u * 1.3, z + u * .55 + w * 1.3, .8)


# ---- trees that have had no leaves for a long time ----
def bare(p, d, long, thick, color, forks):
    e = [p[i] + d[i] * long for i in range(3)]
    put('trees', 'bar %s %d  %.2f %.2f %.2f %.2f | %.2f %.2f %.2f %.2f open' % (paint(color), 5 if forks > 2 else 3, *p, thick, *e, thick * .62 if forks else 0))
    for side in (-1, 1) if forks else ():
        a, out = side * rnd.uniform(.35, .85), rnd.uniform(-.3, .3)
        along, up = d[0] * across[0] + d[2] * across[1], d[1]
        side_, top = along * math.cos(a) + up * math.sin(a), max(.05, up * math.cos(a) - along * math.sin(a))
        bare(e, (side_ * across[0] + out * across[1], top, side_ * across[1] - out * across[0]), long * rnd.uniform(.58, .82), thick * .6, color, forks - 1)


rnd = random.Random(12)
for r0, step, forks in ((50, 1, 3), (58, .8, 2)):
    yaw = -74 + rnd.uniform(0, 3)
    while yaw < 84:
        if r0 > 55 or min(abs(yaw - lane) for lane in LANES) > 2.6:
            edge = max(0, min(1, (yaw + 76) / 26, (90 - yaw) / 26))
            x, z = at(yaw, r0 + rnd.uniform(-1.5, 1.5))
            moon = max(0, min(1, 2 - abs(yaw + 29) / 6))   # stands there as seen from the nearest lane
            h, a = (6 + 7 * edge) * (1 - .5 * moon) * rnd.uniform(.66, 1.2), math.radians(yaw)
            across = math.cos(a), -math.sin(a)         # they branch as wide as one sees them
            color = mix('#4d5aa0', '#2c2f63', round(edge * 4) * 25)
            put('trees', 'at %.2f 0 %.2f' % (x, z))
            put('trees', '  loft %s 5  0 %.2f %.2f | %.2f %.2f %.2f' % (paint(color), h * .075, h * .075, h * .08, h * .045, h * .045))
            bare((x, 0, z), (across[0] * .1, 1, across[1] * .1), h * .36, h * .045, color, forks if h > 5 else 2)
        yaw += step * rnd.choice((2, 2.4, 3, 5, 9))
for yaw in (96, 121, 128, 154, 205, 233, 238, 262):    # towards home, with wide gaps
    x, z = at(yaw, HOME - 3 + rnd.uniform(-1, 1))
    a = math.radians(yaw)
    across = math.sin(a), math.cos(a)
    bare((x, 0, z), (across[0] * .1, 1, across[1] * .1), rnd.uniform(1.8, 2.8), .26, '#4d5aa0', 2)

finish('Graveyard')
