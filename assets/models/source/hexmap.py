"""The hex map: tiles, roads, scenery, buildings and cars.

A hex is 3.8 from tip to tip, with its tips along y and its top at height 0. Most of the map is on the screen at once, so
these models use far fewer triangles than the farm's. Each decor has a "...Plaster" twin, shown until its hex is bought.
"""
import math
from random import Random

import numpy as np

from toy import TAU, add, at, ball, blade, box, circle, clip, cyl, lathe, linear, model, part, plain, recolour, round_rect, slab, star, tube

RADIUS = 1.9
TO_EDGE = RADIUS * math.sqrt(3) / 2
SEA_LEVEL = -.7
UPRIGHT = (math.pi / 2, 0, 0)
GLASS = ("#B6EAFF", "#7FD2FA")
WALL = ("#FFF6E2", "#F7DFB6")
SNOW = ("#FFFFFF", "#DCEBFA")


def hexagon(radius):
    return [(radius * math.sin(-i * TAU / 6), radius * math.cos(i * TAU / 6)) for i in range(6)]


def flat(outline, height, colour):
    """A convex outline lying on the ground."""
    with plain():
        add([(x, y, height) for x, y in outline], [(0, 0, 1)] * len(outline), [(0, i, i + 1) for i in range(1, len(outline) - 1)], colour)


def strip(start, end, width, height, colour):
    flat([(start, -width / 2), (end, -width / 2), (end, width / 2), (start, width / 2)], height, colour)


def blob(radius, place, colour, n=10, squash=.92):
    """A ball with fewer triangles on its underside."""
    angles = (-90, -40, -5, 30, 62, 90)
    lathe([(radius * round(math.cos(math.radians(a)), 6), radius * squash * math.sin(math.radians(a))) for a in angles], place, colour, n, crease=89)


def plaster(colours):
    brightness = (colours @ [.3, .6, .1])[:, None] ** .5
    return linear("#CDBC9E") + (linear("#FFF8E8") - linear("#CDBC9E")) * np.clip(brightness, 0, 1)


def decor(name, has_twin=True):
    """Registers a model and its plaster twin."""
    def register(build):
        model(name)(build)
        if has_twin:
            model(name + "Plaster")(lambda: (build(), recolour(plaster)))
        return build
    return register


def idle(seconds, pose):
    clip("Idle", seconds, lambda t: {"Moving": pose(t)}, rate=12)


# ---------------------------------------------------------------- tiles

def tile(top, side):
    with plain():
        slab(hexagon(RADIUS), .9, (0, 0, -.97), side, .09)
        slab(hexagon(RADIUS * .945), .14, (0, 0, -.14), top, .06)
    flat(hexagon(RADIUS + .5), SEA_LEVEL - .03, "#62CDF0")
    flat(hexagon(RADIUS + .16), SEA_LEVEL, "#D6F4FF")


EARTH, SANDSTONE, ROCK = ("#B98A5E", "#8F6544"), ("#DDB478", "#B98A56"), ("#A9BBD3", "#8497B5")
for tile_name, tile_top, tile_side in (
        ("Grass", ("#A9DD62", "#7FC24B"), EARTH), ("GrassDark", ("#97D256", "#72B845"), EARTH),
        ("Autumn", ("#D9D465", "#B9B04A"), EARTH), ("AutumnDark", ("#E6C560", "#C6A148"), EARTH),
        ("Sand", ("#FBE7B0", "#E8C886"), SANDSTONE), ("SandDark", ("#F4DA9A", "#DFBA78"), SANDSTONE),
        ("Snow", ("#FFFFFF", "#E0EFFF"), ROCK), ("SnowDark", ("#F0F8FF", "#D2E6FF"), ROCK),
        ("Plaster", ("#E9DDC2", "#D3C29E"), ("#CDBB98", "#AE9C7C"))):
    model("MapTile" + tile_name, lies=False)(lambda top=tile_top, side=tile_side: tile(top, side))


