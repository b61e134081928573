"""Scenery of the later farms: a river valley in autumn, and a southern coast."""
import math
from random import Random

from plants import crown, leaves, spike, trunk
from toy import TAU, at, ball, bead, box, capsule, clip, cyl, lathe, model, part, slab, tube

TERRACOTTA = ("#F08A54", "#D2603A")


def autumn_tree(top, bottom):
    with at(scale=.8):
        trunk()
        crown(top, bottom)


@model("TreeOrange")
def tree_orange():
    autumn_tree("#FFB83E", "#E2662A")


@model("TreeRed")
def tree_red():
    autumn_tree("#FF8050", "#BE3434")


@model("Birch")
def birch():
    lathe([(.16, 0), (.11, .15), (.09, 1.3), (0, 1.3)], (0, 0, 0), "cream", n=8)
    for k, z in enumerate((.25, .5, .72)):
        bead((.08, .08, .03), (.06 * math.cos(k * 2.3), .06 * math.sin(k * 2.3), z), "dark")
    for place, radius in (((0, 0, 1.75), .55), ((-.28, -.1, 1.3), .4), ((.3, .08, 1.38), .4)):
        ball((radius, radius, radius * 1.25), place, ("#FFE664", "#E2A82E"), level=2)


@model("BushAutumn")
def bush_autumn():
    with at(scale=.8):
        leaves("#F59A48", "#B8482E")


@model("FallenLeaves")
def fallen_leaves():
    random = Random(2)
    for k, colour in enumerate(("#F58A32", "#DE5236", "#FFC83A", "#F58A32")):
        a = k * 1.7
        lathe([(1, 0), (0, 1)], (.24 * math.cos(a), .2 * math.sin(a), .01), colour, 5, (0, 0, random.random() * 6), (.13, .075, .03))


@model("Toadstools")
def toadstools():
    for place, scale in (((0, 0, 0), 1), ((.22, -.1, 0), .65)):
        with at(place, scale=scale):
            lathe([(.07, 0), (.05, .2)], (0, 0, 0), "cream", n=6)
            lathe([(0, .16), (.19, .16), (.15, .26), (0, .32)], (0, 0, 0), ("#FF6048", "red"), n=9)
            for k in range(4):
                bead((.035, .035, .02), (.1 * math.cos(k * 1.6), .1 * math.sin(k * 1.6), .285), "white")


@model("Reeds")
def reeds():
    for k, height in enumerate((.75, .55, .65, .45)):
        foot = (.12 * math.cos(k * 1.7), .12 * math.sin(k * 1.7), 0)
        tip = (foot[0] * 1.8, foot[1] * 1.8, height)
        spike(foot, tip, .035, ("#C4D45A", "#6E9E3C"))
        if k % 2 == 0:
            ball((.05, .05, .12), tip, "woodDark", level=0)


@model("Windmill")
def windmill():
    cyl(1.25, .3, (0, 0, 0), "stone", n=14)
    lathe([(1.12, .2), (.78, 2.7), (0, 2.7)], (0, 0, 0), ("cream", "#F0DDB8"), n=14)
    lathe([(0, 2.6), (1, 2.6), (.95, 2.8), (.5, 3.4), (0, 3.7)], (0, 0, 0), ("#F25C49", "#C93E30"), n=14)
    box((.55, .2, .95), (0, -1.02, .25), "woodDark", .06, (-.13, 0, 0))
    hub = (0, -1.15, 2.7)
    capsule((0, -.5, 2.7), hub, .1, "woodDark")
    with part("Sails", hub), at(hub):
        ball(.19, (0, -.06, 0), "coral", level=1)
        for k in range(4):
            with at(ry=k * TAU / 4 + .5):
                box((.1, .08, 1.85), (0, 0, 0), "woodDark", .02)
                box((.48, .06, 1.35), (.27, 0, .48), ("white", "cream"), .02)
    clip("Turn", 10, lambda t: {"Sails": ((0, t * TAU, 0), (0, 0, 0), (1, 1, 1))}, rate=4)


@model("Bridge")
def bridge():
    """Carries a road of 2.6 along x over a river of up to 4. Flat, because people cross it at ground level."""
    for i in range(11):
        box((.42, 2.7, .05), ((i - 5) * .44, 0, 0), ("woodLight", "#DDA866")[i % 2], .015)
    for y in (-1.35, 1.35):
        box((4.7, .1, .1), (0, y, .45), "wood", .03)
        for i in range(5):
            box((.15, .15, .62), ((i - 2) * 1.14, y, 0), "woodDark", .04)


