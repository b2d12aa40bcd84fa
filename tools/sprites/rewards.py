"""Signs of the reward popups, and what the tutorial points with."""
from landscapes import *

WHITE = '#FFFFFF'

# Shown at twice its size, with the region's number on it.
Picture(256, 256).outlined(both(box(78, 116, 100, 66, 12), circle(128, 122, 50)), SEA, width=9).save('Rewards/Region')

# Over a message that brings no picture of its own.
head = landscape(Picture(690, 130), shore=0.26)
headland(head.at(196, 12, 1.6))
for motif, x, y, scale in ((pine, 24, 66, 0.6), (house, 92, 62, 0.6), (engine, 196, 58, 0.7), (lighthouse, 270, 76, 0.75),
                           (sail, 500, 50, 0.6), (wings, 600, 92, 0.3), (wings, 630, 78, 0.2)):
    motif(head.at(x, y, scale))
rounded(head, 14).save('Rewards/Letterhead')

# Its fingertip is at the middle of the upper edge.
hand = both(line(64, 70, 64, 142, 26), box(46, 12, 74, 76, 26), line(52, 44, 22, 72, 24),
            *[line(x, 60, x, y, 20) for x, y in ((86, 92), (107, 84))])
Picture(128, 160).outlined(hand, WHITE, width=7).fill(both(line(77, 72, 77, 96, 3), line(97, 70, 97, 88, 3)), NAVY).save('Tutorial/Hand')
