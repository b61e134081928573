"""Animal yards: the pens, their shelters and troughs, the sheep, and what the animals give."""
import math

from animals import stride, turn, wave
from toy import TAU, at, ball, blade, box, capsule, clip, cyl, lathe, model, part, plain, portrait, round_rect, slab, tube

HALF, GATE = 2.8, .95          # half the side of a pen, and half the opening in its front


def pen_sides():
    """The west, north and east side as (place, turn); the troughs close the front."""
    return ((-HALF, 0, 0), math.pi / 2), ((0, HALF, 0), 0), ((HALF, 0, 0), math.pi / 2)


def pen_floor(rim, inner, patches):
    slab(round_rect(2 * HALF + .3, 2 * HALF + .3, .5), .02, (0, 0, -.005), rim, 0)
    with plain():
        slab(round_rect(2 * HALF - .25, 2 * HALF - .25, .6), .01, (0, 0, .015), inner, 0)
        for k, (x, y, size) in enumerate(((-.9, -.9, .75), (1, .4, .6), (.1, -2.1, .55), (-.4, .7, .4), (1.5, -1.3, .35))):
            lathe([(size, 0), (0, .002)], (x, y, .027), patches, n=12, rot=(0, 0, k), scale=(1, .7, 1))


def rail_fence(post, rail, height, posts):
    for place, angle in pen_sides():
        with at(place, angle):
            for i in range(posts):
                if angle or 0 < i < posts - 1:
                    box((.16, .16, height), (-HALF + i * 2 * HALF / (posts - 1), 0, 0), post, .04)
            for z in (.25, .62):
                box((2 * HALF, .07, .12), (0, 0, z * height), rail, .03)
    gate_posts(post, height)


def gate_posts(colour, height):
    for side in (-1, 1):
        box((.2, .2, height + .12), (side * GATE, -HALF, 0), colour, .05)
        ball(.11, (side * GATE, -HALF, height + .17), "coral", level=1)


def tufts(colour, places):
    with plain():
        for x, y in places:
            for k in range(3):
                blade((x + .05 * k, y, .02), (x + .14 * k - .09, y + .03, .22 + .04 * (k % 2)), .035, colour, 3)


@model("HenPen")
def hen_pen():
    pen_floor("#DDB069", "#EFC980", "#F6DA9C")
    rail_fence("cream", "cream", .62, 6)


@model("CowPen")
def cow_pen():
    pen_floor("#6FB845", "#8FCD54", "#C9B36C")
    rail_fence("woodDark", "wood", .78, 5)
    tufts("leaf", ((-2.3, -1.2), (2.2, -.9), (.6, -.4), (-.6, 2.3)))


@model("SheepPen")
def sheep_pen():
    pen_floor("#84C44E", "#B0DF68", "#C6EA86")
    for place, angle in pen_sides():
        with at(place, angle):
            for i in range(7):
                high = .4 + .06 * (i * 5 % 3)
                box((.84, .32, high), (-HALF + (i + .5) * .8, 0, 0), ("stone", "#C6BFB5", "#E4DED4")[i * 2 % 3], .08, (0, 0, .05 * (i % 3 - 1)), .88)
    gate_posts("stone", .55)
    tufts("leaf", ((-2.2, -1.1), (2.1, -.6), (.4, .1), (-.3, 2.2)))


def gable_roof(width, depth, eaves, rise, colours, boards):
    """The ridge runs from front to back, so that the gable and its door face the camera."""
    slope, length = math.atan2(rise, width / 2), math.hypot(rise, width / 2) + .2
    for side in (-1, 1):
        with at((0, 0, eaves + rise), ry=side * slope):
            for j in range(boards):
                box((length, (depth + .3) / boards + .01, .11), (side * length / 2, (j - (boards - 1) / 2) * (depth + .3) / boards, 0), colours[j % 2], .04)
    box((.2, depth + .36, .13), (0, 0, eaves + rise + .03), colours[1], .05)


def gabled(width, depth, floor, eaves, rise, colour):
    outline = [(-width / 2, floor), (width / 2, floor), (width / 2, eaves), (0, eaves + rise), (-width / 2, eaves)]
    slab(outline, depth, (0, depth / 2, 0), colour, .04, (math.pi / 2, 0, 0))


@model("Coop")
def coop():
    for x in (-.62, .62):
        for y in (-.45, .45):
            box((.14, .14, .35), (x, y, 0), "woodDark", .03)
    gabled(1.55, 1.2, .3, 1.15, .55, "#F0523F")
    gable_roof(1.55, 1.2, 1.15, .55, ("straw", "#F9CF62"), 3)
    box((.66, .08, .68), (0, -.6, .36), "cream", .03)
    box((.46, .1, .54), (0, -.61, .38), "#6B3A26", .02)
    cyl(.11, .06, (0, -.58, 1.3), "cream", rot=(math.pi / 2, 0, 0), bevel=.02)
    with at((0, -.62, .34), rx=.5):
        box((.48, .72, .06), (0, -.36, -.03), "woodLight", .02)
        for k in range(3):
            box((.44, .06, .05), (0, -.14 - k * .21, .02), "wood", 0)


def shed(wall, roof):
    gabled(1.8, 1.25, 0, 1.2, .55, wall)
    gable_roof(1.8, 1.25, 1.2, .55, roof, 3)
    box((1.16, .08, 1.08), (0, -.63, 0), "cream", .03)
    box((.94, .1, .96), (0, -.64, 0), "#6B3A26", .02)
    ball((.42, .2, .26), (0, -.7, .05), ("straw", "wheat"), level=1)
    cyl(.12, .06, (0, -.6, 1.36), "cream", rot=(math.pi / 2, 0, 0), bevel=.02)


