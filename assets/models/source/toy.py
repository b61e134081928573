"""A small kit for toy-like models: chunky shapes with soft edges, coloured at their vertices.

Shapes are placed in a right-handed space with z up and the front towards -y, and lengths are the game's own.
`@model("Name")` above a function makes it a model; `part("Bucket", pivot)` begins a node of its own inside it.
A colour is a name of COLOURS, "#rrggbb", or a pair (top, bottom) that fades over the height of the shape.
"""
import json
import math
import struct
from contextlib import contextmanager

import numpy as np
from mathutils import Euler, Matrix, Vector
from mathutils.bvhtree import BVHTree
from mathutils.geometry import tessellate_polygon

TAU = math.tau

COLOURS = dict(
    soil="#A66B45", soilWet="#734530", soilRim="#C08A5C", furrow="#B97C52", furrowWet="#84523A",
    wood="#CE8F50", woodLight="#E8B878", woodDark="#94592F",
    wheat="#FFC83A", wheatDark="#EFA124", straw="#FFDD80",
    coral="#F4604A", cream="#FFF4DC", white="#FFFFFF", dark="#3A2A2A",
    water="#45BDF7", waterLight="#8FE0FF", stone="#D8D2C8", stoneDark="#B7AFA6",
    leaf="#5CBB45", leafLight="#A0DD55", leafDark="#37963F",
    cash="#45C46E", cashDark="#2B9C53", blue="#3F7DE0", blueDark="#2F5FB8",
    roof="#4B8CEB", roofLight="#6BA3F5", roofDark="#3B74CF",
    skin="#FFCFA6", skinDark="#F5AE86", cheek="#FF9C9C", hair="#7A4526",
    yellow="#FFCB2E", orange="#FF9A2E", teal="#2DB5A6", violet="#9A74F0", crystal="#A97BFF", red="#E8423A",
)


def linear(colour):
    text = COLOURS.get(colour, colour).lstrip("#")
    values = np.array([int(text[i:i + 2], 16) / 255 for i in (0, 2, 4)])
    return np.where(values <= .04045, values / 12.92, ((values + .055) / 1.055) ** 2.4)


# ---------------------------------------------------------------- models and their parts

class Node:
    def __init__(self, name, parent, pivot):
        self.name, self.parent, self.pivot = name, parent, np.array(pivot, float)
        self.pieces = []
        self.turn = None


class Model:
    def __init__(self, name, walks, lies):
        self.name, self.walks, self.lies = name, walks, lies
        self.nodes = [Node(name, None, (0, 0, 0))]
        self.clips = {}


MODELS = {}
_model = None
_node = None
_matrix = np.eye(4)
_plain = False


def model(name, walks=False, lies=True):
    """walks: looks away from the camera at rotation 0, as characters do. lies: stands on the ground, which shades it."""
    def register(build):
        assert name not in MODELS, name
        MODELS[name] = (build, walks, lies)
        return build
    return register


def make(name):
    global _model, _node, _matrix
    build, walks, lies = MODELS[name]
    _model = Model(name, walks, lies)
    _node, _matrix = _model.nodes[0], np.eye(4)
    build()
    return _model


def turned(x=0, y=0, z=0):
    return np.array(Euler((x, y, z)).to_matrix())


@contextmanager
def at(place=(0, 0, 0), rz=0, scale=1, rx=0, ry=0):
    """Everything made inside is moved, turned and scaled together."""
    global _matrix
    before, step = _matrix, np.eye(4)
    step[:3, :3] = turned(rx, ry, rz) @ np.diag(np.broadcast_to(scale, 3))
    step[:3, 3] = place
    _matrix = before @ step
    yield
    _matrix = before


@contextmanager
def part(name, pivot=(0, 0, 0)):
    """Everything made inside belongs to a node that turns about the pivot (given in the coordinates around it)."""
    global _node
    before = _node
    _node = Node(name, before, (_matrix @ [*pivot, 1])[:3])
    _model.nodes.append(_node)
    yield
    _node = before


