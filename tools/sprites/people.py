"""People, drawn from the shoulders up into 128 x 128."""
from motifs import *

FAIR, ROSY, TAN, BROWN, DARK = '#F8D3B2', '#F4C09C', '#E0A87A', '#BC8259', '#99674A'
BLACK, CHESTNUT, AUBURN, BLOND, SILVER, SNOW = '#45424F', '#80573C', '#CB6A40', '#F0CA6C', '#C3CBD3', '#F1F3F3'
LINE, EYE, BLUSH = 3.4, '#2B2A3C', '#E8604F'


def pair(shape): return lambda x, y: shape(64 + abs(x - 64), y)
def warm(skin, part): return mix(skin, '#B4502F', part)
def shade(hair, part): return darker(hair, part) if color(hair)[2] > color(hair)[0] else mix(hair, '#5A2F2C', part)


HEAD = even((64, 101), (82, 96), (91.5, 80), (91, 62), (84.5, 46), (74, 38), (64, 36.5))
BUST = even((64, 37), (78, 34.5), (95, 30), (105, 20), (108, 7), (103, 3), (64, 3))


class Person:
    def __init__(self, picture, skin, hair, coat, wears):
        self.picture, self.skin, self.hair, self.coat, self.wears = picture, skin, hair, coat, wears

    def fill(self, *shape, **how): self.picture.fill(*shape, **how)

    def shape(self, shape, paint, gleam=None, width=LINE):
        """With its dark edge, darker at the right."""
        self.picture.outlined(shape, paint, width=width, depth=4.5)
        if gleam: self.within(shape, gleam, lighter(paint, 0.3), by=width / 2)

    def within(self, shape, part, paint, by=LINE / 2, **how): self.fill(common(shrunk(shape, by), part), paint, **how)

    def grown(self, shape, gleam=None, strands=None, edge=True):
        """Hair: it has its dark edge only where it leaves the face."""
        paint = self.hair
        if edge: self.fill(without(shrunk(shape, -LINE / 2), shrunk(HEAD, LINE / 2)), NAVY)
        self.fill(shrunk(shape, -0.5), shade(paint, 0.4))
        self.fill(shrunk(shape, 0.5), shade(paint, 0.14))
        self.within(shape, moved(shape, -4.5, 1.5), paint, by=0.5)
        if strands: self.within(shape, strands, shade(paint, 0.25), by=1.5)
        if gleam: self.within(shape, gleam, lighter(paint, 0.25), by=1.5)


GLEAM = both(stroke(3.6, (41, 84), (44, 93), (51, 100)), circle(57, 102.5, 1.8))  # on hair and hats

# Behind the head

def long(who): who.shape(even((64, 108), (88, 102), (99, 82), (99, 52), (103, 28), (88, 18), (64, 20)), who.hair)


def curls(who):
    who.shape(pair(dots(15, (64, 104), (80, 100), (92, 88), (98, 72), (97, 56))), who.hair)


def bun(who):
    who.shape(circle(64, 112, 13), who.hair, arc(63, 112, 7, 100, 190, 3.5))


def pigtails(who):
    who.shape(pair(curve((92, 84), (104, 92), (116, 82), (115, 62), (108, 50), (103, 62), (96, 72))), who.hair)
    who.shape(pair(circle(96, 81, 5)), BRICK, width=2.8)


# The clothes

def bust(who):
    who.shape(BUST, who.coat)
    neck = even((64, 50), (75, 48), (76, 34), (64, 24))
    who.shape(neck, who.skin)
    who.within(neck, moved(HEAD, 1, -5), warm(who.skin, 0.38))


def shirt(who):
    who.shape(pair(polygon((65, 22), (74, 37), (83, 33), (74, 14))), PAPER, width=2.6)


def jacket(who):
    who.shape(polygon((53, 34), (75, 34), (64, 3)), PAPER, width=2.6)
    lapel = pair(polygon((66, 3), (76, 38), (88, 32), (90, 22), (82, 21), (85, 16)))
    who.shape(lapel, darker(who.coat, 0.12), width=2.6)


def bow(who):
    who.shape(pair(curve((64, 23), (76, 29), (78, 21), (75, 15), (64, 19))), BRICK, width=2.8)
    who.shape(oval(64, 21.5, 4, 4.5), BRICK, width=2.8)


