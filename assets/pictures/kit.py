"""The interface kit: boards and beams cut from the same wood as everything else. Corners are cut, never rounded.
Each picture holds its edge and thickness; borders tell what stays as it is when it is stretched."""
from drawing import *

HIGHLIGHT = '#8a76a8'   # the line along upper and left edges
NIGHT = '#382b55'       # the plane inside dark panels
HOLLOW = '#43345f'      # the plane inside slots and bars


def inked(w, h, c, opacity=.92, line_color=HIGHLIGHT):
    """a dark plate with its highlight line"""
    return shape(cut(0, 0, w, h, c), 'Ink', opacity) + line([(1.5, h - c), (1.5, c), (c, 1.5), (w - c, 1.5)], line_color, 3)


# ---- panels: a sheet, stretched as a whole, lies under a frame of eight beams ----
def sheet(name, base, low, rim):
    w = h = 512
    picture('sheet-' + name, w, h, shape([(0, 0), (w, 0), (w, h), (0, h)], base),
            shape([(w * .3, h), (w, h * .42), (w, h)], low), pixels=1)
    # The shadow that the frame throws on it, above and left; it lies over the sheet, under the frame.
    picture('frame-shadow-' + name, 48, 48, shape([(0, 48), (0, 0), (48, 0), (48, 8), (17, 8), (6, 19), (6, 48)], rim), border=(24, 24, 8, 8))


sheet('dark', NIGHT, '#32264c', mix(NIGHT, '#3a1f3a', 34))
sheet('paper', 'Bone', mix('Bone', '#c98f5c', 16), mix('Bone', '#3a1f3a', 16))


def frame(name, studs):
    size, ink, beam, c = 120, 5, 16, 22
    x = y = ink
    w = h = size - 2 * ink
    inner = cut(x + beam, y + beam, w - 2 * beam, h - 2 * beam, c * .62)
    outer = cut(x, y, w, h, c)
    wood = light('Oak'), mix(light('Oak'), middle('Oak'), 50), middle('Oak'), mix(middle('Oak'), shade('Oak'), 55), shade('Oak')
    edge = cut(0, 0, size, size, c + ink * .6)
    parts = [shape(edge, 'Ink', hole=inner)]
    for i, tone in enumerate((0, 1, 3, 4, 4, 3, 1, 0)):
        j = (i + 1) % 8
        parts.append(shape([outer[i], outer[j], inner[j], inner[i]], wood[tone], seam=True))
    if studs:
        near, far = x + c * .62 + 3, x + w - c * .62 - 3
        for sx, sy in ((near, near), (far, near), (near, far), (far, far)):
            parts += [shape([(sx - 7, sy), (sx, sy - 7), (sx + 7, sy), (sx, sy + 7)], '#a8691f'),
                      shape([(sx - 7, sy), (sx, sy - 7), (sx + 7, sy)], 'Gold')]
    picture(name, size, size, *parts, border=(38, 38, 38, 38))


frame('frame', True)
frame('frame-plain', False)
picture('panel-shadow', 80, 80, shape(cut(0, 0, 80, 80, 25), 'Ink', .45), border=(26, 26, 26, 26))  # 5 lower than the frame


# ---- buttons: one gold one on a screen, wood for the rest, red where something is lost ----
def button(name, face, shine, side, pressed=False):
    w, h, c, edge, thick = 100, 66, 14, 4, 10
    drop, rest = (7, 3) if pressed else (0, thick)
    lift = drop - 2 if drop else 0
    x = edge
    y = edge + drop
    left, right, lean = y + h * .62, y + h * .30, 1.5   # nearly level within the borders, which don't stretch
    picture(name, w + 2 * edge, h + 2 * edge + thick,
            shape(cut(0, lift, w + 2 * edge, h + 2 * edge + thick - lift, c + 3), 'Ink'),
            shape(cut(x, y + rest, w, h, c), side), shape(cut(x, y, w, h, c), face),
            shape([(x + c, y), (x + w - c, y), (x + w, y + c), (x + w, right), (x + w - c, right + lean), (x + c, left - lean), (x, left), (x, y + c)], shine),
            border=(18, 25, 18, 28))


