"""Trees, bushes and what grows between them. All lighter towards the top."""
import math
from random import Random

from mathutils import Vector

from toy import TAU, at, ball, bead, capsule, cyl, lathe, model


def spike(a, b, radius, colour):
    """A leaf of grass in 9 triangles."""
    along = Vector(b) - Vector(a)
    lathe([(radius, 0), (radius, along.length * .5), (0, along.length * 1.05)], a, colour, 3, along.to_track_quat("Z", "Y").to_euler(), crease=89)


def trunk():
    lathe([(.3, 0), (.2, .12), (.16, .5), (.17, 1.2), (0, 1.2)], (0, 0, 0), ("#B07A4C", "woodDark"), n=10)


def crown(top, bottom):
    for place, radius in (((0, 0, 1.95), .92), ((-.58, -.15, 1.55), .6), ((.58, -.1, 1.6), .62), ((.1, .45, 1.55), .62), ((0, -.5, 1.5), .55), ((.12, .05, 2.5), .6)):
        ball((radius, radius, radius * .92), place, (top, bottom), level=2)


@model("Tree")
def tree():
    with at(scale=.8):
        trunk()
        crown("#A5E05A", "#3F9C3E")


@model("TreeApple")
def tree_apple():
    with at(scale=.8):
        trunk()
        crown("#8BD356", "#2F8F45")
        for x, y, z in ((-.58, -.68, 1.8), (.32, -.9, 1.95), (-.08, -1.02, 1.42), (.82, -.6, 1.65), (-1.1, -.3, 1.45), (-.15, -.58, 2.55), (.45, .95, 1.8), (-.6, .72, 1.9), (.95, .3, 2.0)):
            ball(.13, (x, y, z), ("#FF5A48", "#D9342E"), level=1)


@model("Fir")
def fir():
    with at(scale=.8):
        trunk()
        for radius, z, height in ((1, .65, 1.15), (.8, 1.35, 1.05), (.56, 2, 1)):
            skirt = [(0, 0), (radius * .8, -.02), (radius, .07), (radius * .97, .17), (radius * .5, height * .62), (radius * .14, height * .95), (0, height)]
            lathe(skirt, (0, 0, z), ("#74CC6C", "#2C8C58"), n=18)


def leaves(top="#92D650", bottom="#3F9C3E"):
    for place, radius in (((0, 0, .28), .45), ((-.42, .1, .2), .32), ((.42, .05, .22), .34), ((.05, -.3, .18), .3)):
        ball((radius, radius, radius * .9), place, (top, bottom), level=2)


@model("Bush")
def bush():
    with at(scale=.8):
        leaves()


@model("BushBerries")
def bush_berries():
    with at(scale=.8):
        leaves("#84CC4C", "#358F40")
        for x, y, z in ((-.2, -.36, .42), (.13, -.44, .36), (.3, -.26, .5), (-.5, -.2, .3), (.62, -.18, .3), (0, -.2, .68), (-.12, .1, .73), (.25, .2, .66), (-.62, .2, .36)):
            bead(.06, (x, y, z), "coral")


@model("GrassTuft")
def grass_tuft():
    for lean, turn, height in ((-.45, .2, .17), (0, 0, .24), (.45, -.3, .18)):
        spike((lean * .13, 0, 0), (lean * .38, turn * .2, height), .052, ("#B4E868", "#74C244"))


def flowers(petals, middle, seed):
    random = Random(seed)
    for k in range(3):
        a = k * TAU / 3 + .4
        with at((.17 * math.cos(a), .17 * math.sin(a), 0), random.random() * 6, random.uniform(.8, 1.1), rx=.3):
            spike((0, 0, 0), (0, 0, .2), .024, "leafDark")
            for i in range(5):
                b = i * TAU / 5
                lathe([(.06, 0), (0, .016)], (.075 * math.cos(b), .075 * math.sin(b), .2), petals, 6, (0, 0, b))
            lathe([(.05, 0), (0, .03)], (0, 0, .218), middle, 6)


@model("FlowersWhite")
def flowers_white():
    flowers("white", "yellow", 1)


@model("FlowersOrange")
def flowers_orange():
    flowers("#FFB23A", "#E8772E", 2)


@model("FlowersPink")
def flowers_pink():
    flowers("#FFA9C2", "yellow", 3)


@model("Sunflower")
def sunflower():
    with at(scale=.8):
        capsule((0, 0, 0), (0, 0, 1.2), .05, "leaf", n=6)
        for side, height in ((-1, .48), (1, .72)):
            ball((.2, .1, .04), (side * .17, 0, height), ("leafLight", "leaf"), (0, -side * .4, 0), level=1)
        with at((0, -.06, 1.2), rx=.75):
            for i in range(11):
                a = i * TAU / 11
                ball((.14, .075, .035), (.25 * math.cos(a), .25 * math.sin(a), .03), "yellow", (0, 0, a), level=1)
            cyl(.17, .09, (0, 0, .02), "#7A4B33", bevel=.03, n=12)


@model("Pebble")
def pebble():
    lathe([(1, 0), (.65, .8), (0, 1)], (0, 0, 0), "#E2C78F", 7, scale=(.11, .085, .035), crease=89)


@model("Stone")
def stone():
    ball((.24, .18, .15), (0, 0, .05), ("#E4DED4", "stoneDark"), level=2)
    ball((.12, .11, .09), (.22, .08, .03), ("#E4DED4", "stoneDark"), level=1)
