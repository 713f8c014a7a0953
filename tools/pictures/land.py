"""What the lands of all maps share: facets in the light of their place, five trodden lanes, tufts, stones and firs. A script under
assets/rigs puts its meshes together out of them:

    from land import *
    daylight(('#b8604f', 46), ('#17124a', 44))
    field('Heather', 'Heather+Ink:12')
    finish('Heath')

All in the game's own measures: the tower stands at 0 0, a lane leaves it towards -x, turned by its yaw."""
import random
from drawing import *

LANES = (-60, -30, 0, 30, 60)
HOME, FAR = 54, 69              # how far the ground reaches towards home, and under what stands round the lanes' far ends
_paints, _meshes, _light, _holes = {}, {}, {}, []


# ---- the rig ----
def paint(color, glow=False):
    return _paints.setdefault((color, glow), 'P%d' % len(_paints))


def put(mesh, text):
    _meshes.setdefault(mesh, []).append(text)


def finish(name):
    with open(sys.argv[1], 'w') as rig:
        write = lambda text: rig.write(text + '\n')
        write('# Made by ' + os.path.basename(sys.argv[0]))
        for (color, glow), paint_ in _paints.items():
            write('paint %s %s%s' % (paint_, color, ' glow' if glow else ''))
        write('bone %s 0 0 0' % name)
        for mesh, lines in _meshes.items():
            write('  mesh ' + mesh)
            for text in lines:
                write('    ' + text)


# ---- places ----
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


# ---- ground ----
def daylight(home, danger):
    """what the ground takes on beside home, and where enemies come from: (colour, percentage)"""
    _light.update(home=home, danger=danger)


def daylit(color, x, z, steps=0):
    far = math.hypot(x, z)
    u = max(0, min(1, (far * min(1, .5 - (x / far if far else 0)) + 8) / 46))
    if steps:
        u = round(u * steps) / steps
    (warm, most), (cold, least) = _light['home'], _light['danger']
    return mix(color, warm, most * (1 - u / .55)) if u < .55 else mix(color, cold, least * (u - .55) / .45)


def face(mesh, color, points, y):
    """Faces look away from the place in which they stand, deep below: up. They hold their light already."""
    if mesh not in _meshes:
        put(mesh, 'at 0 -100 0')
    put(mesh, '  face %s  %s' % (paint(color, True), ' | '.join('%.2f %g %.2f' % (px, 100 + y, pz) for px, pz in points)))


def hole(*corners):
    """Ground that is laid from now on leaves it open: water, a chasm. It has no dents."""
    _holes.append(corners)


def _cut(points, a, b):
    """the parts of a face on both sides of the line from a to b"""
    sides = ([], [])
    off = [(b[0] - a[0]) * (p[1] - a[1]) - (b[1] - a[1]) * (p[0] - a[0]) for p in points]
    for p, q, u, v in zip(points, points[1:] + points[:1], off, off[1:] + off[:1]):
        for side, sign in zip(sides, (-1, 1)):
            if u * sign >= 0:
                side.append(p)
            if u * v < 0:
                side.append((p[0] + (q[0] - p[0]) * u / (u - v), p[1] + (q[1] - p[1]) * u / (u - v)))
    return sides


def split(points, corners):
    """the parts of a face outside a convex outline, and the one within, which may be empty"""
    turns = sum(p[0] * q[1] - p[1] * q[0] for p, q in zip(corners, corners[1:] + corners[:1]))
    pieces, rest = [], points
    for a, b in zip(corners, corners[1:] + corners[:1]):
        outside, rest = _cut(rest, *((a, b) if turns > 0 else (b, a)))
        if len(outside) > 2:
            pieces.append(outside)
        if len(rest) < 3:
            return [points], []                       # it lies beside the outline
    return pieces, rest


def in_hole(x, z):
    return any(not split([(x, z), (x + .01, z), (x, z + .01)], corners)[0] for corners in _holes)


def ground(color, *points, y=0., steps=0):
    x, z = (sum(p[i] for p in points) / len(points) for i in (0, 1))
    pieces = [list(points)]
    for corners in _holes:
        pieces = [rest for piece in pieces for rest in split(piece, corners)[0]]
    for piece in pieces:
        face('land', daylit(color, x, z, steps), piece, y)


def field(*tones):
    """facets that grow with their distance"""
    rnd, n, grid = random.Random(11), 13, {}
    for i in range(-n - 1, n + 2):
        for j in range(-n - 1, n + 2):
            x, z = i + (j % 2) * .5 + rnd.uniform(-.3, .3), j + rnd.uniform(-.28, .28)
            k = 3.5 + .115 * math.hypot(x, z)
            grid[i, j] = x * k, z * k
    for i in range(-n - 1, n + 1):
        for j in range(-n - 1, n + 1):
            a, b, c, d = grid[i, j], grid[i + 1, j], grid[i + 1, j + 1], grid[i, j + 1]
            for t in ((a, b, c), (a, c, d)):
                x, z = (sum(p[k] for p in t) / 3 for k in (0, 1))
                if math.hypot(x, z) < (FAR if abs(yaw_of(x, z)) < 78 else HOME):
                    ground(rnd.choice(tones), *t, steps=9)


