"""The evening behind the Heath. Two strips of far land stand round the field, each a quarter of the horizon wide, and
fit side by side in any order; `home` has the mill and the town. The height of the eye lies 112 below their upper edge."""
from drawing import *

W, EYE, LAND = 2304, 112, 209   # LAND: from the height of the eye down to where the heath ends


def at(*points):
    """x in units; y as a share of LAND below the eye"""
    return [(x, EYE + y * LAND) for x, y in points]


def mountain(x, peak, w):
    foot, top = EYE + .42 * LAND, EYE + peak * LAND * .7
    h = foot - top
    ridge = [(x, top), (x + w * .10, top + h * .30), (x - w * .04, top + h * .58), (x + w * .12, foot)]
    return (shape([(x - w, foot), (x - w * .42, top + h * .5)] + ridge, '#eca68e') + shape(ridge + [(x + w, foot), (x + w * .46, top + h * .40)], '#cf8d92') +
            shape([(x - w * .42, top + h * .5), (x - w * .04, top + h * .58), (x + w * .12, foot), (x - w, foot)], '#de998e'))


def land(name, mountains, *town):
    picture(name, W, EYE + 1.2 * LAND,
            fades('haze', (0, '#f0a887', 0), (.5, '#f0a887', .62), (1, '#d2948f', 0)),
            *(mountain(*m) for m in mountains),
            shape(at((0, .22), (W, .22), (W, .92), (0, .92)), 'url(#haze)'),
            shape(at((0, .44), (260, .40), (520, .50), (900, .38), (1300, .50), (1700, .36), (W, .44), (W, 1.2), (0, 1.2)), '#d98f88'),
            shape(at((900, .38), (1300, .50), (1240, .8), (1000, .8)), '#c98289'), shape(at((1700, .36), (2150, .42), (2060, .8), (1800, .8)), '#b87688'),
            *town,
            shape(at((0, .72), (330, .70), (620, .86), (1000, .80), (1300, .66), (1700, .74), (W, .72), (W, 1.2), (0, 1.2)), '#9a6488'),
            shape(at((1300, .66), (1700, .74), (1640, 1.2), (1180, 1.2)), '#845a82'), shape(at((330, .70), (620, .86), (560, 1.2), (300, 1.2)), '#8a5c82'), pixels=1)


# ---- the hill with the mill and the town, where somebody has lit the windows ----
HX, HY, FOOT = 792, EYE + .5 * LAND, EYE + LAND + 20


def hut(x, y, w, h, roof):
    x, y = HX + x, HY + y
    return (shape([(x, y), (x + w * .62, y), (x + w * .62, y - h), (x, y - h)], '#7a4f78') +
            shape([(x + w * .62, y), (x + w, y - 2), (x + w, y - h), (x + w * .62, y - h)], '#5b3f70') +
            shape([(x - 3, y - h), (x + w * .31, y - h - roof), (x + w * .62 + 2, y - h)], '#c97a72') +
            shape([(x + w * .31, y - h - roof), (x + w * .78, y - h - roof), (x + w + 3, y - h), (x + w * .62 + 2, y - h)], '#6a4574') +
            shape([(x + w * .22, y - h * .72), (x + w * .4, y - h * .72), (x + w * .4, y - h * .3), (x + w * .22, y - h * .3)], '#ffe08a'))


hill = shape([(HX - 330, FOOT), (HX - 190, HY + 44), (HX - 70, HY), (HX + 60, HY + 6), (HX + 190, HY + 42), (HX + 420, FOOT)], '#b06c80') + \
    shape([(HX - 70, HY), (HX + 60, HY + 6), (HX + 190, HY + 42), (HX + 120, FOOT), (HX + 20, FOOT), (HX - 4, HY + 50)], '#97607f')
mill = shape([(HX - 17, HY + 22), (HX - 9, HY - 40), (HX + 9, HY - 40), (HX + 17, HY + 22)], '#7a4f78') + \
    shape([(HX + 1, HY + 22), (HX + 1, HY - 40), (HX + 9, HY - 40), (HX + 17, HY + 22)], '#5b3f70') + shape([(HX - 14, HY - 39), (HX, HY - 60), (HX + 14, HY - 39)], '#6a4574')

land('home', ((872, -.36, 190), (1452, -.62, 320), (1152, -.50, 250), (1792, -.56, 330), (2090, -.40, 200), (210, -.22, 200)),
     hill, hut(50, 26, 34, 18, 17), hut(88, 38, 40, 20, 20), hut(30, 40, 38, 20, 18), hut(136, 50, 32, 16, 15), mill)
land('far', ((240, -.40, 230), (560, -.58, 300), (900, -.34, 220), (1330, -.46, 280), (1660, -.28, 190), (1980, -.52, 300)))

