"""The Peaks: slate ground on a clear morning, five trodden lanes with grass and snow beside them, and the crags that stand round
their far ends."""
from land import *

daylight(('#9c8494', 18), ('#24387c', 34))

# ---- a crevasse across lane 3. Each place: how far beside the lane, how far from the tower, half its width ----
CREVASSE = [(-4.3, 15.3, 0), (-3, 14.9, .5), (-1.7, 14.1, 1.35), (1.7, 14.1, 1.35), (2.7, 13.6, .75), (3.7, 13, 0)]
GRANITE = mix(mix('Iron', 'Bone', 30), 'Iron', 35)
rnd = random.Random(6)
edges = [], []                                        # towards the tower, and away from it; both are ragged
for (side, far, half), (side2, far2, half2) in zip(CREVASSE, CREVASSE[1:]):
    for t in (0, .4, .75):
        loose = .16 if t else 0
        for k, edge in zip((-1, 1), edges):
            edge.append((side + (side2 - side) * t, far + k * half + (far2 + k * half2 - far - k * half) * t + rnd.uniform(-loose, loose)))
for edge in edges:
    edge.append(CREVASSE[-1][:2])
for i in range(len(edges[0]) - 1):
    hole(*dict.fromkeys(at(30, far, side) for side, far in (edges[0][i], edges[1][i], edges[1][i + 1], edges[0][i + 1])))

field(*(mix('Slate', 'Ink', share) for share in (5, 13, 2, 19)))
LANE, BRIGHT = '#70778e', '#9aa0b2'
lanes(LANE, BRIGHT, '#555d78')
face('land', '#1a1f42', [at(30, far, side) for far, side in ((10, -7), (18, -7), (18, 7), (10, 7))], -2.4)

# ---- behind the uppermost lane (see Shaft.txt): rails from the shaft to the mine, and old snow in the lee of the stones ----
RAILS = [(11.6, 30), (9.8, 26.8), (7.6, 22.4), (5.4, 17), (3.4, 11)]


def beside_rails(a, b, t, side):
    k = side / math.dist(a, b)
    return at(-60, a[0] + (b[0] - a[0]) * t + (b[1] - a[1]) * k, -a[1] - (b[1] - a[1]) * t + (b[0] - a[0]) * k)


for a, b in zip(RAILS, RAILS[1:]):
    sleepers = int(math.dist(a, b) / 1.1)
    for i in range(sleepers):
        ground(mix(mix('Oak', 'Ink', 38), 'Slate', 35), *(beside_rails(a, b, (i + t) / sleepers, side) for t, side in ((0, -.85), (0, .85), (.36, .85), (.36, -.85))), y=.03)
    for side in (-.48, .48):
        ground(mix('Iron', 'Slate', 30), *(beside_rails(a, b, t, side + w) for t, w in ((0, -.1), (0, .1), (1, .1), (1, -.1))), y=.05)
for away, far, size in ((19.4, 31.2, 1.5), (24.6, 28.6, 1.2), (29.4, 35.6, 1.2), (6, 37.5, 1.3), (22.4, 40.5, 1.4)):
    for drift in (((-2.6, .1), (-1.2, -.6), (.3, -.4), (-1, .5)), ((.3, -.4), (2.4, -.9), (1.5, .2), (.4, .7), (-1, .5)), ((1.5, .2), (2.9, .6), (.4, .7)), ((3.1, -.5), (4.3, -.8), (4.9, -.3), (3.9, 0))):
        ground(mix('Slate', '#dde9f4', 50), *(at(-60, away + u * size, -far - v * size) for u, v in drift), y=.03)

rim = edges[0] + edges[1][-2:0:-1]
inside = [((a + c) / 2, (b + d) / 2) for (a, b), (c, d) in zip(*edges)]
inside += inside[-2:0:-1]


def around(i, out):
    """a place on the rim, and one so far outside"""
    x, z = at(30, *rim[i][::-1])
    u, w = at(30, 14.1)
    k = out / math.dist((x, z), (u, w))
    return (x, z), (x + (x - u) * k, z + (z - w) * k)


walls = []
for i in range(len(rim)):
    j = (i + 1) % len(rim)
    ragged = [0 if abs(rim[k][0]) < 1.5 else (.16, .52, .26, .7, .12, .4)[k % 6] for k in (i, j)]   # on the lane lie slabs
    for color, y, out, out2 in ((mix(GRANITE, 'Slate', 50), .02, *ragged),
                                (mix('Slate', 'Ink', 10), -.03, 8, 8)):             # a crust; and under the ground, what closes hairlines where it was cut
        (p, p2), (q, q2) = around(i, out), around(j, out2)
        face('land', daylit(color, *p), [p, q, q2, p2], y)
    walls.append((i, j, p, q))
