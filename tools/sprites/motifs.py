"""Things that pictures are put together from. Each draws itself into 128 x 128."""
from drawing import *

STEEL, SLATE, GLASS, PLUM, GRASS, SKY, RED, WHITE = (
    '#BCCAD3', '#4A5663', '#BFE3F2', '#9A72C4', '#9CC77B', '#BFE0EE', '#D8504A', '#FFFFFF')
RARITIES = {'common': STEEL, 'rare': SEA, 'epic': PLUM, 'legendary': GOLD}


def dots(radius, *points): return both(*[circle(x, y, radius) for x, y in points])


def coin(p, paint=GOLD):
    p.outlined(circle(64, 64, 52), paint).fill(circle(64, 64, 40), darker(paint, 0.15))
    p.fill(circle(64, 64, 35), lighter(paint)).fill(star(64, 62, 22, 10), darker(paint, 0.15))


def gem(p, paint='#59B7D9'):
    p.outlined(polygon((32, 100), (96, 100), (116, 74), (64, 14), (12, 74), radius=3), paint)
    p.fill(polygon((44, 70), (84, 70), (64, 24)), lighter(paint))
    p.fill(polygon((36, 94), (92, 94), (80, 76), (48, 76)), lighter(paint, 0.6))


def shine(p, paint=GOLD): p.outlined(star(64, 60, 52, 26), paint).fill(star(64, 60, 24, 11), lighter(paint))


def key(p):
    p = p.at(64, 64, 1, -40)
    teeth = both(box(92, 40, 10, 24, 2), box(108, 44, 10, 20, 2))
    p.outlined(both(without(circle(32, 64, 29), circle(30, 64, 9)), box(50, 55, 70, 18, 5), teeth), GOLD, width=6)


def heart(p, paint=BRICK):
    half = bent([(64, 90), (76, 106), (98, 107), (114, 88), (106, 60), (64, 16)])
    p.outlined(polygon(*half, *[(128 - x, y) for x, y in reversed(half[1:-1])]), paint)
    p.fill(stroke(8, (28, 82), (33, 92), (42, 95)), lighter(paint, 0.45))


def cog(p, paint=STEEL):
    teeth = [line(64, 64, 64 + 45 * math.cos(i * math.pi / 4), 64 + 45 * math.sin(i * math.pi / 4), 22) for i in range(8)]
    p.outlined(both(circle(64, 64, 42), *teeth), paint).fill(circle(64, 64, 28), lighter(paint))
    p.outlined(circle(64, 64, 14), darker(paint), width=6)


def plan(p, paint):
    p.outlined(box(16, 24, 96, 80, 6), paint).outlined(box(10, 16, 20, 96, 9), lighter(paint))
    p.fill(path(5, (50, 40), (50, 68), (71, 88), (92, 68), (92, 40), (50, 40)), WHITE).fill(box(66, 40, 10, 18), WHITE)


def tag(p):
    p = p.at(64, 64, 1, 35)
    p.outlined(polygon((12, 64), (38, 92), (112, 92), (112, 36), (38, 36), radius=4), BRICK).fill(circle(34, 64, 6), PAPER)
    p.fill(both(line(62, 50, 92, 78, 6), dots(6, (66, 74), (88, 54))), PAPER)


def gift(p, paint=BRICK):
    p.outlined(both(oval(46, 100, 20, 13), oval(82, 100, 20, 13)), GOLD, width=6)
    p.outlined(box(22, 14, 84, 60, 6), paint).outlined(box(14, 66, 100, 26, 6), lighter(paint, 0.15))
    p.fill(box(55, 17, 18, 72), GOLD)


def people(p):
    for x, scale, paint in ((84, 0.75, SEA), (50, 0.9, MINT)):
        p.at(x, 62, scale).outlined(both(circle(64, 86, 22), common(circle(64, 24, 40), box(0, 18, 128, 60))), paint, width=8)


def video(p): p.outlined(box(12, 26, 104, 76, 16), WHITE).fill(polygon((52, 46), (52, 82), (84, 64), radius=3), NAVY)