for name, face, shine, side in (('gold', 'Gold', '#ffd566', '#9c5f1c'), ('wood', 'Oak', '#ad7549', '#54322f'), ('red', 'Blood', '#d85560', '#6c1f3b')):
    button('button-' + name, face, shine, side)
    button('button-%s-pressed' % name, mix(face, 'Ink', 14), mix(face, 'Ink', 6), side, pressed=True)
button('button-blue', 'Home blue', mix('Home blue', WHITE, 14), mix('Home blue', 'Ink', 50))
button('button-disabled', '#75698a', '#807495', '#4a4060')
picture('focus', 80, 80, line(cut(2.5, 2.5, 75, 75, 18), 'Home blue', 5, closed=True), border=(24, 24, 24, 24))  # 9 outside a button's picture


# ---- plates for texts and numbers ----
picture('plate', 48, 48, inked(48, 48, 12, .9), border=(14, 14, 14, 14))
picture('plate-plain', 40, 40, shape(cut(0, 0, 40, 40, 9), 'Ink'), border=(12, 12, 12, 12))          # a price on a button
picture('window', 40, 40, shape(cut(0, 0, 40, 40, 9), 'Ink', hole=cut(5, 5, 30, 30, 7)), border=(12, 12, 12, 12))  # lies over a picture
picture('plate-paper', 48, 48, shape(cut(0, 0, 48, 48, 12), '#e2c591'), border=(14, 14, 14, 14))     # a reward on paper
picture('field', 48, 48, shape(cut(0, 0, 48, 48, 10), 'Ink'), shape(cut(4, 4, 40, 40, 7), 'Bone'),
        shape([(4, 41), (4, 11), (11, 4), (37, 4), (41, 8), (13, 8), (8, 13), (8, 41)], mix('Bone', '#3a1f3a', 22)), border=(14, 14, 14, 14))


# ---- bars: a trough, and fills that end in the slant of every other cut ----
picture('bar', 60, 44, inked(60, 44, 10), shape(cut(8, 8, 44, 28, 6), HOLLOW), border=(16, 16, 16, 16))


def fill(name, color, w=40, h=28, c=6, slant=8):
    picture(name, w, h, shape([(c, 0), (w, 0), (w - slant, h), (c, h), (0, h - c), (0, c)], color),
            shape([(c, 0), (w, 0), (w - slant / 2, h / 2), (0, h / 2), (0, c)], mix(color, WHITE, 22)), border=(c + 2, 0, slant + 2, 0))


for name, color in (('gold', 'Gold'), ('blue', 'Home blue'), ('red', 'Blood')):
    fill('bar-' + name, color)
picture('life', 32, 18, shape(cut(0, 0, 32, 18, 5), 'Ink', .92), border=(8, 0, 8, 0))                 # floats over heroes and enemies
picture('life-fill', 24, 10, shape([(0, 0), (24, 0), (20, 10), (0, 10)], WHITE), border=(2, 0, 6, 0))   # tinted by what it tells
picture('life-shine', 24, 10, shape([(0, 0), (24, 0), (22, 5), (0, 5)], WHITE, .22), border=(2, 0, 6, 0))


# ---- slots ----
def slot(name, plane, highlight, chosen=False):
    s, c = 94, 14
    picture(name, s, s, shape(cut(0, 0, s, s, c), 'Ink', 1 if chosen else .92),
            shape([(s * .22, s), (s, s * .3), (s, s - c), (s - c, s)], plane), line([(1.5, s - c), (1.5, c), (c, 1.5), (s - c, 1.5)], highlight, 3))


