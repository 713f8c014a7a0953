"""The evening behind the Heath. Of its two strips of far land `home` has the mill and the town."""
from distance import *


def mountain(x, peak, w):
    foot, top = EYE + .42 * LAND, EYE + peak * LAND * .7
    h = foot - top
    ridge = [(x, top), (x + w * .10, top + h * .30), (x - w * .04, top + h * .58), (x + w * .12, foot)]
    return (shape([(x - w, foot), (x - w * .42, top + h * .5)] + ridge, '#eca68e') + shape(ridge + [(x + w, foot), (x + w * .46, top + h * .40)], '#cf8d92') +
            shape([(x - w * .42, top + h * .5), (x - w * .04, top + h * .58), (x + w * .12, foot), (x - w, foot)], '#de998e'))


def land(name, mountains, *town):
    strip(name,
          fades('haze', (0, '#f0a887', 0), (.5, '#f0a887', .62), (1, '#d2948f', 0)),
          *(mountain(*m) for m in mountains),
          shape(at((0, .22), (W, .22), (W, .92), (0, .92)), 'url(#haze)'),
          shape(at((0, .44), (260, .40), (520, .50), (900, .38), (1300, .50), (1700, .36), (W, .44), (W, 1.2), (0, 1.2)), '#d98f88'),
          shape(at((900, .38), (1300, .50), (1240, .8), (1000, .8)), '#c98289'), shape(at((1700, .36), (2150, .42), (2060, .8), (1800, .8)), '#b87688'),
          *town,
          shape(at((0, .72), (330, .70), (620, .86), (1000, .80), (1300, .66), (1700, .74), (W, .72), (W, 1.2), (0, 1.2)), '#9a6488'),
          shape(at((1300, .66), (1700, .74), (1640, 1.2), (1180, 1.2)), '#845a82'), shape(at((330, .70), (620, .86), (560, 1.2), (300, 1.2)), '#8a5c82'))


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

firs('firs', ('#a5758f', '#98698b'), ('#86648c', '#775985'), ('#665488', '#57487e'))
mist('#f3b79a', '#e0a09a', '#d2948f')

# The sails turn about the middle of their picture; it stands at 792, 180 on `home`.
sail = [(-2, 0), (-2, -46), (12, -42), (10, -10), (2, -8), (2, 0)]
picture('sails', 100, 100, *(shape([(50 + x * math.cos(a) - y * math.sin(a), 50 + x * math.sin(a) + y * math.cos(a)) for x, y in sail], '#5b3f70')
                             for a in (0, math.pi / 2, math.pi, math.pi * 1.5)))

# ---- in the sky (itself and the sun belong to the renderer): clouds are dull above and burn along the lower edge, ravens ----
for name, k, late in (('gold', .9, 20), ('rose', 1, 45), ('violet', 1.2, 75)):
    cloud('cloud-' + name, k, *(mix(a, b, late) for a, b in (('#c98497', '#57488a'), ('#e89a88', '#7a558e'), ('#ffd79a', '#d9828a'))))
picture('raven', 32, 14, shape([(x + 15, y + 11) for x, y in ((0, 0), (-14, -9), (-4, -6), (0, -2), (4, -7), (15, -9), (2, 1))], '#5b3f70'))

grass('#241a3e', '#7d3f72', '#241a3e', '#3a2856')
dusk('#1c1436')
finish()