deep = [(0, rnd.uniform(.28, .48), rnd.uniform(.8, 1.2), rnd.uniform(1.5, 2.1), 2.5) for _ in rim]
for i, j, (x, z), (u, w) in walls:                    # stone under the rim, and then the dark
    (a, b), (c, d) = at(30, *inside[i][::-1]), at(30, *inside[j][::-1])
    away = round(x + u - (a + c) / 2, 2), round(z + w - (b + d) / 2, 2)
    put('land', 'at %.2f 0 %.2f' % away)              # a face looks away from here
    for k, color in enumerate((mix(GRANITE, 'Slate', 45), mix('Slate', 'Ink', 25), mix('Slate', 'Ink', 62), '#1a1f42')):
        put('land', '  face %s  %s' % (paint(color, k == 3), ' | '.join('%.3f %.3f %.3f' % (a - away[0], -y, b - away[1]) for a, b, y in (
            (x, z, deep[i][k]), (u, w, deep[j][k]), (u, w, deep[j][k + 1]), (x, z, deep[i][k + 1])))))


def slab(color, side_color, thick, *top):
    """what broke off. Each corner: how far from the tower, how high, how far beside the lane"""
    places = [(*at(30, far, side), y) for far, y, side in top]
    x, z, y = (sum(p[i] for p in places) / len(places) for i in range(3))
    put('land', 'at %.2f %.2f %.2f' % (x, y - thick / 2, z))
    add = lambda paint_, corners: put('land', '  face %s  %s' % (paint_, ' | '.join('%.2f %.2f %.2f' % (a - x, c - y + thick / 2, b - z) for a, b, c in corners)))
    add(paint(*color), places)
    for p, q in zip(places, places[1:] + places[:1]):
        add(paint(side_color), (p, q, (q[0], q[1], q[2] - thick), (p[0], p[1], p[2] - thick)))


for share, top in ((30, ((11.9, .2, -1.3), (13.1, .16, -1.36), (13.95, -.04, -.9), (13.7, -.02, -.35), (14, -.08, .1), (13.2, .13, .22), (12.1, .2, .1))),
                   (15, ((16.5, .2, 1.32), (15.3, .15, 1.36), (14.55, -.08, 1), (14.75, -.04, .5), (14.4, -.12, .12), (15.4, .15, -.08), (16.4, .2, .05)))):
    slab((daylit(mix(LANE, BRIGHT, share), *at(30, 14, 0)), True), mix(GRANITE, 'Slate', 40), .28, *top)
PLANK = mix('Oak', 'Slate', 14)                       # there was a bridge
slab((PLANK,), PLANK, .13, (12, .2, .62), (13.6, .28, .54), (14.15, .31, .62), (13.8, .29, .7), (14, .29, .84), (12, .2, .94))
slab((PLANK,), PLANK, .13, (16.3, .14, -.86), (15.3, .1, -.8), (14.6, -.42, -.62), (14.95, -.22, -.56), (14.75, -.34, -.46), (16.3, .14, -.52))
for far, side, turn, wide, thick, high in ((12.45, 2.3, 78, .46, .3, .3), (12.65, 3.6, 50, .54, .34, .4), (13.9, 3.7, -22, .46, .28, .22), (14.95, 3, -34, .6, .32, .4), (15.8, 2.2, -30, .34, .24, .18),
                                           (12.35, -2.1, 95, .34, .24, .18), (13.9, -3.9, -20, .52, .3, .3), (15.95, -3.4, 78, .64, .34, .4), (15.9, -2.2, 90, .34, .24, .2)):
    x, z = at(30, far, side)
    put('land', 'at %.2f -.04 %.2f turn %d %d 0' % (x, z, rnd.uniform(-8, 8), -60 - turn))
    put('land', '  loft %s 5  0 %.2f %.2f | %.2f %.2f %.2f 0 %.2f' % (paint(mix(GRANITE, 'Slate', rnd.choice((0, 20)))), thick * 1.1, wide * 1.05, high, thick * .7, wide * .8, rnd.uniform(-.08, .08)))