def painted():
    """A part that takes the tint of its ModelView while the rest of the model keeps its colours. Make it white or grey."""
    count = sum(node.name.startswith("Paint") for node in _model.nodes)
    return part(f"Paint{count + 1}")


def paint(colour):
    """Bakes a colour into the painted parts made so far, for icons, which have no tint."""
    for node in _model.nodes:
        if node.name.startswith("Paint"):
            node.pieces = [(points, normals, colours * linear(colour), *rest) for points, normals, colours, *rest in node.pieces]


def spot(name, place=(0, 0, 0)):
    """An empty node where the game puts something; what it puts there takes over the turn of the coordinates around."""
    node = Node(name, _node, (_matrix @ [*place, 1])[:3])
    w, *axis = Matrix(_matrix[:3, :3]).to_quaternion()
    node.turn = [*to_file(axis, _model.walks), w]
    _model.nodes.append(node)


def portrait(lean=0):
    """For what walks: its picture in the interface shows the face, leaning back a little to look up."""
    with at(rz=math.pi, rx=lean):
        spot("Icon")


@contextmanager
def plain():
    """Small details such as eyes: they take no soft shade and cast none."""
    global _plain
    before, _plain = _plain, True
    yield
    _plain = before


def height_of(draw):
    """How high the shapes of a function reach, without keeping them."""
    global _node, _matrix
    before = _node, _matrix
    _node, _matrix = Node("", None, (0, 0, 0)), np.eye(4)
    draw()
    height = max(points[:, 2].max() for points, *_ in _node.pieces)
    _node, _matrix = before
    return height


def recolour(change):
    """Passes the linear colours of everything made so far, one row for each vertex, through a function."""
    for node in _model.nodes:
        node.pieces = [(points, normals, change(colours), *rest) for points, normals, colours, *rest in node.pieces]


def add(points, normals, triangles, colour, place=(0, 0, 0), rot=(0, 0, 0), scale=(1, 1, 1)):
    points, normals, triangles = np.asarray(points, float), np.asarray(normals, float), np.asarray(triangles, int)
    if isinstance(colour, tuple):
        top, bottom = linear(colour[0]), linear(colour[1])
        low, high = points[:, 2].min(), points[:, 2].max()
        t = np.clip(((points[:, 2] - low) / max(high - low, 1e-6) - .08) / .77, 0, 1)[:, None]
        colours = bottom + (top - bottom) * t
    else:
        colours = np.tile(linear(colour), (len(points), 1))
    step = np.eye(4)
    step[:3, :3] = turned(*rot) @ np.diag(scale)
    step[:3, 3] = place
    step = _matrix @ step
    points = points @ step[:3, :3].T + step[:3, 3]
    normals = normals @ np.linalg.inv(step[:3, :3])
    normals /= np.maximum(np.linalg.norm(normals, axis=1, keepdims=True), 1e-9)
    corners = points[triangles]
    facing = np.cross(corners[:, 1] - corners[:, 0], corners[:, 2] - corners[:, 0])
    keep = np.linalg.norm(facing, axis=1) > 1e-9
    inwards = (facing * normals[triangles].sum(1)).sum(1) < 0
    triangles = np.where(inwards[:, None], triangles[:, ::-1], triangles)[keep]
    _node.pieces.append((points, normals, colours, triangles, _plain))


# ---------------------------------------------------------------- shapes

