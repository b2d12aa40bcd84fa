"""What the cards of the shop are decorated with."""
from drawing import *

WHITE = '#FFFFFF'

# Behind the picture of an offer; the card tints it.
rays = Picture(256, 256)
disc = circle(128, 128, 126)
rays.fill(disc, WHITE, alpha=0.45)
for ray in range(12):
    corners = [(128 + 140 * math.cos(angle), 128 + 140 * math.sin(angle))
               for angle in (math.radians(30 * ray - 7.5), math.radians(30 * ray + 7.5))]
    rays.fill(common(disc, polygon((128, 128), *corners)), WHITE)
rays.save('Shop/Rays')

# Behind a category's icon, which turns it black or white.
Picture(96, 96).fill(circle(48, 48, 47), WHITE, alpha=0.3).save('Shop/Halo')

Picture(128, 128).outlined(star(64, 64, 57, 48, 14), '#C4472F', line=WHITE, width=5).save('Main/sticker_brick')