@model("Cypress")
def cypress():
    cyl(.11, .4, (0, 0, 0), "woodDark", n=7)
    lathe([(0, .22), (.32, .3), (.47, .75), (.45, 1.35), (.3, 2.15), (.1, 2.75), (0, 2.85)], (0, 0, 0), ("#58B062", "#1F7250"), n=12)


@model("OliveTree")
def olive_tree():
    for side in (-1, 1):
        tube([(0, 0, 0), (side * .04, 0, .45), (side * .35, 0, 1.1)], .13, ("#A88A68", "#7E6248"), n=6)
    for place, radius in (((0, .1, 1.65), .66), ((-.6, -.05, 1.3), .5), ((.6, -.1, 1.35), .52)):
        ball((radius, radius, radius * .72), place, ("#BCD69A", "#5E9470"), level=2)


@model("LemonTree")
def lemon_tree():
    """In a pot."""
    lathe([(0, 0), (.24, 0), (.33, .4), (.37, .42), (.37, .5), (.29, .5), (0, .44)], (0, 0, 0), TERRACOTTA, n=12)
    capsule((0, 0, .4), (0, 0, .8), .05, "woodDark", n=6)
    ball(.38, (0, 0, 1), ("#7CCB4B", "#2F8F45"), level=2)
    for k in range(7):
        a, z = k * 2.4, -.1 + .06 * k
        reach = math.sqrt(.38 ** 2 - z * z)
        ball(.07, (reach * math.cos(a), reach * math.sin(a), 1 + z), "#FFE648", level=0)


@model("Lavender")
def lavender():
    ball((.3, .3, .2), (0, 0, .08), ("#9CC48A", "#5E9470"), level=1)
    for k in range(14):
        a, lean = k * 2.4, .1 * math.sqrt(k) * 1.9
        reach = .36 * math.sin(lean) * 1.25
        bead((.07, .07, .16), (reach * math.cos(a), reach * math.sin(a), .42 * math.cos(lean)), ("#C9A4FF", "#8460DE"), (0, lean, a))


@model("Oleander")
def oleander():
    with at(scale=.8):
        leaves("#6CBE6A", "#2C8258")
        for x, y, z in ((-.2, -.34, .45), (.15, -.44, .36), (.32, -.22, .52), (-.52, -.14, .36), (.6, -.12, .38), (0, -.15, .7), (-.15, .18, .68), (.25, .22, .62)):
            ball(.1, (x, y, z), ("#FFA9D0", "#F0609E"), level=0)


@model("Lighthouse")
def lighthouse():
    for k in range(7):
        ball((.7, .6, .42), (1.05 * math.cos(k * .9), 1.05 * math.sin(k * .9), .08), ("#EFE6D6", "stoneDark"), (0, 0, k), level=1)
    for k in range(4):
        lathe([(.9 - k * .08, k * .8), (.82 - k * .08, k * .8 + .8)], (0, 0, 0), ("white", "coral")[k % 2], n=16)
    cyl(.85, .14, (0, 0, 3.2), "white", n=16)
    cyl(.45, .55, (0, 0, 3.3), "#FFE98A", n=12)
    lathe([(0, 3.85), (.66, 3.85), (0, 4.45)], (0, 0, 0), "coral", n=16)
    box((.42, .2, .72), (0, -.8, .35), "blueDark", .06)


@model("Sailboat")
def sailboat():
    hull = [(-1, -.36), (.45, -.42), (1.2, 0), (.45, .42), (-1, .36)]
    slab(hull, .34, (0, 0, -.04), ("white", "coral"), .08, soft=.2)
    slab([(x * .84, y * .74) for x, y in hull], .04, (0, 0, .28), "woodLight", .01, soft=.2)
    capsule((.15, 0, .3), (.15, 0, 2.1), .045, "woodDark", n=6)
    for outline, colour in (([(-.9, 0), (.07, 0), (.07, 1.5)], "white"), ([(.23, 0), (1, 0), (.23, 1.25)], "yellow")):
        slab(outline, .06, (0, .03, .52), colour, .02, (math.pi / 2, 0, 0))


@model("Parasol")
def parasol():
    capsule((0, 0, 0), (0, 0, 1.45), .04, "cream", n=6)
    for k, (outer, inner) in enumerate(((.85, .6), (.6, .32), (.32, 0))):
        lathe([(outer, 1.55 - outer ** 2 * .45), (inner, 1.55 - inner ** 2 * .45)], (0, 0, 0), ("teal", "white")[k % 2], n=12)
    box((.6, 1.1, .03), (.55, -.55, 0), "coral", .01, (0, 0, .3))
