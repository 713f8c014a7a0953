"""The elf's tower: one tree, asked to be a tower. It twists, roots hold it, leaves are its battlements, and somebody lives in it.
Whole, crushed by an orc, and burst by a bomb. Places as in Tower.txt: "turn 0 180 0" faces the middle lane, -90 the camera."""
from drawing import *

RINGS = ((0, 1.22, 0), (.3, .98, .1), (.85, .8, .28), (1.45, .78, .48), (1.9, .9, .64), (2.3, 1.1, .74), (2.48, 1.12, .78))   # height, radius, twist
SIDES = 9


def bark(paint, top, torn=None, core=None):
    """The trunk up to a height. torn: by how much each of its sides ends higher or lower; then one sees its core."""
    below = [ring for ring in RINGS if ring[0] < top]
    (y0, r0, turn0), (y1, r1, turn1) = below[-1], RINGS[len(below)]
    t = (top - y0) / (y1 - y0)
    rings = [[ring] * SIDES for ring in below]
    rings.append([(top + (torn[i] if torn else 0), r0 + (r1 - r0) * t, turn0 + (turn1 - turn0) * t) for i in range(SIDES)])

    def corner(ring, i):
        y, r, turn = ring[i]
        a, r = math.tau * i / SIDES + turn, r * (1 + .07 * (i % 3 == 0))
        return r * math.cos(a), y, r * math.sin(a)

    lines = []
    for lower, upper in zip(rings, rings[1:]):
        for i in range(SIDES):
            j = (i + 1) % SIDES
            a, b, c, d = corner(lower, i), corner(lower, j), corner(upper, j), corner(upper, i)
            for face in ((a, b, c), (a, c, d)):
                middle = sum(y for _, y, _ in face) / 3
                lines += ['at 0 %.3f 0' % middle, '  face %s  %s' % (paint, ' | '.join('%.3f %.3f %.3f' % (x, y - middle, z) for x, y, z in face))]
    if torn:
        lines.append('loft %s %d  %.2f %.2f %.2f | %.2f %.2f %.2f' % (core, SIDES, top - .5, r0 * .5, r0 * .5, top - .12, r0 * .72, r0 * .72))
    return lines


def roots(paint):
    lines = []
    for i in range(8):
        a, far = math.tau * i / 8 + .39, 1.45 + .3 * (i % 2)
        c, s = math.cos(a), math.sin(a)
        lines.append('bar %s 5  %.2f .75 %.2f .17 | %.2f .26 %.2f .19 | %.2f .02 %.2f .05' % (paint, .74 * c, .74 * s, 1.04 * c, 1.04 * s, far * c, far * s))
    return lines


def battlements(floor, spared=lambda i: True):
    """living twigs with leaves"""
    lines = []
    for i in filter(spared, range(11)):
        a = 360 * i / 11 + 11
        lines += ['at 0 %.2f 0 turn 0 %.1f 0' % (floor, a), '  bar Bark 4  1 -.18 0 .07 | 1.16 .14 0 .05']
        for lean, size, leaf in ((-9, .85, i), (8, 1.2, i + 1)):
            lines += ['  at 0 0 0 turn 0 %d 0' % lean, '    at 1.15 %.2f 0 turn %.1f 0 -14 size %.2f' % (-.08 + .1 * size, lean * 1.6, size),
                      '      plate Leaf%d .05  0 -.1 | .13 .06 | .11 .2 | 0 .36 | -.11 .2 | -.13 .06' % (leaf % 3)]
    return lines


BANNER = '''bar Bark 4  .06 .64 -.36 .035 | .06 .7 .36 .03
plate Cloth .04  -.28 .68 | .28 .64 | .28 -.2 | 0 -.5 | -.28 -.2
at .025 .14 0
  plate Gold 0  0 -.32 | .15 -.02 | .12 .14 | 0 .34 | -.12 .14 | -.15 -.02
at .03 .14 0
  plate Cloth 0  -.015 -.42 | .015 -.42 | 0 .2'''.split('\n')