def tick(p): p.outlined(star(64, 64, 52, 44, 12), MINT).fill(path(12, (42, 64), (58, 48), (86, 80)), WHITE)


def wheel(p, paint=WOOD):
    spokes = [line(64, 64, 64 + 52 * math.cos(i * math.pi / 4), 64 + 52 * math.sin(i * math.pi / 4), 13) for i in range(8)]
    p.outlined(both(without(circle(64, 64, 43), circle(64, 64, 28)), *spokes), paint, width=5)
    p.outlined(circle(64, 64, 13), GOLD, width=5)


def anchor(p, paint=PAPER):
    p.outlined(both(arc(64, 58, 38, 195, 345, 16), line(64, 24, 64, 92, 16), line(44, 76, 84, 76, 14),
                    without(circle(64, 102, 16), circle(64, 102, 3))), paint, width=6)


def ticket(p, paint=SEA, sign=anchor):
    p = p.at(64, 64, 1, 15)
    p.outlined(without(box(10, 32, 108, 64, 8), dots(10, (10, 64), (118, 64))), paint)
    sign(p.at(64, 64, 0.42))


def lantern(p, paint=BRICK):
    p.fill(both(line(64, 100, 64, 120, 6), line(64, 8, 64, 24, 8)), NAVY).outlined(box(46, 20, 36, 88, 5), GOLD)
    p.outlined(oval(64, 64, 48, 36), paint).fill(oval(64, 64, 28, 32), mix(paint, GOLD, 0.5)).fill(oval(64, 64, 11, 31), '#FBD982')


def tool(head, paint=STEEL, handle=(56, 2, 16, 96)):
    def draw(p):
        p = p.at(64, 64, 0.95, -38)
        p.outlined(box(*handle, 7), WOOD, width=6).outlined(head, paint, width=6)
    return draw


def drill(p):
    p.outlined(box(88, 78, 32, 12, 3), STEEL, width=5).outlined(polygon((30, 70), (58, 70), (50, 20), (24, 20), radius=3), SLATE)
    p.outlined(box(14, 62, 80, 42, 14), GOLD).outlined(box(14, 12, 52, 18, 5), GOLD)
    p.fill(both(*[line(x, 76, x, 92, 4) for x in (30, 40, 50)]), NAVY)


def tape(p):
    p.outlined(box(60, 22, 58, 18, 2), GOLD, width=5).outlined(box(12, 22, 78, 78, 26), BRICK)
    p.outlined(circle(51, 61, 17), PAPER, width=5).fill(both(line(98, 30, 98, 38, 3), line(107, 30, 107, 38, 3)), NAVY)


def saw(p):
    p = p.at(64, 64, 1, 25)
    teeth = [(118 - 8 * i, 52 - i - (9 if i % 2 else 0)) for i in range(10)]
    p.outlined(polygon((40, 88), (118, 72), *teeth), STEEL, width=5)
    p.outlined(without(box(6, 38, 42, 54, 12), box(22, 54, 10, 22, 5)), WOOD, width=6)


def level(p):
    p = p.at(64, 64, 1, 25).outlined(box(6, 46, 116, 36, 6), GOLD).outlined(box(44, 54, 40, 20, 9), MINT, width=5)
    p.fill(circle(66, 65, 5), WHITE).fill(dots(5, (24, 64), (104, 64)), NAVY)


def can(p, paint=SEA):
    p.fill(arc(64, 82, 34, 0, 180, 6), NAVY).outlined(box(26, 14, 76, 76, 8), STEEL)
    p.fill(both(box(30, 68, 68, 18, 4), line(46, 70, 46, 46, 14), line(76, 70, 76, 56, 12)), paint)


def timber(p):
    for x, y in ((38, 40), (90, 40), (64, 84)):
        p.outlined(circle(x, y, 27), '#8E5B36', width=6).fill(circle(x, y, 18), SAND).fill(arc(x, y, 9, 0, 320, 3), WOOD)


def fish(p, paint='#7FB2CE'):
    p = p.at(64, 64, 1, 18)
    p.outlined(both(oval(54, 64, 46, 26), polygon((88, 64), (118, 88), (112, 64), (118, 40), radius=2)), paint, width=6)
    p.fill(common(oval(54, 64, 41, 22), box(0, 30, 128, 30)), lighter(paint, 0.55))
    p.fill(both(circle(28, 69, 4), arc(26, 64, 20, -45, 45, 3)), NAVY)


