"""What all pictures are drawn with.

A shape is a function: the distance of a point to its edge, below 0 inside. y points up, in pixels.
"""
import json, math, os, struct, zlib

HOME = os.path.join(os.path.dirname(os.path.realpath(__file__)), '..', '..', 'content', 'resources', 'Sprites')

NAVY, SEA, MINT, BRICK, SAND, GOLD, PAPER, GREY, WOOD = (
    '#23405E', '#4E9CC2', '#6DBD95', '#DE6B54', '#EBCF98', '#F4BC4C', '#FCF7EA', '#9DB0BD', '#B67C4E')


def box(x, y, width, height, radius=0):
    cx, cy, w, h = x + width / 2, y + height / 2, width / 2 - radius, height / 2 - radius
    def distance(px, py):
        dx, dy = abs(px - cx) - w, abs(py - cy) - h
        return math.hypot(max(dx, 0), max(dy, 0)) + min(max(dx, dy), 0) - radius
    return distance


def circle(x, y, radius):
    return lambda px, py: math.hypot(px - x, py - y) - radius


def line(x1, y1, x2, y2, width):
    def distance(px, py):
        t = ((px - x1) * (x2 - x1) + (py - y1) * (y2 - y1)) / ((x2 - x1) ** 2 + (y2 - y1) ** 2)
        t = min(max(t, 0), 1)
        return math.hypot(px - x1 - t * (x2 - x1), py - y1 - t * (y2 - y1)) - width / 2
    return distance


def polygon(*points, radius=0):
    def distance(px, py):
        best, inside = 1e9, False
        for (x1, y1), (x2, y2) in zip(points, points[1:] + points[:1]):
            t = min(max(((px - x1) * (x2 - x1) + (py - y1) * (y2 - y1)) / ((x2 - x1) ** 2 + (y2 - y1) ** 2), 0), 1)
            best = min(best, math.hypot(px - x1 - t * (x2 - x1), py - y1 - t * (y2 - y1)))
            if (y1 > py) != (y2 > py) and px < x1 + (py - y1) / (y2 - y1) * (x2 - x1):
                inside = not inside
        return (-best if inside else best) - radius
    return distance


def both(*shapes): return lambda x, y: min(s(x, y) for s in shapes)
def common(*shapes): return lambda x, y: max(s(x, y) for s in shapes)
def without(shape, hole): return lambda x, y: max(shape(x, y), -hole(x, y))


def oval(x, y, width, height):
    return lambda px, py: (math.hypot((px - x) / width, (py - y) / height) - 1) * min(width, height)


def path(width, *points): return both(*[line(*p, *q, width) for p, q in zip(points, points[1:])])


def arc(x, y, radius, start, end, width):
    """Against the clock, in degrees from the right."""
    angles = [math.radians(start + (end - start) * i / 10) for i in range(11)]
    return path(width, *[(x + radius * math.cos(a), y + radius * math.sin(a)) for a in angles])


def mix(first, second, part):
    return '#' + ''.join('%02X' % round(255 * (a + (b - a) * part)) for a, b in zip(color(first)[:3], color(second)))


def lighter(paint, part=0.35): return mix(paint, '#FFFFFF', part)
def darker(paint, part=0.22): return mix(paint, NAVY, part)


def star(x, y, outer, inner, points=5):
    return polygon(*[(x + r * math.sin(i * math.pi / points), y + r * math.cos(i * math.pi / points))
                     for i in range(2 * points) for r in [inner if i % 2 else outer]], radius=3)


def color(text, alpha=1.0):
    return tuple(int(text[i:i + 2], 16) / 255 for i in (1, 3, 5)) + (alpha,)


class Picture:
    def __init__(self, width, height):
        self.width, self.height = width, height
        self.texels = [(0.0, 0.0, 0.0, 0.0)] * (width * height)  # colours times alpha

    def fill(self, shape, paint, alpha=1.0, soft=1.0):
        r, g, b, a = color(paint, alpha)
        for y in range(self.height):
            x = 0
            while x < self.width:
                distance = shape(x + 0.5, y + 0.5)
                cover = a * min(0.5 - distance / soft, 1)
                if cover > 0:
                    R, G, B, A = self.texels[y * self.width + x]
                    rest = 1 - cover
                    self.texels[y * self.width + x] = (
                        r * cover + R * rest, g * cover + G * rest, b * cover + B * rest, cover + A * rest)
                x += max(1, int(distance - soft))  # nothing of the shape is nearer
        return self

    def outlined(self, shape, paint, line=NAVY, width=7):
        """The fill with a dark edge around it."""
        return self.fill(lambda x, y: shape(x, y) - width / 2, line).fill(lambda x, y: shape(x, y) + width / 2, paint)

    def at(self, x, y, scale=1.0, turn=0):
        return Place(self, x, y, scale, turn)

    def save(self, name, **notes):
        rows = b''
        for y in reversed(range(self.height)):
            rows += b'\0'
            for r, g, b, a in self.texels[y * self.width:(y + 1) * self.width]:
                rows += bytes(round(255 * min(c / a, 1)) if a else 0 for c in (r, g, b)) + bytes([round(255 * a)])
        chunk = lambda kind, data: struct.pack('>I', len(data)) + kind + data + struct.pack('>I', zlib.crc32(kind + data))
        path = os.path.join(HOME, name)
        os.makedirs(os.path.dirname(path), exist_ok=True)
        with open(path + '.png', 'wb') as file:
            file.write(b'\x89PNG\r\n\x1a\n' + chunk(b'IHDR', struct.pack('>IIBBBBB', self.width, self.height, 8, 6, 0, 0, 0))
                       + chunk(b'IDAT', zlib.compress(rows, 9)) + chunk(b'IEND', b''))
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
