"""The ground of the Heath: facets in the evening light, five trodden lanes, heather, stones, and the wood that stands
round the lanes' far ends. Written as a rig, in the game's own measures: the tower stands at 0 0, lanes go out to -x,
30 degrees apart. Volumes: src/engine/animation/volumes.h."""
import random
from drawing import *

LANES = (-60, -30, 0, 30, 60)
EDGE = 64
paints, lines = {}, []


def paint(color, glow=True):
    """the ground shows its colours plain: they hold the light already"""
    return paints.setdefault((color, glow), 'P%d' % len(paints))


def at(angle, r, side=0):
    """a place by its way along a lane and to its side; 0 degrees is the middle lane"""
    a = math.radians(angle)
    return -r * math.cos(a) - side * math.sin(a), -r * math.sin(a) + side * math.cos(a)


def evening(color, x, z):
    """warm beside home, cold towards the wood"""
    r = math.hypot(x, z)
    u = max(0, min(1, (r * min(1, .5 - (x / r if r else 0)) + 8) / 46))
    u = round(u * 9) / 9
    return mix(color, '#b8604f', 46 * (1 - u / .55)) if u < .55 else mix(color, '#17124a', 44 * (u - .55) / .45)


def face(color, *points, y=0.):
    """faces look away from their frame, which lies deep below: up"""
    cx, cz = (sum(p[i] for p in points) / len(points) for i in (0, 1))
    lines.append('face %s  %s' % (paint(evening(color, cx, cz)), ' | '.join('%.2f %.2f %.2f' % (x, 100 + y, z) for x, z in points)))


# ---- facets, smaller beside the tower ----
rnd = random.Random(11)
STEP = 4.6
ground = 'Heather'
tones = mix(ground, 'Ink', 0), mix(ground, 'Ink', 12), mix(ground, '#d08a8a', 5), mix(ground, 'Ink', 16)
grid = {}
for i in range(-15, 16):
    for j in range(-15, 16):
        grid[i, j] = ((i + (j % 2) * .5 + rnd.uniform(-.3, .3)) * STEP, (j + rnd.uniform(-.28, .28)) * STEP)
for i in range(-15, 15):
    for j in range(-15, 15):
        a, b, c, d = grid[i, j], grid[i + 1, j], grid[i + 1, j + 1], grid[i, j + 1]
        for t in ((a, b, c), (a, c, d)):
            if math.hypot(sum(p[0] for p in t) / 3, sum(p[1] for p in t) / 3) < EDGE:
                face(rnd.choice(tones), *t)

# ---- the lanes, with a light and a dark rim, and the yard where they meet ----
for k, angle in enumerate(LANES):
    rnd = random.Random(40 + k)
    left, right, t = [], [], 2.6
    while t < 54:
        left.append((t, -1.35 + rnd.uniform(-.2, .2)))
        right.append((t, 1.35 + rnd.uniform(-.2, .2)))
        t += rnd.uniform(1.8, 3)
    for i in range(len(left) - 1):
        a, b, c, d = left[i], left[i + 1], right[i + 1], right[i]
        face('#8f7184', *(at(angle, *p) for p in (a, b, c, d)), y=.02)
        face('#a8888e', *(at(angle, *p) for p in (a, b, (b[0], b[1] + .2), (a[0], a[1] + .2))), y=.03)
        face('#6f5369', *(at(angle, *p) for p in (d, c, (c[0], c[1] - .17), (d[0], d[1] - .17))), y=.03)
    for i in range(14):
        a, b = rnd.uniform(6, 50), rnd.uniform(-.8, .6)
        face(('#a8888e', '#6f5369')[i % 2], at(angle, a, b), at(angle, a + rnd.uniform(.8, 1.8), b - .2), at(angle, a + rnd.uniform(.3, 1.3), b + .34), y=.035)
rnd = random.Random(3)
yard = [at(k, 5 + rnd.uniform(-.4, .5)) for k in range(0, 360, 24)]
for a, b in zip(yard, yard[1:] + yard[:1]):
    face('#8f7184', (0, 0), a, b, y=.05)

field = lines
lines = []


