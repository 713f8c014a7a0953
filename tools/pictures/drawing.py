"""What the drawing scripts under assets/pictures use. A script draws a family of pictures that share their shapes:

    from drawing import *
    picture('sign', 64, 48, shape(cut(0, 0, 64, 48, 10), mix('Oak', 'Ink', 38)), border=(12, 12, 12, 12))
    finish()

assets/pictures/kit.py makes pictures/kit/sign.png of it. Colours are names from the palette or #rrggbb.
The build calls a script with --names to learn what it draws, and with a folder to let it draw."""
import math
import os
import sys

_here = os.path.dirname(os.path.abspath(__file__))
with open(_here + '/../../assets/palette.txt') as palette:
    _named = {line[:line.rindex('#')].strip(): line[line.rindex('#'):].strip() for line in palette if '#' in line[1:]}
WHITE = '#ffffff'


def _rgb(color):
    color = _named.get(color, color)
    if not color.startswith('#'):
        raise SystemExit('no such colour: ' + color)
    return [int(color[i:i + 2], 16) / 255 for i in (1, 3, 5)]


def _hex(rgb):
    return '#' + ''.join('%02x' % round(min(1, max(0, v)) * 255) for v in rgb)


def mix(a, b, share):
    """b's share is a percentage, as in "Oak+Ink:38" """
    return _hex(x + (y - x) * share / 100 for x, y in zip(_rgb(a), _rgb(b)))


def light(color):
    r, g, b = _rgb(color)
    return _hex((r * 1.06 + .035, g + .02, b * .9))


def middle(color):
    r, g, b = _rgb(color)
    return _hex((r * .8, g * .735, b * .78 + .015))


def shade(color):
    r, g, b = _rgb(color)
    return _hex((r * .47 + .035, g * .4 + .015, b * .56 + .07))


def cut(x, y, w, h, c):
    """a rectangle with its corners cut at 45 degrees"""
    return [(x + c, y), (x + w - c, y), (x + w, y + c), (x + w, y + h - c),
            (x + w - c, y + h), (x + c, y + h), (x, y + h - c), (x, y + c)]


def ring(x, y, r, n=8, turn=.5):
    """a polygon of n equal sides around a point, starting at the top"""
    return [(x + r * math.sin(2 * math.pi * (i + turn) / n), y - r * math.cos(2 * math.pi * (i + turn) / n)) for i in range(n)]


def _path(points):
    return 'M' + ' '.join('%g %g' % (round(x, 2), round(y, 2)) for x, y in points)


def shape(points, color, opacity=1, seam=False, hole=None):
    """one flat plane, perhaps with a hole in it; a seam closes the hairline towards its neighbour"""
    fill = color if color.startswith('url(') else _hex(_rgb(color))
    return '<path fill="%s"%s%s d="%sz%s"/>' % (fill, ' fill-opacity="%g"' % opacity if opacity < 1 else '',
                                                 ' stroke="%s" stroke-width=".5"' % fill if seam else '', _path(points),
                                                 _path(reversed(hole)) + 'z' if hole else '')


def line(points, color, width, closed=False, opacity=1):
    return '<path fill="none" stroke="%s" stroke-width="%g"%s d="%s%s"/>' % (
        _hex(_rgb(color)), width, ' stroke-opacity="%g"' % opacity if opacity < 1 else '', _path(points), 'z' if closed else '')


def _stops(stops):
    return ''.join('<stop offset="%g" stop-color="%s" stop-opacity="%g"/>' % (stop[0], _hex(_rgb(stop[1])), stop[2] if len(stop) > 2 else 1)
                   for stop in stops)


def fades(id, *stops, across=False):
    """a gradient from top to bottom, or from left to right; a stop is (where, colour[, opacity])"""
    return '<linearGradient id="%s" x2="%d" y2="%d">%s</linearGradient>' % (id, across, not across, _stops(stops))


def glow(id, *stops):
    return '<radialGradient id="%s">%s</radialGradient>' % (id, _stops(stops))


def disc(x, y, r, color, ry=None):
    fill = color if color.startswith('url(') else _hex(_rgb(color))
    return '<ellipse cx="%g" cy="%g" rx="%g" ry="%g" fill="%s"/>' % (x, y, r, ry or r, fill)


_pictures = {}


def picture(name, width, height, *parts, border=None, pixels=2):
    """width, height and border (left, top, right, bottom) in units of the canvas; pixels for each of them"""
    _pictures[name] = '<svg xmlns="http://www.w3.org/2000/svg" width="%g" height="%g" data-pixels="%g"%s>\n%s\n</svg>\n' % (
        width, height, pixels, ' data-border="%g %g %g %g"' % border if border else '', '\n'.join(parts))


def finish():
    if sys.argv[1] == '--names':
        print(';'.join(_pictures), end='')
        return
    os.makedirs(sys.argv[1], exist_ok=True)
    for name, text in _pictures.items():
        file = '%s/%s.svg' % (sys.argv[1], name)
        if os.path.exists(file):
            with open(file) as old:
                if old.read() == text:
                    continue  # unchanged pictures aren't made again
        with open(file, 'w') as new:
            new.write(text)