slot('slot', HOLLOW, HIGHLIGHT)
slot('slot-locked', '#322650', '#5a4b78')
s = 94
picture('slot-chosen', s + 12, s + 17, shape(cut(0, 0, s + 12, s + 17, 18), '#9c5f1c'), shape(cut(0, 0, s + 12, s + 12, 18), 'Gold'),
        shape([(18, 0), (s - 6, 0), (s + 12, 18), (s + 12, s * .2 + 6), (0, s * .6 + 6), (0, 18)], '#ffd566'),
        shape(cut(6, 6, s, s, 14), 'Ink'), shape([(6 + s * .22, s + 6), (s + 6, s * .3 + 6), (s + 6, s - 8), (s - 8, s + 6)], HOLLOW))  # 6 outside a slot
picture('badge', 36, 36, shape(cut(0, 0, 36, 36, 9), 'Ink'), shape(cut(3, 3, 30, 30, 7), 'Gold'), border=(12, 12, 12, 12))
picture('badge-red', 36, 36, shape(cut(0, 0, 36, 36, 9), 'Ink'), shape(cut(3, 3, 30, 30, 7), 'Blood'), border=(12, 12, 12, 12))


# ---- headers hang on the cloth of home ----
def ribbon(name, color):
    tail, fold, h = 46, 30, 74
    w = 2 * tail + 160
    dark, under = mix(color, 'Ink', 42), mix(color, 'Ink', 70)
    parts = []
    for a, s in ((tail, -1), (w - tail, 1)):
        parts += [shape([(a - s * fold, 16), (a + s * tail, 16), (a + s * (tail - 20), 16 + h / 2), (a + s * tail, 16 + h), (a - s * fold, 16 + h)], dark),
                  shape([(a, h), (a - s * fold, h), (a - s * fold, h + 16)], under)]
    l, r = tail, w - tail
    parts += [shape([(l, 0), (r, 0), (r, h), (l, h)], color),
              shape([(l, 0), (r, 0), (r, h * .26), (r - fold - 2, h * .26), (l + fold + 2, h * .62), (l, h * .62)], mix(color, WHITE, 13)),
              shape([(l, 6), (r, 6), (r, 11), (l, 11)], 'Gold'), shape([(l, h - 11), (r, h - 11), (r, h - 6), (l, h - 6)], 'Gold')]
    picture(name, w, h + 16, *parts, border=(tail + fold + 2, 0, tail + fold + 2, 0))


ribbon('ribbon', 'Home blue')
ribbon('ribbon-red', 'Blood')


# Their ends alone, to be dyed: they lie over those of the blue one.
def ribbon_ends():
    tail, fold, h = 46, 30, 74
    w = 2 * tail + 160
    grey = mix(WHITE, 'Ink', 20)
    picture('ribbon-ends', w, h + 16, *(
        shape([(a, 16), (a + s * tail, 16), (a + s * (tail - 20), 16 + h / 2), (a + s * tail, 16 + h), (a - s * fold, 16 + h), (a, h)], grey)
        for a, s in ((tail, -1), (w - tail, 1))), border=(tail + fold + 2, 0, tail + fold + 2, 0))


ribbon_ends()


# ---- tabs stand on a panel's upper edge ----
def tab(name, chosen):
    w, c, top = 100, 12, 4 if chosen else 14
    h = 76 if chosen else 62
    x = 4

    def board(inset, color):
        return shape([(x + inset, h), (x + inset, top + c + inset * .43), (x + c + inset * .43, top + inset), (x + w - c - inset * .43, top + inset),
                      (x + w - inset, top + c + inset * .43), (x + w - inset, h)], color)
    picture(name, w + 8, h, shape([(0, h), (0, top + c - 2), (x + c - 2, top - 4), (x + w - c + 2, top - 4), (w + 8, top + c - 2), (w + 8, h)], 'Ink'),
            board(0, light('Oak') if chosen else mix('Oak', 'Ink', 30)), board(7, NIGHT) if chosen else '', border=(24, 36, 24, 4))


tab('tab', False)
tab('tab-chosen', True)


