"""The Heath: ground in the evening light, five trodden lanes, heather and stones between them, and the wood that stands round
their far ends."""
from land import *

daylight(('#b8604f', 46), ('#17124a', 44))
field(*(mix('Heather', *other) for other in (('Ink', 0), ('Ink', 12), ('#d08a8a', 5), ('Ink', 16))))
lanes('#8f7184', '#a8888e', '#6f5369')
tufts('heather', 78, '#4f3c66', '#8b568c', '#8b568c', '#d0729c', '#4f3c66', '#e6aa6c')
stones('#766a8c', (16, 18, 1.2), (-45, 20, 1.1), (-47, 20.8, .6), (14, 27, 1.1), (45, 31, 1.3), (-15, 24, 1), (-16, 24.6, .55), (-17, 37, 1.2),
       (74, 16, 1.1), (-74, 19, 1.2), (-76, 18.2, .6), (46, 13, .8), (-110, 30, 1.3), (-45, 38, 1.3), (15, 41, 1.2), (95, 14, 1))


# ---- the wood ----
def open_at(yaw):
    """A gap, through which sun and mill are seen from the nearest lanes: 1 in its middle."""
    return max(0, min(1, 1.6 - max(0, -46 - yaw, yaw + 40) / 3.5))


def height_at(yaw):
    """It rises from both ends."""
    edge = max(0, min(1, (yaw + 72) / 18, (90 - yaw) / 24))
    return (7 + 6.5 * edge) * (1 - .7 * open_at(yaw))


rnd = random.Random(4)
for r0, far_side, step in ((49, 1, 4), (54, 1.1, 3.6), (61, 1.2, 3)):
    yaw = -64 + rnd.uniform(0, 2)
    while yaw < 78:
        free = open_at(yaw) >= .5 if r0 > 60 else min(abs(yaw - lane) for lane in LANES) <= 2.2   # the last row has the gap, the others let the lanes through
        if not free:
            blue = max(0, min(4, (yaw + 66) // 6))
            fir(rnd, 'wood', *at(yaw, r0 + rnd.uniform(-1.5, 1.5)), height_at(yaw) * far_side * rnd.uniform(.72, 1.15), mix('#7a6aa0', '#4a5c9c', blue * 25), r0 > 60)
        yaw += step * rnd.uniform(.65, 1.3)
for yaw, far, count, tall in ((-80, 30, 4, 5.2), (-71, 45, 3, 6)):   # a few have walked out into the heath
    x, z = at(yaw, far)
    for i in range(count):
        fir(rnd, 'wood', x + rnd.uniform(-1, 1) + 2.1 * i, z + rnd.gauss(0, 1.2), tall * rnd.uniform(.7, 1.05), mix('#4a5c9c', 'Ink', 25))

young_firs(rnd, 'wood', '#4f4a86', '#a85f8e', '#8c5590', '#b56a86')
finish('Heath')
