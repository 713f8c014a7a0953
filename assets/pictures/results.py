"""What celebrates the end of a level: rays behind stars, the medal of a new level, and each map's evening sky behind it."""
import random
from drawing import *


def rays(count, width):
    """wedges that meet in the middle, as one outline: they share one gradient"""
    points = []
    for i in range(count):
        for side in (-1, 1):
            t = 2 * math.pi * (i + side * width) / count
            points.append((256 + 256 * math.cos(t), 256 + 256 * math.sin(t)))
        points.append((256, 256))
    return points


picture('rays', 512, 512, glow('ray', (0, '#ffedb0', .9), (1, '#ffedb0', 0)), shape(rays(14, .21), 'url(#ray)'), pixels=1)


def splinter(t, start, length, width, color):
    c, s = math.cos(t), math.sin(t)
    return shape([(128 + along * c - across * s, 128 + along * s + across * c)
                  for along, across in ((start, 0), (start + length * .35, -width), (start + length, 0), (start + length * .35, width))], color)


def burst(name, long, short):
    """long splinters, short ones between, nothing in the middle"""
    chance = random.Random(3)
    parts = []
    for i in range(16):
        t, k = 2 * math.pi * (i + chance.uniform(-.12, .12)) / 16, chance.uniform(.86, 1.1)
        parts += [splinter(t, 37 * k, 66 * k, 4.8, long), splinter(t + math.pi / 16, 33, 31 * k, 3.8, short), splinter(t, 113 * k, 14, 4.3, short)]
    picture(name, 256, 256, *parts)


burst('burst', 'Gold', 'Bone')      # behind a star that has landed
burst('firework', WHITE, WHITE)     # tinted


# ---- the medal of a level ----
def ten(color, r, drop=0, sides=range(10)):
    corners = ring(236, 236 + drop, r, 10, 0)
    return shape([corners[i] for i in sides], color)


picture('medal', 472, 486, ten('Ink', 232), ten('Ink', 232, 14), ten('#9c5f1c', 222, 14), ten('Gold', 222), ten('#ffd566', 222, 0, (7, 8, 9, 0, 1)),
        ten('#9c5f1c', 184), ten('#3b2c63', 178, 6))


# ---- behind the archer who has reached a new level: the sky over his home ----
W, H = 1792, 1008


def home(name, sky, clouds, hills, *landmarks):
    picture(name, W, H, fades('sky', *sky), shape([(0, 0), (W, 0), (W, H), (0, H)], 'url(#sky)'),
            shape([(0, 128), (300, 96), (640, 150), (1000, 168), (560, 176), (0, 166)], clouds, .8), shape([(0, 90), (220, 72), (430, 104), (0, 128)], clouds, .35),
            shape([(0, 420), (460, 330), (980, 470), (1500, 380), (W, 450), (W, H), (0, H)], clouds, .16),
            shape([(0, 640), (380, 560), (900, 660), (1380, 560), (W, 620), (W, H), (0, H)], hills[0]),
            shape([(1380, 560), (W, 620), (W, 760), (1240, 760)], mix(hills[0], 'Ink', 12)),
            *landmarks,
            shape([(0, 760), (500, 700), (1100, 748), (W, 690), (W, H), (0, H)], hills[1]), shape([(0, 880), (700, 800), (1300, 850), (W, 790), (W, H), (0, H)], hills[2]), pixels=1)


def box(x, y, w, h, color):
    return shape([(x, y), (x + w, y), (x + w, y - h), (x, y - h)], color)


def hut(x, y, w, h, walls, roof, lit='#ffe08a'):
    """x and y: its lower left corner"""
    dark = mix(walls, 'Ink', 34)
    return (box(x, y, w * .6, h, walls) + box(x + w * .6, y, w * .4, h, dark) + shape([(x - w * .08, y - h), (x + w * .3, y - h * 1.9), (x + w * .64, y - h)], roof) +
            shape([(x + w * .3, y - h * 1.9), (x + w * .8, y - h * 1.9), (x + w * 1.08, y - h), (x + w * .64, y - h)], mix(roof, 'Ink', 40)) + box(x + w * .2, y - h * .3, w * .2, h * .4, lit))


