"""What speaks to the player: markers on the ground, prices, arrows, and things that serve as pictures in the interface."""
import math

from people import LEAN, player_head, worker_head
from toy import TAU, add, at, ball, box, capsule, circle, cyl, lathe, model, part, plain, round_rect, slab, star, tube

UPRIGHT = (math.pi / 2, 0, 0)


def line(outer, inner, colour="white", height=.015):
    """A band between two outlines, flat on the ground."""
    n = len(outer)
    points = [(x, y, height) for x, y in (*outer, *inner)]
    triangles = [t for i in range(n) for t in ((i, (i + 1) % n, n + (i + 1) % n), (i, n + (i + 1) % n, n + i))]
    with plain():
        add(points, [(0, 0, 1)] * (2 * n), triangles, colour)


@model("FloorMarker")
def floor_marker():
    line(round_rect(1, 1, .18, 6), round_rect(.89, .89, .13, 6))


@model("FloorMarkerRound")
def floor_marker_round():
    line(circle(.5, 40), circle(.44, 40))


@model("UpgradeSpot")
def upgrade_spot():
    slab(circle(.75, 32), .03, (0, 0, 0), "white", .01)
    with plain():
        slab(circle(.64, 32), .02, (0, 0, .025), "#8ADB74", .005)
        slab([(-.15, -.36), (.15, -.36), (.15, .02), (.36, .02), (0, .42), (-.36, .02), (-.15, .02)], .09, (0, -.02, .03), "white", .03, soft=.16)


@model("PriceBoard")
def price_board(rim="white", face="#FFF3D9"):
    """Lies on the ground. The node Fill shows progress: its width scales from 0 to 1, from the left."""
    with plain():
        slab(round_rect(2.43, 1.79, .37), .04, (0, 0, 0), rim, .012)
        slab(round_rect(2.24, 1.6, .29), .02, (0, 0, .035), face, .006)
        slab(round_rect(1.84, .21, .1), .015, (0, -.52, .05), "#E3C68F", .004)
        with part("Fill", (-.92, -.52, .06)):
            slab(round_rect(1.84, .21, .1), .015, (0, -.52, .06), "#FFC21F", .004)


@model("MallPriceBoard")
def mall_price_board():
    """With a strong rim, because the malls' floors are as pale as the board."""
    price_board("#F59A23", "white")


@model("ArrowDown", lies=False)
def arrow_down():
    with at((0, 0, .5), scale=.5):
        slab([(-.36, 1), (-.36, .05), (-.88, .05), (0, -1), (.88, .05), (.36, .05), (.36, 1)], .45, (0, .22, 0), ("#FFE05E", "#FFBE1E"), .12, UPRIGHT, soft=.14)


@model("Star", lies=False)
def golden_star():
    with at((0, 0, .42), scale=.42):
        slab(star(1.08, .58), .42, (0, .21, 0), "yellow", .13, UPRIGHT, soft=.22)
        with plain():
            for side in (-1, 1):
                slab(star(.62, .34), .05, (0, side * .21 + .025, 0), "#FFE27A", .02, UPRIGHT, soft=.22)


@model("Coin", lies=False)
def coin():
    with at((0, 0, .35), scale=.35):
        cyl(1, .3, (0, .15, 0), "yellow", rot=UPRIGHT, bevel=.08)
        with plain():
            for side in (-1, 1):
                place = (0, .02 + side * .15, 0)
                cyl(.76, .04, place, "orange", rot=UPRIGHT, bevel=.01, n=24)
                cyl(.66, .08, (0, .04 + side * .15, 0), "#FFD84F", rot=UPRIGHT, bevel=.02, n=24)
                box((.2, .14, .72), (0, side * .15, -.36), "orange", .04)