def box(size, place, colour, bevel=.05, rot=(0, 0, 0), taper=1):
    """place is the middle of the bottom; taper narrows the top (one factor, or one for x and one for y)."""
    half = np.array(size) / 2
    b = min(bevel, min(half) * .9)
    taper = np.broadcast_to(taper, 2)
    signs = [(x, y, z) for x in (-1, 1) for y in (-1, 1) for z in (-1, 1)]
    points, index = [], {}
    for s in signs:
        for axis in range(3):
            inset = half - b
            inset[axis] = half[axis]
            p = inset * s
            p[:2] *= 1 + (taper - 1) * (p[2] / half[2] + 1) / 2
            index[s, axis] = len(points)
            points.append(p + [0, 0, half[2]])
    points, triangles, normals = np.array(points), [], np.zeros((24, 3))
    for axis in range(3):
        u, v = [a for a in range(3) if a != axis]
        for side in (-1, 1):
            ring = []
            for a, c in ((-1, -1), (1, -1), (1, 1), (-1, 1)):
                s = [0, 0, 0]
                s[axis], s[u], s[v] = side, a, c
                ring.append(index[tuple(s), axis])
            normal = np.cross(points[ring[1]] - points[ring[0]], points[ring[3]] - points[ring[0]])
            normal *= np.sign(normal[axis]) * side / np.linalg.norm(normal)
            normals[ring] = normal
            triangles += [(ring[0], ring[1], ring[2]), (ring[0], ring[2], ring[3])]
    if b > 0:
        for s in signs:
            triangles.append([index[s, 0], index[s, 1], index[s, 2]])
            for axis in range(3):
                if s[axis] < 0:
                    t = tuple(1 if i == axis else s[i] for i in range(3))
                    u, v = [a for a in range(3) if a != axis]
                    triangles += [(index[s, u], index[s, v], index[t, v]), (index[s, u], index[t, v], index[t, u])]
    add(points, normals, triangles, colour, place, rot)


def lathe(profile, place, colour, n=None, rot=(0, 0, 0), scale=(1, 1, 1), crease=60):
    """Turns a profile of (radius, height), given from the bottom outside to the top, about the z axis."""
    radius = max(r for r, _ in profile)
    n = n or (20 if radius > .4 else 16 if radius > .2 else 10 if radius > .1 else 6)
    ends = np.array(profile, float)
    along = np.diff(ends, axis=0)
    out = np.stack([along[:, 1], -along[:, 0]], 1)
    out /= np.maximum(np.linalg.norm(out, axis=1, keepdims=True), 1e-9)
    points, normals, triangles = [], [], []

    def ring(end, normal):
        first = len(points)
        if end[0] < 1e-5:
            points.append((0, 0, end[1]))
            normals.append((0, 0, math.copysign(1, normal[1])))
            return [first] * n
        for i in range(n):
            x, y = math.cos(TAU * i / n), math.sin(TAU * i / n)
            points.append((end[0] * x, end[0] * y, end[1]))
            normals.append((normal[0] * x, normal[0] * y, normal[1]))
        return list(range(first, first + n))

    below = ring(ends[0], out[0])
    for k in range(len(out)):
        smooth = k + 1 < len(out) and out[k] @ out[k + 1] > math.cos(math.radians(crease))
        above = ring(ends[k + 1], out[k] + out[k + 1] if smooth else out[k])
        for i in range(n):
            j = (i + 1) % n
            triangles += [(below[i], below[j], above[j]), (below[i], above[j], above[i])]
        below = above if smooth or k + 1 == len(out) else ring(ends[k + 1], out[k + 1])
    triangles = [t for t in triangles if len(set(t)) == 3]
    normals = np.array(normals, float)
    normals /= np.maximum(np.linalg.norm(normals, axis=1, keepdims=True), 1e-9)
    add(points, normals, triangles, colour, place, rot, scale)