def lump(p, paint):
    p.outlined(polygon((22, 44), (34, 96), (74, 108), (108, 82), (104, 36), (62, 18), radius=3), paint, width=10)
    p.fill(polygon((40, 90), (72, 100), (88, 80), (56, 70), radius=2), lighter(paint, 0.35))
    p.fill(polygon((60, 62), (94, 74), (96, 42), (66, 32), radius=2), darker(paint))


def heap(paint):
    def draw(p):
        for place in ((64, 56, 0.5, 0), (64, 84, 0.52, 20), (36, 42, 0.56, -12), (92, 42, 0.56, 75), (64, 32, 0.42, -40)):
            lump(p.at(*place), paint)
    return draw


def sack(p, paint=SAND, sign=None):
    p.outlined(both(box(22, 12, 84, 76, 30), polygon((50, 84), (78, 84), (90, 112), (38, 112), radius=3)), paint)
    p.outlined(box(44, 82, 40, 12, 6), WOOD, width=5)
    if sign: sign(p.at(64, 47, 0.42))


def salt(p):
    p.outlined(polygon((26, 50), (64, 102), (102, 50), radius=8), WHITE).fill(dots(3, (56, 74), (72, 68), (64, 88)), GLASS)
    p.outlined(common(oval(64, 60, 54, 44), box(0, 0, 128, 58)), SEA)


def wool(p):
    p.outlined(dots(23, (34, 56), (46, 36), (70, 32), (94, 46), (94, 72), (76, 90), (50, 88), (64, 62)), PAPER)
    for x, y, turn in ((46, 68, 0), (80, 74, 130), (66, 44, 250)):
        p.fill(both(arc(x, y, 11, turn, turn + 240, 4), arc(x + 2, y, 4, turn + 60, turn + 260, 4)), '#D9CCAE')


def barley(p):
    p = p.at(64, 64, 1, -20).fill(line(64, 8, 64, 90, 7), NAVY)
    for x, y in ((64, 104), (51, 86), (77, 86), (50, 64), (78, 64), (51, 42), (77, 42)):
        p.at(x, y, 1, (64 - x) * 2.5).outlined(oval(64, 64, 11, 17), GOLD, width=5)


def planks(p):
    for x, y in ((10, 22), (18, 48), (12, 74)):
        p.outlined(box(x, y, 100, 26, 4), '#D9A570', width=6).fill(line(x + 18, y + 13, x + 58, y + 13, 3), WOOD)


def barrel(p):
    body = even((64, 114), (94, 106), (107, 64), (94, 22), (64, 13))
    seams = both(*[stroke(3, (x, 10), (64 + (x - 64) * 1.35, 64), (x, 118)) for x in (44, 64, 84)])
    p.outlined(body, WOOD).fill(common(shrunk(body, 3.5), seams), '#8E5B36')
    for y in (34, 82): p.fill(common(shrunk(body, 3.5), stroke(10, (10, y + 6), (64, y - 2), (118, y + 6))), SLATE)
    p.outlined(oval(64, 104, 31, 10), lighter(WOOD, 0.25), width=5)


def rope(p):
    p.outlined(both(line(70, 26, 114, 22, 16), without(circle(60, 68, 48), circle(60, 68, 14))), SAND, width=6)
    p.fill(both(arc(60, 68, 36, 0, 360, 3), arc(60, 68, 26, 0, 360, 3)), WOOD)


def cloth(p):
    p.outlined(box(24, 20, 88, 66, 6), PAPER).fill(box(28, 32, 80, 10), SEA).outlined(box(12, 68, 100, 38, 19), WHITE)
    p.fill(arc(32, 87, 8, 0, 300, 4), NAVY)


def blankets(p):
    for y, paint in ((18, SEA), (48, MINT), (78, BRICK)):
        p.outlined(box(14, y, 100, 34, 16), paint, width=6).fill(both(box(76, y + 5, 6, 24), box(88, y + 5, 6, 24)), PAPER)


