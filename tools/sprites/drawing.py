"""What all pictures are drawn with.

A shape is a function: the distance of a point to its edge, below 0 inside. y points up, in pixels.
"""
import functools, json, math, os, struct, zlib

import numpy as np

HOME = os.path.join(os.path.dirname(os.path.realpath(__file__)), '..', '..', 'content', 'resources', 'Sprites')

NAVY, SEA, MINT, BRICK, SAND, GOLD, PAPER, GREY, WOOD = (
    '#23405E', '#4E9CC2', '#6DBD95', '#DE6B54', '#EBCF98', '#F4BC4C', '#FCF7EA', '#9DB0BD', '#B67C4E')


# Points come many at once, as arrays.
least, most, length = np.minimum, np.maximum, np.hypot


def box(x, y, width, height, radius=0):
    cx, cy, w, h = x + width / 2, y + height / 2, width / 2 - radius, height / 2 - radius
    def distance(px, py):
        dx, dy = abs(px - cx) - w, abs(py - cy) - h
        return length(most(dx, 0), most(dy, 0)) + least(most(dx, dy), 0) - radius
    return distance


def circle(x, y, radius):
    return lambda px, py: length(px - x, py - y) - radius


def line(x1, y1, x2, y2, width):
    def distance(px, py):
        t = np.clip(((px - x1) * (x2 - x1) + (py - y1) * (y2 - y1)) / ((x2 - x1) ** 2 + (y2 - y1) ** 2), 0, 1)
        return length(px - x1 - t * (x2 - x1), py - y1 - t * (y2 - y1)) - width / 2
    return distance


def polygon(*points, radius=0):
    edges = [edge for edge in zip(points, points[1:] + points[:1]) if edge[0] != edge[1]]
    def distance(px, py):
        best, inside = np.full(px.shape, 1e9), np.zeros(px.shape, bool)
        for (x1, y1), (x2, y2) in edges:
            best = least(best, line(x1, y1, x2, y2, 0)(px, py))
            if y1 != y2: inside ^= ((y1 > py) != (y2 > py)) & (px < x1 + (py - y1) / (y2 - y1) * (x2 - x1))
        return np.where(inside, -best, best) - radius
    return distance


def both(*shapes): return lambda x, y: functools.reduce(least, [s(x, y) for s in shapes])
def common(*shapes): return lambda x, y: functools.reduce(most, [s(x, y) for s in shapes])
def moved(shape, right, up): return lambda x, y: shape(x - right, y - up)
def shrunk(shape, by): return lambda x, y: shape(x, y) + by
def without(shape, hole): return lambda x, y: most(shape(x, y), -hole(x, y))


def oval(x, y, width, height):
    return lambda px, py: (length((px - x) / width, (py - y) / height) - 1) * min(width, height)


def path(width, *points): return both(*[line(*p, *q, width) for p, q in zip(points, points[1:])])


def arc(x, y, radius, start, end, width):
    """Against the clock, in degrees from the right."""
    angles = [math.radians(start + (end - start) * i / 24) for i in range(25)]
    return path(width, *[(x + radius * math.cos(a), y + radius * math.sin(a)) for a in angles])


def mix(first, second, part):
    return '#' + ''.join('%02X' % round(255 * (a + (b - a) * part)) for a, b in zip(color(first)[:3], color(second)))


def lighter(paint, part=0.35): return mix(paint, '#FFFFFF', part)
def darker(paint, part=0.22): return mix(paint, NAVY, part)


def bent(points, closed=False):
    """Points of a smooth line through these."""
    ends = [points[-1], *points, *points[:2]] if closed else [points[0], *points, points[-1]]
    line = [tuple(q + ((r - p) * t + (2 * p - 5 * q + 4 * r - s) * t * t + (3 * q - p - 3 * r + s) * t ** 3) / 2
                  for p, q, r, s in zip(*ends[i:i + 4]))
            for i in range(len(ends) - 3) for t in (0, 0.125, 0.25, 0.375, 0.5, 0.625, 0.75, 0.875)]
    return line if closed else line + [points[-1]]


def curve(*points): return polygon(*bent(points, closed=True))
def stroke(width, *points): return path(width, *bent(points))


def even(*half):
    """A smooth shape from the points of its right half, from top to bottom."""
    return curve(*half, *[(128 - x, y) for x, y in reversed(half) if x != 64])


def star(x, y, outer, inner, points=5):
    return polygon(*[(x + r * math.sin(i * math.pi / points), y + r * math.cos(i * math.pi / points))
                     for i in range(2 * points) for r in [inner if i % 2 else outer]], radius=3)


def color(text, alpha=1.0):
    """Times its alpha."""
    return np.array([int(text[i:i + 2], 16) / 255 for i in (1, 3, 5)] + [1]) * alpha


def over(above, below): return above + below * (1 - above[..., 3:])