@model("MapTileLocked", lies=False)
def locked_tile():
    tile(("#D2DEEF", "#B4C4DC"), ("#B4C3D9", "#95A6C1"))
    for x, y, turn, size in ((-.35, .4, .3, 1.25), (.9, -.75, -.5, .72)):
        with at((x, y, .42 * size), turn, size), plain():
            for place, radius in (((0, 0, .1), .74), ((.74, .08, -.04), .54), ((-.72, -.08, -.04), .56), ((.1, -.5, -.1), .46)):
                blob(radius, place, ("#FFFFFF", "#DCE8FA"), n=14, squash=.7)


@model("MapForSale", lies=False)
def for_sale():
    """The dashed outline on a hex that can be bought."""
    for side in range(6):
        with at(rz=side * TAU / 6), at((TO_EDGE * .82, 0, 0), math.pi / 2):
            for middle in (-.52, 0, .52):
                strip(middle - .16, middle + .16, .1, .05, "white")


# ---------------------------------------------------------------- roads

def road_arm(start=0):
    strip(start, TO_EDGE + .01, .94, .02, "#FFF0D0")
    strip(start, TO_EDGE + .01, .78, .035, "#8E8BB5")
    for middle in (.68, 1.32):
        strip(middle - .11, middle + .11, .06, .05, "white")


def road(exits):
    """Bit n of exits: an arm n x 60 degrees counter-clockwise from +x."""
    flat(circle(.47, 12), .02, "#FFF0D0")
    flat(circle(.39, 12), .035, "#8E8BB5")
    for direction in range(6):
        if exits >> direction & 1:
            with at(rz=direction * TAU / 6):
                road_arm()


# One model for each pattern of exits, in the rotation with the smallest number; the game turns it.
for pattern in sorted({min((exits >> i | exits << 6 - i) & 63 for i in range(6)) for exits in range(1, 64)}):
    decor(f"MapRoad{pattern:02}")(lambda exits=pattern: road(exits))


@model("MapDriveway")
def driveway():
    road_arm(.4)


# ---------------------------------------------------------------- plants and scenery

GREEN, RED, GOLD, ORANGE = ("#A5E05A", "#3F9C3E"), ("#FF8A5C", "#C9402E"), ("#FFDC5A", "#E09A22"), ("#FFB04A", "#D9692A")


def tree(x, y, size, leaves=GREEN):
    with at((x, y, 0), x * 5, size):
        lathe([(.24, 0), (.15, .2), (.15, .9)], (0, 0, 0), "woodDark", n=6)
        for place, radius in (((0, 0, 1.5), .78), ((-.5, -.15, 1.12), .5), ((.5, -.1, 1.15), .52), ((.08, .05, 2), .48)):
            blob(radius, place, leaves, n=12 if radius > .6 else 9)


def fir(x, y, size, needles=("#74CC6C", "#2C8C58")):
    with at((x, y, 0), 0, size):
        lathe([(.2, 0), (.15, .6)], (0, 0, 0), "woodDark", n=6)
        for radius, z, height in ((.85, .45, 1), (.68, 1.05, .9), (.46, 1.6, .85)):
            lathe([(radius * .8, 0), (radius, .12), (radius * .5, height * .62), (0, height)], (0, 0, z), needles, n=11, crease=89)


def palm(x, y, size, lean):
    with at((x, y, 0), lean, size):
        tube([(0, 0, 0), (.06, 0, .6), (.2, 0, 1.2), (.4, 0, 1.75)], .11, ("#D9A566", "#A9743F"), n=6)
        for i in range(6):
            with at((.4, 0, 1.8), i * TAU / 6 + .3), at(ry=.38):
                lathe([(0, 0), (.2, .3), (.24, .6), (0, 1.05)], (0, 0, 0), ("#3FA84A", "#8FDC5A"), 6, (0, math.pi / 2, 0), (.35, 1, 1), crease=89)
        for side in (-1, 1):
            ball(.11, (.4 + side * .1, -.12, 1.6), "#7A4B33", level=0)