# ---- frames around the pictures of days; within the wood of a hard day there is a red one ----
def tile(name, face, shine, side):
    s, c, thick, edge, beam = 124, 20, 14, 5, 10
    l, r, d, u = edge, edge + s, edge + s + thick, edge                    # left, right, lower and upper side
    high, low = u + s * .3, u + s * .62                                    # where the light ends on the right and on the left
    hole, gap = cut(l + beam, u + beam, s - 2 * beam, s - 2 * beam, 15), cut(l + beam + 3, u + beam + 3, s - 2 * beam - 6, s - 2 * beam - 6, 13)
    picture('tile-' + name, s + 2 * edge, s + 2 * edge + thick, shape(cut(0, 0, s + 2 * edge, s + 2 * edge + thick, c + 3), 'Ink', hole=gap),
            shape([(l, u + s - c), (l + c, u + s), (r - c, u + s), (r, u + s - c), (r, d - c), (r - c, d), (l + c, d), (l, d - c)], side),
            shape(cut(l, u, s, s, c), face, hole=hole),
            shape([(l, low), (l, u + c), (l + c, u), (r - c, u), (r, u + c), (r, high), (r - beam, high), hole[2], hole[1], hole[0], hole[7], (l + beam, low)], shine),
            border=(33, 33, 33, 47))


tile('won', '#cf9f68', '#e2b77f', '#6d4136')
tile('today', 'Gold', '#ffd566', '#9c5f1c')
tile('locked', '#5b4b78', '#67578a', '#33284f')
picture('tile-hard', 60, 60, shape(cut(0, 0, 60, 60, 13), 'Blood', hole=cut(7, 7, 46, 46, 10)), shape(cut(7, 7, 46, 46, 10), 'Ink', hole=cut(10, 10, 40, 40, 8.5)), border=(20, 20, 20, 20))


# ---- cards: what can be had, done or looked at lies on one. All have the same size, with room for an edge of 12 around and 8 more below ----
def card(name, plane, low, highlight, edge=None):
    s, c, out = 96, 18, 12
    l, r, d, bottom = out, out + s, out + s, s + 2 * out + 8
    rim = []
    if edge:
        face, shine, side = edge
        rim = [shape(cut(0, 0, s + 24, bottom, c + 7), 'Ink'), shape(cut(4, 4, s + 16, s + 24, c + 5), side), shape(cut(4, 4, s + 16, s + 16, c + 5), face),
               shape([(l + c - 3, 4), (r - c + 3, 4), (r + 8, l + c - 3), (r + 8, 46), (4, 62), (4, l + c - 3)], shine)]
    picture('card' + name, s + 24, bottom, *rim, shape(cut(8, 8, s + 8, s + 8, c + 2), 'Ink'), shape(cut(l, l, s, s, c), plane),
            shape([(40, d), (86, 50), (r, 50), (r, d - c), (r - c, d)], low),
            line([(l + 1.5, d - c), (l + 1.5, l + c), (l + c, l + 1.5), (r - c, l + 1.5)], highlight, 3), border=(34, 34, 34, 44))


card('', '#3d2f5e', '#4b3b6d', HIGHLIGHT)
card('-off', '#352a50', '#2f2549', '#5a4b78')                                                        # locked, or over
card('-next', '#3d2f5e', '#4b3b6d', HIGHLIGHT, ('Gold', '#ffd566', '#9c5f1c'))                       # can be taken or bought
card('-seen', '#3d2f5e', '#4b3b6d', HIGHLIGHT, ('Bone', '#fffaf0', mix('Bone', 'Ink', 50)))          # one looks at it


# ---- the ring of an ability: its back, what fills it, its core ----
c = 55
picture('ability', 2 * c, 2 * c, shape(ring(c, c, 55), 'Ink'), shape(ring(c, c, 50), HOLLOW))
picture('ability-ready', 2 * c, 2 * c, shape(ring(c, c, 50), '#fdf6e4'))
core = ring(c, c, 41)
picture('ability-core', 2 * c, 2 * c, shape(core, 'Ink'), shape(core[1:5], HOLLOW))


