"""Signs of the reward popups, and what the tutorial points with."""
from drawing import *

WHITE = '#FFFFFF'

# Shown at twice its size, with the region's number on it.
Picture(256, 256).outlined(both(box(78, 116, 100, 66, 12), circle(128, 122, 50)), SEA, width=9).save('rewards/Region')
