"""The morning behind the Peaks. Of its two strips of far land `home` has the dwarfs' town: a mountain with a gate and windows."""
from distance import *


def rock(x, peak, w, far):
    """The snow is cream where the sun is, blue behind it; the farther, the more it is sky. peak: above the height of the eye"""
    foot, h = EYE + LAND, LAND + peak
    to = lambda *points: [(x + a * w, foot + (b - 1) * h) for a, b in points]
    tone = lambda color: mix(color, '#a9c9e6', far)
    return (shape(to((-1, 1), (-.62, .66), (-.40, .44), (0, 0), (.10, .30), (-.04, .58), (.12, 1)), tone('#8fa6c8')) +
            shape(to((0, 0), (.10, .30), (-.04, .58), (.12, 1), (1, 1), (.50, .46), (.26, .30)), tone('#5f7cae')) +
            shape(to((0, 0), (.10, .30), (-.02, .52), (-.10, .42), (-.17, .60), (-.27, .46), (-.36, .62), (-.45, .49), (-.40, .44), (-.20, .24)), tone('#fff8ea')) +
            shape(to((0, 0), (.26, .30), (.42, .41), (.37, .52), (.28, .42), (.22, .58), (.13, .44), (.05, .56), (-.02, .52), (.10, .30)), tone('#b4cdec')))


def land(name, mountains, *town):
    strip(name, fades('haze', (0, '#e6f0f4', 0), (.7, '#e6f0f4', .5), (1, '#c6d8e8', 0)),
          *(rock(*m) for m in mountains), *town,
          shape(at((0, .47), (W, .47), (W, 1.09), (0, 1.09)), 'url(#haze)'),
          shape(at((0, .98), (500, .95), (1100, .99), (1700, .94), (W, .98), (W, 1.2), (0, 1.2)), '#8398b8'))


# ---- more crags beyond the field, where lanes 0 and 1 would else end in the open ----
def shard(x, foot, h, w, tones):
    """a light and a dark side under snow"""
    to = lambda *points: [(x + a * w, foot - b * h) for a, b in points]
    light_, dark = tones
    return [shape(to((-1, 0), (-.8, .3), (-.55, .38), (-.42, .72), (-.08, 1), (.1, .62), (-.05, .3), (.15, 0)), light_),
            shape(to((-.08, 1), (.26, .76), (.42, .42), (.8, .26), (1, 0), (.15, 0), (-.05, .3), (.1, .62)), dark),
            shape(to((-.42, .72), (-.08, 1), (.05, .72), (-.06, .62), (-.18, .7), (-.3, .58)), '#eef4f6'), shape(to((-.08, 1), (.26, .76), (.18, .62), (.05, .72)), '#a9c3e4')]


def crags():
    parts = []
    for row, (tones, foot, tall, step) in enumerate(((('#9db4d2', '#86a0c6'), 168, .7, 74), (('#8099c2', '#6a85b4'), 196, .9, 96), (('#6c86b4', '#54709f'), 222, 1, 124))):
        x = 70. + 50 * row
        while x < 1500:
            a = (x * .618 + row * .3) % 1
            h = (50 + 190 * min(1, x / 700)) * tall * (.5 + .7 * a)
            parts += shard(x, EYE + foot, h, 26 + h * .34, tones)
            x += step * (.45 + 1.1 * ((x * .377) % 1))
        parts.append(shape([(0, EYE + foot + 6), (60, EYE + foot - 3), (1480, EYE + foot - 3), (1536, EYE + foot + 6), (1536, 380), (0, 380)], tones[1]))
    return parts


picture('crags', 1536, 380, *crags(), pixels=1)

# ---- the dwarfs' town ----
X, Y = 937, EYE + 183
near = lambda color, *points: shape([(X + x, Y + y) for x, y in points], color)
window = lambda x, y: near('#ffe08a', (x, y), (x, y - 9), (x + 4, y - 13), (x + 8, y - 9), (x + 8, y))
town = [near('#7f97bf', (-190, 40), (-150, -40), (-96, -70), (-60, -128), (6, -150), (24, -60), (4, 40)),
        near('#56719f', (6, -150), (64, -112), (92, -50), (170, -20), (230, 40), (4, 40), (24, -60)),
        near('#fff8ea', (-74, -104), (-60, -128), (6, -150), (12, -118), (-14, -126), (-34, -104), (-50, -118)),
        near('#b4cdec', (6, -150), (64, -112), (44, -104), (30, -120), (12, -118)),
        near('#c3d0e0', (-64, 24), (-64, -44), (-44, -66), (2, -66), (22, -44), (22, 24)),
        near('#5b72a4', (-50, 24), (-50, -38), (-36, -52), (-6, -52), (8, -38), (8, 24)),
        near('#ffd67a', (-38, 24), (-38, -26), (-28, -38), (-14, -38), (-4, -26), (-4, 24)),
        *(window(*w) for w in ((-104, -12), (-104, 10), (-84, -30), (-124, 12), (-40, -88), (-22, -96), (-4, -88), (48, -40), (66, -22), (48, -14), (84, 4), (66, 6)))]

land('home', ((180, 20, 270, 55), (2180, 50, 300, 40), (1186, 43, 300, 50), (1658, 69, 330, 45), (1890, 19, 260, 40), (461, -11, 240, 60), (1413, 109, 300, 12), (957, 19, 250, 25)), *town)
land('far', ((200, 40, 280, 50), (560, 80, 320, 40), (900, 20, 260, 55), (1250, 60, 300, 35), (1620, 95, 320, 20), (1900, 30, 240, 50), (2130, 60, 170, 40)))
mist('#ffffff', '#e6f0f4', '#c6d8e8')

cloud('cloud', 1, '#ffffff', '#e2eef6', '#b9d3ea')
cut_lane((12.5,) * 3, (15.7,) * 3)   # by the crevasse
grass('#1c2148', '#2c3a68', '#1c2148', '#54779a', tall=120)
dusk('#141a3c')
finish()
