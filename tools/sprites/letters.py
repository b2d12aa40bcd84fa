"""The drawing that Little Wren sends with her letter, in crayons."""
from drawing import *

WIDTH, HEIGHT = 1035, 270
chance = np.random.default_rng(8)
page = Picture(WIDTH, HEIGHT).fill(box(0, 0, WIDTH, HEIGHT), '#FBF4E0')
grain = chance.random((HEIGHT // 2, WIDTH // 2 + 1)).repeat(2, 0).repeat(2, 1)[:HEIGHT, :WIDTH, None]

RED, BLUE, GREEN, YELLOW, BROWN, BLACK, PINK = '#D94A38', '#3B7DC4', '#58A650', '#F2B632', '#8A5A35', '#3A3A44', '#E58AA0'


def crayon(paint, *shapes):
    layer = Picture(WIDTH, HEIGHT).fill(both(*shapes), paint)
    page.texels = over(layer.texels * np.clip(0.35 + 1.1 * grain, 0, 0.95), page.texels)


def hand(*points, width=6):
    """A line as a child draws it."""
    return stroke(width, *[(x + chance.normal(0, 1.6), y + chance.normal(0, 1.6)) for x, y in points])


def ring(x, y, radius, width=6):
    turns = [math.radians(a) for a in range(80, 470, 30)]
    return hand(*[(x + radius * math.cos(a), y + radius * math.sin(a)) for a in turns], width=width)


def scribbled(shape, gap=9):
    stripes = lambda x, y: abs((x * 0.8 + y * 0.6 + 3 * np.sin(y / 11)) % gap - gap / 2) - gap * 0.32
    return common(shape, stripes)


def crate(x, y, width, height): return hand((x, y), (x + 2, y + height), (x + width, y + height + 3), (x + width + 2, y), (x, y + 1))


def wheels(*places): crayon(BLACK, *[ring(x, 52, 13) for x in places])


def person(x, coat, size=1.0):
    at = lambda *points: [(x + px * size, 40 + py * size) for px, py in points]
    crayon(coat, scribbled(polygon(*at((-16, 34), (16, 34), (6, 78), (-6, 78))), 7), hand(*at((-28, 66), (0, 70), (28, 76))))
    crayon(BLACK, hand(*at((-7, 34), (-9, 4))), hand(*at((7, 34), (10, 4))), ring(x, 40 + 96 * size, 17 * size, 5),
           circle(x - 6 * size, 40 + 100 * size, 2.5), circle(x + 6 * size, 40 + 100 * size, 2.5))
    crayon(RED, arc(x, 40 + 95 * size, 8 * size, 200, 340, 4))


crayon(GREEN, scribbled(box(-9, -9, WIDTH + 18, 40), 12))
crayon(BROWN, hand(*[(x, 37) for x in range(0, 780, 60)]), *[hand((x, 30), (x + 3, 44), width=5) for x in range(20, 770, 34)])
crayon(YELLOW, scribbled(circle(40, 240, 46), 8), ring(40, 240, 48),
       *[hand((40 + 62 * math.cos(a), 240 + 62 * math.sin(a)), (40 + 92 * math.cos(a), 240 + 92 * math.sin(a)))
         for a in (-1.4, -1.0, -0.6, -0.2, 0.15)])

crayon(RED, scribbled(box(580, 66, 62, 92)), scribbled(box(640, 66, 130, 54)), crate(580, 66, 62, 92), crate(642, 66, 130, 54))
crayon(BLACK, crate(726, 122, 24, 36), hand((570, 164), (652, 166), width=9), hand((772, 66), (798, 50), (770, 52)))
crayon(BLUE, crate(596, 110, 28, 28))
wheels(600, 642, 684, 748)
for x, y, size in ((738, 188, 15), (712, 210, 20), (672, 226, 25), (620, 232, 28)):
    crayon('#8E949C', ring(x, y, size), ring(x, y, size * 0.5, 5))
for x, paint in ((30, PINK), (206, YELLOW), (382, BLUE)):
    crayon(paint, scribbled(box(x, 68, 130, 46)), crate(x, 68, 130, 46))
    crayon(BLACK, hand((x + 136, 74), (x + 172, 72)))
    wheels(x + 28, x + 104)
for x in (420, 474): crayon(BLACK, ring(x, 134, 14, 5), circle(x - 4, 137, 2.5), circle(x + 5, 137, 2.5), arc(x, 132, 6, 200, 340, 3))
crayon(BROWN, *[scribbled(circle(x, y, 13), 6) for x, y in ((244, 126), (270, 128), (296, 126), (258, 148), (283, 150))])

person(850, BLUE)
crayon(BLUE, scribbled(box(828, 150, 46, 18), 6), hand((820, 150), (882, 151), width=8))
crayon(RED, scribbled(polygon((880, 124), (880, 164), (930, 146)), 7), hand((878, 90), (880, 168)))
person(965, PINK, 0.7)
crayon(BROWN, hand((953, 116), (941, 92)), hand((977, 116), (989, 92)), arc(965, 107, 13, 20, 160, 7))
crayon(RED, hand((1005, 200), (990, 222), (1000, 236), (1008, 222), (1018, 235), (1027, 220), (1005, 200)))
crayon(BLUE, *[hand((x, y), (x + 13, y + 10), (x + 24, y), (x + 36, y + 11), (x + 48, y + 1)) for x, y in ((300, 214), (430, 236), (500, 200))])
page.texels *= np.clip(0.5 - box(0, 0, WIDTH, HEIGHT, 21)(*np.mgrid[0.5:HEIGHT, 0.5:WIDTH][::-1]), 0, 1)[..., None]
page.save('Letters/wren')
