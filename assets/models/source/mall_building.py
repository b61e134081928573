"""The malls' halls in their three palettes, and what stands between the shops."""
import math
from functools import partial
from typing import NamedTuple

import mall_goods as goods
from mall_goods import ICE, O, PINK, SKY, around, fine, flat, rectangle
from toy import at, ball, box, capsule, cyl, lathe, model, plain, round_rect, slab, tube


class Hall(NamedTuple):
    tiles: tuple
    joint: str
    inlay: tuple
    wall: tuple
    top: str
    pillar: str


HALLS = dict(
    City=Hall(("#FCEBCC", "#F7DFB8"), "#E6C9A0", ("#EFA97E", "#8FD0C4"), ("#F7BE94", "#E89C74"), "#E8805A", "#FBE3C2"),
    South=Hall(("#F8D9A8", "#F1C892"), "#DDAE7A", ("#D9774A", "#4FBFB0"), ("#F3D08A", "#E0A860"), "#C8603A", "#A9683C"),
    North=Hall(("#EEF5FC", "#DCE9F6"), "#BCD0E6", ("#8FB4E0", "#F2A0A0"), ("#B9784A", "#94592F"), "#FFFFFF", "#734530"),
)
LAMP = "#FFF0B8"


def tiles(width, depth, size, colour, z=0, shift=0, gap=0):
    """Covers a rectangle around the origin. colour(column, row) gives each tile its own; shift moves every other row."""
    wide, deep = size
    for row in range(round(depth / deep)):
        for column in range(-1, math.ceil(width / wide)):
            left = -width / 2 + (column + shift * (row % 2)) * wide
            left, right = max(left, -width / 2), min(left + wide, width / 2)
            if right - left > .01:
                flat(rectangle(right - left - gap, deep - gap), ((left + right) / 2, (row + .5) * deep - depth / 2, z), colour(column, row))


def floor(hall):
    flat(rectangle(4.4, 4.4), (0, 0, -.04), hall.joint)
    tiles(4.4, 4.4, (1.1, 1.1), lambda i, j: hall.tiles[(i + j) % 2], -.02, gap=.035)


def inlay(hall):
    for y in (-.44, .44):
        flat(rectangle(4.4, .12), (0, y, -.005), hall.inlay[0])
    for i in range(4):
        with at(((i - 1.5) * 1.1, 0, -.005), rz=math.pi / 4):
            flat(rectangle(.4, .4), O, hall.inlay[i % 2])


def arch(radius, height):
    return [(radius, 0), *((radius * math.cos(a), height + radius * math.sin(a)) for a in (i * math.pi / 8 for i in range(9))), (-radius, 0)]


def bay(hall):
    box((2.4, .4, 2.7), O, hall.wall, 0)
    box((2.4, .56, .2), (0, 0, 2.65), hall.top, 0)
    box((.42, .6, 2.95), (1.2, 0, 0), hall.pillar, .07)
    ball(.22, (1.2, 0, 3.12), LAMP, level=1)


def wall(hall):
    bay(hall)
    with at((0, -.21, .45), rx=math.pi / 2):
        flat(arch(.76, 1.2), O, "cream")
        flat(arch(.64, 1.1), (0, .1, .01), "#8FD8F5")
        flat(rectangle(.07, 1.8), (0, .98, .02), "cream")
        flat(rectangle(1.3, .07), (0, 1.15, .02), "cream")


def door(hall):
    bay(hall)
    with at((0, -.21, 0), rx=math.pi / 2):
        flat(arch(.92, 1.55), O, hall.top)
        flat(arch(.78, 1.55), (0, 0, .01), "#5A4A6A")
    flat(round_rect(1.6, .8, .15), (0, -.65, .005), hall.inlay[0])


def low_wall(hall):
    box((2.4, .34, .5), O, hall.wall, 0)
    box((2.4, .46, .12), (0, 0, .48), hall.top, 0)
    box((.42, .54, .74), (1.2, 0, 0), hall.pillar, .07)


def entrance(hall):
    for side in (-1, 1):
        box((.7, .7, 2.7), (side * 2.35, 0, 0), hall.pillar, .08)
        box((.86, .86, .3), (side * 2.35, 0, 0), hall.wall[1], .06)
        box((.86, .86, .16), (side * 2.35, 0, 2.66), hall.top, .06)
        ball(.28, (side * 2.35, 0, 3.06), LAMP)
    span = [(2.1 * t, 0, 3.35 - .75 * t * t) for t in (k / 5 - 1 for k in range(11))]
    tube(span, .11, hall.inlay[0])
    for i, (x, _, z) in enumerate(span[1:-1]):
        with at((x, -.12, z - .04), rx=1.2):
            flat([(-.17, 0), (0, -.42), (.17, 0)], O, ("coral", "yellow", "teal")[i % 3])
    with at((0, -.12, 3.45), rx=.95):
        cyl(.56, .12, O, hall.inlay[0])
        cyl(.46, .05, (0, 0, .1), "cream", bevel=.02)
        with at((0, -.3, .2), rx=-1.1, scale=(1.5, .6, 1.5)):
            goods.parcel()