# ---- more of the wood beyond the heath, where lanes 0 and 1 would else end in the open ----
def firs():
    parts = []
    for row, (color, dark, foot, tall, step) in enumerate((('#a5758f', '#98698b', 150, .62, 21), ('#86648c', '#775985', 178, .84, 25), ('#665488', '#57487e', 212, 1, 31))):
        x = 40. + 60 * row
        while x < 1520:
            a = (x * .618 + row * .3) % 1
            u = min(1, x / 560)
            h = (46 + 150 * u) * tall * (.72 + .5 * a)
            for i in range(3):
                y, w = EYE + foot - h * .27 * i, h * (.20 - .045 * i)
                top = y - h * .46
                parts += [shape([(x - w, y), (x, top), (x + w, y)], color), shape([(x + w * .2, y), (x, top), (x + w, y)], dark)]
            x += step * (1.1 - .35 * u) * (.6 + .9 * ((x * .377) % 1)) * (2.6 if a > .9 else 1)
        parts.append(shape([(0, EYE + foot + 4), (60, EYE + foot - 2), (1500, EYE + foot - 2), (1536, EYE + foot + 4), (1536, 380), (0, 380)], dark))
    return parts


picture('firs', 1536, 380, *firs(), pixels=1)

# ---- mist that drifts through the valley ----
picture('mist', 640, 60, fades('mist', (0, '#f3b79a', 0), (.3, '#f3b79a', .5), (.7, '#e0a09a', .42), (1, '#d2948f', 0), across=True),
        shape([(0, 40), (90, 26), (210, 22), (300, 8), (420, 4), (520, 20), (640, 30), (500, 44), (330, 52), (140, 50)], 'url(#mist)'),
        shape([(120, 42), (260, 30), (400, 30), (560, 34), (430, 48), (250, 50)], 'url(#mist)'), pixels=1)

# The sails turn about the middle of their picture; it stands at 792, 180 on `home`.
sail = [(-2, 0), (-2, -46), (12, -42), (10, -10), (2, -8), (2, 0)]
picture('sails', 100, 100, *(shape([(50 + x * math.cos(a) - y * math.sin(a), 50 + x * math.sin(a) + y * math.cos(a)) for x, y in sail], '#5b3f70')
                             for a in (0, math.pi / 2, math.pi, math.pi * 1.5)))

# ---- in the sky: long banks of clouds, ravens (the sky itself and the sun belong to the renderer) ----
def cloud(name, k, dusk):
    """dull above, burning along the lower edge; the later the evening, the more violet"""
    top, body, edge = (mix(a, b, dusk) for a, b in (('#c98497', '#57488a'), ('#e89a88', '#7a558e'), ('#ffd79a', '#d9828a')))
    to = lambda *points: [(x * k, (y + 44) * k) for x, y in points]
    picture(name, 430 * k, 56 * k, shape(to((0, 0), (60, -14), (96, -12), (140, -34), (196, -40), (236, -24), (290, -27), (340, -10), (430, 2), (300, 9), (120, 8)), top),
            shape(to((96, -12), (140, -34), (172, -16), (236, -24), (290, -27), (262, -6), (150, 0)), body),
            shape(to((0, 0), (80, -3), (150, 0), (262, -6), (340, -3), (430, 2), (300, 9), (120, 8)), edge))


cloud('cloud-gold', .9, 20)
cloud('cloud-rose', 1, 45)
cloud('cloud-violet', 1.2, 75)
bird = [(0, 0), (-14, -9), (-4, -6), (0, -2), (4, -7), (15, -9), (2, 1)]
picture('raven', 32, 14, shape([(x + 15, y + 11) for x, y in bird], '#5b3f70'))


# ---- almost black grass for the lower corners of the screen, and the dusk along its lower edge ----
def grass(name, width, most, *colors):
    """grows towards the left edge"""
    parts = []
    for i in range(30):
        a, b = (i * 0.618) % 1, (i * 0.367) % 1
        x, h = -14 + a * a * width, most * (1 - a) ** .8 * (.7 + .4 * b) + 12
        lean = (b - .5) * .6 * h
        parts += [shape([(x + u * 60 - 9, most + 12), (x + u * 110 + lean, most + 12 - h * (1 - abs(u) * .6)), (x + u * 60 + 10, most + 12)], colors[i % len(colors)]) for u in (-.42, -.1, .3)]
    picture(name, width + 60, most + 10, *parts)


grass('grass-home', 110, 150, '#241a3e', '#7d3f72', '#241a3e', '#3a2856')
grass('grass-wood', 400, 150, '#241a3e', '#241a3e', '#3a2856', '#7d3f72')
picture('dusk', 8, 158, fades('dusk', (0, '#1c1436', 0), (1, '#1c1436', .72)), shape([(0, 0), (8, 0), (8, 158), (0, 158)], 'url(#dusk)'), pixels=1)

finish()