def bush(x, y, size=1, leaves=("#92D650", "#3F9C3E")):
    with at((x, y, 0), x * 3, size):
        for place, radius in (((0, 0, .14), .24), ((-.22, .04, .09), .17), ((.22, 0, .1), .18)):
            blob(radius, place, leaves, n=7)


def flowers(x, y, colours=("white", "#FFB23A")):
    for i, colour in enumerate(colours):
        with at((x + i * .22, y + i % 2 * .17, .1), i, rx=.35):
            with plain():
                petals = [(math.cos(k * TAU / 15) * (.07, .14, .14)[k % 3], math.sin(k * TAU / 15) * (.07, .14, .14)[k % 3], 0) for k in range(15)]
                add([(0, 0, 0), *petals], [(0, 0, 1)] * 16, [(0, k + 1, (k + 1) % 15 + 1) for k in range(15)], colour)
            flat(circle(.05, 6), .015, "#F58A2E" if colour != "white" else "yellow")


def tuft(x, y, colour=("#8FD24E", "#4FA83A")):
    for lean, height in ((-.12, .2), (0, .28), (.12, .21)):
        blade((x + lean * .5, y, 0), (x + lean * 1.5, y, height), .045, colour, n=3)


def pumpkin(x, y, size, z=0):
    with at((x, y, z), 0, size):
        for i in range(5):
            blob(.27, (.17 * math.cos(i * TAU / 5), .17 * math.sin(i * TAU / 5), .26), ("#FFA53A", "#E8772E"), n=7 if size < 1 else 9, squash=1.1)
        blade((0, 0, .45), (.05, 0, .75), .07, "leafDark", n=4)


def hay(x, y, turn):
    with at((x, y, .27), turn):
        cyl(.27, .46, (0, .23, 0), ("straw", "wheat"), bevel=.06, rot=UPRIGHT, n=10)


def starfish(x, y, colour="coral"):
    slab(star(.2, .09), .05, (x, y, 0), colour, .02, (0, 0, x * 4))


def pond(water, rim):
    flat(circle(1.26, 20, 1.16), .02, rim)
    flat(circle(1.1, 20, 1), .035, water)


def roadside(name, *things):
    """Stands in three corners of a road hex, which no arm covers."""
    def build():
        for corner, thing in zip((1, 3, 4), things):
            thing(*hexagon(1.36)[corner])
    model("MapVerge" + name)(build)


roadside("Flowers", flowers, bush, tuft)
roadside("Autumn", lambda x, y: pumpkin(x, y, .5), lambda x, y: bush(x, y, 1, ORANGE), lambda x, y: tuft(x, y, GOLD))
roadside("Beach", starfish, lambda x, y: blob(.2, (x, y, .03), ("#E4DED4", "stoneDark"), n=7, squash=.7), tuft)
roadside("Snow", lambda x, y: fir(x, y, .34, ("#FFFFFF", "#3C9670")), lambda x, y: bush(x, y, 1, SNOW))


@decor("MapWood")
def wood():
    tree(-.62, .42, .82)
    fir(.62, .55, .9)
    tree(.1, -.55, .66)
    bush(-.85, -.6)
    flowers(.8, -.65)


@decor("MapMeadow")
def meadow():
    tree(.55, .6, .72)
    for x, y in ((.2, .22), (.85, .2), (.55, .1)):
        ball(.09, (x, y, 1.05 + x * .1), "red", level=0)
    bush(-.8, .55, 1.2)
    for x, y, colours in ((-.9, -.35, ("#FFA9C2", "white")), (-.25, -.9, ("white", "#FFB23A", "#FFA9C2")), (.55, -.5, ("#FFB23A", "white")), (-.3, -.1, ("white",))):
        flowers(x, y, colours)
    tuft(1.1, -.1)


