"""Small things for effects, white where the game gives them their colour. Flat splinters, never soft smoke;
only glows are soft."""
from drawing import *


picture('splinter', 32, 32, shape([(1, 17), (14, 10), (31, 16), (15, 21)], WHITE))
picture('glow', 128, 128, glow('g', (0, WHITE, .9), (.3, WHITE, .45), (1, WHITE, 0)), disc(64, 64, 64, 'url(#g)'), pixels=1)
picture('trail', 128, 16, fades('t', (0, WHITE, 0), (1, WHITE, .95), across=True), shape([(0, 7.5), (128, 1), (128, 15), (0, 8.5)], 'url(#t)'), pixels=1)


# ---- flames have tongues; four pictures of one fire ----
def flame(name, outer, inner):
    picture(name, 64, 80, shape([(32 + x, 78 - y) for x, y in outer], 'Fire'), shape([(32 + x, 74 - y) for x, y in inner], '#ffd05a'),
            shape([(32 + x * .5, 72 - y * .55) for x, y in inner], '#fff0a8'))


flame('flame-1', [(-16, 0), (-26, 22), (-17, 44), (-14, 30), (-4, 72), (8, 38), (14, 54), (25, 24), (16, 0)], [(-10, 0), (-14, 16), (-3, 44), (7, 20), (11, 28), (10, 0)])
flame('flame-2', [(-16, 0), (-25, 26), (-21, 54), (-10, 34), (4, 76), (9, 44), (20, 46), (24, 20), (16, 0)], [(-10, 0), (-13, 24), (-6, 22), (4, 46), (10, 18), (10, 0)])
flame('flame-3', [(-16, 0), (-24, 18), (-22, 38), (-11, 30), (-7, 62), (4, 46), (10, 70), (24, 28), (16, 0)], [(-10, 0), (-12, 18), (-5, 36), (2, 22), (8, 40), (10, 0)])
flame('flame-4', [(-16, 0), (-27, 20), (-14, 48), (-9, 36), (0, 66), (12, 34), (19, 58), (23, 22), (16, 0)], [(-10, 0), (-14, 14), (-4, 38), (4, 26), (12, 32), (10, 0)])


# ---- sparks, snow, what strikes ----
def spikes(x, y, outer, inner, n, turn=0.):
    return [(x + r * math.sin(math.pi * i / n + turn), y - r * math.cos(math.pi * i / n + turn)) for i, r in enumerate([outer, inner] * n)]


picture('spark', 64, 64, shape(spikes(32, 32, 31, 8, 4), WHITE), shape(spikes(32, 32, 17, 6, 4, math.pi / 4), WHITE))
picture('burst', 128, 128, shape(spikes(64, 64, 62, 26, 9), 'Fire'), shape(spikes(64, 64, 45, 20, 9, .2), '#ffd05a'), shape(spikes(64, 64, 26, 12, 9), '#fff0a8'))
picture('hit', 96, 96, shape(spikes(48, 48, 47, 13, 6), WHITE))
picture('circle', 128, 128, shape(ring(64, 64, 62, 16), WHITE, hole=ring(64, 64, 57, 16)))  # on the ground, around what stands in it
picture('snow', 32, 32, shape(spikes(16, 16, 15, 4, 6), WHITE))

finish()
