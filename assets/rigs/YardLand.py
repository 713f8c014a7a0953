"""The ground of the castle's yard as the menu sees it: facets that hold the light of the open door and of the forge, what feet have
trodden, the brook that drives the smith's wheel, and the firs, of which the cold wood begins right of the tower."""
from land import *

EYE, YAW = (20, 15), 220        # the menu's camera, and the way it looks; places here are to its right, and before it
DOOR, FORGE = (-4.6, 16.6), (8.7, 15.6)


def place(right, ahead):
    a = math.radians(YAW)
    return EYE[0] + right * math.cos(a) + ahead * math.sin(a), EYE[1] - right * math.sin(a) + ahead * math.cos(a)


def seen(x, z):
    a, u, w = math.radians(YAW), x - EYE[0], z - EYE[1]
    return u * math.cos(a) - w * math.sin(a), u * math.sin(a) + w * math.cos(a)


def middle(points):
    return [sum(p[i] for p in points) / len(points) for i in (0, 1)]


# ---- facets that grow with their distance, as far as the valley; the smith's guests look further to the right ----
def evening(tone, right, ahead):
    """warm where the door's and the forge's light reach, in steps"""
    near = lambda spot, reach: 1 - math.dist((right, ahead), spot) / reach
    warm = round(max(0, near(DOOR, 9.5), .95 * near(FORGE, 6.5)) * 6) / 6
    return mix(mix(tone, '#17124a', 30 if right > 3 else 16), '#c9784f', 62 * warm)


def end(yaw):
    """a straight line across the picture, first for those who look at the archers, then for those at the smith's"""
    archers, smith = 34.6 / math.cos(math.radians(yaw - YAW)), min(48, 40.7 / math.cos(math.radians(yaw - 257)))
    u = max(0, min(1, (yaw - 226) / 12))
    return archers * (1 - u) + smith * u


rnd = random.Random(11)
rows, grid = [4, 6, 7.1, 8.3, 9.6, 11, 12.5, 14.2, 16.2, 18.4, 21, 24, 27.5], {}
columns = range(168, 313, 6)
for i, yaw in enumerate(columns):
    for j, far in enumerate(rows + [end(yaw)]):
        a = math.radians(yaw + (j % 2) * 3 + rnd.uniform(-1.8, 1.8))
        far *= 1 + rnd.uniform(-.02, .02) * (j < len(rows))
        grid[i, j] = EYE[0] + far * math.sin(a), EYE[1] + far * math.cos(a)
top = []                                                                   # what is seen from above: (corners, colour)
for i, j in grid:
    if (i + 1, j + 1) in grid:
        a, b, c, d = grid[i, j], grid[i + 1, j], grid[i + 1, j + 1], grid[i, j + 1]
        for t in ((a, b, c), (a, c, d)):
            top.append((list(t), evening(rnd.choice(('Heather', mix('Heather', 'Ink', 12), mix('Heather', 'Ink', 18))), *seen(*middle(t)))))
for points, color in top:
    face('land', color, points, 0)
behind = [grid[i, 0] for i in range(len(columns))] + [(EYE[0] + 50 * math.sin(math.radians(yaw)), EYE[1] + 50 * math.cos(math.radians(yaw))) for yaw in range(315, 526, 30)]
for a, b in zip(behind, behind[1:] + behind[:1]):                          # what the menu's eye sees only in a high window, from further back
    face('land', evening('Heather', 9, 2), (EYE, a, b), 0)
for i in range(len(columns) - 1):                                          # and where the ground sinks to the valley
    (ax, az), (bx, bz) = grid[i, len(rows)], grid[i + 1, len(rows)]
    out = lambda x, z: (EYE[0] + (x - EYE[0]) * 3.4, EYE[1] + (z - EYE[1]) * 3.4)
    put('land', '  face %s  %.2f 100 %.2f | %.2f 100 %.2f | %.2f 86 %.2f | %.2f 86 %.2f' % (paint('#845a82', True), ax, az, bx, bz, *out(bx, bz), *out(ax, az)))


layer = 0                       # all of it lies below the shadows, which are 0.03 above the ground


def tint(color, share, *outline):
    """lies over the ground like thin paint, and over what was painted before. The outline is convex, as the menu's eye has it"""
    global layer
    layer += 1
    for points, below in list(top):
        outside, within = split(points, [place(*p) for p in outline])
        if within:
            top.remove((points, below))
            top.extend((piece, below) for piece in outside)
            top.append((within, mix(below, color, share)))
            face('land', mix(below, color, share), within, .002 * layer)


def strip(color, y, a, b, wide):
    face('land', color, [place(*p) for p in (a, b, (b[0], b[1] - wide), (a[0], a[1] - wide))], y)


# ---- what feet have trodden: the yard, the way to the tower, and over the bridge to the smith; its lower edge lies in the shade ----
YARD = ((-8.6, 14.2), (-7.4, 16.2), (-5.2, 16.8), (-2.6, 17.4), (2.2, 18), (2.6, 15.2), (2.4, 12), (.2, 11.2), (-3.2, 10.7), (-6.6, 11.2), (-8.4, 12.4))
SMITHY = ((5, 12.6), (9.2, 14.4), (9.6, 16.6), (7.4, 17.2), (5.4, 15.8), (4.6, 13.2))
for outline in (YARD, ((-2.6, 17.4), (-.2, 19.6), (3, 21.6), (4, 21), (2.2, 18)), ((2.6, 15.2), (4.7, 12.2), (4.1, 11.5), (2.4, 12)), SMITHY):
    tint('#d99a78', 30, *outline)