@decor("MapPond")
def duck_pond():
    pond("water", "#F2DFA6")
    fir(.95, .85, .62)
    tuft(-1.15, .55)
    flat([(x - .55, y + .45) for x, y in circle(.16, 8)], .05, "leaf")
    with part("Moving"), at((.5, 0, .06), math.pi):
        ball((.16, .23, .13), (0, 0, .06), "white", level=1)
        ball(.11, (0, -.15, .25), "white", level=1)
        blade((0, -.22, .24), (0, -.36, .23), .05, "orange", n=4)
    idle(12, lambda t: ((0, 0, t * TAU), (0, 0, 0), (1, 1, 1)))


@decor("MapAutumnWood")
def autumn_wood():
    tree(-.62, .45, .8, RED)
    tree(.65, .5, .86, GOLD)
    tree(-.05, -.55, .66, ORANGE)
    bush(.85, -.55, 1, RED)


@decor("MapField")
def field():
    slab(round_rect(2.2, 1.5, .25, 2), .07, (0, .2, 0), "soil", .03)
    for row in range(3):
        for i in range(6):
            blade((-.85 + i * .34, .65 - row * .45, .03), (-.82 + i * .34, .65 - row * .45, .62), .15, ("#FFD95A", "wheatDark"), n=5)
    hay(.45, -.95, .5)
    pumpkin(-.45, -.95, .6)


@decor("MapPalms")
def palms():
    palm(-.5, .35, 1.05, 2.8)
    palm(.45, .1, .82, .2)
    bush(-.2, -.7, 1.1)
    starfish(.75, -.75)


@decor("MapBeach")
def beach():
    with at((-.35, .3, 0), rx=.12):
        lathe([(.04, 0), (.04, 1.2)], (0, 0, 0), "cream", n=5)
        for i in range(8):
            a, b = i * TAU / 8, (i + 1) * TAU / 8
            points = [(0, 0, 1.35)] + [(r * math.cos(k), r * math.sin(k), z) for r, z in ((.5, 1.24), (.85, .98)) for k in (a, b)]
            add(points, [(x * .6, y * .6, 1) for x, y, _ in points], [(0, 1, 2), (1, 3, 4), (1, 4, 2)], ("coral", "cream")[i % 2])
    with at((.35, -.55, 0), .5):
        for i in range(5):
            strip(-.55 + i * .22, -.33 + i * .22, .6, .03, ("teal", "white")[i % 2])
    blob(.2, (.95, .4, .17), ("yellow", "coral"))
    starfish(-.85, -.65, "orange")


@decor("MapFirs")
def firs():
    for x, y, size in ((-.62, .45, .95), (.62, .5, .8), (.05, -.55, .7)):
        fir(x, y, size, ("#FFFFFF", "#23805C"))
    bush(-.85, -.6, 1, SNOW)


@decor("MapIcePond")
def ice_pond():
    pond("#A6E2FA", "white")
    fir(-.95, .85, .6, ("#FFFFFF", "#23805C"))
    with part("Moving"), at((.55, 0, .04), math.pi):
        blob(.19, (0, 0, .2), "#3D4A66", squash=1.5)
        blob(.14, (0, -.08, .17), "white", n=7, squash=1.4)
        blade((0, -.12, .37), (0, -.28, .35), .05, "orange", n=4)
    idle(6, lambda t: ((0, 0, t * TAU), (0, 0, 0), (1, 1, 1)))


@decor("MapSnowman")
def snowman():
    fir(.75, .6, .72, ("#FFFFFF", "#23805C"))
    with at((-.25, -.15, 0), rx=-.15):
        blob(.52, (0, 0, .4), SNOW, n=12)
        blob(.36, (0, 0, 1.05), SNOW, n=12)
        cyl(.34, .12, (0, 0, .76), "coral", n=10)
        cyl(.3, .05, (0, .04, 1.33), "dark", n=10)
        cyl(.2, .28, (0, .04, 1.36), "dark", n=10)
        blade((0, -.3, 1.06), (0, -.62, 1.04), .07, "orange")
        for side in (-1, 1):
            ball(.045, (side * .13, -.3, 1.18), "dark", level=0)
            blade((side * .42, 0, .62), (side * .9, 0, .95), .04, "woodDark", n=4)