def cyl(radius, height, place, colour, top=None, bevel=.04, rot=(0, 0, 0), n=None):
    """A disc or post with softened rims: flat faces stay flat, only the rim between them turns."""
    top = radius if top is None else top
    b = min(bevel, height * .45, min(radius, top) * .8)
    n = n or (24 if radius > .5 else 16 if radius > .2 else 10 if radius > .08 else 8)
    slope = np.array([height, radius - top]) / math.hypot(height, radius - top)
    rings = [(radius - b, 0, 0, -1), (radius, b, *slope), (top, height - b, *slope), (top - b, height, 0, 1)]
    points, normals, triangles = [], [], []
    for r, z, out, up in rings:
        for i in range(n):
            x, y = math.cos(TAU * i / n), math.sin(TAU * i / n)
            points.append((r * x, r * y, z))
            normals.append((out * x, out * y, up))
    for k in range(3):
        for i in range(n):
            a, c = k * n + i, k * n + (i + 1) % n
            triangles += [(a, c, c + n), (a, c + n, a + n)]
    for first in (0, 3 * n):
        triangles += [(first, first + i, first + i + 1) for i in range(1, n - 1)]
    add(points, normals, triangles, colour, place, rot)


_spheres = {}


def sphere(level):
    if level not in _spheres:
        g = (1 + 5 ** .5) / 2
        points = [(-1, g, 0), (1, g, 0), (-1, -g, 0), (1, -g, 0), (0, -1, g), (0, 1, g), (0, -1, -g), (0, 1, -g), (g, 0, -1), (g, 0, 1), (-g, 0, -1), (-g, 0, 1)]
        points = [np.array(p) / np.linalg.norm(p) for p in points]
        faces = [(0, 11, 5), (0, 5, 1), (0, 1, 7), (0, 7, 10), (0, 10, 11), (1, 5, 9), (5, 11, 4), (11, 10, 2), (10, 7, 6), (7, 1, 8),
                 (3, 9, 4), (3, 4, 2), (3, 2, 6), (3, 6, 8), (3, 8, 9), (4, 9, 5), (2, 4, 11), (6, 2, 10), (8, 6, 7), (9, 8, 1)]
        for _ in range(level):
            middles, split = {}, []

            def middle(a, b):
                key = (min(a, b), max(a, b))
                if key not in middles:
                    p = points[a] + points[b]
                    points.append(p / np.linalg.norm(p))
                    middles[key] = len(points) - 1
                return middles[key]
            for a, b, c in faces:
                ab, bc, ca = middle(a, b), middle(b, c), middle(c, a)
                split += [(a, ab, ca), (b, bc, ab), (c, ca, bc), (ab, bc, ca)]
            faces = split
        _spheres[level] = np.array(points), np.array(faces)
    return _spheres[level]


def ball(radius, place, colour, rot=(0, 0, 0), level=None):
    """radius: one, or one for each axis. level 0 has 20 triangles, 1 has 80, 2 has 320."""
    radius = np.broadcast_to(radius, 3)
    if level is None:
        level = 2 if max(radius) > .22 else 1 if max(radius) > .035 else 0
    points, faces = sphere(level)
    add(points, points, faces, colour, place, rot, radius)


def bead(radius, place, colour, rot=(0, 0, 0)):
    """A ball of 8 triangles, for what is only a few pixels large and comes by the hundred."""
    lathe([(0, -1), (1, 0), (0, 1)], place, colour, 4, rot, np.broadcast_to(radius, 3) * 1.2, crease=179)


def capsule(a, b, radius, colour, end=None, n=None):
    """A rod with round ends from a to b; end is its radius at b."""
    a, b = Vector(a), Vector(b)
    length, end = (b - a).length, radius if end is None else end
    k = 3 if max(radius, end) > .05 else 2
    profile = [(radius * math.sin(i / k * math.pi / 2), -radius * math.cos(i / k * math.pi / 2)) for i in range(k + 1)]
    profile += [(end * math.cos(i / k * math.pi / 2), length + end * math.sin(i / k * math.pi / 2)) for i in range(k + 1)]
    profile[0], profile[-1] = (0, profile[0][1]), (0, profile[-1][1])
    lathe(profile, a, colour, n or (10 if max(radius, end) > .08 else 8 if max(radius, end) > .04 else 6), (b - a).to_track_quat("Z", "Y").to_euler(), crease=89)


