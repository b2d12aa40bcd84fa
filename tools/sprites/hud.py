"""The icons of the buttons around the screen, and the spinner."""
from motifs import *


def spinner():
    picture = Picture(128, 128)
    for step in range(8):
        angle = step * math.pi / 4
        picture.fill(circle(64 + 46 * math.cos(angle), 64 + 46 * math.sin(angle), 7 + step), WHITE, 0.25 + step * 0.107)
    picture.save('Frames/Spinner')


def folded_map(p):
    p.outlined(polygon((12, 20), (46, 30), (82, 18), (116, 28), (116, 108), (82, 98), (46, 110), (12, 100), radius=2), GRASS)
    p.fill(polygon((46, 34), (82, 22), (82, 94), (46, 106)), lighter(GRASS))
    p.fill(path(6, (26, 44), (48, 58), (68, 48), (90, 62)), PAPER)
    p.outlined(both(circle(90, 94, 18), polygon((77, 84), (103, 84), (90, 60))), BRICK).fill(circle(90, 94, 6), WHITE)


def clipboard(p):
    p.outlined(box(22, 10, 84, 102, 10), WOOD).fill(box(32, 20, 64, 78, 4), PAPER).outlined(box(46, 100, 36, 18, 6), STEEL)
    for y in (78, 57, 36):
        p.fill(path(5, (39, y), (44, y - 5), (52, y + 5)), darker(MINT)).fill(line(61, y, 88, y, 6), GREY)


def warehouse(p):
    p.outlined(box(18, 16, 92, 60, 3), SAND).outlined(polygon((8, 72), (120, 72), (100, 102), (64, 114), (28, 102), radius=2), SEA)
    p.fill(box(36, 18, 56, 44, 3), NAVY)
    crate(p.at(64, 38, 0.42))


def letter(p):
    p.outlined(box(12, 26, 104, 76, 10), PAPER).fill(path(6, (18, 96), (64, 56), (110, 96)), NAVY).fill(circle(64, 58, 11), BRICK)


def station(p):
    p.outlined(box(10, 16, 108, 44, 3), SAND).outlined(polygon((6, 58), (122, 58), (110, 78), (18, 78), radius=2), BRICK)
    p.outlined(box(44, 16, 40, 80, 3), SAND).outlined(polygon((38, 94), (90, 94), (64, 120), radius=2), BRICK)
    p.outlined(circle(64, 72, 11), WHITE, width=4).fill(path(3, (64, 79), (64, 72), (69, 70)), NAVY)
    p.fill(box(55, 18, 18, 30, 8), NAVY).fill(both(box(21, 30, 14, 18, 3), box(93, 30, 14, 18, 3)), SEA)


def survey(p):
    p.outlined(both(box(10, 36, 108, 76, 20), polygon((32, 40), (62, 40), (28, 12))), PAPER)
    p.fill(dots(8, (38, 74), (64, 74), (90, 74)), SEA)


def medal(p):
    p.outlined(polygon((30, 118), (98, 118), (76, 66), (52, 66), radius=2), SEA)
    p.outlined(circle(64, 46, 36), GOLD).fill(star(64, 45, 19, 8), WHITE)


def locked_house(p):
    house(p.at(58, 68, 0.9), lighter(GREY), GREY)
    padlock(p.at(96, 34, 0.5))


spinner()
Picture(256, 24).fill(box(0, 0, 256, 24, 12), WHITE).save('Frames/LongBar')
for name, motif in dict(Map=folded_map, Jobs=clipboard, Warehouse=warehouse, Letter=letter, Station=station, Survey=survey,
                        Medal=medal, City=house, CityLocked=locked_house, Depot=engine, Shop=stall, Quests=scroll,
                        Cup=cup, Settings=cog, Offer=gift).items():
    picture = Picture(128, 128)
    motif(picture)
    picture.save('Hud/' + name)
