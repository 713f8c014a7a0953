"""The Old Wood: moss in golden light, five trodden lanes, a brook that cuts one of them, and trunks that reach out of the picture."""
from land import *

daylight(('#34566a', 34), ('#0e2a3c', 44))

# ---- the brook: from between lanes 0 and 1, across lane 1 and away before lane 2. Each place: x, z, half its width ----
BROOK = [(-35.5, -57, 4.4), (-33, -46, 3.4), (-29, -33, 2.8), (-22.5, -20.6, 2.9), (-15.6, -15.2, 2.4),
         (-11.6, -11.2, 1.9), (-12.1, -7.2, 1.4), (-15.4, -4.7, 1.6), (-22, -5, 1.8), (-31, -7, 2.1), (-46, -10.5, 2.6), (-62, -14, 3)]
DEEP = .4


def beside_brook(x, z):
    """how far a place is from its water"""
    far = []
    for (ax, az, a), (bx, bz, b) in zip(BROOK, BROOK[1:]):
        t = max(0, min(1, ((x - ax) * (bx - ax) + (z - az) * (bz - az)) / ((bx - ax) ** 2 + (bz - az) ** 2)))
        far.append(math.hypot(x - ax - (bx - ax) * t, z - az - (bz - az) * t) - a - (b - a) * t)
    return min(far)


def bank(i, side, further=0.):
    (ax, az, _), (bx, bz, _) = BROOK[max(0, i - 1)], BROOK[min(len(BROOK) - 1, i + 1)]
    x, z, half = BROOK[i]
    k = side * (half * (1 + .12 * math.sin(i * 2.3 + side)) + further) / math.hypot(bx - ax, bz - az)
    return x + (bz - az) * k, z - (bx - ax) * k


bends = range(len(BROOK) - 1)
for i in bends:
    hole(bank(i, 1), bank(i, -1), bank(i + 1, -1), bank(i + 1, 1))
hole(bank(0, -1), bank(0, 1), *((x - 3.1, z - 13.6) for x, z in (bank(0, 1), bank(0, -1))))   # it comes out of the light

tones = [mix('Moss', *other) for other in (('Ink', 0), ('Ink', 12), ('Goblin', 7), ('Ink', 20))]
field(*tones)
lanes('#6b6e64', '#8b8768', '#4c5650')
for i in bends:
    a, b, c, d = bank(i, 1), bank(i, -1), bank(i + 1, -1), bank(i + 1, 1)
    water = mix('#ffdf8f', mix('Ice', 'Moss', 55), 100 * min(1, i / 6) ** .8)
    for color, points in ((water, (a, b, c)), (mix(water, '#fff0b8', 22), (a, c, d))):
        face('land', color, points, -DEEP)
    for side in (1, -1):
        face('land', mix('Moss', 'Gold', 34), [bank(i, side, -.07), bank(i + 1, side, -.07), bank(i + 1, side, .25), bank(i, side, .25)], .02)
face('land', mix('Moss', '#0e2a3c', 44), [(0, 4), (-64, 4), *(at(yaw, 64) for yaw in (-15, -30, -45, -60, -74)), (-9, -49), (0, -49)], -DEEP - .1)   # closes hairlines where faces were cut
for i in bends:
    for side in (1, -1):                              # each face of the banks stands with its back to dry land
        (x, z), p, q = ([round(v, 2) for v in bank(*place)] for place in ((i, side, 3), (i, side), (i + 1, side)))
        put('land', 'at %.2f 0 %.2f' % (x, z))
        wall = ' | '.join('%.2f %g %.2f' % (u - x, y, w - z) for (u, w), y in ((p, 0), (q, 0), (q, -DEEP), (p, -DEEP)))
        put('land', '  face %s  %s' % (paint(mix('Moss', 'Ink', 55), True), wall))

tufts('ferns', 74, mix('Moss', 'Ink', 45), mix('Moss', 'Orc', 40), mix('Moss', 'Goblin', 55), mix('Moss', 'Gold', 55))


