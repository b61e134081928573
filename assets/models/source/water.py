"""The well and what is drawn from it."""
import math

from toy import TAU, at, ball, box, capsule, clip, cyl, lathe, model, part, spot


def drop(scale=1):
    """As the water is sold: a drop one could hold."""
    curve = [math.pi * (1 - i / 12) for i in range(1, 12)]
    outline = [(0, 0), *((.243 * math.sin(u) * math.sin(u / 2) ** 1.35, .25 - .25 * math.cos(math.pi - u)) for u in curve), (0, .5)]
    with at(scale=scale):
        lathe(outline, (0, 0, 0), ("#56C8FB", "#2A9BEA"), n=16, crease=89)
        ball((.035, .02, .06), (-.085, -.12, .2), "white", (0, .35, 0), level=1)


@model("WaterDrop", lies=False)
def water_drop():
    drop()


def pallet(width, depth):
    for side in (-1, 1):
        box((width, .13, .08), (0, side * depth * .34, 0), "woodDark", .03)
    for i in range(5):
        box((width / 5 - .035, depth, .06), (-width / 2 + width / 10 + i * width / 5, 0, .07), "woodLight", .025)
    spot("Goods", (0, 0, .13))


@model("Pallet")
def pallet_alone():
    pallet(1.3, 1)


@model("WaterPallet")
def water_pallet():
    pallet(1.3, 1)
    box((1.18, .07, .12), (0, -.46, .12), "roof", .03)
    box((1.18, .07, .12), (0, .46, .12), "roof", .03)


@model("Well")
def well():
    with at(scale=.82):
        cyl(1.12, .1, (0, 0, 0), "stoneDark", bevel=.04, n=28)
        for k in range(2):
            for i in range(10):
                a = (i + .5 * k) * TAU / 10
                with at((.84 * math.cos(a), .84 * math.sin(a), .08 + k * .36), a):
                    box((.34, .53, .36), (0, 0, 0), ("stone", "#E6E0D6", "#C9C2B8")[(i * 2 + k) % 3], .085)
        cyl(.74, .5, (0, 0, .05), "water", bevel=.01)
        cyl(.48, .02, (-.05, -.05, .55), "#74D0FA", bevel=.005)
        for side in (-1, 1):
            box((.18, .18, 1.95), (side * .92, 0, .3), "wood", .05)
        with part("Crank", (0, 0, 1.55)):
            capsule((-1.02, 0, 1.55), (1.12, 0, 1.55), .07, "woodDark")
            cyl(.16, .5, (-.25, 0, 1.55), "straw", rot=(0, math.pi / 2, 0), bevel=.05)
            capsule((1.12, 0, 1.55), (1.12, -.26, 1.55), .05, "woodDark")
            capsule((1.12, -.26, 1.55), (1.36, -.26, 1.55), .055, "coral")
        with part("Bucket", (0, -.12, 1.4)):
            capsule((0, -.12, 1.5), (0, -.12, 1.1), .025, "straw")
            lathe([(0, 0), (.16, 0), (.21, .3), (.18, .3), (.155, .2), (0, .2)], (0, -.12, .8), "woodLight", n=14)
            lathe([(.168, .06), (.19, .07), (.2, .12), (.18, .13)], (0, -.12, .8), "roof", n=14)
        for side in (-1, 1):
            with at((0, 0, 2.5), rx=side * .72):
                for i in range(6):
                    for j in range(2):
                        box((.41, .52, .12), (-1.04 + i * .415, side * (-.28 - .42 * j), -.02 - .05 * j), ("roof", "roofLight", "roofDark")[(i + j * 2) % 3], .05)
        capsule((-1.2, 0, 2.52), (1.2, 0, 2.52), .1, "#7FB1F8")

    def pump(t):
        deep = .5 - .5 * math.cos(TAU * t)
        return dict(Crank=((2.5 * math.pi * deep, 0, 0), (0, 0, 0), (1, 1, 1)),
                    Bucket=((0, .06 * math.sin(2 * TAU * t), 0), (0, 0, -.42 * deep), (1, 1, 1)))
    clip("Pump", 1.6, pump)