def tankard(p):
    p.outlined(without(box(70, 32, 46, 52, 16), box(76, 46, 26, 24, 6)), GLASS, width=6).outlined(box(22, 12, 66, 84, 8), GOLD)
    p.fill(both(line(44, 30, 44, 68, 5), line(66, 30, 66, 68, 5)), darker(GOLD))
    p.outlined(dots(19, (33, 95), (55, 100), (77, 95)), WHITE, width=6)


def bread(p):
    p.at(64, 62, 1, 15).outlined(box(10, 36, 108, 58, 28), '#D9954E').fill(
        both(*[line(x, 66, x + 10, 82, 7) for x in (36, 58, 80)]), SAND)


def nails(p):
    for x, turn in ((46, 18), (82, -22)):
        p.at(x, 64, 1, turn).outlined(both(box(44, 98, 40, 14, 5), polygon((57, 100), (71, 100), (71, 32), (64, 12), (57, 32))), STEEL, width=5)


def rails(p):
    for y in (24, 54, 84): p.outlined(box(14, y, 100, 20, 4), WOOD, width=5)
    for x in (32, 80): p.outlined(box(x, 10, 16, 108, 3), STEEL, width=5)


def bricks(p):
    for x, y in ((10, 20), (64, 20), (37, 50), (24, 80)): p.outlined(box(x, y, 54, 30, 4), BRICK, width=6)


def bell(p):
    p.outlined(dots(12, (64, 22), (64, 106)), darker(GOLD), width=6)
    p.outlined(both(box(34, 36, 60, 68, 29), polygon((20, 30), (108, 30), (90, 62), (38, 62), radius=3)), GOLD)
    p.fill(arc(64, 74, 18, 110, 190, 6), lighter(GOLD, 0.6))


def bottle(p):
    p.outlined(box(52, 100, 24, 18, 4), WOOD, width=6).outlined(both(circle(64, 50, 40), box(50, 70, 28, 34, 4)), GLASS)
    p.fill(common(circle(64, 50, 33), box(0, 0, 128, 60)), GOLD)


def crate(p, paint=WOOD):
    p.outlined(box(16, 16, 96, 92, 8), paint).fill(both(*[box(30, y, 68, 20, 3) for y in (26, 52, 78)]), lighter(paint, 0.25))
    p.fill(line(34, 32, 94, 92, 13), darker(paint))


def chest(p, paint=WOOD, bands=GOLD):
    body = both(box(12, 18, 104, 50, 6), box(12, 44, 104, 60, 26))
    p.outlined(body, paint).fill(common(lambda x, y: body(x, y) + 3.5, both(box(28, 0, 12, 128), box(88, 0, 12, 128))), bands)
    p.fill(line(14, 64, 114, 64, 6), NAVY).outlined(box(53, 48, 22, 28, 5), bands, width=5)


def safe(p):
    p.outlined(box(16, 14, 96, 98, 10), '#7D8B99').outlined(box(28, 26, 72, 74, 5), STEEL, width=5)
    wheel(p.at(64, 63, 0.45), GOLD)


def engine(p, paint=BRICK, era='steam'):
    if era == 'steam':
        p.outlined(box(86, 68, 16, 32, 3), SLATE).outlined(box(54, 36, 58, 40, 10), paint).outlined(box(16, 36, 44, 66, 8), paint)
        p.fill(box(26, 68, 24, 22, 4), GLASS).outlined(box(12, 98, 52, 10, 4), GOLD)
    else:
        if era == 'electric': p.fill(path(5, (50, 88), (36, 102), (52, 114), (70, 114)), NAVY)
        p.outlined(polygon((16, 40), (112, 40), (112, 64), (96, 86), (16, 86), radius=5), paint).fill(box(15, 48, 98, 7), PAPER)
        p.fill(both(polygon((80, 64), (104, 64), (93, 80), (80, 80)), box(26, 64, 16, 14, 2), box(50, 64, 16, 14, 2)), GLASS)
    for x in (32, 66, 98): p.outlined(circle(x, 32, 13), GREY).fill(circle(x, 32, 4), NAVY)