# ---- the small map of the lanes; enemies are tinted by their kind ----
board = [(0, 94), (62, 0), (110, 0), (170, 60), (170, 180), (110, 240), (62, 240), (0, 146)]
picture('minimap', 170, 240, shape(board, 'Ink', .9), line([(1.5, 146), (1.5, 95), (63, 1.5), (110, 1.5)], HIGHLIGHT, 3))
picture('minimap-lane', 114, 5, shape([(0, 0), (114, 0), (114, 5), (0, 5)], WHITE))
picture('minimap-enemy', 24, 24, shape([(12, 0), (24, 12), (12, 24), (0, 12)], 'Ink'), shape([(12, 3.5), (20.5, 12), (12, 20.5), (3.5, 12)], WHITE))
picture('minimap-trap', 24, 24, shape(ring(12, 12, 12), WHITE))
picture('minimap-trap-core', 24, 24, shape(ring(12, 12, 9), 'Ink'))
picture('minimap-tower', 24, 22, shape([(0, 22), (0, 0), (5, 0), (5, 5), (9, 5), (9, 0), (15, 0), (15, 5), (19, 5), (19, 0), (24, 0), (24, 22)], 'Bone'))


# ---- a free place for a trap: eight strokes on the ground ----
def stroke(i, grow):
    a, b = (math.tau * (i + share) / 8 for share in (.16 - grow / 40, .84 + grow / 40))
    return [(42 + (r * 39 + g) * math.cos(t), 17 + (r * 14.5 + g) * math.sin(t)) for r, g, t in ((1, grow, a), (1, grow, b), (.84, -grow, b), (.84, -grow, a))]


picture('trap-place', 84, 34, *[shape(stroke(i, 2), 'Ink', .8) for i in range(8)], *[shape(stroke(i, 0), WHITE) for i in range(8)])


# ---- the player's level: his number stands in it ----
picture('level', 92, 92, shape(ring(46, 46, 46, 8, .5), 'Ink'), shape(ring(46, 46, 40, 8, .5), 'Home blue'),
        shape([(9, 60), (9, 31), (31, 9), (61, 9), (83, 31), (83, 36)], mix('Home blue', '#ffffff', 20)))


# ---- a survival play: the wave's flag; the figure whose parts are to be hit, which lie over each other; a step of such a pattern ----
w, h = 100, 76
picture('flag', w, h, shape([(0, 0), (w, 0), (w, 60), (w / 2, h), (0, 60)], 'Ink'), shape([(4, 0), (w - 4, 0), (w - 4, 56), (w / 2, 71), (4, 56)], 'Home blue'),
        shape([(4, 0), (w - 4, 0), (w - 4, 14), (4, 38)], mix('Home blue', WHITE, 13)),
        shape([(4, 47), (w / 2, 62), (w - 4, 47), (w - 4, 51), (w / 2, 66), (4, 51)], 'Gold'), border=(8, 0, 8, 0))


def body(part, *halves):
    """drawn by its left half; the right one lies in the shade"""
    picture('body-' + part, 96, 120, *[shape(half, WHITE) + shape([(96 - x, y) for x, y in half], '#cfc8d8') for half in halves])


body('head', [(48, 8), (34, 13), (31, 20), (2, 12), (14, 30), (32, 34), (40, 46), (48, 46)])
body('chest', [(48, 50), (32, 50), (18, 74), (24, 80), (34, 67), (31, 82), (48, 82)])
body('legs', [(47, 86), (31, 86), (27, 112), (45, 112)])
picture('step', 34, 34, shape(ring(17, 17, 17), 'Ink'), shape(ring(17, 17, 13), WHITE))


# ---- what something asks for ----
def fulfilled(name, color, points):
    picture(name, 44, 44, shape(ring(22, 22, 22), 'Ink'), shape(ring(22, 22, 18), color), shape([(22 + x, 22 + y) for x, y in points], 'Bone'))


