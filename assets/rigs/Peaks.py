"""The Peaks: slate ground on a clear morning, five trodden lanes with grass and snow beside them, and the crags that stand round
their far ends."""
from land import *

daylight(('#9c8494', 18), ('#24387c', 34))

# ---- a crevasse across lane 3. Each place: how far beside the lane, how far from the tower, half its width ----
CREVASSE = [(-6.2, 16, 0), (-4.3, 14.8, .45), (-3.2, 14.8, .8), (-1.6, 14.1, 1.35), (1.6, 14.1, 1.35), (2.9, 13.5, 1), (4.2, 13.6, .5), (5.4, 12.7, 0)]
edges = [[at(30, far + k * half, side) for side, far, half in CREVASSE] for k in (-1, 1)]
bends = range(len(CREVASSE) - 1)
for i in bends:
    hole(*dict.fromkeys((edges[0][i], edges[1][i], edges[1][i + 1], edges[0][i + 1])))

field(*(mix('Slate', 'Ink', share) for share in (5, 13, 2, 19)))
lanes('#70778e', '#9aa0b2', '#555d78')
face('land', '#161c46', [at(30, far, side) for far, side in ((6, -14), (24, -14), (24, 14), (6, 14))], -2.9)
for edge, other in (edges, reversed(edges)):          # its walls: ice under the rim, and then the dark
    for i in bends:
        (x, z), (u, w) = edge[i], edge[i + 1]
        away = (x + u - other[i][0] - other[i + 1][0]) * 2, (z + w - other[i][1] - other[i + 1][1]) * 2
        put('land', 'at %.2f 0 %.2f' % (x + away[0], z + away[1]))                      # a face looks away from here
        for color, high, deep in (('#a9c3e4', 0, -.22), ('#5672ac', -.22, -.6), ('#2b3a74', -.6, -1.2), ('#161c46', -1.2, -3)):
            put('land', '  face %s  %s' % (paint(color, True), ' | '.join('%.2f %g %.2f' % (a - x - away[0], y, b - z - away[1]) for a, b, y in ((x, z, high), (u, w, high), (u, w, deep), (x, z, deep)))))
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
            '%.2f %.2f %.2f %.2f' % (x + u * (side * w + lean * y), tall * y, z + v * (side * w + lean * y), thick * r) for y, r in joints), roll + turn))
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
        if r0 > 60 or min(abs(yaw - lane) for lane in LANES) > 4.5:
            h = height_at(yaw) * tall * rnd.choice((.55, .8, 1, 1.2))
            crag(rnd, *at(yaw, r0 + rnd.uniform(-1.5, 1.5)), h, 1.4 + h * .24, mix('#7f96bd', '#465a92', max(0, min(100, (yaw + 70) // 10 * 25))), 3 if r0 < 60 else 1)
        yaw += step * rnd.choice((.5, .6, 1, 1.5))
for yaw, far in ((-67, 45), (-52.7, 45.1), (-41.3, 45), (-24.6, 45), (-17.8, 45), (5.2, 45), (15, 45.3), (39.8, 45.3)):   # caves for the eyes of rigs/Eyes.txt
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