@model("Crystal", lies=False)
def crystal():
    """Facets, each in its own tone."""
    points, tones = [], ["#B58BFF", "#9A6CF5", "#C7A6FF", "#8B5CEB"]
    for radius, height in ((.42, .62), (.25, .82)):
        points.append([(radius * math.cos(TAU * (i + .5) / 8), radius * math.sin(TAU * (i + .5) / 8), height) for i in range(8)])
    belt, table = points

    def facet(corners, colour):
        (ax, ay, az), (bx, by, bz), (cx, cy, cz) = corners[:3]
        u, v = (bx - ax, by - ay, bz - az), (cx - ax, cy - ay, cz - az)
        normal = (u[1] * v[2] - u[2] * v[1], u[2] * v[0] - u[0] * v[2], u[0] * v[1] - u[1] * v[0])
        add(corners, [normal] * len(corners), [(0, i, i + 1) for i in range(1, len(corners) - 1)], colour)
    with plain():
        for i in range(8):
            j = (i + 1) % 8
            facet([belt[i], belt[j], table[j], table[i]], tones[(i * 2 + 1) % 4] if i % 2 else tones[2])
            facet([(0, 0, 0), belt[j], belt[i]], tones[(i * 3) % 4])
        facet(table, "#D9C2FF")


@model("PlayerHead", lies=False)
def player_portrait():
    with at(rx=LEAN), at((0, 0, -.88)):
        player_head(fine=True)


@model("WorkerHead", lies=False)
def worker_portrait():
    with at(rx=LEAN), at((0, 0, -.88)):
        worker_head(fine=True)


@model("Sprout", lies=False)
def sprout():
    with at(scale=.6):
        ball((.72, .6, .34), (0, 0, .28), ("#B97C52", "#734530"), level=2)
        capsule((0, 0, .5), (.03, 0, 1.2), .09, "leaf")
        for side in (-1, 1):
            ball((.56, .25, .16), (side * .48, -.05, 1.42), ("#B4EC66", "#5CBB45"), (.5, -side * .55, 0), level=2)


@model("Boot", lies=False)
def boot():
    with at(scale=.5), at(rz=-1.1):
        ball((.42, .85, .34), (0, -.2, .34), ("#FF6A55", "#E24B3A"), level=2)
        capsule((0, .22, .45), (0, .3, .95), .4, "coral", .42, n=16)
        cyl(.48, .28, (0, .3, 1.12), "cream", bevel=.1)
        slab(circle(.43, 16, .87), .17, (0, -.2, 0), "cream", .06)


@model("Sack", lies=False)
def sack():
    with at(scale=.55):
        lathe([(0, 0), (.6, .02), (.78, .25), (.75, .7), (.52, 1.1), (.3, 1.28), (.34, 1.4), (.5, 1.62), (.42, 1.66), (0, 1.5)], (0, 0, 0), ("#E3B578", "#C08F52"))
        lathe([(.29, 1.21), (.385, 1.28), (.29, 1.37)], (0, 0, 0), "coral", n=16)
        for k in range(6):
            ball((.17, .14, .13), (.23 * math.cos(k), .23 * math.sin(k), 1.62), "wheat", level=1)
        with at((0, -.74, .55), rx=math.pi / 2 - .1), plain():
            slab(star(.32, .17), .06, (0, 0, -.01), "cream", .02, soft=.22)


@model("Gear", lies=False)
def gear():
    teeth = []
    for i in range(8):
        for turn, radius in ((-.24, .72), (-.15, 1), (.15, 1), (.24, .72)):
            angle = i * TAU / 8 + turn
            teeth.append((radius * math.cos(angle), radius * math.sin(angle)))
    with at((0, 0, .5), scale=.5):
        slab(teeth, .35, (0, .17, 0), "#8C6A58", .09, UPRIGHT, soft=.2)
        with plain():
            cyl(.36, .1, (0, -.12, 0), "cream", rot=UPRIGHT, bevel=.03)


@model("MapIcon", lies=False)
def folded_map():
    with at(rx=-.15):
        for i, colour in enumerate((("#A9DD62", "#8CCB4E"), ("#FFF0C8", "#F2DCA4"), ("#6CCBF8", "#45B4EE"))):
            with at(((i - 1) * .33, 0, 0), (-.5, .5, -.5)[i]):
                box((.37, .05, .85), (0, 0, 0), colour, .015)
        with plain():
            tube([(-.4, -.06, .2), (-.2, -.12, .34), (.02, -.08, .36), (.2, -.12, .5)], .025, "white")
            lathe([(0, 0), (.05, .06), (.13, .26), (.1, .36), (0, .41)], (.21, -.2, .5), "coral", n=12)
            ball(.05, (.21, -.31, .77), "white", level=1)


