"""The crops of the later farms: a growing plot, a ripe plot and the product of each."""
import math
from random import Random

from field import soil, spots, vine
from toy import TAU, at, ball, bead, blade, box, capsule, lathe, model, tube

LEAF = ("#86D44E", "#3F9C3E")
UNRIPE = ("#D6E86E", "#86B83C")


def plot(plant, count, apart):
    """A watered plot with count x count plants, each slightly turned so that its front still faces the camera."""
    soil(wet=True)
    for x, y, random in spots(count, count, apart):
        with at((x, y, .17), random.uniform(-.5, .5), random.uniform(.92, 1.05)):
            plant()


def rosette(count, reach, size, height, colour=LEAF, tilt=.4):
    for k in range(count):
        a = k * TAU / count + .5
        ball(size, (reach * math.cos(a), reach * math.sin(a), height), colour, (0, -tilt, a), level=0)


def cob():
    """Points up; 0.7 long."""
    lathe([(0, 0), (.1, .04), (.12, .3), (.085, .58), (0, .68)], (0, 0, 0), "#F5B52E", n=7)
    for row, radius in enumerate((.105, .112, .108, .095, .07)):
        for k in range(7):
            a = (k + row % 2 / 2) * TAU / 7
            bead((.055, .055, .065), (radius * math.cos(a), radius * math.sin(a), .2 + row * .1), ("#FFE566", "#FFCF35"))
    for side in (-1, 1):
        ball((.06, .1, .25), (side * .125, 0, .19), ("#B4E85E", "#52B03C"), (0, side * .33, 0), level=1)


def corn_stalk(height, colour):
    blade((0, 0, 0), (0, 0, height), .055, colour)
    for k in range(4):
        a = k * math.pi + (.5 if k > 1 else -.3)
        ball((.2, .06, .025), (.14 * math.cos(a), .14 * math.sin(a) + .04, height * (.3 + .15 * k)), colour, (0, -.7, a), level=0)


@model("CornGrowing")
def corn_growing():
    plot(lambda: corn_stalk(.6, LEAF), 3, .42)


@model("CornRipe")
def corn_ripe():
    def plant():
        corn_stalk(.85, ("#B4D94E", "#4FA53C"))
        with at((0, -.05, .36), rx=.15):
            lathe([(0, 0), (.09, .05), (.105, .24), (.07, .44), (0, .52)], (0, 0, 0), ("#FFE566", "#FFC22E"), n=7)
            for side in (-1, 1):
                ball((.045, .075, .18), (side * .1, 0, .12), LEAF, (0, side * .35, 0), level=0)
    plot(plant, 3, .42)


@model("Corn", lies=False)
def corn():
    with at((-.33, 0, .16), ry=math.pi / 2), at(rz=math.pi / 2):
        cob()


def tomato(radius, colour=("#FF6048", "#D9302A"), level=2):
    ball((radius, radius, radius * .86), (0, 0, radius * .86), colour, level=level)
    for k in range(5):
        a = k * TAU / 5
        bead((radius * .42, radius * .16, radius * .1), (radius * .3 * math.cos(a), radius * .3 * math.sin(a), radius * 1.68), "leafDark", (0, .2, a))


def tomato_plant(radius, colour):
    box((.06, .06, .85), (0, .1, 0), "woodLight", .015)
    for size, z in ((.21, .22), (.17, .52)):
        ball(size, (0, .06, z), LEAF, level=1)
    for place in ((-.15, -.13, .12), (.14, -.14, .22), (-.03, -.11, .48)):
        with at(place):
            tomato(radius, colour, 1)


@model("TomatoGrowing")
def tomato_growing():
    plot(lambda: tomato_plant(.06, UNRIPE), 2, .6)


@model("TomatoRipe")
def tomato_ripe():
    plot(lambda: tomato_plant(.125, ("#FF6048", "#D9302A")), 2, .6)


@model("Tomato", lies=False)
def tomato_alone():
    tomato(.22)
    capsule((0, 0, .36), (.02, 0, .45), .03, "leafDark", n=5)


def bunch(colour, level=0):
    """Hangs down from the origin; 0.5 long."""
    for row, (count, reach) in enumerate(((5, .115), (5, .095), (3, .06), (1, 0))):
        for k in range(count):
            a = (k + row / 2) * TAU / count
            ball(.078, (reach * math.cos(a), reach * math.sin(a), -.08 - row * .115), colour, level=level)