for outline in (((4.1, 11.5), (2.4, 12), *YARD[7:], YARD[0]), SMITHY[3:] + SMITHY[:1]):
    for a, b in zip(outline, outline[1:]):
        strip('#5c4360', .018, a, b, .16)

# ---- light from the open door and the windows lies there in flat planes ----
for color, share, *outline in (('#ffd67a', 20, (13.1, -2), (11.3, -2.1), (9.1, 3.6), (13.6, 4)), ('#ffe9a8', 22, (12.9, -2), (11.4, -2.1), (10.4, 1.1), (12.9, 1.3)),
                               ('#ffd67a', 14, (14.6, -1.6), (13.7, -1.7), (13.2, 1), (14.8, 1.1)), ('#ffd67a', 14, (10.6, -1.9), (9.7, -2), (8.8, .8), (10.2, .9))):
    tint(color, share, *(seen(*p) for p in outline))
for i in range(34):
    x, z, k = rnd.uniform(-7.5, 2.4), rnd.uniform(11.4, 16), rnd.uniform(.25, .6)
    flat = [place(*p) for p in ((x, z), (x + k * 1.5, z + .1), (x + k * 1.9, z - k * .35), (x + k * .5, z - k * .5))]
    below = min(top, key=lambda piece: math.dist(middle(piece[0]), middle(flat)))[1]
    face('land', mix(below, '#f0b58a', 20), flat, .02)

# ---- the brook: from the spring under the crag, under the wheel and the bridge, past the camera ----
BROOK = [(-7, 12.4), (-1.9, 10.1), (1.2, 9.7), (3.1, 10.4), (5.3, 10.9), (7.1, 10.3),
         (8.4, 9.2), (10, 9.2), (11.5, 9.9), (13.3, 11.5), (14.5, 12.6), (16.5, 16)]


def beside(i, side):
    (ax, az), (bx, bz) = BROOK[max(0, i - 1)], BROOK[min(len(BROOK) - 1, i + 1)]
    far = math.hypot(bx - ax, bz - az)
    return BROOK[i][0] + (bz - az) / far * side, BROOK[i][1] - (bx - ax) / far * side


def band(color, left, right, y):
    for i in range(len(BROOK) - 1):
        face('land', color, (beside(i, left), beside(i, right), beside(i + 1, right), beside(i + 1, left)), y)


band('#33264c', -.95, .95, .021)
band('#3d5a86', -.7, .8, .023)
band('#5f86b4', -.3, .5, .025)
for i in range(26):                                                        # glints; those near the forge are warm
    k, side, way = rnd.randrange(len(BROOK) - 1), rnd.uniform(-.55, .6), rnd.random()
    (ax, az), (bx, bz) = beside(k, side), beside(k + 1, side)
    x, z, far = ax + (bx - ax) * way, az + (bz - az) * way, math.hypot(bx - ax, bz - az)
    u, w, long = (bx - ax) / far, (bz - az) / far, rnd.uniform(.2, .5)
    glint = (x - u * long, z - w * long), (x - w * .06, z + u * .06), (x + u * long, z + w * long), (x + w * .06, z - u * .06)
    face('land', '#f0965a' if x < 7 and i % 3 == 0 else '#cfe6f2', glint, .027)

for right, ahead, size in ((9.9, 12.7, .8), (10.8, 12.9, .5), (3.1, 12.3, .5), (5.3, 14.2, .5), (-9.6, 12.3, .9)):
    put('land', 'at %.2f 0 %.2f turn 0 %d 0 size %.2f' % (*place(right, ahead), ahead * 37 % 90, size * 2.5))
    put('land', '  loft %s 5  0 .26 .34 | .15 .22 .30 | .28 .10 .13 0 .04' % paint('#766a8c'))

# ---- firs: between the archers and the smith, behind him, and beside the house ----
rnd = random.Random(4)
for x, z, h in ((8, 7, 4.3), (6.2, 5.85, 3.6)):                            # close before the smith's guests
    fir(rnd, 'near', x, z, h, '#43508c')
for x, z, h in ((5.3, 5.3, 5.4), (2.3, 3.5, 6.6), (5.2, 3.1, 2.6),
                (-1.5, 9, 6.4), (-1.7, 11.5, 7.6), (-2.4, 6.1, 5.4), (16.9, -6.6, 6), (19.1, -5.9, 7.2)):
    fir(rnd, 'firs', x, z, h, '#43508c')

# ---- the cold wood; through a gap behind the smith's wheel shines the evening ----
rnd = random.Random(6)
turn = 9.
while turn < 96:
    far, tall = rnd.uniform(33, 41), rnd.uniform(7, 12.5)
    a = math.radians(turn)
    if not 38 < turn < 50:
        fir(random.Random(int(turn * 7)), 'firs', *place(far * math.sin(a), far * math.cos(a)), tall, '#4a5c9c')
    turn += rnd.uniform(1.8, 4.2)

finish('Yard')