# ---- heather in clumps between the lanes; its blades look at the camera of the nearest lane ----
rnd = random.Random(24)
blades = ('#4f3c66', '#8b568c', '#8b568c', '#d0729c', '#e6aa6c')
for _ in range(90):
    angle = rnd.choice((-75, -45, -45, -15, -15, 15, 15, 45, 45, 75)) + rnd.uniform(-7, 7)
    far, color = rnd.uniform(8, 44), rnd.choice(blades)
    lane = min(LANES, key=lambda l: abs(l - angle))
    for _ in range(rnd.choice((2, 3, 4, 5))):
        x, z = at(angle, far + rnd.gauss(0, .7), rnd.gauss(0, .5))
        s = rnd.uniform(1.4, 2.8)
        dx, dz = at(lane, 1)
        for u, h in ((-.10, 1), (0, 1.45), (.09, 1)):
            foot, tip = u * s, u * s * 2.1
            lines.append('face %s  %s' % (paint(color if rnd.random() < .8 else '#4f3c66'), ' | '.join(
                '%.2f %.2f %.2f' % (x + dx * w, y, z + dz * w) for w, y in ((foot - .07, 0), (tip, .2 * s * h), (foot + .07, 0)))))
blades = lines
lines = []

# ---- stones, and the wood with eyes in it ----
for angle, far, s in ((16, 18, 1.2), (-45, 20, 1.1), (-47, 20.8, .6), (14, 27, 1.1), (45, 31, 1.3), (-15, 24, 1), (-16, 24.6, .55), (74, 16, 1.1), (-74, 19, 1.2), (46, 13, .8)):
    x, z = at(angle, far)
    lines.append('at %.2f 0 %.2f turn 0 %d 0 size %.2f' % (x, z, far * 37 % 90, s * 2.5))
    lines.append('  loft %s 5  0 .26 .34 | .15 .22 .30 | .28 .10 .13 0 .04' % paint('#766a8c', False))


def pine(x, z, h, color):
    lean = rnd.uniform(-.03, .03) * h
    lines.append('bar %s 4  %.2f 0 %.2f %.2f | %.2f %.2f %.2f %.2f open' % (paint(mix('Oak', 'Ink', 62), False), x, z, h * .036, x, h * .2, z, h * .032))
    for i in range(4):
        y, r = h * (.13 + .2 * i), (.98 - .2 * i) * h * .25
        tone = mix(mix(color, 'Ink', 42), mix(color, '#b9a6d8', 30), i * 33)
        lines.append('bar %s %d  %.2f %.2f %.2f %.2f | %.2f %.2f %.2f 0 roll %d open' % (
            paint(tone, False), 6 if i < 3 else 5, x + lean * i / 4, y, z, r, x + lean * (i + 1) / 4, y + h * .33, z, rnd.randrange(60)))


rnd = random.Random(4)
for ring_, r0 in enumerate((49, 54, 60)):
    angle = -73. + ring_ * 2
    while angle < 73:
        if ring_ == 2 or min(abs(angle - lane) for lane in LANES) > 2.2:
            edge = min(1, (80 - abs(angle)) / 24)
            x, z = at(angle, r0 + rnd.uniform(-1.5, 1.5))
            pine(x, z, (7 + 6.5 * edge) * rnd.uniform(.72, 1.15), mix('#7a6aa0', '#4a5c9c', round(edge * 4) * 25))
        angle += rnd.uniform(2.8, 5.4)
for _ in range(44):  # young firs along the edge of the heath, in clumps
    x, z = at(rnd.uniform(76, 284), rnd.uniform(50, 57))
    for _ in range(rnd.choice((1, 3, 4, 6))):
        h = rnd.uniform(.8, 2.7)
        lines.append('bar %s 5  %.2f 0 %.2f %.2f | %.2f %.2f %.2f 0 roll %d open' % (
            paint(rnd.choice(('#a85f8e', '#8c5590', '#b56a86')), False), x, z, h * .34, x, h, z, rnd.randrange(60)))
        x, z = x + rnd.uniform(-2.2, 2.2), z + rnd.uniform(-1.6, 1.6)
for angle, y, s in ((8, 2, .55), (-9, 2.8, .6), (20, 1.7, .7), (38, 2.6, .7), (-22, 2.2, .8), (-41, 1.8, .6), (52, 2.4, .6), (-52, 2.6, .7)):
    x, z = at(angle, 45)
    lines.append('at %.2f %.2f %.2f turn 0 %.1f 0 size %.2f' % (x, y, z, -angle, s * 1.5))
    lines.append('  both\n    plate %s 0  .1 -.02 | .62 .18 | .56 -.1 | .14 -.2' % paint('#ffe27a'))

with open(sys.argv[1], 'w') as rig:
    write = lambda text: rig.write(text + '\n')
    write('# Made by Heath.py')
    for (color, glow), name in paints.items():
        write('paint %s %s%s' % (name, color, ' glow' if glow else ''))
    write('bone Field 0 0 0')
    write('  at 0 -100 0')
    for line_ in field:
        write('    ' + line_)
    for line_ in blades + lines:
        write('\n'.join('  ' + part for part in line_.split('\n')))