def blade(a, b, radius, colour, n=5):
    """A stalk or a leaf of grass: thick at a, pointed at b, and cheap."""
    a, b = Vector(a), Vector(b)
    length = (b - a).length
    lathe([(radius * .8, 0), (radius, length * .3), (radius * .5, length * .8), (0, length)], a, colour, n, (b - a).to_track_quat("Z", "Y").to_euler(), crease=89)


def slab(outline, height, place, colour, bevel=.04, rot=(0, 0, 0), crease=35, soft=0):
    """A flat outline of (x, y), counter-clockwise, pulled up by height. soft rounds its corners: the share of each side that bends."""
    outline = np.array(outline, float)
    b = min(bevel, height * .45)

    def normals_of(points):
        after = np.roll(points, -1, 0) - points
        out = np.stack([after[:, 1], -after[:, 0]], 1)
        out /= np.linalg.norm(out, axis=1, keepdims=True)
        return out, np.roll(out, 1, 0)
    out, before = normals_of(outline)
    inner = outline - (out + before) / np.maximum(1 + (out * before).sum(1, keepdims=True), .3) * b
    if soft:
        outline, inner = np.array(rounded(outline, soft)), np.array(rounded(inner, soft))
        out, before = normals_of(outline)
    n = len(outline)
    points, normals, triangles = [], [], []
    sharp = (out * before).sum(1) < math.cos(math.radians(crease))
    caps, rims = [], []
    for z, up in ((0, -1), (height, 1)):
        caps.append(len(points))
        points += [(x, y, z) for x, y in inner]
        normals += [(0, 0, up)] * n
    for first, z in zip(caps, (b, height - b)):
        start, end = [0] * n, [0] * n                      # where the side beginning, or ending, at a corner has its vertex
        for i in range(n):
            for side, normal in ((end, before[i]), (start, out[i])) if sharp[i] else ((end, out[i] + before[i]),):
                side[i] = len(points)
                points.append((*outline[i], z))
                normals.append((*normal, 0))
            if not sharp[i]:
                start[i] = end[i]
            else:
                triangles.append((first + i, end[i], start[i]))
        for i in range(n):
            j = (i + 1) % n
            triangles += [(first + i, first + j, end[j]), (first + i, end[j], start[i])]
        rims.append((start, end))
    (low, low_end), (high, high_end) = rims
    for i in range(n):
        j = (i + 1) % n
        triangles += [(low[i], low_end[j], high_end[j]), (low[i], high_end[j], high[i])]
    for cap in caps:
        triangles += [tuple(cap + i for i in t) for t in tessellate_polygon([[Vector((x, y, 0)) for x, y in inner]])]
    normals = np.array(normals, float)
    normals /= np.linalg.norm(normals, axis=1, keepdims=True)
    add(points, normals, triangles, colour, place, rot)


def tube(points, radius, colour, n=None, closed=False):
    """A soft cord through the points."""
    path = np.array(points, float)
    n = n or (8 if radius > .06 else 5 if radius > .02 else 4)
    count = len(path)
    along = np.gradient(path, axis=0) if not closed else np.roll(path, -1, 0) - np.roll(path, 1, 0)
    along /= np.linalg.norm(along, axis=1, keepdims=True)
    side = np.cross(along[0], (0, 0, 1) if abs(along[0][2]) < .9 else (0, 1, 0))
    vertices, normals, triangles = [], [], []
    for p, d in zip(path, along):
        side = side - d * (side @ d)
        side /= np.linalg.norm(side)
        other = np.cross(d, side)
        for i in range(n):
            normal = side * math.cos(TAU * i / n) + other * math.sin(TAU * i / n)
            vertices.append(p + normal * radius)
            normals.append(normal)
    for k in range(count if closed else count - 1):
        for i in range(n):
            a, b = k * n, (k + 1) % count * n
            j = (i + 1) % n
            triangles += [(a + i, a + j, b + j), (a + i, b + j, b + i)]
    if not closed:
        triangles += [(0, i, i + 1) for i in range(1, n - 1)]
        triangles += [((count - 1) * n, (count - 1) * n + i, (count - 1) * n + i + 1) for i in range(1, n - 1)]
    add(vertices, normals, triangles, colour)


