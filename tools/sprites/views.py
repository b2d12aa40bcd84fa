"""The regions as their cards show them, and the banners of events."""
from landscapes import *


def bay(p):
    landscape(p, shore=0.34)
    headland(p)
    for x, y, size in ((24, 104, 0.42), (58, 108, 0.36)): house(p.at(x, y, size), (SEA, BRICK)[x > 30])
    lighthouse(p.at(118, 138, 1.05))
    wake(p.at(292, 52, 0.8))
    sail(p.at(292, 90, 0.72))
    for x, y, size in ((226, 196, 0.26), (256, 176, 0.18)): wings(p.at(x, y, size))


def valley(p):
    landscape(p, land='#86B873', shore=0)
    river = curve((250, 96), (230, 74), (262, 48), (222, 20), (230, -30), (330, -30), (310, 20), (322, 52), (272, 76), (262, 96))
    p.fill(river, mix(SEA, SKY, 0.35))
    for x, y, size in ((46, 104, 0.95), (88, 84, 0.7), (346, 92, 0.95)): pine(p.at(x, y, size), '#4F8A63')
    house(p.at(160, 96, 0.95))
    timber(p.at(106, 34, 0.42))


def isles(p):
    landscape(p, **NIGHT)
    for x, width in ((70, 90), (320, 80)):
        p.fill(common(oval(x, 66, width, 44), box(-99, 62, 599, 99)), '#3C6663')
        pine(p.at(x - 34, 118, 0.45), '#335A5C')
        house(p.at(x + 16, 120, 0.42), PLUM)
    gleams(p, 50, 1, 128, 192, 256)
    lights(p, (-20, 214), (52, 180), (122, 166), (192, 162), (262, 166), (332, 180), (404, 214), size=0.95)


def coast(p):
    landscape(p, land='#D8C88F', shore=0.42)
    sail(p.at(348, 120, 0.42), PAPER, BRICK)
    p.fill(box(-9, -9, 420, 50), '#D8C88F')
    track(p, 48, 1)
    train(p, 262, 48, 0.92, [(SEA, crate), (MINT, barrel)])


def moors(p):
    landscape(p, land=HEATHER, shore=0)
    p.fill(oval(200, -10, 230, 92), darker(HEATHER, 0.08))
    dome(p.at(190, 128, 1.05))
    for x, y, size in ((60, 34, 0.4), (96, 24, 0.28), (318, 40, 0.45)): heap(GREY)(p.at(x, y, size))
    p.fill(dots(3.4, *[(x * 61 % 384, 8 + x * 37 % 50) for x in range(34)]), '#D9A6D0')


def festival(p):
    landscape(p, **NIGHT)
    gleams(p, 46, 0.9, 150, 256, 362)
    sail(p.at(256, 70, 0.5))
    lights(p, (-20, 190), (60, 152), (150, 142), (256, 172), (362, 142), (452, 152), (532, 190), size=0.95)


def race(p):
    landscape(p, shore=0.4)
    for x, y, size, first, second in ((110, 90, 0.55, SEA, PAPER), (400, 88, 0.6, GOLD, PAPER), (256, 76, 0.88, MINT, PAPER)):
        wake(p.at(x, y - 52 * size, size))
        sail(p.at(x, y, size), first, second)
    for x, y, size in ((330, 168, 0.24), (180, 150, 0.18)): wings(p.at(x, y, size))


def market(p):
    landscape(p, **{**NIGHT, 'shore': 0})
    for x in (110, 256, 402):
        glow(p, x, 84, 90, alpha=0.25)
        stall(p.at(x, 74, 0.85), (SEA, BRICK, MINT)[x // 150])
    lights(p, (-20, 196), (60, 168), (184, 160), (330, 160), (452, 168), (532, 196), size=0.62)


def tour(p):
    landscape(p, shore=0.36)
    p.fill(box(-9, -9, 540, 40), GRASS)
    track(p, 38, 0.9)
    train(p, 350, 38, 0.85, [(GOLD, cup), (SEA, crate), (MINT, gift)])


REGIONS = dict(kelmoor_bay=bay, fernholt=valley, lantern_isles=isles, coast_line=coast, high_moors=moors)
EVENTS = dict(lantern_festival=festival, regatta=race, lantern_voucher=market, grand_tour=tour)


def save(name, draw, *size):
    picture = Picture(*size)
    draw(picture)
    rounded(picture, 14).save(name)


for name, draw in REGIONS.items(): save('RegionThumbnails/region_' + name, draw, 384, 256)
for name, draw in EVENTS.items(): save(f'Main/event_{name}_banner', draw, 512, 200)