# ---------------------------------------------------------------- buildings

def awning(width, front, height, colour):
    for i in range(7):
        x, stripe = (i - 3) * width / 7, (colour, "cream")[i % 2]
        with at((x, front, height), rx=.62), plain():
            box((width / 7, .42, .06), (0, -.2, 0), stripe, 0)
        with at((x, front - .36, height - .2), rx=math.pi / 2):
            flat([(width / 14 * math.cos(k * math.pi / 4), -width / 14 * math.sin(k * math.pi / 4)) for k in range(5)], 0, stripe)


def shop(colour, light, emblem):
    with at((0, .2, 0), scale=1.16):
        box((1.78, 1.3, .1), (0, -.08, 0), "stone", .03)
        box((1.55, 1, 1.3), (0, 0, .08), WALL, .06)
        box((1.72, 1.16, .16), (0, 0, 1.34), colour, .06)
        flat(round_rect(1.44, .88, .08, 1), 1.51, light)
        box((.4, .08, .72), (-.4, -.5, .1), "wood", .03)
        ball(.04, (-.28, -.56, .45), "yellow", level=0)
        box((.72, .08, .5), (.3, -.5, .28), GLASS, .03)
        box((.8, .14, .08), (.3, -.53, .22), "woodLight", 0)
        awning(1.62, -.5, 1.26, colour)
        with part("Moving", (0, 0, 1.52)), at((0, 0, 1.52), scale=1.12):
            emblem()
    idle(3, lambda t: ((0, 0, .22 * math.sin(t * TAU)), (0, 0, .04 - .04 * math.cos(2 * t * TAU)), (1, 1, 1)))


def bread():
    with at((0, 0, .17), .15):
        lathe([(0, -.48), (.15, -.38), (.21, -.15), (.21, .15), (.15, .38), (0, .48)], (0, 0, 0), "#E09A48", 10, (0, math.pi / 2, 0), crease=89)
        for x in (-.2, 0, .2):
            ball((.045, .14, .05), (x, -.04, .17), "#FFE1A6", (0, 0, .4), level=0)


def cheese():
    with at(rz=.5):
        slab([(-.4, -.25), (.4, -.25), (0, .45)], .3, (0, 0, 0), "#FFD24A", .05)
        for place in ((-.15, -.24, .18), (.13, -.24, .1), (.03, .03, .28)):
            ball(.07, place, "#F0A92C", level=0)


def juice():
    lathe([(.18, 0), (.25, .55), (0, .55)], (0, 0, 0), ("#FFB23A", "orange"), n=12)
    tube([(.04, 0, .5), (.14, 0, .8), (.28, 0, .84)], .035, "coral")
    cyl(.16, .05, (-.2, -.05, .56), "yellow", rot=UPRIGHT, bevel=.015, n=10)


def eggs():
    lathe([(.28, 0), (.4, .2), (.33, .2), (0, .1)], (0, 0, 0), "wood", n=12)
    for i in range(3):
        blob(.15, (.15 * math.cos(i * 2.1), .15 * math.sin(i * 2.1), .28), "white", n=8, squash=1.3)


def blossom():
    with at((0, -.05, .36), rx=.9):
        for i in range(6):
            blob(.18, (.24 * math.cos(i * TAU / 6), .24 * math.sin(i * TAU / 6), 0), "#FF6FA3", n=8, squash=.45)
        blob(.16, (0, 0, .05), "yellow", n=8, squash=.7)


def ice_cream():
    with at(rx=-.35):
        lathe([(0, -.05), (.2, .45)], (0, 0, 0), "woodLight", n=10)
        blob(.24, (0, 0, .52), "#FF9EC0")
        blob(.17, (0, 0, .76), "cream", n=8)


