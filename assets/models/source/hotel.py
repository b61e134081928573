"""The hotel: guest houses in three sizes, the reception, its people and their props."""
import math
from functools import partial

from clips import Pose, skeleton, stand, wave
from people import face, hair, legs, person, shirt
from toy import at, ball, box, capsule, clip, cloth, cyl, lathe, model, plain, round_rect, slab, tube

DEPTH, FRONT, DOOR = 1.9, -.95, -.7          # the same at every level, so that door and markers stay where they are
UPRIGHT = (math.pi / 2, 0, 0)
# Tiles in a normal, a light and a dark tone, and the ridge. Each farm has its own.
BLUE = ("roof", "roofLight", "roofDark", "#8BBBFB")
GREEN = ("#2FA58C", "#4CBFA4", "#228873", "#7FD8C0")
TERRACOTTA = ("#E8703E", "#F58F58", "#CF5A32", "#FAB07C")


def window(x, y, z, flowers=True):
    box((.72, .1, .62), (x, y - .02, z), "woodLight", .03)
    with plain():
        for side in (-1, 1):
            box((.25, .02, .46), (x + side * .15, y - .07, z + .08), ("#B6EAFF", "#7FD2FA"), 0)
    if flowers:
        box((.8, .2, .12), (x, y - .12, z - .08), "wood", .03)
        for k in range(4):
            ball(.095, (x - .27 + k * .18, y - .14, z + .06), ("#FF8FA8", "white", "leafLight", "#FF8FA8")[k], level=0)