def few(texels):
    """The 256 colours that come nearest to all of a picture's, and which of them each texel has."""
    paints, spots, counts = np.unique(texels.reshape(-1, 4), axis=0, return_inverse=True, return_counts=True)
    spots = spots.reshape(texels.shape[:2])
    if len(paints) <= 256: return paints, spots.astype(np.uint8)
    seen = paints * np.append(np.repeat(paints[:, 3:] / 255, 3, 1), np.ones((len(paints), 1)), 1)
    weights = np.sqrt(counts)

    def group(members):
        values, weight = seen[members], weights[members, None]
        middle = (values * weight).sum(0) / weight.sum()
        spread = ((values - middle) ** 2 * weight).sum(0)
        return spread.max(), members, spread.argmax(), middle

    groups = [group(np.arange(len(paints)))]
    while len(groups) < 256:
        widest = max(range(len(groups)), key=lambda i: groups[i][0])
        spread, members, axis, middle = groups.pop(widest)
        above = seen[members, axis] > middle[axis]
        groups += [group(members[above]), group(members[~above])]
    palette, place = np.zeros((256, 4), np.uint8), np.zeros(len(paints), np.uint8)
    for number, (spread, members, axis, middle) in enumerate(groups):
        palette[number] = np.rint(np.append(middle[:3] * 255 / max(middle[3], 1), middle[3])).clip(0, 255)
        place[members] = number
    return palette, place[spots]


class Picture:
    def __init__(self, width, height):
        self.width, self.height = width, height
        self.texels = np.zeros((height, width, 4))  # colours times alpha
        self.fades = False  # such a picture is kept in all its colours

    def fill(self, shape, paint, alpha=1.0, soft=1.0):
        # Whole tiles first: only those that the edge crosses are looked at texel by texel.
        size = 16
        y, x = np.mgrid[0:self.height:size, 0:self.width:size]
        distance = shape(x + size / 2, y + size / 2)
        reach = size * 0.71 + soft
        distance = np.where(distance > reach, 1e9, np.where(distance < -reach, -1e9, 0))
        distance = distance.repeat(size, 0).repeat(size, 1)[:self.height, :self.width]
        y, x = np.nonzero(distance == 0)
        distance[y, x] = shape(x + 0.5, y + 0.5)
        self.texels = over(np.clip(0.5 - distance / soft, 0, 1)[..., None] * color(paint, alpha), self.texels)
        return self

    def outlined(self, shape, paint, line=NAVY, width=7, shade=0.13, depth=None):
        """The fill with a dark edge around it, and with its right side in the shade."""
        inner, shift = shrunk(shape, width / 2), depth or width * 0.65
        self.fill(shrunk(shape, -width / 2), line).fill(inner, darker(paint, shade))
        return self.fill(common(inner, moved(inner, -shift, shift / 3)), paint)

    def at(self, x, y, scale=1.0, turn=0):
        return Place(self, x, y, scale, turn)

    def save(self, name, **notes):
        alpha = self.texels[..., 3:]
        colors = np.divide(self.texels[..., :3], alpha, out=np.zeros_like(self.texels[..., :3]), where=alpha > 0)
        texels = np.rint(255 * np.concatenate([colors, alpha], 2).clip(0, 1)).astype(np.uint8)[::-1]
        chunk = lambda kind, data: struct.pack('>I', len(data)) + kind + data + struct.pack('>I', zlib.crc32(kind + data))
        palette = b''
        if not self.fades:
            paints, texels = few(texels)
            palette = chunk(b'PLTE', paints[:, :3].tobytes()) + chunk(b'tRNS', paints[:, 3].tobytes())
        path = os.path.join(HOME, name)
        os.makedirs(os.path.dirname(path), exist_ok=True)
        with open(path + '.new', 'wb') as file:
            head = struct.pack('>IIBBBBB', self.width, self.height, 8, 3 if palette else 6, 0, 0, 0)
            rows = b''.join(b'\0' + row.tobytes() for row in texels)
            file.write(b'\x89PNG\r\n\x1a\n' + chunk(b'IHDR', head) + palette + chunk(b'IDAT', zlib.compress(rows, 9)) + chunk(b'IEND', b''))
        os.replace(path + '.new', path + '.png')  # a game may be reading it
        if notes:
            with open(path + '.json', 'w') as file:
                file.write(json.dumps(notes) + '\n')


class Place:
    """Draws a motif of 128 x 128 with its middle at a point of a picture, scaled and turned against the clock."""

    def __init__(self, picture, x, y, scale, turn):
        self.picture, self.x, self.y, self.scale = picture, x, y, scale
        self.cos, self.sin = math.cos(math.radians(turn)) / scale, math.sin(math.radians(turn)) / scale

    def fill(self, shape, paint, alpha=1.0, soft=1.0):
        def placed(px, py):
            dx, dy = px - self.x, py - self.y
            return shape(64 + dx * self.cos + dy * self.sin, 64 - dx * self.sin + dy * self.cos) * self.scale
        self.picture.fill(placed, paint, alpha, soft)
        return self

    outlined = Picture.outlined
    at = Picture.at