def trellis(scale, colour):
    soil(wet=True)
    for y in (-.27, .4):
        for x in (-.56, .56):
            box((.07, .07, .72), (x, y, .12), "woodLight", .02)
        box((1.15, .06, .06), (0, y, .72), "wood", .02)
        tube([(0, y, .12), (.06, y, .4), (-.03, y, .72)], .04, "woodDark", n=4)
        for k in range(5):
            ball((.15, .12, .08), ((k - 2) * .24, y + .03, .8 + .03 * (k % 2)), LEAF, (.3, 0, k), level=0)
        for x in (-.36, 0, .36):
            with at((x, y - .12, .74), scale=scale, rx=-.45):
                bunch(colour)


@model("VineGrowing")
def vine_growing():
    trellis(.45, UNRIPE)


@model("VineRipe")
def vine_ripe():
    trellis(.85, ("#B274EE", "#6F3CBE"))


@model("Grape", lies=False)
def grape():
    with at((0, .17, .33), rx=-1.05):
        bunch(("#B274EE", "#6F3CBE"), 1)
        capsule((0, 0, -.05), (.03, 0, .12), .028, "woodDark", n=5)
        ball((.13, .03, .09), (-.11, -.08, .03), LEAF, (0, .4, 0), level=1)


def strawberry(colour=("#FF5468", "#DC2846"), seeds=True):
    """Stands on its tip; 0.45 high."""
    lathe([(0, 0), (.07, .03), (.16, .17), (.195, .29), (.15, .39), (0, .41)], (0, 0, 0), colour, n=12 if seeds else 7)
    rosette(5, .09, (.1, .045, .025), .41, tilt=0)
    for row, (radius, z) in enumerate(((.115, .1), (.17, .2), (.19, .3)) if seeds else ()):
        for k in range(7):
            a = (k + row / 2) * TAU / 7
            bead((.016, .016, .024), (radius * math.cos(a), radius * math.sin(a), z), "straw")


def strawberry_plant(scale, colour):
    rosette(5, .13, (.14, .11, .04), .17)
    ball(.045, (0, .02, .28), "white", level=0)
    for x in (-.13, .14):
        with at((x, -.3, .08), x * 2, scale, rx=-.9):
            strawberry(colour, seeds=False)


@model("StrawberryGrowing")
def strawberry_growing():
    plot(lambda: strawberry_plant(.35, ("#FFF6E2", "#D6E86E")), 2, .58)


@model("StrawberryRipe")
def strawberry_ripe():
    plot(lambda: strawberry_plant(.7, ("#FF5468", "#DC2846")), 2, .58)


@model("Strawberry", lies=False)
def strawberry_alone():
    with at((0, -.13, .05), rx=-.65):
        strawberry()


def cabbage(head):
    ball(head, (0, 0, head + .02), ("#E2F7B4", "#9AD66E"), level=1)
    for k in range(5):
        a = k * TAU / 5
        ball((.05, .15, head * .85), (head * .98 * math.cos(a), head * .98 * math.sin(a), head * .8), ("#8ADA8A", "#2F9A62"), (0, .45, a), level=1)


@model("CabbageGrowing")
def cabbage_growing():
    plot(lambda: cabbage(.09), 2, .6)


@model("CabbageRipe")
def cabbage_ripe():
    plot(lambda: cabbage(.2), 2, .6)


@model("Cabbage", lies=False)
def cabbage_alone():
    cabbage(.18)


def melon():
    """Lies along x. It has no stripes below, where nobody sees them."""
    ball((.27, .2, .2), (0, 0, .2), ("#A6E070", "#62B84C"), level=1)
    arc = [(-.265 * math.cos(b), .203 * math.sin(b), 0) for b in (i * math.pi / 5 for i in range(6))]
    for k in range(5):
        with at((0, 0, .2), rx=k * TAU / 7):
            tube(arc, .02, "#23803F", n=3)
    blade((.25, 0, .2), (.35, 0, .26), .03, "leafDark")


def melon_plant(scale):
    vine(Random(4))
    with at((0, 0, .04), scale=scale):
        melon()


@model("MelonGrowing")
def melon_growing():
    plot(lambda: melon_plant(.45), 2, .6)


@model("MelonRipe")
def melon_ripe():
    plot(lambda: melon_plant(1.05), 2, .6)


@model("Melon", lies=False)
def melon_alone():
    melon()
