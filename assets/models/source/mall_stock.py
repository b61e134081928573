"""The warehouse: its room in three palettes, the loading yard, trucks, pumps, packing tables, fuel and boxes.

The room is 13 x 12 around its origin, with the door at the right of its front and two gates in its left wall.
"""
import math
from functools import partial

import mall_shops as shops
from mall_building import traffic_cone
from mall_fixtures import DARK, FULL, SLATE, counter, front
from mall_goods import NAVY, O, SKY, STEEL, UPRIGHT, flat, product, rectangle
from signs import line
from toy import TAU, at, ball, box, circle, clip, cyl, model, painted, part, plain, round_rect, slab, star, tube

WIDTH, DEPTH, GATES, GATE_WIDTH = 13, 12, (3, -2.5), 2.4
STILL, WHOLE = O, (1, 1, 1)

# ---------------------------------------------------------------- goods

BOXES = dict(Brown=(("#F0BE7E", "#D9984E"), "#FFF0CE"), Blue=(("#6FB0FF", "#3F7DE0"), "yellow"))
BOX = (.52, .44, .34)


def lid(paper, tape, z=0):
    box((BOX[0] + .04, BOX[1] + .04, .08), (0, 0, z), paper[0], .02)
    box((.12, BOX[1] + .05, .085), (0, 0, z), tape, 0)


def open_box(paper, tape):
    wide, deep, high = BOX
    box((wide, deep, .03), O, paper[1], 0)
    for side in (-1, 1):
        box((wide, .03, high), (0, side * (deep / 2 - .015), 0), paper, 0)
        box((.03, deep, high), (side * (wide / 2 - .015), 0, 0), paper, 0)
    with front(-deep / 2 - .003, high / 2):
        flat(rectangle(.12, high), O, tape)


def closed_box(paper=BOXES["Brown"][0], tape=BOXES["Brown"][1]):
    box(BOX, O, paper, 0)
    with front(-BOX[1] / 2 - .003, BOX[2] / 2):
        flat(rectangle(.12, BOX[2]), O, tape)
    lid(paper, tape, BOX[2] - .04)


for kind, colours in BOXES.items():
    product(f"{kind}Box")(partial(closed_box, *colours))
    product(f"{kind}BoxOpen")(partial(open_box, *colours))
    product(f"{kind}BoxLid")(partial(lid, *colours))


def drop(size):
    return [(0, size), *((size * .6 * math.cos(a), size * (.6 * math.sin(a) - .2)) for a in (2.7 + k * .575 for k in range(8)))]


@product("Fuel")
def fuel():
    box((.42, .26, .38), O, ("#FF5A48", "#D9342E"), .06)
    tube([(-.15, 0, .36), (-.13, 0, .46), (.02, 0, .46), (.04, 0, .36)], .028, "#D9342E", 4)
    cyl(.06, .11, (.13, 0, .35), "yellow", bevel=.015, rot=(0, .35, 0), n=6)
    with front(-.133, .18):
        flat(drop(.12), O, "yellow")


@model("StarPack", lies=False)
def star_pack():
    """One layer of a gate's pile of stars."""
    slab(star(.3, .17), .12, O, ("#FFDC4A", "#F5A81E"), .03)


@model("StarTray")
def star_tray():
    with plain():
        slab(round_rect(1.4, 1.15, .3, 3), .05, O, "white", .02)
        flat(round_rect(1.26, 1.01, .23, 3), (0, 0, .055), "violet")


# ---------------------------------------------------------------- the room and the yard

THEMES = dict(
    City=("#5B86CC", "#3A5C9C", "#B9CDF0", ("#CDD3E6", "#C0C7DD")),
    South=("#C9794A", "#96502E", "#F0C9A0", ("#E6D5BC", "#DBC8AA")),
    North=("#3FA39A", "#27736E", "#B5E4DE", ("#D9E4EE", "#CAD8E6")),
)


def turned_box():
    with at((0, 0, .05), .5, .8):
        closed_box()


def look(theme):
    wall, dark, light, floor = THEMES[theme]
    return shops.Shop(wall, dark, light, "slabs", floor, turned_box, lambda _: rack())


def rack():
    for z in (.1, .72):
        box((1.7, .7, .07), (0, 0, z), "orange", .02)
    for x in (-.83, .83):
        for y in (-.32, .32):
            box((.08, .08, 1.2), (x, y, 0), "cream", 0)
    for x, z, kind in ((-.42, .17, "Blue"), (.3, .17, "Brown"), (-.35, .79, "Brown"), (.38, .79, "Brown")):
        with at((x, -.04, z), x * .2):
            closed_box(*BOXES[kind])