def tie(who): who.shape(polygon((59, 26), (69, 26), (67, 20), (71, 5), (64, 2), (57, 5), (61, 20)), BRICK, width=2.6)


def buttons(who):
    who.fill(line(64, 3, 64, 27, 2), NAVY)
    who.picture.outlined(pair(dots(3.6, (73, 11), (75, 22))), GOLD, width=2)


def scarf(who):
    who.shape(curve((73, 26), (84, 25), (87, 6), (74, 5)), BRICK, width=2.8)
    who.shape(curve((44, 36), (64, 29), (84, 36), (88, 28), (78, 19), (64, 16), (50, 19), (40, 28)), BRICK, width=2.8)


def stripes(who):
    for y in (6, 14, 22): who.within(BUST, box(0, y, 128, 4), PAPER)


def chain(who):
    who.picture.outlined(pair(dots(3, (85, 24), (81, 17), (75, 11))), GOLD, width=2.2).outlined(circle(64, 8, 6.5), GOLD, width=2.4)


def apron(who, paint=PAPER):
    who.shape(both(box(44, 2.5, 40, 17, 3), pair(polygon((79, 16), (84, 16), (88, 33), (83, 34)))), paint, width=2.6)


def leather(who): apron(who, WOOD)


def shawl(who):
    who.shape(pair(curve((63, 12), (70, 22), (80, 35), (96, 30), (107, 18), (104, 6), (84, 8))), PLUM, width=2.8)
    who.picture.outlined(circle(64, 16, 5.5), GOLD, width=2.4)


# The face

def head(who):
    skin = who.skin
    who.picture.outlined(pair(oval(92, 65, 6.5, 8.5)), skin, width=LINE)
    who.fill(pair(oval(92.5, 65, 3, 5)), warm(skin, 0.35))
    who.picture.outlined(HEAD, warm(skin, 0.17), width=LINE)
    who.within(HEAD, moved(HEAD, -4, 1.5), skin)
    who.within(HEAD, pair(oval(81.5, 55, 7, 5)), BLUSH, alpha=0.38, soft=4)


def eyes(who):
    who.fill(pair(oval(76.5, 66, 4.7, 6.2)), EYE)
    who.fill(dots(2, (53.2, 68.8), (78.2, 68.8)), WHITE)
    who.fill(dots(1.1, (49.8, 63), (74.8, 63)), WHITE, alpha=0.75)


def lashes(who): who.fill(pair(both(stroke(2.2, (71.5, 69), (74.5, 72.3), (79, 72.3), (83, 69)), line(81, 71, 85.3, 73, 2))), EYE)


def brows(who):
    slim = 'lashes' in who.wears
    who.fill(pair(stroke(2.2 if slim else 3.2, (70.5, 77), (76, 79.3), (83, 76.5))), shade(who.hair, 0.5))


def smile(who):
    mouth = even((64, 50), (70, 50.6), (74.5, 52), (73.5, 46.5), (69, 42.5), (64, 41.5))
    who.fill(mouth, '#7C2F35')
    who.within(mouth, even((64, 52), (72, 52), (71, 48.2), (64, 47)), WHITE, by=1.1)
    who.within(mouth, oval(64, 41, 6, 3.5), '#E8756A', by=1.1)


def calm(who): who.fill(stroke(2.6, (55.5, 49), (60, 46), (64, 45.3), (68, 46), (72.5, 49)), '#7C2F35')


def freckles(who): who.fill(pair(dots(1.1, (76, 57), (80, 58.5), (79, 54.5))), warm(who.skin, 0.75))


def beard(who):
    who.grown(even((64, 53), (74, 55), (81, 60), (86, 72), (93, 70), (94, 50), (86, 33), (74, 25), (64, 22)),
              strands=pair(both(stroke(1.8, (84, 54), (83, 42), (77, 34)), stroke(1.8, (74, 38), (72, 32), (69, 29)))))


def moustache(who):
    who.grown(pair(curve((63, 57), (71, 57), (80, 51), (86, 50), (82, 45), (72, 45), (63, 50.5))), edge=False)


def curled(who):
    """A moustache that somebody combs."""
    half = curve((63, 56.5), (71, 55), (79, 51), (85, 53), (86, 59), (90, 55), (88, 48), (80, 45.5), (70, 47), (63, 51))
    who.grown(pair(half), edge=False)


