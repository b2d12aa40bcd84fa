"""The button that launches something on a map."""
from motifs import *

picture = Picture(128, 128)
picture.outlined(circle(64, 64, 56), GOLD).fill(circle(64, 64, 45), PAPER)
picture.outlined(polygon((50, 38), (50, 90), (92, 64), radius=3), MINT)
picture.save('Markers/Launch')