def cloth(profile, start, end, colour, thickness=.03, n=12):
    """Part of a turned shape, from one angle to another (0 is the front): an apron, a pocket."""
    ends = np.array(profile, float)
    along = np.gradient(ends, axis=0)
    points, normals, triangles = [], [], []
    rows = [0, *range(len(ends)), len(ends) - 1]
    columns = [0, *range(n + 1), n]
    for k, row in enumerate(rows):
        for i, column in enumerate(columns):
            rim = k in (0, len(rows) - 1) or i in (0, len(columns) - 1)
            angle = start + (end - start) * column / n
            x, y = math.sin(angle), -math.cos(angle)
            out = np.array([along[row][1], -along[row][0]]) / np.linalg.norm(along[row])
            r, z = ends[row] + out * (-thickness if rim else 0)
            points.append((r * x, r * y, z))
            normals.append((out[0] * x, out[0] * y, out[1]))
    width = len(columns)
    for k in range(len(rows) - 1):
        for i in range(width - 1):
            a = k * width + i
            triangles += [(a, a + 1, a + width + 1), (a, a + width + 1, a + width)]
    add(points, normals, triangles, colour)


# ---------------------------------------------------------------- outlines

def round_rect(width, depth, radius, n=4):
    points = []
    for x, y, start in ((1, 1, 0), (-1, 1, 90), (-1, -1, 180), (1, -1, 270)):
        for i in range(n + 1):
            angle = math.radians(start + 90 * i / n)
            points.append((x * (width / 2 - radius) + radius * math.cos(angle), y * (depth / 2 - radius) + radius * math.sin(angle)))
    return points


def star(outer, inner, n=5):
    return [((inner if i % 2 else outer) * math.sin(-i * math.pi / n), (inner if i % 2 else outer) * math.cos(i * math.pi / n)) for i in range(2 * n)]


def rounded(points, amount=.22, n=3):
    """The same outline with every corner cut into a curve."""
    smooth = []
    for i, corner in enumerate(points):
        a, b, c = Vector(points[i - 1]), Vector(corner), Vector(points[(i + 1) % len(points)])
        p, q = b + (a - b) * amount, b + (c - b) * amount
        smooth += [tuple(p * (1 - t) ** 2 + b * 2 * t * (1 - t) + q * t * t) for t in (k / n for k in range(n + 1))]
    return smooth


def circle(radius, n=20, depth=None):
    return [(radius * math.cos(TAU * i / n), (depth or radius) * math.sin(TAU * i / n)) for i in range(n)]


# ---------------------------------------------------------------- soft shade

RAYS = 40
REACH = .75          # how far away a surface still darkens another one
GROUND = .6          # the lawn reflects light, so it darkens less than a wall
DARKEST = .6
_spiral = [(math.sqrt((i + .5) / RAYS), i * 2.399963) for i in range(RAYS)]
_spiral = np.array([(r * math.cos(a), r * math.sin(a), math.sqrt(1 - r * r)) for r, a in _spiral])


