"""Scenery of the factory, depot, dock and parcel popups."""
from landscapes import *

# The walls are white: each factory tints them. Its door is left free for the product.
hall = polygon((8, 6), (272, 6), (272, 142), (228, 174), (228, 142), (176, 174), (176, 142), (124, 174), (124, 142),
               (72, 174), (72, 142), (8, 142), radius=2)
walls = Picture(280, 184).outlined(box(22, 120, 30, 56, 3), '#D8D8D8', width=6, shade=0).outlined(hall, WHITE, width=6, shade=0)
walls.fill(box(11, 9, 258, 12), '#C8C8C8').save('Factory/Walls')
fittings = Picture(280, 184).outlined(box(76, 8, 128, 120, 12), darker(NAVY), width=6)
for x in (22, 218):
    fittings.outlined(box(x, 62, 40, 44, 5), GLASS, width=5).fill(both(box(x + 18, 62, 4, 44), box(x, 82, 40, 4)), NAVY)
fittings.save('Factory/Fittings')

# Behind a train, on the colour of its rarity.
glow = Picture(230, 150).fill(circle(115, 78, 68), WHITE, 0.22).fill(circle(115, 78, 50), WHITE, 0.22)
glow.save('Depot/Glow')

sea = landscape(Picture(396, 615), shore=0.5)
headland(sea.at(40, 300, 0.8))
lighthouse(sea.at(58, 362, 0.95))
steamer(sea.at(214, 336, 1.9), RED)
for row, top in enumerate((252, 176, 96)):
    crests = [circle(x + 25 * (row % 2), top, 34) for x in range(-25, 440, 50)]
    sea.fill(both(box(-9, -9, 420, top + 18), *crests), lighter(SEA, 0.12 - 0.08 * row))
for x, y, size in ((316, 440, 0.4), (268, 470, 0.26)): wings(sea.at(x, y, size))
rounded(sea, 18).save('Harbour/Roadstead')

# The same place for whichever ship lies there: what is behind it, and the waves before it.
offing = landscape(Picture(358, 300), shore=0.3)
headland(offing.at(24, 92, 0.7))
lighthouse(offing.at(40, 142, 0.72))
for x, y, size in ((300, 226, 0.34), (262, 250, 0.22)): wings(offing.at(x, y, size))
offing.save('Harbour/Offing')
waves = Picture(358, 64)
for row, top in enumerate((34, 12)):
    crests = [circle(x + 25 * (row % 2), top, 26) for x in range(-25, 400, 50)]
    waves.fill(both(box(-9, -9, 380, top + 16), *crests), lighter(SEA, 0.12 - 0.08 * row))
waves.save('Harbour/Waves')

ground = polygon((14, 92), (150, 156), (286, 92), (150, 28), radius=6)
plot = Picture(300, 240).outlined(both(ground, lambda x, y: ground(x, y + 14)), WOOD, width=6).fill(lambda x, y: ground(x, y) + 3, GRASS)
pine(plot.at(214, 146, 0.75))
crate(plot.at(186, 80, 0.32))
plot.outlined(box(104, 84, 12, 70, 3), WOOD, width=5).outlined(box(62, 138, 96, 60, 8), PAPER, width=6)
plot.fill(both(box(104, 152, 12, 32, 3), box(94, 162, 32, 12, 3)), MINT).save('City/Plot')