LEAF_WINDOW = '''plate Dark .12  0 -1.45 | 1.45 -.29 | 1.16 .58 | 0 1.45 | -1.16 .58 | -1.45 -.29
at .065 0 0
  plate Lit 0  0 -1 | 1 -.2 | .8 .4 | 0 1 | -.8 .4 | -1 -.2
at .07 0 0
  plate Night 0  -.09 -1 | .09 -1 | .09 1 | -.09 1'''.split('\n')
DOOR = '''plate Pale .34  -.34 0 | .34 0 | .36 .44 | 0 .96 | -.36 .44
at .175 0 0
  plate Wood 0  -.24 .03 | .24 .03 | .25 .42 | 0 .78 | -.25 .42
at .18 0 0
  plate Hide 0  -.02 .03 | .02 .03 | 0 .72
at .185 0 0
  plate Lit 0  -.07 .46 | .07 .46 | 0 .62'''.split('\n')
LANTERN = '''box Hide  -.1 .1 0  .3 .05 .05
box Lamp  0 0 0  .12 .15 .12
loft Ink 4  .075 .1 .1 | .15 .02 .02
box Ink  0 -.09 0  .15 .03 .15'''.split('\n')
FIRE = '''at -.25 .5 .3 turn 0 -115 0
  plate Ember 0  -.2 0 | .2 0 | .26 .26 | .1 .2 | .02 .62 | -.1 .3 | -.22 .4
  at .02 0 0
    plate Flame 0  -.1 0 | .11 0 | .1 .14 | .01 .34 | -.08 .16
at .3 .5 .1 turn 0 -100 0
  plate Ember 0  -.16 0 | .16 0 | .18 .3 | .04 .22 | -.06 .48 | -.16 .2
  at .02 0 0
    plate Flame 0  -.08 0 | .08 0 | .04 .12 | -.02 .26 | -.07 .1'''.split('\n')


def crown_of_leaves(at_, size, leaf):
    return ['at %s turn 0 %d 9 size %.2f' % (at_, leaf * 70, size), '  loft Leaf%d 6  -.9 .1 .1 | -.15 1 .85 | .3 .8 .65 | .75 .1 .1' % leaf]


def inside(place, lines):
    return ['at ' + place] + ['  ' + line for line in lines]


def figure(name, *parts):
    write('figure ' + name)
    write('  bone Tower 0 0 0')
    for lines in parts:
        for line in lines:
            write('    ' + line)


def fallen_leaves(*places):
    """each x, z, size"""
    return [text for i, (x, z, size) in enumerate(places) for text in inside('%g .03 %g turn 0 %d 88 size %g' % (x, z, 50 * i, size),
            ['plate Leaf%d .05  0 -.1 | .13 .06 | .11 .2 | 0 .36 | -.11 .2 | -.13 .06' % (i % 3)])]


rig = open(sys.argv[1], 'w')
write = lambda text: rig.write(text + '\n')
write('# Made by TreeTower.py\nsize 2.5')
for name, color in (('Bark', 'Oak+Bone:22'), ('Pale', 'Bark+Bone:25'), ('Floor', 'Bone+Oak:35'), ('Dark', 'Bark+Ink:30'), ('Night', 'Bark+Ink:50 glow'), ('Soot', 'Bark+Ink:58'),
                    ('Wood', 'Oak'), ('Hide', 'Oak+Ink:38'), ('Cloth', 'Home blue'), ('Leaf0', 'Gold+Moss:30'), ('Leaf1', 'Gold+Goblin:30'), ('Leaf2', 'Gold+Bone:25'),
                    ('Lit', '#ffe08a glow'), ('Lamp', '#ffd76a glow'), ('Ember', '#ff9a3c glow'), ('Flame', '#ffd27a glow'), ('Coal', 'Ink+Oak:22')):
    write('paint %s %s' % (name, color))

