"""What grows on the plots, from dry soil to harvest. Every state is a whole plot."""
import math
from functools import partial
from random import Random

from toy import TAU, at, ball, bead, blade, capsule, cyl, model, round_rect, slab, tube

PLOT = 1.4
GRAIN = ("#FFD95C", "#FFCB3D", "#FBBA30")


def ear(scale=1, kernel=partial(ball, level=0)):
    """Pointing up. Kernels in threes: a smooth ear is read as a tulip."""
    with at(scale=scale):
        for k, (size, height) in enumerate(((1.12, .035), (1.16, .14), (.95, .245))):
            for j in range(3):
                a = j * TAU / 3 + (k % 2) * math.pi / 3
                kernel((.062 * size, .062 * size, .084 * size), (.052 * size * math.cos(a), .052 * size * math.sin(a), height), GRAIN[k])
        kernel((.045, .045, .075), (0, 0, .36), "#FFE07A")


def soil(wet):
    slab(round_rect(PLOT, PLOT, .23), .13, (0, 0, 0), "soilRim", .05)
    slab(round_rect(PLOT - .17, PLOT - .17, .17), .08, (0, 0, .08), "soilWet" if wet else "soil", .03)
    for i in range(4):
        y = (i - 1.5) * .29
        capsule((-.5, y, .145), (.5, y, .145), .085, "furrowWet" if wet else "furrow", n=8)


def spots(seed, count=4, apart=.29, jitter=.02):
    random = Random(seed)
    for i in range(count):
        for j in range(count):
            yield ((i - (count - 1) / 2) * apart + random.uniform(-jitter, jitter), (j - (count - 1) / 2) * apart + random.uniform(-jitter, jitter), random)


@model("PlotSoil")
def plot_soil():
    soil(wet=False)


@model("PlotSown")
def plot_sown():
    soil(wet=False)
    for x, y, random in spots(1):
        ball((.055, .042, .035), (x, y, .235), "straw", (0, 0, random.random() * 3), level=1)


@model("PlotSprouts")
def plot_sprouts():
    soil(wet=True)
    for x, y, random in spots(2):
        with at((x, y, .2), random.random() * 6, random.uniform(.9, 1.15)):
            sprout()


def sprout():
    blade((0, 0, 0), (0, 0, .13), .03, "leaf")
    for side in (-1, 1):
        ball((.115, .06, .036), (side * .08, 0, .115), ("#B4EC66", "#7FCB4A"), (0, -side * .6, 0), level=0)


@model("WheatGrowing")
def wheat_growing():
    soil(wet=True)
    for x, y, random in spots(3):
        with at((x, y, .17), random.random() * 6, random.uniform(.85, 1.1)):
            for a in (0, 2.1, 4.2):
                blade((0, 0, 0), (.16 * math.cos(a), .16 * math.sin(a), .33), .055, ("#B4E85E", "#52B03C"))
            blade((0, 0, 0), (0, 0, .48), .065, ("#D8F07A", "#52B03C"))


@model("WheatRipe")
def wheat_ripe():
    soil(wet=True)
    for x, y, random in spots(8, 5, .255, .025):
        x += .045 if round(y / .255) % 2 else -.045
        with at((x, y, .12), random.random() * 6, random.uniform(.78, .93), rx=random.uniform(.03, .14)):
            tube([(0, 0, 0), (0, 0, .42)], .034, ("#F3D36B", "#A9B94A"), n=3)
            with at((0, 0, .42)):
                ear(1.22, bead)


def vine(random):
    for k in range(4):
        a = k * TAU / 4 + random.uniform(-.3, .3)
        reach = random.uniform(.2, .27)
        ball((.15, .12, .035), (reach * math.cos(a), reach * math.sin(a), .09 + .03 * (k % 2)), ("#7CCB4B", "#3F9C3E"), (.25 * math.sin(a), -.25 * math.cos(a), a), level=0)


@model("PumpkinGrowing")
def pumpkin_growing():
    soil(wet=True)
    random = Random(5)
    for i in (-1, 1):
        for j in (-1, 1):
            with at((i * .3, j * .3, .16), random.random() * 6):
                vine(random)
                ball((.1, .1, .085), (0, 0, .13), ("#D6E86E", "#86B83C"), level=1)
                blade((0, 0, .19), (.02, 0, .29), .025, "leafDark")
                for k in range(5):
                    a = k * TAU / 5
                    ball((.05, .035, .02), (.17 + .05 * math.cos(a), .05 * math.sin(a), .17), "wheat", (0, 0, a), level=0)


@model("PumpkinRipe")
def pumpkin_ripe():
    soil(wet=True)
    random = Random(6)
    for i in (-1, 1):
        for j in (-1, 1):
            with at((i * .3, j * .3, .15), random.random() * 6):
                vine(random)
                with at((0, 0, .02), scale=.85):
                    pumpkin()


def pumpkin():
    for k in range(6):
        a = k * TAU / 6
        ball((.14, .15, .19), (.14 * math.cos(a), .14 * math.sin(a), .19), ("#FF9E36", "#EE7A22") if k % 2 else ("#FFAD45", "#F28428"), (0, 0, a), level=1)
    capsule((0, 0, .3), (.03, 0, .44), .04, ("#6DB944", "#3F8F3A"), .03, n=6)


@model("Pumpkin", lies=False)
def pumpkin_alone():
    pumpkin()


def sheaf():
    """Lies along x, ears at the right."""
    for y, z in ((0, 0), (.085, 0), (-.085, 0), (.045, .075), (-.045, .075), (.045, -.075), (-.045, -.075)):
        capsule((-.42, y * 1.35, z * 1.3), (.19, y, z), .05, ("straw", "#F4C95F"), n=7)
        with at((.21, y * 1.45, z * 1.45), ry=math.pi / 2 - z * 2.5), at(rx=-y * 2.6):
            ear(.92)
    cyl(.165, .13, (-.08, 0, 0), "coral", rot=(0, math.pi / 2, 0), bevel=.03, n=14)


@model("WheatSheaf", lies=False)
def wheat_sheaf():
    with at((-.045, 0, .17), scale=.87):
        sheaf()
