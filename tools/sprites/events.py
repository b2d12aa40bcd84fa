"""The larger pictures of events and contests: their scenery, the banners of the teams, the doors of the calendar."""
from functools import partial as given

from landscapes import *


def garland(picture, hang):
    """A line across the sky, with something hanging from it every few steps."""
    w, h = picture.width, picture.height
    knots = [(w * step / 14, h * (0.97 - 0.1 * abs(math.sin(math.pi * step / 7)))) for step in range(15)]
    picture.fill(path(3, *knots), NAVY)
    for step, (x, y) in enumerate(knots): hang(picture.at(x, y - h * 0.06, h / 900), (BRICK, GOLD, MINT, SEA)[step % 4])
    return picture


def pennant(p, paint): p.fill(polygon((24, 118), (104, 118), (64, 20)), paint)


def scenery(name, hang, **weather):
    """Lies behind lists and cards, so nothing small stands in it."""
    picture = rounded(garland(landscape(Picture(1172, 512), **weather), hang), 16)
    picture.fades = False  # it is shown pale
    picture.save(f'Main/event_{name}_background')


scenery('lantern_festival', lantern, sky='#F2B48C', land='#C79A6B')
scenery('regatta', pennant, shore=0.32)
scenery('grand_tour', pennant, land=SAND)
scenery('best_hauler', pennant)
scenery('golden_rails', pennant, sky=lighter(GOLD, 0.3))

for name, motif, mark in (('best_hauler', cup, crate), ('golden_rails', given(engine, paint=GOLD), shine)):
    picture = Picture(128, 128)
    motif(picture.at(58, 70, 0.88))
    mark(picture.at(94, 34, 0.52))
    picture.save(f'Main/event_{name}')

for name, paint, animal in (('gulls', SEA, gull), ('seals', MINT, seal), ('crabs', GOLD, crab)):
    picture = Picture(216, 288)
    picture.outlined(polygon((22, 268), (194, 268), (194, 14), (108, 54), (22, 14), radius=4), paint)
    picture.fill(box(26, 232, 164, 8), WHITE, 0.5).fill(circle(108, 148, 68), PAPER)
    picture.outlined(box(6, 262, 204, 18, 9), WOOD, width=6)
    animal(picture.at(108, 148, 0.9))
    picture.save(f'Main/team_{name}_banner')

door = landscape(Picture(256, 188), **NIGHT)
lantern(door.at(128, 100, 0.9))
rounded(door, 14).save('Main/calendar_cover')
Picture(128, 94).fill(box(0, 0, 128, 94, 7), GOLD).save('Main/calendar_background')

sticker = Picture(256, 188).fill(box(0, 0, 256, 188, 14), GOLD).fill(star(128, 94, 92, 62, 12), lighter(GOLD, 0.45))
gift(sticker.at(128, 94, 0.85))
sticker.fill(polygon((208, 0), (256, 0), (256, 48)), darker(GOLD)).fill(polygon((208, 0), (256, 48), (212, 44)), PAPER)
rounded(sticker, 14).save('Main/calendar_sticker')