def fish():
    with at((.08, 0, .3), rx=-.6):
        lathe([(0, -.36), (.13, -.26), (.25, 0), (.19, .24), (0, .38)], (0, 0, 0), "orange", 10, (0, math.pi / 2, 0), (1, .55, 1), crease=89)
        slab([(-.26, 0), (-.58, .22), (-.58, -.22)], .08, (0, .04, 0), "coral", .02, UPRIGHT)
        ball(.045, (.2, -.11, .06), "dark", level=0)


def swim_ring():
    with at((0, 0, .34), rx=.8):
        for i in range(6):
            tube([(.3 * math.cos((i + k / 2) * TAU / 6), .3 * math.sin((i + k / 2) * TAU / 6), 0) for k in range(3)], .12, ("coral", "white")[i % 2], n=6)


def mug():
    lathe([(.22, 0), (.28, .08), (.28, .46), (.23, .46), (.23, .4)], (0, 0, 0), "white", n=12)
    flat(circle(.24, 12), .41, "#7A4526")
    tube([(.27 + .17 * math.sin(k * math.pi / 4), 0, .25 + .13 * math.cos(k * math.pi / 4)) for k in range(5)], .045, "white")


def woolly_hat():
    lathe([(.32, .1), (.28, .34), (.15, .52), (0, .56)], (0, 0, 0), "coral", n=12)
    cyl(.37, .16, (0, 0, 0), "white", bevel=.06, n=12)
    blob(.13, (0, 0, .62), "white", n=8)


def gift():
    with at(rz=.5):
        box((.56, .56, .42), (0, 0, 0), "red", .04)
        for size in ((.59, .13, .44), (.13, .59, .44)):
            box(size, (0, 0, 0), "yellow", 0)
        for side in (-1, 1):
            ball((.14, .08, .1), (side * .12, 0, .52), "yellow", level=0)


for shop_name, *shop_look in (
        ("Bakery", "#E98B3A", "#FFC07A", bread), ("Cheese", "violet", "#BCA3F5", cheese), ("Juice", "leaf", "leafLight", juice),
        ("Eggs", "yellow", "#FFE28A", eggs), ("Flowers", "#F77FA8", "#FFC4D8", blossom), ("Pumpkins", "#3F9C6E", "#86D0A0", lambda: pumpkin(0, 0, 1)),
        ("IceCream", "teal", "#8BE3D6", ice_cream), ("Fish", "blue", "#8BBBFB", fish), ("Swim", "#45BDF7", "#A9E4FF", swim_ring),
        ("Cocoa", "#A9603C", "#D9A070", mug), ("Knits", "#5A62C9", "#A3A9F2", woolly_hat), ("Gifts", "#2F9A58", "#8FD8A0", gift)):
    decor("MapShop" + shop_name)(lambda look=shop_look: shop(*look))


@decor("MapStock")
def stock():
    with at((0, .2, 0)):
        box((2.3, 1.6, .1), (0, -.05, 0), "stone", .04)
        box((1.9, 1.2, .95), (0, 0, .08), ("#DCE6F5", "#BCCBE3"), .05)
        arch = [(math.cos(k * math.pi / 10), .62 * math.sin(k * math.pi / 10)) for k in range(11)]
        slab(arch, 1.36, (0, .72, 1), "roof", .05, UPRIGHT)
        for y in (-.52, .12, .72):
            slab([(x * 1.03, z * 1.05) for x, z in arch], .12, (0, y + .01, .99), "roofLight", .03, UPRIGHT)
        cyl(.17, .05, (0, -.62, 1.27), "cream", rot=UPRIGHT, bevel=.01, n=10)
        box((1, .08, .78), (0, -.6, .1), "wood", .03)
        for k in range(4):
            box((.94, .1, .05), (0, -.61, .2 + k * .18), "woodLight", 0)
        for x, z in ((-.85, .05), (-.78, .35), (.85, .05)):
            box((.34, .34, .3), (x, -.88, z), "woodLight", .04)