def shade(node_of, tree, lies, node, point, normal):
    """How much light reaches the point, and whether it is buried in its own node."""
    side = np.cross(normal, (0, 0, 1) if abs(normal[2]) < .9 else (1, 0, 0))
    side /= np.linalg.norm(side)
    rays = _spiral @ np.array([side, np.cross(normal, side), normal])
    start = point + normal * .004
    dark, inside = 0, 0
    for ray in rays:
        _, face, index, distance = tree.ray_cast(Vector(start), Vector(ray), 8)
        weight = 0
        if index is not None:
            weight = max(0, 1 - distance / REACH) * (1 if node_of[index] == node else .5)
            if face.dot(Vector(ray)) > 0:
                weight = .6 if node_of[index] == node else .3
                inside += node_of[index] == node
        if lies and ray[2] < -1e-3:
            weight = max(weight, GROUND * max(0, 1 - max(start[2], 0) / -ray[2] / REACH))
        dark += weight
    return max(DARKEST, 1 - 1.05 * dark / RAYS), inside >= RAYS * .9


def bounced(colours, light):
    """Light that reaches a corner has touched its walls: bright colours lose less, and all stay saturated."""
    a, b, c = 2.0404 * colours - .3324, -4.7951 * colours + .6417, 2.7552 * colours + .6903
    light = light[:, None]
    return colours * np.maximum(light, ((light * a + b) * light + c) * light)


def finish(model):
    """Joins the pieces of every node, drops what nobody can see, and bakes the soft shade."""
    corners, faces, node_of, offset = [], [], [], 0
    for number, node in enumerate(model.nodes):
        for points, _, _, triangles, is_plain in node.pieces:
            if not is_plain:
                corners.append(points)
                faces += (triangles + offset).tolist()
                node_of += [number] * len(triangles)
                offset += len(points)
    tree = BVHTree.FromPolygons(np.concatenate(corners).tolist(), faces) if corners else None
    meshes = {}
    for number, node in enumerate(model.nodes):
        joined, offset = [], 0
        for points, normals, colours, triangles, is_plain in node.pieces:
            if tree:
                seen = [shade(node_of, tree, model.lies, number, p, n) for p, n in zip(points, normals)]
                light, buried = np.array([s[0] for s in seen]), np.array([s[1] for s in seen])
                keep = []
                for t in triangles:
                    hidden = buried[t].all()
                    if hidden:
                        p, normal = points[t], normals[t].sum(0)
                        normal = normal / max(np.linalg.norm(normal), 1e-9)
                        tests = (p.mean(0), *((p + np.roll(p, 1, 0)) / 2))
                        hidden = all(shade(node_of, tree, model.lies, number, q, normal)[1] for q in tests)
                    keep.append(not hidden)
                triangles = triangles[keep]
                if not is_plain:
                    colours = bounced(colours, light)
            used, triangles = np.unique(triangles, return_inverse=True)
            joined.append((points[used], normals[used], colours[used], triangles.reshape(-1, 3) + offset))
            offset += len(used)
        if offset:
            meshes[number] = [np.concatenate(column) for column in zip(*joined)]
    return meshes


# ---------------------------------------------------------------- clips

def clip(name, seconds, pose, rate=30):
    """pose(t), with t from 0 to 1, gives for each node (turn as x, y, z angles, move, stretch); what it leaves out rests."""
    count = max(2, round(seconds * rate)) + 1
    poses = [pose(i / (count - 1)) for i in range(count)]
    nodes = [node for node in _model.nodes[1:] if any(node.name in p for p in poses)]
    channels = {}
    for node in nodes:
        turns, moves, stretches = zip(*(p.get(node.name, ((0, 0, 0), (0, 0, 0), (1, 1, 1))) for p in poses))
        rotations = []
        for turn in turns:
            w, *axis = Euler(turn).to_quaternion()
            q = np.array([*to_file(axis, _model.walks), w])
            rotations.append(-q if rotations and q @ rotations[-1] < 0 else q)
        channels[node.name, "rotation"] = rotations
        channels[node.name, "translation"] = to_file(np.array(moves) + node.pivot - node.parent.pivot, _model.walks)
        if any(tuple(s) != (1, 1, 1) for s in stretches):
            channels[node.name, "scale"] = np.array(stretches)[:, [0, 2, 1]]
    _model.clips[name] = [i * seconds / (count - 1) for i in range(count)], channels