def mill(x, y, k, color):
    def sail(t):
        c, s = math.cos(t), math.sin(t)
        return shape([(x + k * (a * c - b * s), y - k * 150 + k * (a * s + b * c)) for a, b in ((0, -3), (105, -3), (105, 20), (26, 20), (26, 3), (0, 3))], mix(color, 'Ink', 22))
    return (shape([(x - k * 46, y), (x - k * 26, y - k * 150), (x + k * 26, y - k * 150), (x + k * 46, y)], color) +
            shape([(x + k * 6, y), (x + k * 4, y - k * 150), (x + k * 26, y - k * 150), (x + k * 46, y)], mix(color, 'Ink', 26)) +
            shape([(x - k * 34, y - k * 148), (x, y - k * 196), (x + k * 34, y - k * 148)], mix(color, 'Ink', 40)) + ''.join(sail(.42 + math.pi / 2 * i) for i in range(4)))


def peak(x, y, w, h, rock, snow):
    top, light_, dark = (x, y - h), mix(rock, 'Bone', 20), mix(rock, 'Ink', 22)
    return (shape([(x - w, y), top, (x + w * .14, y)], light_) + shape([top, (x + w, y), (x + w * .14, y)], dark) +
            shape([(x - w * .34, y - h * .66), top, (x + w * .30, y - h * .70), (x + w * .12, y - h * .58), (x + w * .02, y - h * .72), (x - w * .14, y - h * .56)], snow))


def trunk(x, w, color):
    return (shape([(x - w * .8, 800), (x - w * .5, 560), (x - w * .42, 0), (x + w * .42, 0), (x + w * .5, 560), (x + w * .9, 800)], color) +
            shape([(x + w * .1, 800), (x + w * .06, 0), (x + w * .42, 0), (x + w * .5, 560), (x + w * .9, 800)], mix(color, 'Ink', 26)))


def stone(x, y, w, h, lean, color):
    return (shape([(x, y), (x + lean, y - h * .8), (x + w * .3 + lean, y - h), (x + w * .7 + lean, y - h), (x + w + lean, y - h * .8), (x + w, y)], color) +
            shape([(x + w * .62, y), (x + w * .62 + lean, y - h), (x + w * .7 + lean, y - h), (x + w + lean, y - h * .8), (x + w, y)], mix(color, 'Ink', 30)))


home('heath', ((0, '#86608a'), (.28, '#cf8d92'), (.55, '#ee9f7e'), (.75, '#d98f88')), '#f2a97f', ('#b06c80', '#6d4f74', '#4d3a62'),
     mill(1570, 706, 1.4, '#7a4f78'), hut(1650, 716, 100, 56, '#7a4f78', '#c97a72'))
home('peaks', ((0, '#4f86c9'), (.4, '#9cc0e0'), (.75, '#e9f2f2')), '#e9f2f2', ('#8aa2c2', '#56688c', '#3b4668'),
     peak(1300, 700, 330, 390, '#7287ac', '#f2f6f6'), peak(1660, 700, 380, 460, '#62769c', '#ffffff'),
     shape([(1560, 706), (1560, 640), (1584, 612), (1630, 612), (1654, 640), (1654, 706)], '#3b4668'), shape([(1574, 706), (1574, 646), (1592, 626), (1622, 626), (1640, 646), (1640, 706)], '#ffd98a'))
home('oldwood', ((0, '#b9823f'), (.4, '#e6b765'), (.75, '#fff0b4')), '#fff0b4', ('#a08a58', '#4b5f50', '#33463f'),
     trunk(1180, 60, '#a98a4e'), trunk(1420, 92, '#86703f'), trunk(1720, 130, '#5f5a3c'),
     shape([(1440, 350), (1530, 326), (1530, 334), (1506, 342), (1504, 420), (1498, 420), (1498, 344), (1440, 372)], '#5f5a3c'), hut(1450, 520, 110, 66, '#7a5a3c', '#c98f4a'))
home('graveyard', ((0, '#1f2458'), (.45, '#5a74b8'), (.75, '#9cb6e6')), '#7f97d0', ('#5668a4', '#34375a', '#23264a'),
     hut(1560, 706, 190, 130, '#464d80', '#5d659c', '#ffad4a'), box(1600, 500, 10, 70, '#464d80'), box(1582, 470, 46, 10, '#464d80'),
     stone(1330, 720, 60, 110, 10, '#6a78ae'), stone(1420, 728, 50, 80, -8, '#5d6a9f'), stone(1250, 726, 46, 70, 4, '#5d6a9f'))
finish()