def barn(roof):
    width, depth, height = 1.9, 1.45, 1.05
    box((width + .14, depth + .14, .12), (0, 0, 0), "stone", .04)
    box((width, depth, height), (0, 0, .06), ("#F25C49", "#DB4534"), .04)
    slab([(-width / 2, 0), (width / 2, 0), (width / 2 - .22, .44), (0, .74), (-width / 2 + .22, .44)], depth, (0, depth / 2, height + .04), "#F25C49", .02, UPRIGHT)
    box((.86, .08, .84), (0, -depth / 2 - .02, .08), "cream", .02)
    box((.72, .1, .74), (0, -depth / 2 - .03, .1), "#E9513F", 0)
    cyl(.17, .06, (0, -depth / 2 + .01, height + .32), "cream", rot=UPRIGHT, bevel=.01, n=10)
    cyl(.11, .08, (0, -depth / 2, height + .32), "#7A4B33", rot=UPRIGHT, bevel=.01, n=10)
    for side in (-1, 1):
        with at((0, -depth / 2 - .09, .47), ry=side * .77):
            box((.07, .04, 1), (0, 0, -.5), "cream", 0)
        for (x0, z0), (x1, z1) in (((width / 2 + .08, -.08), (width / 2 - .18, .5)), ((width / 2 - .16, .46), (0, .8))):
            with at((side * (x0 + x1) / 2, 0, (z0 + z1) / 2 + height + .04), ry=-math.atan2(z1 - z0, side * (x1 - x0))):
                box((math.hypot(x1 - x0, z1 - z0) + .08, depth + .16, .09), (0, 0, -.045), roof, .03)


def windmill(x, y, height, size, colour):
    with part("Moving", (x, y, height)):
        ball(.08 * size, (x, y, height), "woodDark", level=0)
        for i in range(4):
            with at((x, y, height), ry=i * TAU / 4 + .4, scale=size):
                box((.2, .04, .52), (.06, 0, .1), colour, 0, taper=(1.3, 1))
    idle(5, lambda t: ((0, t * TAU, 0), (0, 0, 0), (1, 1, 1)))


@decor("MapFarm")
def farm():
    with at((0, .2, 0)):
        barn("#9A6A4C")
    hay(1.15, -.62, .5)
    flowers(-1.1, -.8)
    lathe([(.06, 0), (.04, 1.5)], (-1.22, .05, 0), "wood", n=5)
    windmill(-1.22, -.02, 1.5, .6, "cream")


@decor("MapFarmFinished", has_twin=False)
def finished_farm():
    with at((.18, .1, 0), scale=.95):
        barn(("#FFD84F", "#FFB81E"))
        with at((0, -.55, 2.22), rx=-.4):
            slab(star(.4, .2), .14, (0, .07, 0), "white", .05, UPRIGHT)
    lathe([(.44, 0), (.32, 1.7)], (-1.05, .4, 0), WALL, n=10)
    lathe([(.42, 1.66), (.3, 1.98), (0, 2.2)], (-1.05, .4, 0), "roof", n=10)
    windmill(-1.05, -.02, 1.65, 1.25, "white")
    hay(1.25, -.55, .5)
    pumpkin(-.95, -.65, .55)
    flowers(-.55, -1.05, ("#FFA9C2", "white"))
    flowers(.55, -1.05)


# ---------------------------------------------------------------- what moves, and signs

def car(colour):
    """Drives on the right: it stands beside its origin."""
    with at((-.19, 0, .03)):
        box((.42, .84, .24), (0, 0, .08), colour, .09)
        box((.36, .46, .22), (0, .04, .3), GLASS, .07, taper=.8)
        box((.33, .38, .05), (0, .04, .5), colour, .02)
        for side in (-1, 1):
            ball((.05, .03, .045), (side * .12, -.41, .22), "#FFF0A0", level=0)
            for y in (-.25, .25):
                lathe([(0, -.04), (.1, -.04), (.1, .04), (0, .04)], (side * .19, y, .1), "dark", 8, (0, math.pi / 2, 0))


for car_name, car_colour in (("Red", "coral"), ("Yellow", "yellow"), ("Teal", "teal"), ("Blue", "roof")):
    model("MapCar" + car_name, walks=True)(lambda colour=car_colour: car(colour))


