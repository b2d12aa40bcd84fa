"""Scenery of the factory, depot, dock and parcel popups."""
from drawing import *
from motifs import GLASS, GRASS, RED, SKY, WHITE, crate, gull, lighthouse, pine, steamer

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

card = box(0, 0, 396, 615, 18)
sea = Picture(396, 615).fill(card, SKY).fill(circle(318, 530, 40), lighter(GOLD))
sea.fill(both(box(40, 492, 130, 34, 17), circle(96, 526, 28), box(200, 430, 96, 26, 13), circle(244, 454, 20)), WHITE)
sea.fill(common(card, oval(40, 300, 130, 46)), GRASS)
lighthouse(sea.at(58, 380, 0.8))
sea.fill(common(card, box(0, 0, 396, 306)), SEA)
steamer(sea.at(214, 322, 2), RED)
sea.fill(common(card, both(box(0, 0, 396, 232), *[circle(x, 214, 30) for x in range(0, 420, 50)])), darker(SEA, 0.15))
gull(sea.at(330, 420, 0.4))
sea.save('Harbour/Roadstead')

ground = polygon((14, 92), (150, 156), (286, 92), (150, 28), radius=6)
plot = Picture(300, 240).outlined(both(ground, lambda x, y: ground(x, y + 14)), WOOD, width=6).fill(lambda x, y: ground(x, y) + 3, GRASS)
pine(plot.at(214, 146, 0.75))
crate(plot.at(186, 80, 0.32))
plot.outlined(box(104, 84, 12, 70, 3), WOOD, width=5).outlined(box(62, 138, 96, 60, 8), PAPER, width=6)
plot.fill(both(box(104, 152, 12, 32, 3), box(94, 162, 32, 12, 3)), MINT).save('City/Plot')
