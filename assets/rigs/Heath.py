"""The Heath: ground in the evening light, five trodden lanes, heather and stones between them, and the wood that stands round
their far ends. Meshes of a rig (see src/engine/animation/volumes.h) in the game's own measures: the tower stands at 0 0, a lane
leaves it towards -x, turned by its yaw."""
import random
from drawing import *

LANES = (-60, -30, 0, 30, 60)
HOME, FAR = 54, 69              # how far the ground reaches towards home, and under the wood
paints, meshes = {}, {}


def paint(color, glow=False):
    return paints.setdefault((color, glow), 'P%d' % len(paints))


def put(mesh, text):
    meshes.setdefault(mesh, []).append(text)


def at(yaw, far, side=0):
    """a place by its way along a lane, and beside it towards the player"""
    a = math.radians(yaw)
    return -far * math.cos(a) + side * math.sin(a), far * math.sin(a) + side * math.cos(a)


def yaw_of(x, z):
    return math.degrees(math.atan2(z, -x))


def beside_lanes(x, z):
    """how far a place is from the middle of the nearest lane"""
    yaw, far = yaw_of(x, z), math.hypot(x, z)
    return min(far if abs(yaw - lane) > 90 else far * abs(math.sin(math.radians(yaw - lane))) for lane in LANES)


def evening(color, x, z, steps=0):
    """warm beside home, cold towards the wood"""
    far = math.hypot(x, z)
    u = max(0, min(1, (far * min(1, .5 - (x / far if far else 0)) + 8) / 46))
    if steps:
        u = round(u * steps) / steps
    return mix(color, '#b8604f', 46 * (1 - u / .55)) if u < .55 else mix(color, '#17124a', 44 * (u - .55) / .45)


def ground(color, *points, y=0., steps=0):
    """Faces look away from the place in which they stand, deep below: up. They hold the light already."""
    x, z = (sum(p[i] for p in points) / len(points) for i in (0, 1))
    put('land', '  face %s  %s' % (paint(evening(color, x, z, steps), True), ' | '.join('%.2f %g %.2f' % (px, 100 + y, pz) for px, pz in points)))


put('land', 'at 0 -100 0')

# ---- the field: facets that grow with their distance ----
rnd = random.Random(11)
tones = [mix('Heather', *other) for other in (('Ink', 0), ('Ink', 12), ('#d08a8a', 5), ('Ink', 16))]
N = 13
grid = {}
for i in range(-N - 1, N + 2):
    for j in range(-N - 1, N + 2):
        x, z = i + (j % 2) * .5 + rnd.uniform(-.3, .3), j + rnd.uniform(-.28, .28)
        k = 3.5 + .115 * math.hypot(x, z)
        grid[i, j] = x * k, z * k
for i in range(-N - 1, N + 1):
    for j in range(-N - 1, N + 1):
        a, b, c, d = grid[i, j], grid[i + 1, j], grid[i + 1, j + 1], grid[i, j + 1]
        for t in ((a, b, c), (a, c, d)):
            x, z = (sum(p[k] for p in t) / 3 for k in (0, 1))
            if math.hypot(x, z) < (FAR if abs(yaw_of(x, z)) < 78 else HOME):
                ground(rnd.choice(tones), *t, steps=9)

# ---- the lanes with a light and a dark rim, and the yard where they meet ----
for k, yaw in enumerate(LANES):
    rnd = random.Random(40 + k)
    up, down, t = [], [], 2.6
    while t < 56:
        up.append((t, -1.35 + rnd.uniform(-.2, .2)))
        down.append((t, 1.35 + rnd.uniform(-.2, .2)))
        t += rnd.uniform(1.6, 2.6)
    for a, b, c, d in zip(up, up[1:], down[1:], down):
        ground('#8f7184', *(at(yaw, *p) for p in (a, b, c, d)), y=.005)
        ground('#a8888e', *(at(yaw, *p) for p in (a, b, (b[0], b[1] + .2), (a[0], a[1] + .2))), y=.01)
        ground('#6f5369', *(at(yaw, *p) for p in (d, c, (c[0], c[1] - .17), (d[0], d[1] - .17))), y=.01)
    for i in range(16):
        a, b = rnd.uniform(6, 50), rnd.uniform(-.8, .6)
        ground(('#a8888e', '#6f5369')[i % 2], at(yaw, a, b), at(yaw, a + rnd.uniform(.8, 1.8), b - .2), at(yaw, a + rnd.uniform(.3, 1.3), b + .34), y=.015)
rnd = random.Random(3)
yard = [at(k, 5 + rnd.uniform(-.4, .5)) for k in range(0, 360, 24)]
for a, b in zip(yard, yard[1:] + yard[:1]):
    ground('#8f7184', (0, 0), a, b, y=.02)

# ---- heather and grass, in clumps with gaps between them ----
rnd = random.Random(24)


def tuft(x, z, size, color):
    """a high blade between two that lean out, seen so from every lane"""
    turn = rnd.uniform(0, 360)
    for around, out, h in ((0, .02, 1.45), (0, .1, 1), (130, .1, 1.05), (235, .09, .9))[:4 if math.hypot(x, z) < 26 else 3]:
        a = math.radians(turn + around)
        u, w = out * size * math.cos(a), out * size * math.sin(a)
        put('heather', 'bar %s 3  %.2f 0 %.2f .08 | %.2f %.2f %.2f 0 roll %d open' % (
            paint(color, True), x + u, z + w, x + u * 2.1, .2 * size * h, z + w * 2.1, rnd.randrange(120)))


