"""What lessons point with: the ring around what is to be hit, the way that a finger goes while it aims, and the sign that asks for a tap."""
from drawing import *


def mark(grow):
    """an eight-sided ring with a tooth on each side, thicker all around by grow"""
    teeth = []
    for i in range(4):
        t = math.pi / 2 * i
        c, s = math.cos(t), math.sin(t)
        for along, across in ((99 + grow, -14 - 1.4 * grow), (99 + grow, 14 + 1.4 * grow), (73 - 2 * grow, 0)):
            teeth.append((110 + across * c + along * s, 110 + across * s - along * c))
    return ring(110, 110, 79 + grow, 8, .5), ring(110, 110, 69 - grow, 8, .5)[::-1], teeth[0:3], teeth[3:6], teeth[6:9], teeth[9:12]


def outline(parts, color):
    return '<path fill="%s" d="%s"/>' % (color, ''.join('M' + ' '.join('%.1f %.1f' % p for p in part) + 'z' for part in parts))


picture('ring', 220, 220, outline(mark(4), mix('Ink', 'Ink', 0)), outline(mark(0), WHITE))


def begin(grow):
    return ring(55, 55, 50 + grow, 8, .5), ring(55, 55, 40 - grow, 8, .5)[::-1]


picture('begin', 110, 110, outline(begin(4), mix('Ink', 'Ink', 0)), outline(begin(0), WHITE))


def arrow(grow):
    """it stands on its shaft, its point above"""
    slant = 1.35 * grow
    return [(28 - grow, 220 + grow), (28 - grow, 44 + grow), (5 - 1.2 * slant, 44 + grow), (39, 4 - slant), (73 + 1.2 * slant, 44 + grow), (50 + grow, 44 + grow), (50 + grow, 220 + grow)],


picture('way', 78, 224, outline(arrow(3.5), mix('Ink', 'Ink', 0)), outline(arrow(0), WHITE))

MORE = ring(42, 42, 36, 8, .5)
picture('more', 84, 84,
        outline([ring(42, 42, 42, 8, .5)], mix('Ink', 'Ink', 0)), outline([MORE], mix('Gold', 'Gold', 0)), outline([[MORE[i] for i in (5, 6, 7, 0)]], '#ffd566'),
        outline([[(22, 26), (41, 42), (22, 58)], [(43, 26), (62, 42), (43, 58)]], mix('Ink', 'Ink', 0)))

finish()
