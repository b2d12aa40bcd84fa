"""Signs of the reward popups, and what the tutorial points with."""
from drawing import *
from motifs import engine, gull, house, lighthouse, pine, sloop

WHITE = '#FFFFFF'

# Shown at twice its size, with the region's number on it.
Picture(256, 256).outlined(both(box(78, 116, 100, 66, 12), circle(128, 122, 50)), SEA, width=9).save('Rewards/Region')

# Over a message that brings no picture of its own.
head = Picture(690, 130)
card = box(0, 0, 690, 130, 14)
head.fill(card, '#CFE6F2').fill(common(card, box(0, 0, 690, 34)), SEA).fill(common(card, box(-40, -30, 440, 68, 30)), '#9CC77B')
for motif, x, y, scale in ((pine, 44, 66, 0.6), (house, 116, 62, 0.6), (engine, 226, 62, 0.7), (lighthouse, 346, 78, 0.8),
                           (sloop, 520, 54, 0.65), (gull, 630, 92, 0.4)):
    motif(head.at(x, y, scale))
head.save('Rewards/Letterhead')

# Its fingertip is at the middle of the upper edge.
hand = both(line(64, 70, 64, 142, 26), box(46, 12, 74, 76, 26), line(52, 44, 22, 72, 24),
            *[line(x, 60, x, y, 20) for x, y in ((86, 92), (107, 84))])
Picture(128, 160).outlined(hand, WHITE, width=7).fill(both(line(77, 72, 77, 96, 3), line(97, 70, 97, 88, 3)), NAVY).save('Tutorial/Hand')