GRASS, SNOW = mix('Slate', 'Orc', 45), mix('Morning', WHITE, 85)
tufts('grass', 52, mix('Slate', 'Ink', 40), GRASS, GRASS, SNOW)
stones(mix('Slate', 'Morning', 34), (16, 18, 1.3), (15, 19.4, .8), (-14, 21, 1.1), (-46, 20, 1.2), (-45, 21.2, .7), (14, 30, 1.3), (45, 29, 1.5), (-15, 33, 1.3),
       (-17, 34, .7), (74, 17, 1.2), (-75, 21, 1.5), (-74, 22.6, .8), (47, 21, .8), (-110, 30, 1.4), (-45, 37, 1.4), (15, 42, 1.3), (97, 15, 1.1), (98, 16.2, .6))


# ---- crags: shards that lean together; snow lies where the sun comes last ----
def crag(rnd, x, z, h, w, color, shards=3):
    u, v = at(yaw_of(x, z), 0, 1)
    for side, k in ((0, 1), (-.75, .58), (.80, .44))[:shards]:
        tall, thick, lean, roll, snow = h * k * rnd.uniform(.9, 1.1), w * (.62 + .38 * k), rnd.uniform(-.4, .4) * w, rnd.randrange(72), rnd.uniform(.58, .72)
        shard = lambda color, turn, *joints: put('crags', 'bar %s 5  %s  roll %d open' % (paint(color), ' | '.join(
            '%.4f %.4f %.4f %.2f' % (x + u * (side * w + lean * y), tall * y, z + v * (side * w + lean * y), thick * r) for y, r in joints), roll + turn))
        shard(color, 0, (0, 1), (.33, .84), (.62, .56), (1, 0))
        shard(SNOW, 36, (snow, .9 - .62 * snow), (.84, .3), (1.05, 0))     # its edges stand before the rock's planes: so it ends in points


def height_at(yaw):
    """They rise from both ends, and have a dip in which the sun stands as seen from the nearest lane."""
    edge = max(0, min(1, (yaw + 72) / 26, (92 - yaw) / 26))
    return (5 + 9 * edge) * (1 - .55 * max(0, min(1, 1.8 - abs(yaw + 45.5) / 4.5)))


rnd = random.Random(5)
for r0, step, tall in ((53, 9.5, .8), (62, 8, 1.15)):
    yaw = -66 + rnd.uniform(0, 3)
    while yaw < 82:
        if min(abs(yaw - lane) for lane in (LANES[:2] if r0 > 60 else LANES)) > 4.5:   # behind the upper two the gate is seen from the lower ones
            h = height_at(yaw) * tall * rnd.choice((.55, .8, 1, 1.2))
            crag(rnd, *at(yaw, r0 + rnd.uniform(-1.5, 1.5)), h, 1.4 + h * .24, mix('#7f96bd', '#465a92', max(0, min(100, (yaw + 70) // 10 * 25))), 3 if r0 < 60 else 1)
        yaw += step * rnd.choice((.5, .6, 1, 1.5))
for yaw, far in ((-64, 45), (-49.7, 45.1), (-38.3, 45), (-21.6, 45), (-14.8, 45), (8.2, 45), (18, 45.3), (42.8, 45.3)):   # caves for the eyes of rigs/Eyes.txt
    crag(rnd, *at(yaw, far + 3.4), rnd.uniform(4.5, 8), 2.8, '#5d74a6', 2)
    x, z = at(yaw, far + 1)
    put('crags', 'at %.2f 0 %.2f turn 0 %d 0' % (x, z, yaw))
    put('crags', '  plate %s 1.6  -1.3 1.3 | 1.3 1.3 | 1.5 2.6 | .5 3.6 | -.6 3.4 | -1.3 2.4' % paint('#1f2450', True))

# ---- firs and shards along the edge towards home, with gaps through which three lanes' players see the gate ----
yaw = 82.
while yaw < 290:
    x, z = at(yaw, HOME - 1.5 + rnd.uniform(-1, 1))
    for _ in range(rnd.choice((1, 1, 2, 3))):
        if min(abs(yaw - gate) for gate in (211, 241, 271)) < 5.5:
            continue
        if rnd.random() < .7:
            fir(rnd, 'firs', x, z, rnd.uniform(2.6, 5.6), mix('#6f93a8', '#3c5a8c', rnd.choice((0, 30, 60))))
        else:
            crag(rnd, x, z, rnd.uniform(2, 4), 1.5, '#7f96bd', 1)
        x, z = x + rnd.uniform(-1.8, 1.8), z + rnd.uniform(-1.2, 1.2)
    yaw += rnd.choice((2, 2.5, 3, 3.5, 7))

finish('Peaks')