figure('Whole', bark('Bark', 2.48), roots('Bark'), ['loft Floor 9  2.4 1.06 1.06 | 2.545 1.04 1.04'], battlements(2.48),
       inside('0 1.28 0 turn 0 -96 0', inside('.93 0 0', BANNER)),
       inside('0 1.5 0 turn 0 -145 0', inside('.8 0 0 size .2', LEAF_WINDOW)), inside('0 1.16 0 turn 0 -178 0', inside('.8 0 0 size .15', LEAF_WINDOW)),
       inside('0 0 0 turn 0 -135 0', inside('1 0 0', DOOR)), inside('0 0 0 turn 0 -135 0', inside('1.14 .74 .44', LANTERN)),
       ['bar Bark 5  .8 1.7 -.55 .2 | 1.18 2.7 -.75 .15 | 1.05 3.9 -.7 .11 | 1.4 4.9 -.7 .05', 'bar Bark 4  1.08 3.6 -.7 .08 | .7 4.25 -.65 .06 | .35 4.5 -.6 .02'],
       *(crown_of_leaves(*leaves) for leaves in (('1.5 3.9 -.65', .42, 0), ('1.35 4.7 -.65', .55, 2), ('.75 4.75 -.65', .46, 2), ('.25 4.75 -.65', .34, 0), ('1.75 3.2 -.65', .3, 0))))
write('    bone Lamp -1.12 .74 .5\n      <Light color="#ffad4a" glow="1.9" reach="4"/>')

figure('Crushed', bark('Bark', 1.2, (.3, -.1, .42, .05, -.25, .1, -.4, -.1, .5), 'Floor'), roots('Bark'),
       inside('0 0 0 turn 0 -135 0', inside('1 0 0', DOOR)),
       ['bar Pale 4  -.2 .9 .3 .09 | -.5 1.7 .5 0', 'bar Pale 4  .3 .9 -.2 .09 | .45 1.95 -.3 0', 'bar Pale 4  .1 .9 .35 .07 | .2 1.45 .5 0'],
       inside('-.95 .75 1.35 turn 0 -25 -58',         # the crown fell in one piece
              ['loft Bark 9  -.35 .9 .9 | .05 1.1 1.1 | .2 1.12 1.12', 'loft Floor 9  .2 1.06 1.06 | .26 1.04 1.04'] + battlements(.2, lambda i: i % 4)),
       ['bar Bark 5  1 .2 1.6 .18 | 1.9 .25 1.2 .14 | 2.9 .15 1.5 .05'], crown_of_leaves('2.6 .35 1.4', .5, 2), crown_of_leaves('3.1 .25 1.8', .36, 0),
       fallen_leaves((-1.9, .2, 1), (-2.3, 1, 1.2), (.2, 2.3, 1), (.9, 2.2, .8), (-.2, 2.9, 1.1), (-1.6, -.9, .9)))

figure('Burst', bark('Soot', .7, (.5, -.2, .1, -.35, -.1, .3, -.3, .2, -.1), 'Coal'), roots('Dark'),
       ['bar Coal 4  -.35 .5 .2 .1 | -.9 1.5 .5 .02', 'bar Coal 4  .3 .5 -.2 .1 | .6 1.6 -.3 .02', 'bar Coal 4  -.2 .5 -.4 .08 | -.6 1.1 -.8 .02'], FIRE,
       inside('-2.1 .12 1.1 turn 0 30 0', ['bar Bark 5  -.5 0 0 .16 | .5 .05 .1 .12']), inside('.4 .16 2.1 turn 0 70 0', ['bar Dark 5  -.6 0 0 .18 | .4 0 .1 .1']),
       inside('-2.9 .1 .1 turn 0 100 0', ['bar Soot 5  -.3 0 0 .13 | .4 0 .1 .08']), inside('1.5 .2 1.7 turn 0 -40 0', ['bar Dark 5  -.9 0 0 .17 | .7 .3 .1 .05']),
       fallen_leaves((-1.6, .9, 1), (-3, 1.2, 1.1), (-.6, 2.4, 1), (1, 2.4, .9), (-2.2, -1, 1.1)))