def dock(y):
    """A striped sill between two posts, in the left wall."""
    x = -WIDTH / 2 + .15
    for i in range(6):
        with plain():
            box((.55, GATE_WIDTH / 6, .07), (x, y + (i - 2.5) * GATE_WIDTH / 6, 0), ("yellow", "#4A4450")[i % 2], 0)
    for side in (-1, 1):
        box((.42, .42, 1.1), (x, y + side * (GATE_WIDTH / 2 + .2), 0), "orange", .06)
        with plain():
            ball(.19, (x, y + side * (GATE_WIDTH / 2 + .2), 1.25), shops.LAMP, level=1)


def room(shop):
    shops.tiles(WIDTH, DEPTH, (WIDTH / 8, 1.5), lambda i, j: shop.floor[(i + j) % 2])
    x, y = WIDTH / 2 - .15, DEPTH / 2 - .15
    shops.back_wall(shop, 2 * x, y)
    shops.low_wall(shop, (x, -y), (x, y))
    ends = [y, *(gate + side * GATE_WIDTH / 2 for gate in GATES for side in (1, -1)), -y]
    for start, end in zip(ends[::2], ends[1::2]):
        shops.low_wall(shop, (-x, start), (-x, end))
    left, right = shops.DOOR[0] - .2, shops.DOOR[1] + .2
    shops.low_wall(shop, (-x, -y), (left, -y))
    shops.low_wall(shop, (right, -y), (x, -y))
    for post in (-x, left, right, x):
        shops.post(shop, post, -y)
    flat(rectangle(right - left, .4), ((left + right) / 2, -y, .008), shop.wall)
    for gate in GATES:
        dock(gate)
    with at((.4, y, 2.75), rx=.95):
        shops.sign(shop)
    with at((-5.25, 5.25, 0)):
        rack()


for theme in THEMES:
    model(f"Warehouse{theme}Room")(partial(room, look(theme)))
    model(f"Warehouse{theme}Preview")(partial(shops.preview, look(theme)))
model("WarehouseEmblem", lies=False)(partial(shops.upright_emblem, look("City")))


@model("LoadingYard")
def loading_yard():
    """The road at the gates, in the room's coordinates."""
    length, middle, width = 24, sum(GATES) / 2, 9.6
    x = -WIDTH / 2 - length / 2
    flat(rectangle(length, width + .5), (x, middle, .004), "#C9CFE2")
    flat(rectangle(length, width), (x, middle, .01), "#7F88A8")
    for side in (-1, 1):
        flat(rectangle(length, .12), (x, middle + side * (width / 2 - .3), .016), "yellow")
    for i in range(11):
        flat(rectangle(1.1, .14), (-WIDTH / 2 - 1.5 - 2 * i, middle, .016), "white")
    for dx in (1.2, 2):
        traffic_cone((-WIDTH / 2 - dx, middle - width / 2 + .7, .01))


@model("LoadingMat")
def loading_mat():
    """Where to stand to load a truck, with an arrow towards it."""
    line(round_rect(1.2, 1.9, .24, 3), round_rect(1.06, 1.76, .17, 3))
    with painted():
        flat(round_rect(1.07, 1.77, .17, 3), (0, 0, .012), FULL)
    flat([(-.36, 0), (.02, -.42), (.02, -.16), (.34, -.16), (.34, .16), (.02, .16), (.02, .42)], (0, 0, .02), "white")


@model("GateBarrier")
def gate_barrier():
    for z in (.3, .72):
        for i in range(6):
            box((.2, GATE_WIDTH / 6, .2), (0, (i - 2.5) * GATE_WIDTH / 6, z), ("coral", "white")[i % 2], 0)


# ---------------------------------------------------------------- the truck

BED = .8  # the height of the cargo floor
WHEELS = {f"Wheel{i + 1}": (x, y, .36) for i, (x, y) in enumerate((x, y) for x in (-.7, -3) for y in (-.74, .74))}


