"""Views of the bay and its neighbours, for pictures of any size."""
from motifs import *

NIGHT = {'sky': '#3F4E86', 'land': '#47766F', 'shore': 0.3}
HEATHER = '#A58BB8'


def fade(picture, top, bottom, low=0, high=1):
    """From one colour to another, between two heights."""
    first, last = round(low * picture.height), round(high * picture.height)
    picture.texels[first:last] = np.linspace(color(bottom), color(top), last - first)[:, None]
    picture.fades = True


def cloud(p, paint=WHITE, alpha=0.75):
    p.fill(both(box(8, 40, 112, 26, 13), dots(22, (44, 66), (76, 72)), circle(98, 58, 14)), paint, alpha)


def glow(picture, x, y, radius, paint='#FFD98A', alpha=0.45):
    picture.fill(circle(x, y, radius * 0.4), paint, alpha, soft=radius * 1.2)


def landscape(picture, sky=SKY, land=GRASS, shore=0.22):
    """Sky, hills, woods, and the sea in front."""
    w, h = picture.width, picture.height
    night = sum(color(sky)[:3]) < 1.5
    fade(picture, sky, mix(sky, '#F2B8A0', 0.3) if night else lighter(sky, 0.65), low=0.3)
    if night:
        for star in range(24):
            place = w * (star * 0.381 % 1), h * (0.62 + star * 0.247 % 0.36)
            picture.fill(circle(*place, h * (0.004 + star % 3 * 0.002)), WHITE, 0.8)
    glow(picture, w * 0.82, h * 0.8, h * 0.3, '#FFF6D8', 0.3 if night else 0.6)
    picture.fill(circle(w * 0.82, h * 0.8, h * 0.085), '#FFF3CF' if night else '#FFE09A')
    for x, y, size in ((0.2, 0.84, 0.3), (0.58, 0.72, 0.2)):
        cloud(picture.at(w * x, h * y, h * size / 128), WHITE, 0.25 if night else 0.8)
    for x, width, height, part in ((0.5, 0.35, 0.5, 0.7), (0.12, 0.4, 0.46, 0.55), (0.9, 0.42, 0.42, 0.5),
                                   (0.45, 0.8, 0.35, 0.12)):
        hill = oval(w * x, h * 0.08, w * width, h * height)
        picture.fill(hill, mix(land, sky, part)).fill(shrunk(hill, h * 0.035), darker(mix(land, sky, part), 0.07))
    for x, y, size in ((0.04, 0.42, 0.26), (0.11, 0.4, 0.2), (0.17, 0.43, 0.16), (0.95, 0.4, 0.24), (0.88, 0.42, 0.17)):
        pine(picture.at(w * x, h * y, h * size / 128), darker(land, 0.3))
    if not shore: return picture
    sea = mix(SEA, sky, 0.25)
    fade(picture, lighter(sea, 0.25), sea, high=shore)
    picture.fill(box(-9, h * shore - h * 0.006, w + 18, h * 0.012), WHITE, 0.55)
    for wave in range(int(w / h * 7)):
        x, y = w * (wave * 0.618 % 1), h * shore * (0.12 + wave * 0.37 % 0.75)
        picture.fill(line(x, y, x + h * 0.07, y, h * 0.009), WHITE, 0.4)
    return picture


def headland(p, land=GRASS):
    """Comes from the left, 200 wide."""
    shape = curve((-60, -60), (-60, 66), (20, 80), (90, 74), (140, 52), (165, 22), (180, -60))
    p.fill(shrunk(shape, -7), '#F1DDAE').fill(shape, land).fill(shrunk(shape, 9), darker(land, 0.07))


def track(picture, y, size):
    """Runs from side to side."""
    w = picture.width
    picture.fill(box(-9, y - 13 * size, w + 18, 13 * size), '#CDBB98')
    picture.fill(both(*[box(x * size, y - 8 * size, 12 * size, 7 * size, 1) for x in range(-5, int(w / size), 24)]), WOOD)
    picture.fill(box(-9, y - 3 * size, w + 18, 4 * size), SLATE)


def wagon(p, paint=SEA, load=None):
    if load:
        for x in (40, 86): load(p.at(x, 80, 0.4))
    p.outlined(box(10, 38, 108, 34, 4), paint)
    for x in (34, 94): p.outlined(circle(x, 32, 13), GREY).fill(circle(x, 32, 4), NAVY)


def train(picture, x, y, size, loads, paint=BRICK):
    """Its engine stands at x, its wheels at y; the wagons follow."""
    y += 45 * size
    for place, (color, load) in enumerate(loads, 1):
        middle = x - place * 122 * size
        picture.fill(box(middle + 50 * size, y - 20 * size, 20 * size, 8 * size), NAVY)
        wagon(picture.at(middle, y, size), color, load)
    for puff in range(4):
        smoke = circle(x + (30 - 34 * puff) * size, y + (54 + 12 * puff) * size, (11 + 6 * puff) * size)
        picture.fill(smoke, WHITE, 0.85 - 0.15 * puff)
    engine(picture.at(x, y, size), paint)


def sail(p, first=PAPER, second=SAND):
    """A boat that leans into the wind."""
    p = p.at(64, 64, 1, -6)
    p.fill(line(60, 30, 60, 122, 7), NAVY).outlined(polygon((68, 116), (108, 50), (68, 44), radius=2), first, width=6)
    p.outlined(polygon((52, 106), (52, 44), (18, 50), radius=2), second, width=6)
    p.outlined(polygon((8, 40), (120, 40), (100, 14), (28, 14), radius=3), WOOD, width=6)
    p.fill(line(22, 32, 106, 32, 5), PAPER)


def wings(p):
    """A gull in the air."""
    p.outlined(even((64, 52), (84, 76), (112, 84), (122, 76), (98, 64), (80, 44), (64, 36)), WHITE)


def wake(p): p.fill(both(line(4, 70, 114, 70, 8), line(-16, 58, 44, 58, 5)), WHITE, 0.7)


def gleams(picture, y, size, *places):
    """Lights that the water mirrors."""
    for x in places:
        bands = [line(x - 14 + i % 2 * 8, y - i * 10 * size, x + 12 - i % 3 * 6, y - i * 10 * size, 4 * size) for i in range(4)]
        picture.fill(both(*bands), GOLD, 0.55)


def lights(picture, *points, size):
    """Lanterns on a line, and their light."""
    picture.fill(stroke(3 * size, *points), '#2C3658')
    for number, (x, y) in enumerate(points[1:-1]):
        glow(picture, x, y - 26 * size, 62 * size)
        lantern(picture.at(x, y - 30 * size, size * 0.5), (BRICK, GOLD, '#E08A4A')[number % 3])


def rounded(picture, radius):
    """Cuts its corners off."""
    y, x = np.mgrid[0:picture.height, 0:picture.width] + 0.5
    picture.texels *= np.clip(0.5 - box(0, 0, picture.width, picture.height, radius)(x, y), 0, 1)[..., None]
    return picture