def steamer(p, paint=SEA):
    p.outlined(box(56, 70, 18, 34, 3), BRICK).outlined(box(38, 48, 50, 28, 4), PAPER).fill(dots(4, (51, 63), (63, 63), (75, 63)), SEA)
    p.outlined(polygon((12, 50), (116, 50), (96, 20), (28, 20), radius=3), paint)


def sloop(p, paint=WOOD):
    p.outlined(polygon((58, 52), (58, 116), (18, 52), radius=2), PAPER, width=6).outlined(polygon((70, 52), (70, 104), (108, 52), radius=2), SAND, width=6)
    p.fill(line(64, 40, 64, 118, 6), NAVY).outlined(polygon((12, 42), (116, 42), (96, 16), (30, 16), radius=3), paint)


def house(p, walls=SAND, roof=BRICK):
    p.outlined(box(26, 16, 76, 56, 4), walls).outlined(polygon((12, 66), (64, 110), (116, 66), radius=4), roof)
    p.fill(box(54, 20, 20, 32, 3), WOOD).fill(both(box(35, 38, 12, 14, 2), box(81, 38, 12, 14, 2)), SEA)


def works(p, walls=BRICK):
    p.outlined(box(88, 50, 20, 64, 3), darker(walls))
    p.outlined(polygon((14, 18), (114, 18), (114, 62), (80, 62), (80, 84), (48, 62), (48, 84), (14, 62), radius=2), walls)
    p.fill(both(*[box(x, 32, 16, 16, 2) for x in (26, 56, 86)]), GLASS)


def stall(p, paint=BRICK):
    p.outlined(both(box(22, 30, 10, 50), box(96, 30, 10, 50)), WOOD, width=5).outlined(box(16, 14, 96, 32, 4), WOOD)
    roof = polygon((12, 76), (116, 76), (102, 108), (26, 108), radius=4)
    p.outlined(roof, PAPER).fill(common(lambda x, y: roof(x, y) + 3.5, both(*[box(x, 0, 16, 128) for x in (24, 56, 88)])), paint)


def lighthouse(p, stripes=BRICK):
    tower = polygon((40, 12), (88, 12), (78, 84), (50, 84), radius=2)
    p.outlined(box(51, 82, 26, 22, 2), GOLD, width=6).outlined(polygon((46, 104), (82, 104), (64, 120), radius=2), BRICK, width=6)
    p.outlined(tower, PAPER).fill(common(lambda x, y: tower(x, y) + 3.5, both(box(0, 28, 128, 14), box(0, 56, 128, 14))), stripes)
    p.fill(line(44, 85, 84, 85, 7), NAVY)


def chapel(p, windows=SEA):
    p.outlined(box(50, 16, 62, 40, 3), STEEL).outlined(polygon((48, 54), (116, 54), (104, 76), (48, 76), radius=2), SLATE)
    p.outlined(box(18, 16, 36, 66, 3), STEEL).outlined(polygon((14, 80), (58, 80), (36, 118), radius=2), SLATE)
    p.fill(both(box(30, 52, 12, 20, 6), box(66, 26, 11, 20, 5), box(88, 26, 11, 20, 5)), windows).fill(box(29, 19, 14, 22, 4), WOOD)


def dome(p):
    p.outlined(line(70, 76, 108, 108, 18), GOLD, width=6).outlined(circle(60, 56, 40), STEEL).outlined(box(16, 16, 88, 40, 4), PAPER)
    p.fill(box(50, 19, 20, 26, 4), WOOD)


def castle(p):
    p.outlined(box(40, 18, 50, 48, 3), GREY, width=5).fill(both(box(54, 18, 22, 20), circle(65, 38, 11)), NAVY)
    for x, top in ((10, 84), (82, 64)):
        p.outlined(both(box(x, 14, 36, top, 2), box(x - 4, top + 6, 18, 20, 2), box(x + 22, top + 6, 18, 20, 2)), lighter(GREY), width=5)
        p.fill(box(x + 13, top - 20, 10, 20, 5), NAVY)
    p.fill(box(26, 108, 4, 18), NAVY).fill(polygon((30, 126), (30, 112), (52, 119)), BRICK)