def nose(who):
    who.fill(oval(64, 57.5, 5.2, 4.2), warm(who.skin, 0.42))
    who.fill(oval(62.6, 59, 2, 1.4), WHITE, alpha=0.5)


def glasses(who):
    rim = without(circle(76.5, 66, 10.8), circle(76.5, 66, 8.6))
    who.fill(pair(both(rim, box(64, 66, 3.5, 2.2), line(87, 68, 92, 70, 2.2))), NAVY)


# Hair

def short(who):
    who.grown(curve((36, 64), (33, 80), (38, 96), (52, 107), (74, 108), (90, 99), (95, 82), (92, 64), (88.5, 70), (86, 82),
                    (74, 88), (60, 86), (47, 91), (42, 82), (39.5, 70)), GLEAM)


def tousled(who):
    who.grown(curve((36, 66), (32, 80), (33, 97), (41, 100), (43, 110), (55, 108), (66, 115), (74, 108), (87, 108), (89, 99), (97, 93),
                    (95, 80), (92, 66), (88, 76), (84, 86), (76, 82), (70, 90), (60, 83), (53, 91), (45, 82), (40, 78)), GLEAM)


def parted(who):
    who.grown(curve((37, 68), (31.5, 80), (37, 98), (54, 107.5), (74, 107.5), (91, 98), (96.5, 80), (91, 68), (88, 76), (80, 85),
                    (62, 93.5), (50, 86), (41, 77)), GLEAM)


def wild(who):
    who.grown(curve((90, 62), (88, 76), (84, 87), (75, 92), (64, 90), (53, 93), (44, 87), (40, 76), (38, 62), (27, 60), (30, 68), (21, 72),
                    (27, 79), (20, 86), (29, 91), (27, 101), (38, 102), (41, 111), (51, 107), (60, 114), (68, 108), (79, 113),
                    (84, 105), (95, 106), (96, 97), (106, 95), (101, 86), (108, 80), (101, 74), (106, 66), (98, 66)),
              strands=pair(both(stroke(1.8, (88, 84), (93, 92), (93, 100)), stroke(1.8, (76, 98), (79, 104), (79, 110)),
                                stroke(1.8, (92, 72), (97, 78), (104, 80)))))


def quill(who):
    """A feather behind the ear, ready to write."""
    p = who.picture.at(102, 91, 0.6, -16)
    vane = curve((62, 14), (80, 28), (86, 52), (82, 56), (88, 64), (82, 92), (66, 116), (50, 98), (44, 70), (50, 64), (44, 58), (48, 32))
    p.outlined(vane, SEA, width=5.5).fill(stroke(4, (64, 16), (62, 60), (66, 100)), PAPER)
    barbs = [line(x, y, x + side, y + 14, 3) for x, y, side in ((63, 42, 13), (63, 66, 13), (62, 50, -10), (62, 74, -8))]
    p.fill(both(*barbs), darker(SEA, 0.3))


def braid(who):
    for x, y in ((97, 50), (99, 39), (98, 28), (95, 17)): who.shape(oval(x, y, 7, 7.5), who.hair, width=2.8)
    who.shape(box(90, 8, 9, 5, 2), BRICK, width=2.4)


# On the head

def cap(who):
    who.shape(even((64, 119), (84, 115), (97, 101), (98, 87), (64, 90)), who.coat, GLEAM)
    who.shape(even((64, 93.5), (84, 92), (99, 86), (100, 80), (84, 83), (64, 85)), darker(who.coat, 0.35))
    who.picture.outlined(circle(64, 104, 5.5), GOLD, width=2.4)


def captain(who):
    who.shape(even((64, 121), (88, 120), (104, 112), (96, 96), (64, 98)), SNOW)
    who.shape(even((64, 100), (84, 99), (95, 95), (95, 86), (64, 88)), '#35598A')
    who.shape(even((64, 89), (84, 88), (95, 85), (89, 80.5), (64, 82)), SLATE)
    who.picture.outlined(circle(64, 101, 6.5), GOLD, width=2.4)
    anchor(who.picture.at(64, 101, 0.07))