def lanes(trodden, bright, dark):
    """with a light and a dark rim, and the yard where they meet"""
    for k, yaw in enumerate(LANES):
        rnd = random.Random(40 + k)
        up, down, t = [], [], 2.6
        while t < 56:
            up.append((t, -1.35 + rnd.uniform(-.2, .2)))
            down.append((t, 1.35 + rnd.uniform(-.2, .2)))
            t += rnd.uniform(1.6, 2.6)
        for a, b, c, d in zip(up, up[1:], down[1:], down):
            ground(trodden, *(at(yaw, *p) for p in (a, b, c, d)), y=.005)
            ground(bright, *(at(yaw, *p) for p in (a, b, (b[0], b[1] + .2), (a[0], a[1] + .2))), y=.01)
            ground(dark, *(at(yaw, *p) for p in (d, c, (c[0], c[1] - .17), (d[0], d[1] - .17))), y=.01)
        for i in range(16):
            a, b = rnd.uniform(6, 50), rnd.uniform(-.8, .6)
            ground((bright, dark)[i % 2], at(yaw, a, b), at(yaw, a + rnd.uniform(.8, 1.8), b - .2), at(yaw, a + rnd.uniform(.3, 1.3), b + .34), y=.015)
    rnd = random.Random(3)
    yard = [at(k, 5 + rnd.uniform(-.4, .5)) for k in range(0, 360, 24)]
    for a, b in zip(yard, yard[1:] + yard[:1]):
        ground(trodden, (0, 0), a, b, y=.02)


# ---- what grows and lies there ----
def tufts(mesh, count, dark, *colors):
    """clumps of high blades between two that lean out, with gaps between them; each clump has one main colour"""
    rnd = random.Random(24)
    for _ in range(count):
        x, z = at(rnd.choice((-75, -45, -45, -15, -15, 15, 15, 45, 45, 75, 100, -95)) + rnd.uniform(-9, 9), rnd.uniform(8, 44))
        main = rnd.choice(colors)
        for _ in range(rnd.choice((2, 3, 4, 6, 8))):
            u, w = x + rnd.gauss(0, .8), z + rnd.gauss(0, .6)
            if beside_lanes(u, w) > 1.9 and not in_hole(u, w):
                _tuft(rnd, mesh, u, w, rnd.uniform(1.4, 2.8), main if rnd.random() < .75 else dark)


def _tuft(rnd, mesh, x, z, size, color):
    turn = rnd.uniform(0, 360)
    for around, out, h in ((0, .02, 1.45), (0, .1, 1), (130, .1, 1.05), (235, .09, .9))[:4 if math.hypot(x, z) < 26 else 3]:   # seen so from every lane
        a = math.radians(turn + around)
        u, w = out * size * math.cos(a), out * size * math.sin(a)
        put(mesh, 'bar %s 3  %.2f 0 %.2f .08 | %.2f %.2f %.2f 0 roll %d open' % (
            paint(color, True), x + u, z + w, x + u * 2.1, .2 * size * h, z + w * 2.1, rnd.randrange(120)))


def stones(color, *places):
    """each (yaw, far, size)"""
    for yaw, far, size in places:
        x, z = at(yaw, far)
        put('land', 'at %.2f 0 %.2f turn 0 %d 0 size %.2f' % (x, z, far * 37 % 90, size * 2.5))
        put('land', '  loft %s 5  0 .26 .34 | .15 .22 .30 | .28 .10 .13 0 .04' % paint(color))


def fir(rnd, mesh, x, z, h, color, behind=False):
    """behind others only its upper half shows"""
    lean = rnd.uniform(-.03, .03) * h
    if not behind:
        put(mesh, 'bar %s 4  %.2f 0 %.2f %.2f | %.2f %.2f %.2f %.2f open' % (paint(mix('Oak', 'Ink', 62)), x, z, h * .036, x, h * .2, z, h * .032))
    for i in range(behind, 4):
        y, r = h * (.13 + .2 * i), (.98 - .2 * i) * h * .25
        tone = mix(mix(color, 'Ink', 42), mix(color, '#b9a6d8', 30), i * 33)
        put(mesh, 'bar %s %d  %.2f %.2f %.2f %.2f | %.2f %.2f %.2f 0 roll %d open' % (
            paint(tone), 6 if i < 3 else 5, x + lean * i / 4, y, z, r, x + lean * (i + 1) / 4, y + h * .33, z, rnd.randrange(60)))


def young_firs(rnd, mesh, dusk, *colors):
    """along the edge of the field; dusk: what those take on that stand nearer to the far ends of the lanes"""
    yaw = 80.
    while yaw < 288:
        x, z = at(yaw, HOME - 1.5 + rnd.uniform(-1, 1))
        tall, late = rnd.choice((1.5, 2, 2.6, 3.6)), max(0, 90 - min(yaw - 80, 288 - yaw) * 1.6)
        for _ in range(rnd.choice((2, 3, 3, 4))):
            r = tall * rnd.uniform(.26, .46)
            h, color, roll = r * rnd.uniform(1.3, 2.6), paint(mix(rnd.choice(colors), dusk, late // 15 * 15)), rnd.randrange(72)
            put(mesh, 'bar %s 5  %.2f 0 %.2f %.2f | %.2f %.2f %.2f 0 roll %d open' % (color, x, z, r, x, h, z, roll))
            if h > 1.3:
                put(mesh, 'bar %s 5  %.2f %.2f %.2f %.2f | %.2f %.2f %.2f 0 roll %d open' % (color, x, h * .42, z, r * .72, x, h * 1.1, z, roll + 30))
            x, z = x + rnd.uniform(-1.6, 1.6), z + rnd.uniform(-1, 1)
        yaw += rnd.choice((2, 2.5, 3, 3.5, 7))