def tiled_roof(width, eaves, rise, tiles):
    normal, light, dark, ridge = tiles
    slope, length = math.atan2(rise, DEPTH / 2), math.hypot(rise, DEPTH / 2) + .12
    columns, rows = round(width / .48), 3
    wide = (width + .3) / columns
    with at((0, 0, eaves + rise), rx=-slope):
        box((width + .3, length, .1), (0, length / 2, 0), dark, .03)
    with at((0, 0, eaves + rise), rx=slope):
        for j in range(rows):
            for i in range(columns):
                place = ((i - (columns - 1) / 2) * wide, -(j + .5) * length / rows, .03 - .012 * j)
                box((wide - .01, length / rows + .06, .1), place, (normal, light, dark, normal)[(i + 2 * j + i // 3) % 4], .035, (-.07, 0, 0))
    box((width + .36, .24, .15), (0, 0, eaves + rise + .03), ridge, .06)


def house(width, eaves, rise, tiles):
    slab(round_rect(width + .3, DEPTH + .3, .15, 2), .14, (0, 0, -.01), ("#E4DED4", "stoneDark"), .04)
    outline = [(-DEPTH / 2, .1), (DEPTH / 2, .1), (DEPTH / 2, eaves), (0, eaves + rise), (-DEPTH / 2, eaves)]
    slab(outline, width, (-width / 2, 0, 0), "#FFF3D8", .04, (math.pi / 2, 0, math.pi / 2))
    for side in (-1, 1):
        box((.16, .12, eaves - .1), (side * (width / 2 - .06), FRONT, .12), "wood", .03)
    box((.8, .1, 1.16), (DOOR, FRONT - .02, .12), "woodDark", .03)
    box((.62, .12, 1.05), (DOOR, FRONT - .04, .12), "blue", .04)
    ball(.055, (DOOR + .2, FRONT - .12, .62), "yellow", level=0)
    box((.95, .3, .09), (DOOR, FRONT - .26, 0), "stoneDark", .03)
    tiled_roof(width, eaves, rise, tiles)
    with at((width / 2 - .6, .3, eaves + rise - .4)):
        box((.34, .34, .62), (0, 0, 0), ("#E9735E", "#D25848"), .04)
        box((.44, .44, .12), (0, 0, .58), "cream", .03)


def dormer(x, z):
    with at((x, -.62, z)):
        slab([(-.36, 0), (.36, 0), (.36, .42), (0, .68), (-.36, .42)], .6, (0, .4, 0), "#FFF3D8", .03, UPRIGHT)
        cyl(.17, .05, (0, -.18, .3), "woodLight", rot=UPRIGHT, bevel=.01, n=10)
        with plain():
            cyl(.12, .05, (0, -.2, .3), "waterLight", rot=UPRIGHT, bevel=.01, n=10)
        for side in (-1, 1):
            with at((0, .1, .68), ry=side * .63):
                box((.58, .76, .08), (side * .27, 0, 0), "coral", .03)


@model("HotelHome1")
def small_home(tiles=BLUE):
    house(2.6, 1.6, .8, tiles)
    window(.55, FRONT, .6)


@model("HotelHome2")
def wide_home(tiles=BLUE):
    house(3.2, 1.6, .95, tiles)
    window(.25, FRONT, .6)
    window(1.08, FRONT, .6)
    dormer(DOOR, 1.78)


@model("HotelHome3")
def tall_home(tiles=BLUE):
    house(3.4, 2.6, .8, tiles)
    box((3.4, .14, .13), (0, FRONT, 1.42), "wood", .03)
    for x in (.3, 1.15):
        window(x, FRONT, .55)
    for x in (DOOR, .3, 1.15):
        window(x, FRONT, 1.72, x == DOOR)
    with at((DOOR, FRONT, 1.44), rx=.5):
        for i in range(5):
            box((.22, .42, .06), ((i - 2) * .21, -.2, 0), ("coral", "cream")[i % 2], .02)
    dormer(.25, 2.72)


for level, home in enumerate((small_home, wide_home, tall_home), 1):
    model(f"ValleyHome{level}")(partial(home, GREEN))
    model(f"CoastHome{level}")(partial(home, TERRACOTTA))


def bed(blanket):
    box((1, .56, .14), (0, 0, .12), "wood", .04)
    box((.1, .6, .56), (-.5, 0, 0), "woodDark", .04)
    box((.1, .6, .36), (.5, 0, 0), "woodDark", .04)
    box((.26, .44, .14), (-.29, 0, .26), "white", .06)
    box((.62, .58, .17), (.15, 0, .22), blanket, .06)


@model("Bed", lies=False)
def free_bed():
    bed("roof")


@model("BedTaken", lies=False)
def taken_bed():
    """Its guest may be in or out."""
    bed("roof")
    with at((.14, -.1, .37)):
        box((.6, .26, .42), (0, 0, 0), "coral", .06)
        for x in (-.17, .17):
            box((.08, .28, .44), (x, 0, -.01), "straw", .02)
        tube([(-.11, 0, .4), (-.08, 0, .51), (.08, 0, .51), (.11, 0, .4)], .035, "woodDark")


@model("Reception")
def reception():
    slab(round_rect(2.1, 1.9, .2, 2), .08, (0, .15, -.01), "#E9C58B", .03)
    box((1.8, .1, 1.9), (0, .98, .05), "woodLight", .04)
    for side in (-1, 1):
        box((.15, .15, 2.1), (side * .92, .92, .05), "wood", .04)
    box((1.7, .5, .62), (0, -.45, .05), "cream", .05)
    box((1.4, .06, .36), (0, -.7, .16), "roof", .03)
    box((1.86, .64, .1), (0, -.45, .66), "wood", .04)
    box((.42, .3, .06), (-.5, -.48, .76), "coral", .02, (0, 0, .15))
    lathe([(.13, 0), (.12, .07), (.06, .13), (.025, .14), (.025, .19), (0, .2)], (.55, -.48, .76), "yellow", n=10)
    with at((0, .9, 2.25), rx=.85):
        slab(round_rect(2.05, 1, .3), .1, (0, 0, 0), "roof", .04)
        slab(round_rect(1.83, .8, .22), .04, (0, 0, .09), "white", .01)
        with at((0, -.26, .16), rx=-1.25, scale=(1.05, .25, .95)):
            bed("roof")


def broom():
    capsule((0, 0, -.3), (0, 0, .5), .035, "wood")
    lathe([(0, -.72), (.22, -.72), (.16, -.48), (.07, -.3), (0, -.28)], (0, 0, 0), ("wheat", "straw"), n=8, scale=(1, .6, 1))
    cyl(.11, .08, (0, 0, -.4), "coral", .08, .01)


@model("Broom", lies=False)
def broom_icon():
    with at((0, 0, .7), ry=.6, scale=(1.5, 1.5, 1)):
        broom()


@model("HandBroom", walks=True, lies=False)
def hand_broom():
    """Hangs at HandR."""
    with at((0, 0, .14), rx=.15, scale=.92):
        broom()


@model("Suitcase", walks=True, lies=False)
def suitcase():
    """Hangs at HandL."""
    box((.18, .5, .32), (.05, 0, -.44), "coral", .05)
    for y in (-.14, .14):
        box((.2, .06, .34), (.05, y, -.45), "straw", 0)
    tube([(.03, -.09, -.13), (.03, -.06, -.04), (.03, .06, -.04), (.03, .09, -.13)], .025, "woodDark")


@model("Litter")
def litter():
    for k, (x, y, colour) in enumerate(((-.55, .1, "white"), (.5, -.05, "#FF8FA8"), (.68, .2, "white"), (-.3, -.3, "straw"))):
        ball((.13, .11, .09), (x, y, .06), colour, (k, k, 0), level=0)
    with plain():
        for k, (x, y) in enumerate(((-.1, .15), (.15, -.1), (-.62, -.2), (.35, .22))):
            lathe([(.14, 0), (0, .01)], (x, y, .04), "soil", n=7, rot=(0, 0, k), scale=(1, .65, 1))


# ---------------------------------------------------------------- people

@model("Receptionist", walks=True)
def receptionist():
    def trunk():
        shirt("white", "blueDark")
        cloth([(.312, .5), (.3, .66), (.255, .82)], -1.2, 1.2, "blue", .03, 6)
        with plain():
            for side in (-1, 1):
                ball((.06, .03, .045), (side * .055, -.22, .9), "coral", level=0)

    def head():
        face(brows="#33231E")
        hair("#33231E")
        with at((0, .08, 1.66), rx=-.3):
            cyl(.3, .2, (0, 0, 0), "blue", .32)
            cyl(.315, .05, (0, 0, .03), "yellow", bevel=.01)

    person(legs("blueDark", "dark"), trunk, head, "white", "skin")


def housekeeper_head():
    face(brows="hair")
    hair("hair")
    with at((0, .03, 1.42), rx=-.62):
        lathe([(.46, 0), (.475, .06), (.42, .22), (.26, .37), (0, .42)], (0, 0, 0), "roofLight", n=14)
    for side in (-1, 1):
        ball((.14, .06, .09), (side * .13, -.08, 1.84), "white", (0, -side * .5, 0), level=1)


@model("Housekeeper", walks=True)
def housekeeper():
    def trunk():
        lathe([(0, .28), (.34, .29), (.36, .34), (.32, .52), (.25, .76), (.18, .95), (0, 1)], (0, 0, 0), ("roofLight", "roof"), n=12)
        cloth([(.375, .33), (.345, .5), (.29, .68), (.25, .84)], -.8, .8, "white", .03, 6)

    person(legs("white", "blueDark"), trunk, housekeeper_head, "roofLight", "skin", "skin")


@model("GuestBeanie", walks=True)
def guest_beanie():
    skin = "#B9744A"

    def head():
        face(skin, brows="#33231E")
        hair("#33231E")
        with at((0, .06, 1.52), rx=-.4):
            lathe([(.42, 0), (.46, .04), (.45, .13), (.41, .15), (.33, .3), (0, .39)], (0, 0, 0), "coral", n=14)
            ball(.11, (0, 0, .44), "cream", level=1)

    person(legs("#56628A", "white"), lambda: shirt("violet", "#56628A"), head, "violet", skin)


@model("GuestBun", walks=True)
def guest_bun():
    def head():
        face(smile=1.2)
        hair("hair")
        ball((.26, .08, .1), (.05, -.34, 1.6), "hair", (.5, .2, 0), level=1)
        ball(.2, (0, .2, 1.85), "hair", level=1)

    person(legs("blue", "woodDark"), lambda: shirt("orange", "blue"), head, "orange", "skin")


@model("GuestGranny", walks=True)
def guest_granny():
    grey = "#E9E6EE"

    def trunk():
        lathe([(0, .26), (.36, .27), (.38, .33), (.34, .52), (.27, .76), (.18, .95), (0, 1)], (0, 0, 0), ("#F88CBE", "#D9589A"), n=12)

    def head():
        face(brows=grey, glasses=True)
        hair(grey)
        for x, y, z in ((-.36, -.1, 1.52), (.36, -.1, 1.52), (-.16, -.25, 1.68), (.16, -.25, 1.68), (0, .1, 1.78)):
            ball(.16, (x, y, z), grey, level=1)

    person(legs("skin", "#D9589A"), trunk, head, "#F88CBE", "skin")


def sweep(t):
    p = Pose().trunk("Hips", turn=8 * wave(t), move=(.03 * wave(t), 0, -.015))
    p.trunk("Body", lean=14, turn=20 * wave(t), tilt=-4 * wave(t))
    p.trunk("Head", lean=-14, turn=-14 * wave(t, late=.05))
    p.arm("R", forwards=42, inwards=26 + 24 * wave(t, late=.06), hand=-6)
    p.arm("L", forwards=52, inwards=44 - 8 * wave(t, late=.06), hand=20)
    return stand(p)


@model("HotelClips", walks=True)
def hotel_clips():
    skeleton()
    clip("Sweep", .6, sweep)