for _ in range(78):
    x, z = at(rnd.choice((-75, -45, -45, -15, -15, 15, 15, 45, 45, 75, 100, -95)) + rnd.uniform(-9, 9), rnd.uniform(8, 44))
    main = rnd.choice(('#8b568c', '#8b568c', '#d0729c', '#4f3c66', '#e6aa6c'))
    for _ in range(rnd.choice((2, 3, 4, 6, 8))):
        u, w = x + rnd.gauss(0, .8), z + rnd.gauss(0, .6)
        if beside_lanes(u, w) > 1.9:
            tuft(u, w, rnd.uniform(1.4, 2.8), main if rnd.random() < .75 else '#4f3c66')

# ---- stones ----
for yaw, far, size in ((16, 18, 1.2), (-45, 20, 1.1), (-47, 20.8, .6), (14, 27, 1.1), (45, 31, 1.3), (-15, 24, 1), (-16, 24.6, .55), (-17, 37, 1.2),
                       (74, 16, 1.1), (-74, 19, 1.2), (-76, 18.2, .6), (46, 13, .8), (-110, 30, 1.3), (-45, 38, 1.3), (15, 41, 1.2), (95, 14, 1)):
    x, z = at(yaw, far)
    put('land', 'at %.2f 0 %.2f turn 0 %d 0 size %.2f' % (x, z, far * 37 % 90, size * 2.5))
    put('land', '  loft %s 5  0 .26 .34 | .15 .22 .30 | .28 .10 .13 0 .04' % paint('#766a8c'))


# ---- the wood ----
def pine(x, z, h, color, behind=False):
    """behind others only its upper half shows"""
    lean = rnd.uniform(-.03, .03) * h
    if not behind:
        put('wood', 'bar %s 4  %.2f 0 %.2f %.2f | %.2f %.2f %.2f %.2f open' % (paint(mix('Oak', 'Ink', 62)), x, z, h * .036, x, h * .2, z, h * .032))
    for i in range(behind, 4):
        y, r = h * (.13 + .2 * i), (.98 - .2 * i) * h * .25
        tone = mix(mix(color, 'Ink', 42), mix(color, '#b9a6d8', 30), i * 33)
        put('wood', 'bar %s %d  %.2f %.2f %.2f %.2f | %.2f %.2f %.2f 0 roll %d open' % (
            paint(tone), 6 if i < 3 else 5, x + lean * i / 4, y, z, r, x + lean * (i + 1) / 4, y + h * .33, z, rnd.randrange(60)))


def height_at(yaw):
    """It rises from both ends, and has a dip in which the sun stands as seen from the nearest lane."""
    edge = max(0, min(1, (yaw + 72) / 18, (90 - yaw) / 24))
    return (7 + 6.5 * edge) * (1 - .52 * max(0, min(1, 1.8 - abs(yaw + 45.5) / 4.5)))


rnd = random.Random(4)
for r0, far_side, step in ((49, 1, 4), (54, 1.1, 3.6), (61, 1.2, 3)):
    yaw = -64 + rnd.uniform(0, 2)
    while yaw < 78:
        if r0 > 60 or min(abs(yaw - lane) for lane in LANES) > 2.2:
            blue = max(0, min(4, (yaw + 66) // 6))
            pine(*at(yaw, r0 + rnd.uniform(-1.5, 1.5)), height_at(yaw) * far_side * rnd.uniform(.72, 1.15), mix('#7a6aa0', '#4a5c9c', blue * 25), r0 > 60)
        yaw += step * rnd.uniform(.65, 1.3)
for yaw, far, count, tall in ((-80, 30, 4, 5.2), (-71, 45, 3, 6)):   # a few have walked out into the heath
    x, z = at(yaw, far)
    for i in range(count):
        pine(x + rnd.uniform(-1, 1) + 2.1 * i, z + rnd.gauss(0, 1.2), tall * rnd.uniform(.7, 1.05), mix('#7a6aa0', '#4a5c9c', 50))

# ---- young firs along the edge of the heath ----
yaw = 80.
while yaw < 288:
    x, z = at(yaw, HOME - 1.5 + rnd.uniform(-1, 1))
    tall, dusk = rnd.choice((1.5, 2, 2.6, 3.6)), max(0, 90 - min(yaw - 80, 288 - yaw) * 1.6)
    for _ in range(rnd.choice((2, 3, 3, 4))):
        r = tall * rnd.uniform(.26, .46)
        h, color, roll = r * rnd.uniform(1.3, 2.6), paint(mix(rnd.choice(('#a85f8e', '#8c5590', '#b56a86')), '#4f4a86', dusk // 15 * 15)), rnd.randrange(72)
        put('wood', 'bar %s 5  %.2f 0 %.2f %.2f | %.2f %.2f %.2f 0 roll %d open' % (color, x, z, r, x, h, z, roll))
        if h > 1.3:
            put('wood', 'bar %s 5  %.2f %.2f %.2f %.2f | %.2f %.2f %.2f 0 roll %d open' % (color, x, h * .42, z, r * .72, x, h * 1.1, z, roll + 30))
        x, z = x + rnd.uniform(-1.6, 1.6), z + rnd.uniform(-1, 1)
    yaw += rnd.choice((2, 2.5, 3, 3.5, 7))

with open(sys.argv[1], 'w') as rig:
    write = lambda text: rig.write(text + '\n')
    write('# Made by Heath.py')
    for (color, glow), name in paints.items():
        write('paint %s %s%s' % (name, color, ' glow' if glow else ''))
    write('bone Heath 0 0 0')
    for name, lines in meshes.items():
        write('  mesh ' + name)
        for text in lines:
            write('    ' + text)
