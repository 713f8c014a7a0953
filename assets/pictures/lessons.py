"""What lessons point with: the ring around what is to be hit, and the way that a finger goes while it aims."""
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


def box(x, y, w, h):
    return [(x, y), (x + w, y), (x + w, y + h), (x, y + h)]


picture('way', 128, 252,
        outline([box(61, 26, 6, 42), box(61, 184, 6, 42), [(46, 30), (64, 4), (82, 30)], [(46, 222), (82, 222), (64, 248)]], WHITE),
        outline([ring(64, 126, 58, 8, .5), ring(64, 126, 50, 8, .5)[::-1]], WHITE))

finish()
