"""Around the farm: barn, fences, scarecrow, hay."""
import math

from animals import turn, wave
from toy import TAU, at, ball, box, capsule, clip, cyl, lathe, model, part, slab, tube


def fence_post(height=.58):
    box((.14, .13, height), (0, 0, 0), "cream", .035)
    lathe([(.075, 0), (.07, .03), (0, .08)], (0, 0, height - .01), "cream", n=8)


@model("FencePost")
def post():
    fence_post()


@model("FenceSection")
def fence_section():
    """From the middle of one post to the middle of the next; the last post of a row is a FencePost."""
    with at((-.5, 0, 0)):
        fence_post()
    for z in (.16, .37):
        box((1.02, .07, .11), (0, -.03, z), "cream", .03)


@model("FenceGate")
def fence_gate():
    for side in (-1, 1):
        with at((side * .6, 0, 0)):
            fence_post(.72)
    with part("Door", (-.53, 0, .3)):
        for z in (.16, .42):
            box((1, .07, .11), (0, -.02, z), "cream", .03)
        for x in (-.44, 0, .44):
            box((.1, .08, .46), (x, -.02, .1), "cream", .03)
        with at((0, -.06, .35), ry=1.2):
            box((.09, .05, .9), (0, 0, -.45), "woodLight", .02)


@model("Barn")
def barn():
    with at(scale=.8):
        width, depth, height, red = 4, 3, 2, ("#F25C49", "#DB4534")
        box((width + .2, depth + .2, .25), (0, 0, 0), "stone", .06)
        box((width, depth, height), (0, 0, .1), red, .06)
        for i in range(9):
            box((.06, .05, height), (-width / 2 + .3 + i * .425, -depth / 2 - .005, .1), "#D8432F", .015)
        gable = [(-width / 2, 0), (width / 2, 0), (width / 2 - .42, .86), (0, 1.46), (-width / 2 + .42, .86)]
        for side in (-1, 1):
            slab(gable, .16, (0, side * (depth / 2 - .08) + .08, height + .08), "#F25C49", .03, (math.pi / 2, 0, 0))
        box((1.5, .1, 1.55), (0, -depth / 2 - .04, .12), "cream", .04)
        box((1.28, .12, 1.4), (0, -depth / 2 - .06, .14), "#E9513F", .02)
        for side in (-1, 1):
            with at((0, -depth / 2 - .12, .86), ry=side * .76):
                box((.12, .08, 1.78), (0, 0, -.89), "cream", .03)
        cyl(.34, .1, (0, -depth / 2 + .03, height + .72), "cream", rot=(math.pi / 2, 0, 0), bevel=.03)
        cyl(.25, .12, (0, -depth / 2 + .02, height + .72), "#7A4B33", rot=(math.pi / 2, 0, 0), bevel=.02)
        for (x0, z0), (x1, z1) in (((width / 2 + .12, -.15), (width / 2 - .35, .98)), ((width / 2 - .33, .93), (0, 1.62))):
            for side in (-1, 1):
                length, slope = math.hypot(x1 - x0, z1 - z0) + .1, math.atan2(z1 - z0, side * (x1 - x0))
                with at((side * (x0 + x1) / 2, 0, (z0 + z1) / 2 + height + .08), ry=-slope):
                    for j in range(5):
                        box((length, (depth + .5) / 5 + .01, .14), (0, (j - 2) * (depth + .5) / 5, 0), ("#8A5B45", "#946450")[j % 2], .04)


@model("Scarecrow")
def scarecrow():
    with at(scale=.85), part("Body"):
        capsule((0, 0, 0), (0, 0, 1.5), .06, "woodDark")
        capsule((-.62, 0, 1.12), (.62, 0, 1.12), .055, "woodDark")
        lathe([(0, .6), (.3, .6), (.31, .66), (.24, .95), (.16, 1.25), (0, 1.28)], (0, 0, 0), ("#4F8DE8", "blue"))
        for side in (-1, 1):
            capsule((side * .1, 0, 1.12), (side * .46, 0, 1.1), .12, "blue")
            for k in range(4):
                capsule((side * .5, 0, 1.1), (side * .68, -.07 + .05 * k, 1.04 + .04 * (k % 2)), .03, "straw", .015, 5)
        box((.16, .03, .16), (.08, -.29, .72), "coral", .01, (0, .2, 0))
        lathe([(.12, 1.2), (.2, 1.22), (.2, 1.28), (.1, 1.32)], (0, 0, 0), "coral", n=12)
        with part("Head", (0, 0, 1.3)), at((0, 0, 1.52), rx=-.25):
            ball((.28, .27, .27), (0, 0, 0), "#E9C58B")
            for side in (-1, 1):
                ball((.04, .02, .055), (side * .1, -.255, .04), "dark")
            lathe([(.04, 0), (0, .13)], (0, -.25, -.03), "orange", n=8, rot=(math.pi / 2, 0, 0))
            with at((0, .04, .14), rx=-.15):
                lathe([(0, 0), (.42, 0), (.45, .03), (.4, .06), (.24, .08), (.16, .34), (0, .4)], (0, 0, 0), "#B9783F", n=18)
                lathe([(.235, .075), (.255, .1), (.23, .16), (.19, .17)], (0, 0, 0), "coral", n=18)
    clip("Sway", 3, lambda t: dict(Body=turn(.8 * wave(t, 2), 2.5 * wave(t)), Head=turn(0, 3 * wave(t, 1, .12))))
    # A gust turns it on its post, first one way and then the other.
    clip("Gust", 2.4, lambda t: dict(Body=turn(0, 4 * wave(t, 2), 30 * wave(t, 2) * math.sin(math.pi * t)), Head=turn(0, 0, 16 * wave(t, 2, .1) * math.sin(math.pi * t))))


@model("HayBale")
def hay_bale():
    with at(scale=.85):
        cyl(.55, .9, (-.45, 0, .55), "#FFD765", rot=(0, math.pi / 2, 0), bevel=.08, n=22)
        for x in (-.455, .455):
            for radius in (.4, .22):
                tube([(x, radius * math.cos(i * TAU / 16), .55 + radius * math.sin(i * TAU / 16)) for i in range(16)], .025, "wheatDark", closed=True)
        for x in (-.2, .2):
            tube([(x, .555 * math.cos(i * TAU / 20), .55 + .555 * math.sin(i * TAU / 20)) for i in range(20)], .03, "coral", closed=True)


@model("Barrel")
def barrel():
    with at(scale=.85):
        lathe([(0, 0), (.27, 0), (.33, .2), (.345, .36), (.33, .52), (.27, .72), (.24, .72), (.24, .66), (0, .66)], (0, 0, 0), ("#D99A5A", "#B97A42"), n=16)
        for z, radius in ((.14, .325), (.56, .328)):
            lathe([(radius - .02, z - .045), (radius + .018, z - .03), (radius + .018, z + .03), (radius - .02, z + .045)], (0, 0, 0), "#8A8FA3", n=16)