for theme, colours in HALLS.items():
    for name, piece in dict(Floor=floor, Inlay=inlay, Wall=wall, Door=door, LowWall=low_wall, Entrance=entrance).items():
        model(f"Mall{name}{theme}")(partial(piece, colours))


@model("MallNameBoard", lies=False)
def name_board():
    """Lies flat. The name is a label of the game's."""
    with plain():
        slab(round_rect(4.24, .92, .4, 8), .12, (0, 0, -.06), "white", .04)
        flat(round_rect(4.1, .78, .33, 8), (0, 0, .065), "coral")


@model("MallShutter")
def shutter():
    for i in range(9):
        box((.14, .1, 1.15), ((i - 4) * .46, 0, 0), "cream", .04)
    for z in (.25, .8):
        for i in range(8):
            box((.5, .16, .2), ((i - 3.5) * .5, -.04, z), ("coral", "white")[i % 2], 0)


def traffic_cone(place):
    with at(place):
        box((.42, .42, .06), O, "orange", .025)
        lathe([(.17, .05), (.05, .54), (0, .55)], O, "orange", 10)
        lathe([(.135, .22), (.105, .34)], O, "white", 10)


@model("Plot")
def plot():
    tiles(9, 12, (1.5, 1.5), lambda i, j: ("#C4D3EC", "#BBCBE8")[(i + j) % 2], -.008)
    for side in (-1, 1):
        for i in range(9):
            flat(rectangle(.55, .12), ((i - 4) * .92, side * 5.75, .004), "white")
        for i in range(12):
            flat(rectangle(.12, .55), (side * 4.25, (i - 5.5) * .94, .004), "white")
        for y in (-5.1, 5.1):
            traffic_cone((side * 3.6, y, 0))


@model("ForSaleBoard")
def for_sale_board():
    """The middle of its face is 1.17 high and 0.21 before the origin; it leans back by 30 degrees."""
    for side in (-1, 1):
        box((.12, .12, 1), (side * .75, 0, 0), "wood", .04)
    with at((0, -.1, 1.1), rx=math.radians(60)):
        slab(round_rect(2.3, .82, .2), .1, O, "white", .03)
        slab(round_rect(2.16, .68, .15), .09, (0, 0, .03), "yellow", .02)


# ---------------------------------------------------------------- ornaments

LEAVES = ("#92D650", "#3F9C3E")


@model("Fountain")
def fountain():
    lathe([(1.15, 0), (1.22, .3), (1.18, .44), (1, .44), (.96, .3)], O, "#C9CFE2", 24)
    lathe([(1, .34), (0, .34)], O, "water", 24)
    lathe([(.26, .3), (.15, .5), (.15, .75), (.5, .95), (.52, 1.04), (.42, 1.04), (.4, 1)], O, "#C9CFE2", 16)
    with plain():
        lathe([(.7, .35), (.62, .35)], O, "waterLight", 24)
        lathe([(.42, 1.01), (.1, 1.02), (.15, 1.2), (0, 1.5)], O, ("waterLight", "water"), 12, crease=89)
        for x, y, _ in around(7, 1, .3):
            ball((.06, .06, .09), (x * .6, y * .6, .85), "waterLight", level=0)
            ball((.05, .05, .08), (x * .68, y * .68, .6), "white", level=0)
    with at((.45, -.62, .36), -.7):
        duck()


def duck():
    goods.blob((.15, .2, .12), (0, 0, .07), "yellow")
    goods.blob(.11, (0, -.11, .24), "yellow")
    goods.blob((.06, .07, .028), (0, -.22, .22), "orange", level=0)
    with plain():
        for side in (-1, 1):
            goods.blob(.018, (side * .05, -.195, .285), "dark", level=0)


def tub(colour="#E8905E"):
    lathe([(.55, 0), (.66, .36), (.72, .36), (.72, .48), (.6, .48), (.58, .42)], O, colour, 16)
    lathe([(.6, .43), (0, .43)], O, "soilWet", 16)


