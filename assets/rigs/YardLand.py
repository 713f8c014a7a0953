"""The ground of the castle's yard as the menu sees it: what feet have trodden, light from the open door, the brook that drives
the smith's wheel, and the firs between him and the archers. Meshes of a rig in the game's own measures, as in Heath.py."""
import random
from drawing import *

paints, meshes = {}, {}


def paint(color, glow=False):
    return paints.setdefault((color, glow), 'P%d' % len(paints))


def put(mesh, text):
    meshes.setdefault(mesh, []).append(text)


def ground(color, points, y):
    """Faces look away from the place in which they stand, deep below: up."""
    put('ground', 'face %s  %s' % (paint(color, True), ' | '.join('%.2f %g %.2f' % (x, 100 + y, z) for x, z in points)))


# ---- the brook: from the spring under the crag, under the wheel and the bridge, past the camera ----
BROOK = [(-7, 12.4), (-1.9, 10.1), (1.2, 9.7), (3.1, 10.4), (5.3, 10.9), (7.1, 10.3), (8.4, 9.2), (10, 9.2), (11.5, 9.9), (13.3, 11.5), (14.5, 12.6), (16.5, 16)]


def beside(i, side):
    (ax, az), (bx, bz) = BROOK[max(0, i - 1)], BROOK[min(len(BROOK) - 1, i + 1)]
    far = math.hypot(bx - ax, bz - az)
    return BROOK[i][0] + (bz - az) / far * side, BROOK[i][1] - (bx - ax) / far * side


def band(color, left, right, y):
    for i in range(len(BROOK) - 1):
        ground(color, (beside(i, left), beside(i, right), beside(i + 1, right), beside(i + 1, left)), y)


put('ground', 'at 0 -100 0')
band('#33264c', -.95, .95, .05)
band('#3d5a86', -.7, .8, .06)
band('#5f86b4', -.3, .5, .07)


# ---- firs ----
rnd = random.Random(4)


def fir(x, z, h, color='#43508c'):
    lean = rnd.uniform(-.03, .03) * h
    put('firs', 'bar %s 5  %.2f 0 %.2f %.2f | %.2f %.2f %.2f %.2f open' % (paint(mix('Oak', 'Ink', 62)), x, z, h * .036, x, h * .2, z, h * .032))
    for i in range(4):
        y, r = h * (.13 + .2 * i), (.98 - .2 * i) * h * .25
        tone = mix(mix(color, 'Ink', 42), mix(color, '#b9a6d8', 30), i * 33)
        put('firs', 'bar %s 6  %.2f %.2f %.2f %.2f | %.2f %.2f %.2f 0 roll %d' % (
            paint(tone), x + lean * i / 4, y, z, r, x + lean * (i + 1) / 4, y + h * .33, z, rnd.randrange(60)))


for x, z, h in ((5.3, 5.3, 5.4), (6.6, 6.1, 3.6), (8.8, 7.6, 4), (2.3, 3.5, 6.6), (5.2, 3.1, 2.6), (-1.5, 9, 6.4), (-1.7, 11.5, 7.6), (-2.4, 6.1, 5.4), (16.9, -6.6, 6), (19.1, -5.9, 7.2)):
    fir(x, z, h)

with open(sys.argv[1], 'w') as rig:
    write = lambda text: rig.write(text + '\n')
    write('# Made by YardLand.py')
    for (color, glow), name in paints.items():
        write('paint %s %s%s' % (name, color, ' glow' if glow else ''))
    write('bone Yard 0 0 0')
    for name, lines in meshes.items():
        write('  mesh ' + name)
        for text in lines:
            write(('      ' if name == 'ground' and not text.startswith('at') else '    ') + text)