# ---- trunks: pale and thin, in clumps. The one dark giant turns with the view: see Giant.txt ----
def trunk(yaw, far, r, color, h=24):
    x, z = at(yaw, far)
    lean, turn = rnd.uniform(-.03, .03) * h, math.radians(yaw)
    tone = paint(color)
    joints = ' | '.join('%.2f %.2f %.2f %.2f' % (x + lean * k, h * k, z, r * w) for k, w in ((0, 2.2), (.05, 1.25), (.16, 1), (1, .7)))
    put('wood', 'bar %s 5  %s roll %d open' % (tone, joints, rnd.randrange(60)))
    if far < 54 and rnd.random() < .6:                 # a few have kept a bough
        side, y = rnd.choice((-1, 1)), h * rnd.uniform(.26, .42)
        u, w = side * math.sin(turn), side * math.cos(turn)
        put('wood', 'bar %s 4  %s open' % (tone, ' | '.join('%.2f %.2f %.2f %.2f' % (x + u * out, y + up, z + w * out, r * thick)
                                                           for out, up, thick in ((0, 0, .5), (1.5, .9, .36), (2.1, 2.6, .08)))))


def wood_color(yaw, near):
    """golden far away and towards home, a little cold where the enemies come from"""
    return mix(mix('#edc987', '#a07c54', 100 * near), '#66725f', 30 * max(0, min(1, (yaw + 74) / 60)) // 15 * 15)


rnd = random.Random(9)
GIANT = [lane - 38.6 for lane in LANES]                # where it stands behind these trunks, as seen from each lane
for r0, near in ((64, .1), (56, .55), (49, 1)):
    yaw = -70 + rnd.uniform(0, 3)
    while yaw < 80:
        r = (.3 + .3 * near) * rnd.uniform(.75, 1.25)
        x, z = at(yaw, r0 + rnd.uniform(-1.5, 1.5))
        if abs(yaw + 46) > 4 and (r0 > 60 or min(abs(yaw - lane) for lane in LANES) > 3.4) and beside_brook(x, z) > r + 1 and \
                (r0 > 60 or min(abs(yaw - giant) for giant in GIANT) > 6.5):
            trunk(yaw, math.hypot(x, z), r, wood_color(yaw, near))
        yaw += rnd.choice(((1, 1.6, 2.4, 6), (1.2, 2, 6, 10), (1.6, 3, 10, 14))[round(near * 2)])
for yaw in (-161.5, -131.5):                           # at home: from no lane do they hide the sun, or the houses that hang in the trees
    for far, r in ((53, .6), (62, .45)):
        trunk(yaw + rnd.uniform(-.6, .6), far, r, wood_color(-90, .5))

# ---- leaves over the picture's upper edge ----
def leaves(x, y, z, r, color):
    put('wood', 'bar %s 6  %.2f %.2f %.2f %.2f | %.2f %.2f %.2f %.2f | %.2f %.2f %.2f %.2f roll %d' % (
        paint(color), x, y, z, r * .45, x, y + r * .5, z, r, x + rnd.uniform(-.3, .3) * r, y + r * 1.15, z, r * .35, rnd.randrange(60)))


yaw = -60.
while yaw < 82:
    x, z = at(yaw, 47 + rnd.uniform(-3, 4))
    leaves(x, rnd.uniform(13.6, 16.6), z, rnd.uniform(2, 3.8), mix(mix('Gold', 'Moss', 30), mix('Moss', 'Ink', 30), max(0, min(100, (yaw + 58) * 2))))
    yaw += rnd.uniform(1.6, 4.4)

yaw = -74.
while yaw < 80:                                        # undergrowth between the trunks
    x, z = at(yaw, 66 + rnd.uniform(-2, 1))
    r = rnd.uniform(.6, 1.5)
    tone = paint(mix('#5f6a3f', '#3a4c4a', min(100, (yaw + 84) * 2) // 20 * 20))
    if beside_brook(x, z) > r:
        put('wood', 'bar %s 5  %.2f 0 %.2f %.2f | %.2f %.2f %.2f 0 roll %d open' % (tone, x, z, r, x, r * rnd.uniform(1.4, 2.4), z, rnd.randrange(72)))
    yaw += rnd.choice((.9, 1.2, 1.6, 3.4))
young_firs(rnd, 'wood', '#3a4c4a', '#c08a44', '#a8803f', '#8c7c46')
finish('OldWood')