@model("CowShed")
def cow_shed():
    shed("#F0523F", ("#8A5B45", "#9C6B53"))


@model("SheepShed")
def sheep_shed():
    shed("#FFF3D8", ("teal", "#46C7B8"))


@model("Nest")
def nest():
    lathe([(.44, 0), (.47, .07), (.38, .14), (.29, .07), (0, .05)], (0, 0, 0), ("straw", "wheatDark"), n=10)


@model("StrawBed")
def straw_bed():
    lathe([(.58, 0), (.5, .045), (0, .05)], (0, 0, 0), ("straw", "wheat"), n=9, scale=(.85, 1.15, 1))


# ---------------------------------------------------------------- troughs

@model("Trough")
def trough():
    box((1.56, .52, .16), (0, 0, .08), "woodDark", .02)
    for side in (-1, 1):
        box((1.6, .08, .34), (0, side * .28, .08), "wood", .03, (-side * .14, 0, 0))
        box((.1, .76, .48), (side * .79, 0, 0), "woodLight", .04)


@model("TroughWater", lies=False)
def trough_water():
    box((1.5, .54, .1), (0, 0, .26), "water", 0)
    with plain():
        for x, y, size in ((-.35, .08, .4), (.3, -.08, .26)):
            box((size, .05, .01), (x, y, .36), "waterLight", 0)


def feed(base, pieces):
    box((1.5, .54, .08), (0, 0, .24), base, 0)
    for i in range(12):
        ball((.15, .14, .11), (-.61 + i // 2 * .245, (i % 2 - .5) * .24, .34), pieces[(i + i // 2) % 2], (0, 0, i), level=0)


@model("TroughGrain", lies=False)
def trough_grain():
    feed("wheatDark", ("wheat", "straw"))


@model("TroughGreens", lies=False)
def trough_greens():
    feed("leafDark", ("leaf", "leafLight"))


# ---------------------------------------------------------------- sheep and goods

@model("Sheep", walks=True)
def sheep():
    portrait()
    wool, face = ("#FFFDF6", "#EFE2CE"), "#7A6258"
    with part("Body", (0, .05, .4)):
        ball((.36, .48, .33), (0, .06, .58), wool, level=1)
        for i in range(11):
            ring, angle = i // 4, (i % 4 + .5 * (i // 4 % 2)) * .95 - .05
            ball(.22, (.27 * math.cos(angle), -.22 + ring * .28, .56 + .24 * math.sin(angle)), wool, (i, 0, i), level=1)
        with part("Tail", (0, .5, .66)):
            ball(.11, (0, .6, .66), wool, level=1)
        with part("Head", (0, -.34, .72)):
            with at((0, -.5, .84), rx=-.3):
                ball((.23, .23, .24), (0, 0, 0), face, level=2)
                for x, y in ((-.11, .02), (.11, .02), (0, -.06)):
                    ball(.125, (x, y, .21), wool, level=1)
                for side in (-1, 1):
                    ball((.14, .05, .07), (side * .3, .02, .03), face, (0, side * .45, 0), level=1)
                    with plain():
                        ball((.058, .03, .07), (side * .1, -.195, .04), "white", level=1)
                        ball((.032, .02, .044), (side * .095, -.22, .035), "dark", level=0)
                with plain():
                    ball((.05, .03, .032), (0, -.225, -.07), "cheek", level=0)
    legs = {(1, -.2): "LegFrontL", (-1, -.2): "LegFrontR", (1, .32): "LegBackL", (-1, .32): "LegBackR"}
    for (side, y), name in legs.items():
        with part(name, (side * .18, y, .36)):
            cyl(.075, .38, (side * .18, y, 0), face, .065, .02)

    def step(t, late):
        return stride(t, late, .36, 24, .06)

    clip("Idle", 2.6, lambda t: dict(Body=turn(wave(t)), Head=turn(2 * wave(t, 2), 7 * wave(t), 12 * wave(t, 1, .2)), Tail=turn(0, 0, 25 * wave(t, 4))))
    clip("Graze", 2, lambda t: dict(Body=turn(5), Head=turn(42 + 6 * wave(t, 6), 0, 8 * wave(t), move=(0, -.06, -.1)), Tail=turn(0, 0, 30 * wave(t, 5))))
    clip("Walk", .56, lambda t: dict(Body=turn(2 * wave(t, 2), 3 * wave(t), move=(0, 0, .025 * wave(t, 2))), Head=turn(5 * wave(t, 2, .15)), Tail=turn(0, 0, 18 * wave(t)),
                                     LegFrontL=step(t, 0), LegBackR=step(t, .05), LegFrontR=step(t, .5), LegBackL=step(t, .55)))


@model("Milk", lies=False)
def milk():
    lathe([(0, 0), (.15, 0), (.17, .03), (.17, .27), (.1, .36), (.1, .42)], (0, 0, 0), ("#FFFFFF", "#E6EEF7"), n=10)
    lathe([(.173, .1), (.178, .11), (.178, .2), (.173, .21)], (0, 0, 0), "roof", n=10)
    lathe([(.1, .4), (.125, .41), (.125, .45), (0, .47)], (0, 0, 0), "roof", n=10)


@model("Wool", lies=False)
def wool_ball():
    ball(.2, (0, 0, .2), ("#FFD3E2", "#F79CBD"), level=1)
    for k, offset in enumerate((-.08, 0, .08)):
        with at((0, 0, .2), rx=.5, ry=.7):
            radius = math.sqrt(.2 ** 2 - offset ** 2)
            tube([(radius * math.cos(i * TAU / 9), radius * math.sin(i * TAU / 9), offset) for i in range(9)], .028, ("#FFE8F0", "#F583AC")[k % 2], 3, True)
    capsule((.1, -.12, .05), (.27, -.2, .03), .024, "#F583AC", n=4)