def peaked(who):
    """A stationmaster's."""
    who.shape(even((64, 120), (88, 119), (102, 111), (95, 97), (64, 99)), who.coat, GLEAM)
    who.shape(even((64, 101), (84, 100), (95, 96), (95, 87), (64, 89)), BRICK)
    who.shape(even((64, 89), (84, 88), (95, 85), (89, 80.5), (64, 82)), SLATE)
    wheel(who.picture.at(64, 101, 0.14), GOLD)


def flat(who):
    who.shape(curve((28, 88), (30, 104), (48, 116), (74, 117), (95, 107), (101, 90), (64, 93)), who.coat, GLEAM)
    who.shape(curve((26, 90), (44, 95), (66, 95.5), (84, 91), (64, 85), (42, 82), (28, 84)), darker(who.coat, 0.25))


def top_hat(who):
    crown = even((64, 123), (83, 122.5), (83, 108), (85, 92), (64, 92))
    who.shape(crown, SLATE)
    who.within(crown, box(30, 94, 70, 9), BRICK)
    who.shape(even((64, 95), (88, 94.5), (105, 98), (104, 89), (84, 85.5), (64, 86)), SLATE)


def toque(who):
    who.shape(both(dots(12, (43, 110), (85, 110)), circle(64, 112, 13), box(40, 94, 48, 18)), WHITE)
    who.shape(even((64, 99), (84, 98), (95, 95), (94, 85), (64, 88)), WHITE)


def headscarf(who):
    who.shape(curve((92, 84), (106, 92), (112, 84), (104, 80), (110, 72), (98, 74)), BRICK, width=2.8)
    who.shape(even((64, 110), (84, 105), (96, 92), (95, 82), (82, 90), (64, 93)), BRICK)
    who.fill(dots(2.2, (48, 98), (60, 102), (73, 100), (84, 95), (66, 107), (41, 91)), PAPER)


def band(who): who.shape(even((64, 98), (82, 94.5), (94.5, 87), (94, 79), (82, 86), (64, 89)), BRICK, width=2.8)


def beanie(who):
    who.shape(circle(64, 118, 7.5), PAPER, width=2.8)
    who.shape(even((64, 114), (84, 109), (95, 96), (95, 88), (64, 90)), BRICK, GLEAM)
    who.shape(even((64, 99), (84, 98), (97, 93), (97, 83), (84, 85.5), (64, 87)), PAPER)
    who.fill(both(*[line(x, 89, x, 95, 1.8) for x in range(40, 92, 8)]), darker(PAPER, 0.3))


def goggles(who):
    who.shape(even((64, 97), (82, 94), (95, 86), (94, 80), (82, 87), (64, 90)), SLATE, width=2.8)
    who.picture.outlined(pair(circle(76, 94, 10)), GOLD, width=LINE).outlined(pair(circle(76, 94, 6)), GLASS, width=2.4)
    who.fill(both(line(49, 93, 53, 98, 2), line(73, 93, 77, 98, 2)), WHITE)


def veil(who):
    who.shape(without(even((64, 112), (88, 106), (100, 84), (103, 50), (108, 18), (88, 14), (64, 14)),
                      even((64, 92), (80, 88), (88, 72), (86, 52), (76, 38), (64, 33))), who.hair)
    coif = without(even((64, 102), (84, 97), (95, 80), (95, 56), (88, 36), (76, 24), (64, 21)),
                   even((64, 90), (78, 86), (86, 72), (85, 54), (76, 41), (64, 37.5)))
    who.shape(coif, WHITE, width=2.8)


ORDER = (long, curls, bun, pigtails, quill, bust, stripes, shirt, jacket, bow, tie, chain, buttons, apron, leather, scarf,
         shawl, head, freckles, eyes, lashes, brows, beard, smile, calm, moustache, curled, nose, short, tousled, parted,
         wild, braid, veil, glasses, cap, captain, peaked, flat, top_hat, toque, headscarf, band, beanie, goggles)
ALWAYS = (bust, head, eyes, brows, nose)


def person(p, skin=FAIR, hair=CHESTNUT, coat=SEA, wears='short shirt smile'):
    """`wears` names any of the parts above."""
    who = Person(p, skin, hair, coat, wears.split())
    for part in ORDER:
        if part in ALWAYS or part.__name__ in who.wears: part(who)
