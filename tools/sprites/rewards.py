"""Signs of the reward popups, and what the tutorial points with."""
from drawing import *

WHITE = '#FFFFFF'

# Shown at twice its size, with the region's number on it.
Picture(256, 256).outlined(both(box(78, 116, 100, 66, 12), circle(128, 122, 50)), SEA, width=9).save('Rewards/Region')

# Its fingertip is at the middle of the upper edge.
hand = both(line(64, 70, 64, 142, 26), box(46, 12, 74, 76, 26), line(52, 44, 22, 72, 24),
            *[line(x, 60, x, y, 20) for x, y in ((86, 92), (107, 84))])
Picture(128, 160).outlined(hand, WHITE, width=7).fill(both(line(77, 72, 77, 96, 3), line(97, 70, 97, 88, 3)), NAVY).save('Tutorial/Hand')