@model("Bell", lies=False)
def bell():
    with at(scale=.6):
        ball(.15, (0, 0, .1), "wheatDark", level=1)
        lathe([(0, .16), (.58, .16), (.64, .22), (.6, .32), (.46, .5), (.42, .85), (.3, 1.12), (0, 1.25)], (0, 0, 0), ("#FFDC5A", "#FFB61E"))
        ball(.12, (0, 0, 1.28), "yellow", level=1)


@model("Lock", lies=False)
def lock():
    with at((0, 0, .42), scale=.5):
        slab(round_rect(1.5, 1.15, .28), .45, (0, .22, -.25), ("#A9B6C6", "#8593A6"), .11, UPRIGHT)
        with plain():
            cyl(.15, .05, (0, -.2, -.2), "#5D6B7E", rot=UPRIGHT, bevel=.01, n=12)
            box((.12, .05, .3), (0, -.225, -.5), "#5D6B7E", .02)
        tube([(.45 * math.cos(i * math.pi / 10), 0, .3 + .5 * math.sin(i * math.pi / 10)) for i in range(11)], .13, "#C9D2DE")


@model("Hand", lies=False)
def hand():
    """Points up to the left, as somebody who taps."""
    skin = ("#FFE0BF", "#FFCB9E")
    with at((.06, 0, .6), scale=.48, ry=-.45):
        capsule((-.25, 0, 0), (-.25, 0, .95), .2, skin, .17)
        ball((.55, .3, .5), (.05, 0, -.25), skin, level=2)
        for k in range(3):
            capsule((.05 + k * .25, -.12, .05 - .07 * k), (.05 + k * .25, -.2, -.25 - .05 * k), .19, skin)
        capsule((-.35, -.05, -.35), (-.68, -.1, .05), .17, skin, .15)
        cyl(.42, .42, (.1, 0, -1.12), "coral", bevel=.1)
        cyl(.47, .2, (.08, 0, -.82), "cream", bevel=.08)


@model("Tick", lies=False)
def tick():
    with at((0, 0, .32), scale=.45):
        slab([(-.85, .1), (-.5, .42), (-.18, .08), (.55, .8), (.88, .46), (-.18, -.62)][::-1], .3, (0, .15, 0), ("#5AD884", "#36B05D"), .09, UPRIGHT, soft=.1)


@model("Cross", lies=False)
def cross():
    a, b = .42, .62
    arms = [(0, a), (b, a + b), (a + b, b), (a, 0), (a + b, -b), (b, -a - b), (0, -a), (-b, -a - b), (-a - b, -b), (-a, 0), (-a - b, b), (-b, a + b)]
    with at((0, 0, .4), scale=.36):
        slab(arms[::-1], .35, (0, .17, 0), ("#FF6A55", "#E24B3A"), .1, UPRIGHT, soft=.15)


@model("Bolt", lies=False)
def bolt():
    with at((0, 0, .5), scale=.45):
        slab([(.25, 1.1), (-.65, -.12), (-.08, -.12), (-.28, -1.1), (.66, .22), (.1, .22)], .4, (0, .2, 0), ("#FFE05E", "#FFBE1E"), .11, UPRIGHT, soft=.1)


@model("Screen", lies=False)
def screen():
    """For what is paid by watching an advertisement."""
    with at((0, 0, .42), scale=.5):
        slab(round_rect(2.2, 1.6, .35), .35, (0, .17, 0), ("#A888FA", "#7D57DA"), .1, UPRIGHT)
        with plain():
            slab(round_rect(1.85, 1.25, .22), .06, (0, -.14, 0), "#CDBBFF", .02, UPRIGHT)
            slab([(-.28, .42), (-.28, -.42), (.46, 0)], .12, (0, -.17, 0), "white", .05, UPRIGHT, soft=.16)


@model("CrateArrow", lies=False)
def crate_with_arrow():
    with at(scale=.5):
        crate()
        slab([(-.22, .5), (-.22, .02), (-.55, .02), (0, -.62), (.55, .02), (.22, .02), (.22, .5)], .24, (0, .05, 2), ("#FF6A55", "#E24B3A"), .07, UPRIGHT, soft=.15)


def crate():
    box((1.6, 1.2, .95), (0, 0, 0), "wood", .07)
    for z in (.12, .53):
        box((1.66, 1.26, .3), (0, 0, z), "woodLight", .03)
    box((1.35, .95, .05), (0, 0, .93), "woodDark", .01)


@model("Crate")
def wooden_crate():
    with at(scale=.5):
        crate()