@model("MapBoat", lies=False)
def boat():
    flat(circle(.72, 14, 1.15), .01, "#A9E4FA")
    slab(circle(.5, 14, .9), .36, (0, 0, 0), "coral", .1)
    flat(circle(.38, 14, .74), .37, "woodLight")
    lathe([(.05, .3), (.04, 2)], (0, 0, 0), "wood", n=5)
    slab([(0, 0), (.85, 0), (0, 1.4)], .05, (0, .06, .55), "cream", .02, (math.pi / 2, 0, math.pi / 2))
    slab([(0, 0), (0, 1.1), (-.55, 0)], .05, (0, -.08, .55), "yellow", .02, (math.pi / 2, 0, math.pi / 2))


@model("MapWaves", lies=False)
def waves():
    """Ripples for 30 x 20 units of sea."""
    random = Random(4)
    for column in range(10):
        for row in range(7):
            with at((column * 3 - 15 + random.uniform(0, 2.4), row * 20 / 7 - 10 + random.uniform(0, 2.2), 0)):
                for x, y, length in ((0, 0, .8), (.35, -.24, .45)):
                    flat([(a + x, b + y) for a, b in circle(length / 2, 6, .06)], 0, "#8ADCF6")


@model("MapRegionLock", lies=False)
def region_lock():
    with at((0, 0, .7), rx=-.55):
        slab(round_rect(1.7, 1.35, .32), .5, (0, .25, 0), "#FFB31F", .12, UPRIGHT)
        tube([(.5 * math.cos(i * math.pi / 10), 0, .62 + .68 * math.sin(i * math.pi / 10) ** .7) for i in range(10)] + [(-.5, 0, .62)], .15, "#5E6C88")
        with plain():
            cyl(.18, .05, (0, -.22, .12), "woodDark", rot=UPRIGHT, bevel=.01, n=12)
            box((.15, .05, .36), (0, -.245, -.32), "woodDark", .02)


@model("MapRankStar", lies=False)
def rank_star():
    """A completed range of levels. Not golden, because that star is a currency."""
    slab(star(.5, .27), .18, (0, .09, .5), "#FF6F91", .06, UPRIGHT, soft=.22)
    with plain():
        slab(star(.28, .15), .03, (0, -.08, .5), "#FFC0D0", .01, UPRIGHT, soft=.22)


@model("MapUpgradeArrow", lies=False)
def upgrade_arrow():
    """Outlined in white, because it stands on grass."""
    slab([(.31, -.5), (.31, -.1), (.62, -.1), (0, .6), (-.62, -.1), (-.31, -.1), (-.31, -.5)], .14, (0, .14, .5), "white", .04, UPRIGHT, soft=.14)
    slab([(.19, -.39), (.19, .01), (.38, .01), (0, .43), (-.38, .01), (-.19, .01), (-.19, -.39)], .1, (0, .02, .5), "#3FC24A", .03, UPRIGHT, soft=.14)


@model("MapWrench", lies=False)
def wrench():
    with at((0, 0, .5), ry=.7):
        slab(round_rect(.2, .8, .09), .12, (0, .06, -.15), "coral", .04, UPRIGHT)
        jaw = [(.1, .27), (.1, .02), (-.1, .02), (-.1, .27)] + [(.28 * math.cos(a), .28 * math.sin(a)) for a in np.linspace(2.3, 7.12, 10)]
        slab(jaw, .14, (0, .07, .36), "#8E9CB3", .03, UPRIGHT)


@model("MapRoadIcon", lies=False)
def road_icon():
    with at(rx=.5):
        slab(hexagon(.6), .16, (0, 0, -.16), "#A9DD62", .04)
        with at(rz=TAU / 6):
            strip(-.52, .52, .44, .01, "#7C79A8")
            for middle in (-.3, 0, .3):
                strip(middle - .09, middle + .09, .06, .02, "white")


@model("MapMarker", lies=False)
def marker():
    ball(1, (0, 0, 0), "white", level=1)