# ---------------------------------------------------------------- writing

def to_file(vectors, walks):
    """Into the file's space: y up, fronts towards +z, and characters looking along -z."""
    v = np.asarray(vectors, float)
    return np.stack([-v[..., 0], v[..., 2], v[..., 1]] if walks else [v[..., 0], v[..., 2], -v[..., 1]], -1)


def write(model, path):
    data, views, accessors, meshes = bytearray(), [], [], []

    def store(array, kind, component, target=None, limits=False, normalized=False):
        while len(data) % 4:
            data.append(0)
        view = dict(buffer=0, byteOffset=len(data), byteLength=array.nbytes)
        if target:
            view["target"] = target
        views.append(view)
        data.extend(array.tobytes())
        accessor = dict(bufferView=len(views) - 1, componentType=component, count=len(array), type=kind)
        if limits:
            accessor["min"], accessor["max"] = np.atleast_1d(array.min(0)).tolist(), np.atleast_1d(array.max(0)).tolist()
        if normalized:
            accessor["normalized"] = True
        accessors.append(accessor)
        return len(accessors) - 1

    finished = finish(model)
    nodes = [dict(name=node.name) for node in model.nodes]
    for number, node in enumerate(model.nodes):
        if node.parent:
            nodes[model.nodes.index(node.parent)].setdefault("children", []).append(number)
            nodes[number]["translation"] = to_file(node.pivot - node.parent.pivot, model.walks).round(5).tolist()
        if node.turn:
            nodes[number]["rotation"] = np.round(node.turn, 5).tolist()
        if number in finished:
            points, normals, colours, triangles = finished[number]
            colours = np.concatenate([np.clip(colours, 0, 1), np.ones((len(colours), 1))], 1)
            primitive = dict(attributes=dict(
                POSITION=store(to_file(points - node.pivot, model.walks).astype("<f4"), "VEC3", 5126, 34962, limits=True),
                NORMAL=store(to_file(normals, model.walks).astype("<f4"), "VEC3", 5126, 34962),
                COLOR_0=store((colours * 65535 + .5).astype("<u2"), "VEC4", 5123, 34962, normalized=True)),
                indices=store(triangles.reshape(-1).astype("<u2" if len(points) < 65536 else "<u4"), "SCALAR", 5123 if len(points) < 65536 else 5125, 34963))
            nodes[number]["mesh"] = len(meshes)
            meshes.append(dict(name=node.name, primitives=[primitive]))
    document = dict(asset=dict(version="2.0"), scene=0, scenes=[dict(nodes=[0])], nodes=nodes)
    if meshes:
        document["meshes"] = meshes
    names = [node.name for node in model.nodes]
    for clip, (times, channels) in model.clips.items():
        samplers, targets = [], []
        clock = store(np.array(times, "<f4"), "SCALAR", 5126, limits=True)
        for (name, path_name), values in channels.items():
            samplers.append(dict(input=clock, output=store(np.array(values, "<f4"), "VEC4" if path_name == "rotation" else "VEC3", 5126)))
            targets.append(dict(sampler=len(samplers) - 1, target=dict(node=names.index(name), path=path_name)))
        document.setdefault("animations", []).append(dict(name=clip, samplers=samplers, channels=targets))
    while len(data) % 4:
        data.append(0)
    document.update(accessors=accessors, bufferViews=views, buffers=[dict(byteLength=len(data))])
    text = json.dumps(document, separators=(",", ":")).encode()
    text += b" " * (-len(text) % 4)
    with open(path, "wb") as file:
        file.write(struct.pack("<4sII", b"glTF", 2, 28 + len(text) + len(data)))
        file.write(struct.pack("<I4s", len(text), b"JSON") + text)
        file.write(struct.pack("<I4s", len(data), b"BIN\0") + data)
    return sum(len(mesh[3]) for mesh in finished.values())
