"""Small things for effects, white where the game gives them their colour. Flat splinters, never soft smoke;
only glows are soft."""
from drawing import *


def splinter(name, *points):
    picture(name, 32, 32, shape([(16 + x, 16 + y) for x, y in points], WHITE))


splinter('splinter-1', (-15, 1), (-2, -6), (15, 0), (-1, 5))
splinter('splinter-2', (-12, -6), (4, -9), (13, 3), (-4, 8))
splinter('splinter-3', (-10, 7), (0, -12), (10, 6))
splinter('blade', (-16, 2), (6, -3), (16, -1), (5, 4))          # of grass
splinter('bead', (0, -9), (9, 0), (0, 9), (-9, 0))
splinter('ring', (0, -15), (11, -11), (15, 0), (11, 11), (0, 15), (-11, 11), (-15, 0), (-11, -11))

picture('shadow', 64, 64, glow('blob', (0, '#1d1238', .66), (.6, '#1d1238', .46), (1, '#1d1238', 0)), disc(32, 32, 32, 'url(#blob)'))
picture('glow', 128, 128, glow('g', (0, WHITE, .9), (.3, WHITE, .45), (1, WHITE, 0)), disc(64, 64, 64, 'url(#g)'), pixels=1)
picture('glow-fire', 128, 128, glow('g', (0, '#ffe7a0', .9), (.3, '#ffad4a', .45), (1, '#ff7a2b', 0)), disc(64, 64, 64, 'url(#g)'), pixels=1)
picture('trail', 128, 16, fades('t', (0, WHITE, 0), (1, WHITE, .95), across=True), shape([(0, 7.5), (128, 1), (128, 15), (0, 8.5)], 'url(#t)'), pixels=1)


# ---- flames have tongues; four pictures of one fire ----
def flame(name, outer, inner):
    picture(name, 64, 80, shape([(32 + x, 78 - y) for x, y in outer], 'Fire'), shape([(32 + x, 74 - y) for x, y in inner], '#ffd05a'),
            shape([(32 + x * .5, 72 - y * .55) for x, y in inner], '#fff0a8'))


flame('flame-1', [(-16, 0), (-26, 22), (-17, 44), (-14, 30), (-4, 72), (8, 38), (14, 54), (25, 24), (16, 0)], [(-10, 0), (-14, 16), (-3, 44), (7, 20), (11, 28), (10, 0)])
flame('flame-2', [(-16, 0), (-25, 26), (-21, 54), (-10, 34), (4, 76), (9, 44), (20, 46), (24, 20), (16, 0)], [(-10, 0), (-13, 24), (-6, 22), (4, 46), (10, 18), (10, 0)])
flame('flame-3', [(-16, 0), (-24, 18), (-22, 38), (-11, 30), (-7, 62), (4, 46), (10, 70), (24, 28), (16, 0)], [(-10, 0), (-12, 18), (-5, 36), (2, 22), (8, 40), (10, 0)])
flame('flame-4', [(-16, 0), (-27, 20), (-14, 48), (-9, 36), (0, 66), (12, 34), (19, 58), (23, 22), (16, 0)], [(-10, 0), (-14, 14), (-4, 38), (4, 26), (12, 32), (10, 0)])


# ---- sparks, lightning, ice ----
def spikes(x, y, outer, inner, n, turn=0.):
    return [(x + r * math.sin(math.pi * i / n + turn), y - r * math.cos(math.pi * i / n + turn)) for i, r in enumerate([outer, inner] * n)]


picture('spark', 64, 64, shape(spikes(32, 32, 31, 8, 4), WHITE), shape(spikes(32, 32, 17, 6, 4, math.pi / 4), WHITE))
picture('burst', 128, 128, shape(spikes(64, 64, 62, 26, 9), 'Fire'), shape(spikes(64, 64, 45, 20, 9, .2), '#ffd05a'), shape(spikes(64, 64, 26, 12, 9), '#fff0a8'))
picture('hit', 96, 96, shape(spikes(48, 48, 47, 13, 6), WHITE))
bolt = [(26, 0), (12, 50), (30, 46), (16, 98), (34, 92), (22, 128), (50, 78), (34, 82), (50, 36), (32, 40), (44, 0)]
picture('bolt', 64, 128, shape(bolt, 'Spark'), shape([(32 + (x - 32) * .5, y) for x, y in bolt], '#f4ecff'))
picture('crystal', 48, 80, shape([(24, 0), (44, 24), (36, 72), (24, 80), (12, 72), (4, 24)], 'Ice'), shape([(24, 0), (44, 24), (28, 30)], light('Ice')),
        shape([(28, 30), (44, 24), (36, 72), (24, 80)], middle('Ice')), shape([(24, 0), (28, 30), (24, 80), (12, 72), (4, 24)], mix('Ice', WHITE, 40)))
picture('circle', 128, 128, shape(ring(64, 64, 62, 16), WHITE, hole=ring(64, 64, 57, 16)))  # on the ground, around what stands in it
picture('snow', 32, 32, shape(spikes(16, 16, 15, 4, 6), WHITE))

# ---- flies over the fallen, paper at a feast ----
picture('fly', 24, 24, shape([(12, 9), (16, 13), (12, 19), (8, 13)], 'Ink'), shape([(11, 12), (1, 5), (4, 13)], 'Iron'), shape([(13, 12), (23, 5), (20, 13)], 'Iron'))
picture('confetti', 24, 24, shape([(3, 6), (18, 3), (21, 17), (7, 21)], WHITE))
picture('ray', 64, 256, fades('r', (0, '#ffe9a8', 0), (1, '#ffe9a8', .6)), shape([(0, 0), (64, 0), (36, 256), (28, 256)], 'url(#r)'), pixels=1)

finish()