def pine(p, paint='#5E9E6E'):
    p.fill(box(57, 6, 14, 30, 3), '#8E5B36')
    for y, half in ((28, 42), (56, 33), (82, 23)): p.fill(polygon((64 - half, y), (64 + half, y), (64, y + 42), radius=3), lighter(paint, y / 500))


def cup(p, paint=GOLD):
    p.outlined(both(arc(34, 86, 17, 80, 280, 12), arc(94, 86, 17, -100, 100, 12)), paint, width=5)
    p.outlined(both(common(oval(64, 100, 36, 54), box(0, 0, 128, 110)), box(56, 24, 16, 30)), paint).outlined(box(36, 12, 56, 18, 4), WOOD)
    p.fill(star(64, 82, 12, 5), lighter(paint, 0.6))


def shield(p, paint=SEA, sign=None):
    p.outlined(polygon((24, 104), (64, 114), (104, 104), (102, 52), (86, 28), (64, 14), (42, 28), (26, 52), radius=5), paint)
    if sign: sign(p.at(64, 68, 0.55))


def calendar(p):
    p.outlined(box(16, 14, 96, 92, 10), PAPER).outlined(box(16, 80, 96, 26, 10), BRICK)
    p.fill(both(line(42, 100, 42, 116, 9), line(86, 100, 86, 116, 9)), NAVY)
    p.fill(both(*[box(x, y, 16, 16, 3) for x in (31, 56, 81) for y in (28, 52)]), SEA)


def scroll(p):
    p.outlined(box(26, 12, 76, 104, 8), PAPER).fill(both(*[line(42, y, 86, y, 6) for y in (94, 76, 58)]), GREY)
    p.outlined(circle(84, 32, 16), BRICK, width=5)


def arrow(p): p.outlined(polygon((64, 114), (108, 64), (82, 64), (82, 16), (46, 16), (46, 64), (20, 64), radius=3), MINT)


def padlock(p):
    p.fill(path(12, (46, 70), (46, 94), (56, 108), (74, 108), (86, 96)), NAVY).outlined(box(24, 16, 80, 58, 10), GOLD)
    p.fill(both(circle(64, 50, 8), box(60, 30, 8, 18, 3)), NAVY)


def gull(p):
    for x in (56, 72): p.fill(path(7, (x, 40), (x, 14), (x + 14, 14)), NAVY).fill(path(3, (x, 40), (x, 14), (x + 13, 14)), GOLD)
    p.outlined(polygon((100, 96), (120, 87), (116, 81), (98, 82), radius=2), GOLD, width=6)
    body = curve((86, 112), (102, 104), (104, 86), (102, 62), (84, 38), (56, 32), (30, 46), (18, 64), (48, 70), (66, 84), (70, 104))
    p.outlined(body, WHITE, width=6)
    wing = curve((86, 70), (76, 46), (50, 42), (16, 56), (8, 62), (38, 72), (64, 78))
    p.outlined(wing, GREY, width=6).fill(common(shrunk(wing, 2), box(0, 30, 30, 60)), SLATE)
    p.fill(circle(90, 94, 4.5), NAVY).fill(circle(91.5, 95.5, 1.5), WHITE)


def seal(p):
    p.outlined(both(circle(64, 72, 40), box(26, 14, 76, 50, 18)), GREY).fill(dots(13, (53, 56), (75, 56)), PAPER)
    p.fill(both(dots(6, (46, 82), (82, 82)), oval(64, 66, 8, 6)), NAVY)


def crab(p):
    legs = both(*[line(64, 52, x, y, 11) for x in (16, 112) for y in (22, 42)], line(44, 56, 26, 88, 12), line(84, 56, 102, 88, 12))
    claws = without(dots(18, (26, 94), (102, 94)), both(line(26, 98, 30, 120, 6), line(102, 98, 98, 120, 6)))
    p.outlined(both(legs, claws, oval(64, 52, 36, 26)), RED, width=5).fill(dots(7, (52, 62), (76, 62)), WHITE).fill(dots(3, (52, 62), (76, 62)), NAVY)
