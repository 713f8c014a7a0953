"""The ground of the castle's yard as the menu sees it: what feet have trodden, light from the open door, the brook that drives
the smith's wheel, and the firs between him and the archers."""
from land import *

# ---- the brook: from the spring under the crag, under the wheel and the bridge, past the camera ----
BROOK = [(-7, 12.4), (-1.9, 10.1), (1.2, 9.7), (3.1, 10.4), (5.3, 10.9), (7.1, 10.3),
         (8.4, 9.2), (10, 9.2), (11.5, 9.9), (13.3, 11.5), (14.5, 12.6), (16.5, 16)]


def beside(i, side):
    (ax, az), (bx, bz) = BROOK[max(0, i - 1)], BROOK[min(len(BROOK) - 1, i + 1)]
    far = math.hypot(bx - ax, bz - az)
    return BROOK[i][0] + (bz - az) / far * side, BROOK[i][1] - (bx - ax) / far * side


def band(color, left, right, y):
    for i in range(len(BROOK) - 1):
        face('ground', color, (beside(i, left), beside(i, right), beside(i + 1, right), beside(i + 1, left)), y)


TRODDEN, EDGE = '#94626a', '#6d4660'

# ---- what feet have trodden: the yard, the way to the tower, and over the bridge to the smith ----
rnd = random.Random(11)
for part in (((17.9, -1.2), (13, -1.4), (8, .1), (6.9, 3), (8.4, 7.6), (10.3, 7.7), (15.6, 5), (18.6, 1.6)),
             ((8.6, -.4), (4.3, .3), (3.9, 1.5), (7.2, 3)),
             ((8.6, 7), (5.7, 6.4), (3.3, 6.6), (2, 8.4), (3.7, 9.6), (6.3, 8.6), (8.9, 9.2))):
    face('ground', TRODDEN, part, .02)
    for (ax, az), (bx, bz) in zip(part, part[1:]):
        if az + bz > 9:                                                    # its lower edge lies in the shade
            face('ground', EDGE, ((ax, az), (bx, bz), (bx + .05, bz + .2), (ax + .05, az + .2)), .02)
for i in range(26):
    x, z, k = rnd.uniform(8.5, 17), rnd.uniform(-.5, 5), rnd.uniform(.3, .7)
    tone = mix(TRODDEN, *rnd.choice((('#f0b58a', 16), ('Ink', 12))))
    face('ground', tone, ((x, z), (x + k * 1.6, z - .1), (x + k * 1.9, z + k * .35), (x + k * .5, z + k * .5)), .03)

# ---- light from the open door and the windows lies there in flat planes ----
for strength, y, part in ((20, .04, ((13.1, -2), (11.3, -2.1), (9.1, 3.6), (13.6, 4))),
                          (42, .05, ((12.9, -2), (11.4, -2.1), (10.4, 1.1), (12.9, 1.3))),
                          (16, .04, ((14.6, -1.6), (13.7, -1.7), (13.2, 1), (14.8, 1.1))),
                          (16, .04, ((10.6, -1.9), (9.7, -2), (8.8, .8), (10.2, .9)))):
    face('ground', mix(TRODDEN, '#ffd67a', strength), part, y)

# ---- water ----
band('#33264c', -.95, .95, .06)
band('#3d5a86', -.7, .8, .07)
band('#5f86b4', -.3, .5, .08)
for i in range(26):                                                        # glints; those near the forge are warm
    k, side, way = rnd.randrange(len(BROOK) - 1), rnd.uniform(-.55, .6), rnd.random()
    (ax, az), (bx, bz) = beside(k, side), beside(k + 1, side)
    x, z, far = ax + (bx - ax) * way, az + (bz - az) * way, math.hypot(bx - ax, bz - az)
    u, w, long = (bx - ax) / far, (bz - az) / far, rnd.uniform(.2, .5)
    glint = (x - u * long, z - w * long), (x - w * .06, z + u * .06), (x + u * long, z + w * long), (x + w * .06, z - u * .06)
    face('ground', '#f0965a' if x < 7 and i % 3 == 0 else '#cfe6f2', glint, .09)


# ---- firs ----
rnd = random.Random(4)
for x, z, h in ((5.3, 5.3, 5.4), (5.7, 6.9, 3.4), (8.3, 8, 4), (2.3, 3.5, 6.6), (5.2, 3.1, 2.6),
                (-1.5, 9, 6.4), (-1.7, 11.5, 7.6), (-2.4, 6.1, 5.4), (16.9, -6.6, 6), (19.1, -5.9, 7.2)):
    fir(rnd, 'firs', x, z, h, '#43508c')

finish('Yard')