@model("Truck")
def truck():
    """Looks along -x; its rear is at the origin. The cab takes the tint."""
    box((3.5, 1.2, .38), (-1.85, 0, .3), SLATE, .05)
    box((2.35, 1.7, .14), (-1.2, 0, BED - .14), "woodLight", .04)
    for side in (-1, 1):
        box((2.35, .1, .3), (-1.2, side * .8, BED - .02), "cream", .04)
    box((.1, 1.7, .7), (-2.35, 0, BED - .02), "cream", .04)
    with part("Cab", (-3, 0, .45)):
        with painted():
            box((1.35, 1.66, .62), (-3.1, 0, .42), FULL, .14)
            box((1.1, 1.56, .66), (-2.98, 0, .95), FULL, .16, taper=(.86, .92))
        box((.2, 1.72, .2), (-3.75, 0, .34), "cream", .07)
        with plain():
            box((.62, 1.54, .36), (-3.02, 0, 1.08), SKY, .05, taper=(.9, .96))
            box((.5, 1.2, .36), (-3.27, 0, 1.08), SKY, .05, taper=(.7, .94))
            ball((.13, .13, .12), (-2.98, 0, 1.64), "yellow", level=1)
            for side in (-1, 1):
                ball(.12, (-3.74, side * .55, .76), shops.LAMP, level=1)
    with part("Tailgate", (-.03, 0, BED - .04)):
        box((.09, 1.66, .5), (-.03, 0, BED - .04), "cream", .035)
        with plain():
            for side in (-1, 1):
                box((.11, .22, .14), (-.03, side * .6, BED + .24), "coral", .02)
    for name, (x, y, z) in WHEELS.items():
        with part(name, (x, y, z)), plain():
            cyl(.36, .28, (x, y + .14, z), "#4A4450", bevel=.08, rot=UPRIGHT, n=12)
            if y < 0:
                slab(star(.22, .15, 5), .04, (x, y - .13, z), "cream", .01, UPRIGHT)

    def cab(lift):
        return (0, lift, 0), (0, 0, lift), WHOLE
    clip("Wait", .5, lambda t: dict(Cab=cab(.008 * math.sin(TAU * t))))
    clip("Drive", .5, lambda t: dict(Cab=cab(.03 * math.sin(TAU * t)), **{name: ((0, -TAU * t, 0), STILL, WHOLE) for name in WHEELS}))

    def tailgate(share):
        return dict(Tailgate=((0, 1.95 * share * share * (3 - 2 * share), 0), STILL, WHOLE))
    clip("Open", .7, tailgate)
    clip("Close", .7, lambda t: tailgate(1 - t))


@model("TruckIcon", lies=False)
def truck_icon():
    box((.95, .6, .62), (.24, 0, .2), "cream", .06)
    box((.5, .58, .5), (-.48, 0, .2), "coral", .1)
    with plain():
        box((.3, .6, .2), (-.52, 0, .44), SKY, .04)
        for x in (-.42, .38):
            cyl(.19, .66, (x, .33, .19), "#4A4450", rot=UPRIGHT, n=12)
            cyl(.08, .7, (x, .35, .19), "cream", bevel=.01, rot=UPRIGHT, n=8)


# ---------------------------------------------------------------- the converters

@model("FuelPump")
def fuel_pump():
    box((1.3, .9, .14), O, STEEL, .05)
    with part("Body", (0, 0, .14)):
        box((.92, .62, 1.15), (-.08, 0, .14), ("#FF6A52", "#D9402E"), .12)
        box((1, .7, .14), (-.08, 0, 1.22), "cream", .06)
        with front(-.315, .9):
            flat(round_rect(.62, .4, .08, 2), (-.08, 0, 0), "cream")
            flat(drop(.2), (-.08, -.48, 0), "yellow")
        with part("Needle", (-.08, -.33, .77)), plain():
            box((.05, .02, .27), (-.08, -.33, .77), NAVY, 0)
        tube([(.38, 0, .45), (.56, -.05, .28), (.64, -.12, .5), (.56, -.16, .9)], .045, "#4A4450")
        box((.16, .14, .24), (.48, -.16, .86), "yellow", .04)

    def squeeze(amount):
        return STILL, STILL, (1 + amount, 1 + amount, 1 - amount)
    clip("Work", .8, lambda t: dict(Body=squeeze(.035 * math.sin(2 * TAU * t)), Needle=((0, .9 * math.sin(TAU * t), 0), STILL, WHOLE)))
    clip("Finish", .4, lambda t: dict(Body=squeeze(.16 * math.sin(TAU * t) * (1 - t))))


@model("PackingTable")
def packing_table():
    """A box stands on it at a height of 0.7."""
    counter(1.4, .8)
    with plain():
        flat(round_rect(.74, .6, .08, 2), (-.12, 0, .7), "#8FD0C4")
        cyl(.15, .12, (.47, .16, .7), "yellow", bevel=.02, n=10)
        flat(circle(.07, 8), (.47, .16, .825), "woodDark")
        box((.3, .07, .04), (.46, -.18, .7), "coral", .015, (0, 0, .5))


@model("PackingTray")
def packing_tray():
    """Rollers for four products, at a height of 0.6, that lead to a table at its left."""
    with painted():
        box((1.2, .7, .42), O, DARK, .04)
        for side in (-1, 1):
            box((1.5, .08, .24), (0, side * .42, .4), FULL, .03)
    with plain():
        for i in range(6):
            cyl(.09, .78, ((i - 2.5) * .24, .39, .5), "#E4E9F5", bevel=.01, rot=UPRIGHT, n=6)