@model("PottedTree")
def potted_tree():
    tub()
    capsule((0, 0, .4), (0, 0, 1.2), .11, "woodDark")
    for x, y, z, r in ((0, 0, 1.75, .66), (-.42, -.1, 1.35, .46), (.42, -.08, 1.38, .48)):
        ball(r, (x, y, z), LEAVES, level=2 if r > .5 else 1)


@model("Planter")
def planter():
    box((1.4, .8, .45), O, "#E8905E", .08, taper=1.06)
    for x, colour in ((-.32, "#FF9CC0"), (.32, "white")):
        ball((.4, .36, .34), (x, 0, .56), LEAVES, level=1)
        with plain():
            for dx, dy, _ in around(3, .19, x):
                ball((.075, .075, .05), (x + dx, dy - .04, .85), colour, level=0)


def spoked_wheel(radius, place, colour):
    with at(place, rx=math.pi / 2):
        tube([(x, y, 0) for x, y, _ in around(12, radius)], .06, colour, 5, closed=True)
        for x, y, _ in around(3, radius):
            tube([(x, y, 0), (-x, -y, 0)], .03, "woodLight", 4)
        ball(.1, O, "cream", level=0)


@model("Wagon")
def wagon():
    box((2, 1.1, .45), (0, 0, .4), "wood", .05, taper=1.06)
    for i in range(4):
        slab(arch(.6 - .03 * (i % 2), .25), .45, ((i - 2) * .45, 0, .82), ("cream", "#F5E2BC")[i % 2], .04, (math.pi / 2, 0, math.pi / 2))
    for x in (-.6, .6):
        for y in (-.64, .64):
            spoked_wheel(.4, (x, y, .45), "coral")


@model("BigCactus")
def big_cactus():
    tub("#4FBFB0")
    with at((0, 0, .4), scale=4.6), fine():
        goods.saguaro()


def penguin(coat="#3A4468", belly="white", beak="orange"):
    ball((.42, .38, .58), (0, 0, .58), coat, level=2)
    ball((.32, .24, .42), (0, -.18, .52), belly, level=2)
    ball(.33, (0, -.02, 1.16), coat, level=2)
    ball((.11, .15, .06), (0, -.35, 1.14), beak, level=1)
    for side in (-1, 1):
        ball((.08, .16, .36), (side * .47, 0, .66), coat, (0, -side * .5, 0), 1)
        ball((.15, .22, .06), (side * .18, -.25, .05), beak, level=1)
        with plain():
            ball((.085, .04, .1), (side * .13, -.29, 1.28), belly, level=1)
            ball(.04, (side * .12, -.325, 1.29), "dark", level=0)


@model("IceStatue")
def ice_statue():
    lathe([(1.1, 0), (1.05, .22), (.85, .26), (.8, .45), (0, .45)], O, ("white", "#A9D8F5"), 8, crease=10)
    with at((0, 0, .45), scale=1.1):
        penguin("#8FD0F5", "#E8F8FF", "#6AB4EA")


def fir(snow=True):
    for radius, z in ((.95, .3), (.75, .85), (.52, 1.4)):
        lathe([(0, z), (radius, z), (radius * .55, z + .45)], O, ("#4CB070", "#2C8C58"), 12)
        lathe([(radius * .68, z + .34), (radius * .5, z + .56), (0, z + .95)], O, "white" if snow else "#5CC07A", 12)


@model("SnowyFir")
def snowy_fir():
    tub("coral")
    with at((0, 0, .25)):
        fir()


def kiosk(colour, light):
    box((1.1, .7, .62), O, colour, .06)
    box((1.24, .84, .11), (0, 0, .59), "cream", .05)
    box((.75, .05, .26), (0, -.35, .18), light, .02)


@model("BalloonKiosk")
def balloon_kiosk():
    kiosk(PINK, "#FFD3E6")
    for x, y, z, colour in ((-.42, 0, 1.6, "coral"), (.4, 0, 1.65, "yellow"), (0, -.25, 1.5, "roof"), (-.2, .15, 2.1, "teal"), (.26, .1, 2.15, PINK)):
        ball((.28, .28, .33), (x, y, z), colour, level=2)
        with plain():
            tube([(0, 0, .7), (x, y, z - .3)], .014, "white", 3)


@model("PinwheelKiosk")
def pinwheel_kiosk():
    kiosk("teal", ICE)
    box((.9, .3, .3), (0, .15, .7), SKY, .04)
    for x, y, z in ((-.42, 0, .72), (.42, 0, .72), (0, .2, 1.1)):
        with at((x, y, z), ry=x * .5, scale=1.7):
            goods.pinwheel()