fulfilled('done', 'Home blue', [(-13, 1), (-8, -4), (-3, 2), (9, -11), (14, -6), (-3, 12)])
fulfilled('missing', 'Blood', [(-10, -13), (0, -3), (10, -13), (13, -10), (3, 0), (13, 10), (10, 13), (0, 3), (-10, 13), (-13, 10), (-3, 0), (-13, -10)])


# ---- settings ----
picture('switch-off', 104, 60, inked(104, 60, 14), shape(cut(8, 8, 88, 44, 9), HOLLOW), shape(cut(10, 10, 40, 40, 8), '#75698a'), shape([(18, 10), (42, 10), (50, 18), (50, 22), (10, 34), (10, 18)], '#807495'))
picture('switch-on', 104, 60, inked(104, 60, 14), shape(cut(8, 8, 88, 44, 9), 'Home blue'), shape(cut(54, 10, 40, 40, 8), 'Gold'), shape([(62, 10), (86, 10), (94, 18), (94, 22), (54, 34), (54, 18)], '#ffd566'))
picture('knob', 52, 62, shape(cut(0, 0, 52, 62, 13), 'Ink'), shape(cut(4, 12, 44, 46, 10), '#9c5f1c'), shape(cut(4, 4, 44, 46, 10), 'Gold'), shape([(14, 4), (38, 4), (48, 14), (48, 18), (4, 33), (4, 14)], '#ffd566'))
picture('scroll', 14, 40, shape(cut(0, 0, 14, 40, 4), 'Ink', .6), border=(6, 6, 6, 6))
picture('scroll-thumb', 14, 40, shape(cut(0, 0, 14, 40, 4), HIGHLIGHT), border=(6, 6, 6, 6))
picture('dot', 20, 20, shape([(10, 0), (20, 10), (10, 20), (0, 10)], 'Ink'), shape([(10, 4), (16, 10), (10, 16), (4, 10)], HOLLOW))
picture('dot-chosen', 20, 20, shape([(10, 0), (20, 10), (10, 20), (0, 10)], 'Ink'), shape([(10, 3), (17, 10), (10, 17), (3, 10)], 'Gold'))


# ---- a bubble in which something is said; its tail points to who says it, down and to the right ----
picture('bubble', 64, 64, shape(cut(0, 0, 64, 64, 15), 'Ink'), shape(cut(4, 4, 56, 56, 12), 'Bone'), border=(18, 18, 18, 18))
picture('bubble-tail', 44, 40, shape([(0, 0), (36, 0), (44, 40)], 'Ink'), shape([(5, 0), (32, 0), (39, 30)], 'Bone'))


# ---- behind everything ----
W, H = 1792, 1008
picture('backdrop', W, H, fades('night', (0, '#4a3f80'), (1, '#8a5a86')), shape([(0, 0), (W, 0), (W, H), (0, H)], 'url(#night)'),
        shape([(0, 250), (520, 78), (1080, 227), (W, 24), (W, 0), (0, 0)], '#2d2450', .22),
        shape([(0, H), (0, 704), (700, 513), (W, 740), (W, H)], '#ffb98a', .08), pixels=1)
picture('shine', 256, 256, glow('shine', (0, '#ffe9a8', .8), (1, '#ffc45a', 0)), disc(128, 128, 128, 'url(#shine)'), pixels=1)


# ---- the cloth of a league: it hangs from a beam, and takes the league's colour ----
def cloth(name, grow, *colors):
    w, h = 268, 640
    edge = [(5 - grow, 5), (w + 5 + grow, 5), (w + 5 + grow, h + 5 + grow), (w / 2 + 5, h - 43 + grow * 2), (5 - grow, h + 5 + grow)]
    fold = [(5, 5), (w + 5, 5), (w + 5, 108), (5, 250)]
    picture(name, w + 10, h + 15, shape(edge, colors[0]), *[shape(fold, c) for c in colors[1:]])


cloth('cloth-edge', 5, 'Ink')
cloth('cloth', 0, '#d9d9d9', '#ffffff')

finish()
