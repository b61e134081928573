"""What the malls sell. Every product stands on z = 0, is about 0.45 high and has a few hundred triangles at most.

Flat things lean back, because upright they would show only their edge from above. The functions take colours and
are reused, enlarged, for signs and props; `fine()` gives their round shapes more sides there.
"""
import math
from contextlib import contextmanager

from mathutils import Vector
from mathutils.geometry import tessellate_polygon

import toy
from toy import TAU, at, bead, blade, box, circle, model, plain, slab, star, tube

O = (0, 0, 0)
UPRIGHT = (math.pi / 2, 0, 0)
PINK, SKY, NAVY, BROWN, STEEL, ICE = "#F76FAE", "#9BE1FF", "#3A3560", "#7A4229", "#B4BED4", "#CDEFFF"
_is_fine = False


@contextmanager
def fine():
    global _is_fine
    before, _is_fine = _is_fine, True
    yield
    _is_fine = before


def sides(n):
    return n * 2 if _is_fine else n


def turned(profile, place, colour, n=10, **more):
    toy.lathe(profile, place, colour, sides(n), **more)


def disc(radius, height, place, colour, n=10, top=None, **more):
    """A cylinder without a bottom and without bevels."""
    turned([(radius, 0), (top or radius, height), (0, height)], place, colour, n, **more)


def blob(radius, place, colour, rot=O, level=1):
    toy.ball(radius, place, colour, rot, level + _is_fine)


def rod(a, b, radius, colour, n=5):
    tube([a, b], radius, colour, sides(n))


def flat(outline, place, colour):
    """One face that looks along z, without any thickness."""
    points = [(x, y, 0) for x, y in outline]
    triangles = tessellate_polygon([[Vector(p) for p in points]])
    with plain():
        toy.add(points, [(0, 0, 1)] * len(points), triangles, colour, place)


def rectangle(width, depth):
    return [(-width / 2, -depth / 2), (width / 2, -depth / 2), (width / 2, depth / 2), (-width / 2, depth / 2)]


def mirrored(half):
    """A symmetric outline from its right half, given from the bottom to the top."""
    return [*half, *((-x, y) for x, y in reversed(half) if x)]


def around(count, radius, start=0):
    return [(radius * math.cos(a), radius * math.sin(a), a) for a in (start + i * TAU / count for i in range(count))]


def leaning(lift=0):
    """Inside, x and y span a board that faces the camera, and z points out of it."""
    return at((0, -.08, lift), rx=1.0)


def cutout(outline, colour, thickness=.08, place=O):
    slab(outline, thickness, place, colour, .025, soft=.18 if _is_fine else 0)


def product(name):
    return model(name, lies=False)


# ---------------------------------------------------------------- food

@product("Bread")
def bread():
    with at(rz=.9):
        blob((.18, .27, .17), (0, 0, .15), ("#E39A44", "#F6CF8E"))
        with plain():
            for y in (-.12, 0, .12):
                blob((.11, .03, .03), (0, y, .305 - abs(y) * .17), "#FFE9B8", (0, 0, .3), 0)


@product("Cheese")
def cheese():
    slab([(-.26, -.13), (.24, -.17), (.26, .02), (.17, .2)], .27, O, ("#FFD84F", "#FFBE2E"), .03)
    for x, y, r in ((.1, .02, .055), (-.06, -.06, .035)):
        flat(circle(r, sides(6)), (x, y, .274), "#EE9A1E")
    with at((0, -.156, 0), rz=-.08, rx=math.pi / 2):
        for x, z, r in ((.11, .12, .055), (-.1, .15, .04)):
            flat(circle(r, sides(6)), (x, z, 0), "#E08A1A")


@product("Burger")
def burger():
    turned([(.19, 0), (.225, .04), (.21, .09)], O, "#EFAE58")
    turned([(.21, .08), (.245, .12), (.21, .165)], O, BROWN)
    flat(rectangle(.42, .42), (0, 0, .168), "yellow")
    turned([(.2, .17), (.225, .19), (.2, .21)], O, "red")
    flat(star(.28, .225, 9), (0, 0, .215), "#7FD348")
    turned([(.225, .22), (.215, .31), (.13, .39), (0, .41)], O, ("#F2A544", "#F8C878"))
    with plain():
        for x, y, a in around(5, .11):
            bead((.024, .014, .01), (x, y, .396), "cream", (0, 0, a))


@product("Fries")
def fries():
    with at(rx=-.3):
        box((.26, .18, .26), O, "red", .02, taper=1.3)
        for i, (y, height) in enumerate(((0, .2), (.04, .27), (-.03, .24), (.04, .26), (0, .19))):
            box((.06, .06, height), ((i - 2) * .06, y, .2), ("wheat", "straw")[i % 2], 0, (0, (i - 2) * .13, 0))
        with at((0, -.112, .13), rx=math.pi / 2 + .1):
            flat(star(.075, .038), O, "cream")


@product("Pizza")
def pizza():
    with leaning(.02):
        cutout([(0, 0), (.23, .44), (-.23, .44)], "#FFD04A", .06)
        rod((-.24, .45, .05), (.24, .45, .05), .055, "#E39A44", 6)
        for x, y in ((-.08, .33), (.085, .3), (0, .17)):
            flat(circle(.052, sides(7)), (x, y, .065), "red")


@product("Pie")
def pie():
    turned([(.18, 0), (.24, .13)], O, STEEL)
    turned([(.24, .12), (.27, .16), (.23, .2), (.2, .17)], O, "#EFAE58")
    turned([(.21, .17), (0, .2)], O, "#D9342E")
    for d in (-.08, .08):
        box((.4, .055, .03), (0, d, .185), "#F8C878", 0, (0, 0, 0))
        box((.055, .4, .035), (d, 0, .185), "#F8C878", 0)


@product("Steak")
def steak():
    outline = [(-.1, 0), (.12, .02), (.25, .16), (.24, .33), (.1, .43), (-.04, .36), (-.2, .33), (-.26, .15)]
    with leaning():
        cutout(outline, "#FFE3C8", .09)
        flat([(x * .8, .21 + (y - .21) * .76) for x, y in outline], (0, 0, .094), "#C8483A")
        flat(circle(.055, sides(6)), (.09, .26, .098), "cream")
        for x in (-.12, -.03):
            with at((x, .17, .098), rz=.5):
                flat(rectangle(.03, .17), O, BROWN)


@product("Lollipop")
def lollipop(colour=PINK):
    with leaning():
        rod((0, 0, .03), (0, .25, .03), .025, "white")
        disc(.19, .07, (0, .37, 0), colour, 12)
        with plain():
            steps = sides(14)
            tube([(.15 * t * math.cos(t * 11), .37 + .15 * t * math.sin(t * 11), .07) for t in (k / steps for k in range(1, steps + 1))], .022, "white", sides(3))


@product("Cupcake")
def cupcake(icing="#FF9CC0"):
    turned([(.13, 0), (.19, .19)], O, "teal")
    turned([(.19, .18), (.225, .23), (.16, .3), (.155, .33), (.08, .39), (0, .41)], O, ("#FFD3E6", icing))
    blob(.06, (0, 0, .44), "red", level=0)


@product("IceCream")
def ice_cream():
    with at((0, -.06, 0), rx=-.35):
        turned([(0, 0), (.135, .28)], O, "#E8A95C", 8)
        blob((.16, .16, .13), (0, 0, .31), "#FF9CC0")
        blob((.125, .125, .11), (0, 0, .44), "#B5F0D0")
        blob(.045, (0, 0, .56), "red", level=0)


@product("Coffee")
def coffee(colour="white"):
    turned([(.1, 0), (.24, .03), (0, .03)], O, "teal")
    turned([(.1, .03), (.17, .14), (.18, .32), (.15, .32), (.145, .28)], O, colour)
    turned([(.15, .29), (0, .29)], O, BROWN)
    flat(circle(.06, sides(6)), (0, 0, .294), "#F6CF8E")
    tube([(.16, 0, .27), (.26, 0, .26), (.27, 0, .17), (.16, 0, .13)], .028, colour, sides(4))


@product("Fish")
def fish(colour=("#4B9CF0", "#3F7DE0")):
    with leaning(.02):
        blob((.22, .15, .07), (-.06, .19, .05), colour)
        cutout([(.1, .19), (.3, .05), (.26, .19), (.3, .33)], "#FF9A2E", .05, (0, 0, .02))
        flat([(-.13, .31), (.07, .28), (.03, .41)], (0, 0, .05), "#FF9A2E")
        flat(circle(.045, sides(6)), (-.17, .22, .118), "white")
        flat(circle(.024, sides(5)), (-.175, .22, .122), "dark")


@product("Crab")
def crab():
    shell = ("#FF6A4A", "#E0402E")
    blob((.18, .14, .11), (0, 0, .13), shell)
    for side in (-1, 1):
        for y in (-.06, .03, .11):
            blade((side * .13, y, .12), (side * .3, y * 1.6, 0), .028, "#E0402E", sides(3))
        rod((side * .13, -.04, .15), (side * .22, -.06, .28), .025, "#E0402E", 3)
        for turn in (-.45, .45):
            blob((.04, .045, .085), (side * .22 + turn * .08, -.06, .34), shell, (0, turn, 0), 0)
        with plain():
            blob(.042, (side * .06, -.08, .26), "white", level=0)
            bead(.02, (side * .06, -.112, .275), "dark")


# ---------------------------------------------------------------- clothes

@product("Shirt")
def shirt(colour="#4B8CEB"):
    with leaning():
        cutout(mirrored([(.14, 0), (.14, .24), (.21, .2), (.28, .33), (.12, .44), (.07, .44), (0, .38)]), colour)
        flat(star(.085, .043), (0, .2, .084), "white")


@product("Jacket")
def jacket(colour="#FF7A2E"):
    with leaning():
        cutout(mirrored([(.16, 0), (.165, .22), (.2, .06), (.29, .09), (.23, .35), (.1, .4)]), colour, .1)
        blob((.13, .085, .07), (0, .41, .08), "white")
        flat(rectangle(.028, .33), (0, .19, .104), NAVY)
        flat(rectangle(.27, .05), (0, .23, .103), "cream")


@product("Hat")
def hat(colour="coral", band="cream"):
    with at((0, 0, .05), rx=.25):
        turned([(.14, 0), (.28, .02), (.28, .045), (.15, .05), (.135, .2), (.08, .25), (0, .24)], O, colour)
        with plain():
            turned([(.158, .05), (.15, .12)], O, band)


@product("TallBoot")
def tall_boot(colour="#B5622E"):
    with leaning():
        cutout([(-.17, 0), (-.05, 0), (-.04, .05), (.05, .01), (.25, .03), (.22, .11), (.06, .19), (.09, .48), (-.04, .43), (-.18, .48)], colour, .12)
        flat(star(.075, .036), (-.05, .3, .124), "yellow")
        flat(rectangle(.1, .04), (-.11, .04, .124), "dark")


@product("Skis")
def skis():
    with leaning():
        for side in (-1, 1):
            with at((side * .06, .28, .03), rz=-side * .08):
                cutout([(-.042, -.28), (.042, -.28), (.036, .15), (.052, .27), (.03, .32), (-.03, .32), (-.052, .27), (-.036, .15)], "blue", .04)
                box((.07, .13, .05), (0, -.05, .03), "yellow", 0)
                flat(circle(.03, sides(4)), (0, .25, .044), "white")
            with at((side * .19, .24, .04), rz=-side * .16), plain():
                rod((0, -.24, 0), (0, .2, 0), .012, NAVY, 3)
                rod((0, .17, 0), (0, .27, 0), .024, "red", 3)
                flat(circle(.045, sides(5), .02), (0, -.17, .015), "red")


@product("Skates")
def skates(colour="white"):
    with leaning():
        cutout([(-.19, .11), (.21, .11), (.23, .19), (.03, .28), (0, .46), (-.2, .46)], colour, .12)
        flat(rectangle(.17, .06), (-.1, .41, .124), PINK)
        flat(rectangle(.36, .035), (.01, .15, .124), NAVY)
        with plain():
            tube([(-.23, .03, .06), (.19, .03, .06), (.26, .08, .06)], .028, "#6C7A9C", sides(4))
            for x in (-.12, .12):
                rod((x, .03, .06), (x, .12, .06), .022, "#6C7A9C", 4)


@product("Scarf")
def scarf(colour="red"):
    with leaning():
        tube([(x * 1.25, .36 + y * .7, .06) for x, y, _ in around(sides(8), .14)], .06, colour, sides(5), closed=True)
        for x, turn, length in ((.07, .2, .32), (-.04, -.25, .26)):
            with at((x, .3, .08 + x * .3), rz=turn):
                box((.13, length, .05), (0, -length / 2, 0), colour, 0)
                for y in (.05, .13):
                    flat(rectangle(.13, .04), (0, y - length, .054), "white")


# ---------------------------------------------------------------- other goods

@product("Ticket")
def ticket():
    half = [(.26, .02), (.26, .12), (.21, .17), (.26, .22), (.26, .32)]
    with leaning(.03), at(rz=.15):
        cutout(mirrored(half), "yellow", .05)
        flat(rectangle(.33, .21), (0, .17, .054), "coral")
        flat(star(.09, .045), (0, .165, .058), "cream")


@product("Soap")
def soap():
    box((.44, .28, .17), O, ("#FFB6D5", PINK), .06)
    for x, y, z, r in ((-.1, .03, .24, .1), (.08, .05, .33, .075), (.13, -.03, .21, .055)):
        blob(r, (x, y, z), ("white", SKY), level=1 if r > .07 else 0)


@product("Bone")
def bone():
    with leaning(), at((0, .22, .07), rz=.55):
        rod((-.18, 0, 0), (.18, 0, 0), .06, "#F8DFA8", 6)
        for x in (-.19, .19):
            for y in (-.055, .055):
                turned([(0, -.08), (.065, -.045), (.08, .01), (.05, .065), (0, .08)], (x, y, 0), "#F8DFA8", 6, crease=89)


@product("Ball")
def play_ball():
    with at((0, 0, .21), rx=-.5, ry=1.1):
        for colour, start, end in (("red", -90, -18), ("white", -18, 18), ("#4B8CEB", 18, 90)):
            steps = sides(3) if end - start > 40 else 1
            angles = [math.radians(start + (end - start) * k / steps) for k in range(steps + 1)]
            turned([(round(.21 * math.cos(a), 6), .21 * math.sin(a)) for a in angles], O, colour)


@product("Fishbowl")
def fishbowl():
    turned([(.11, 0), (.21, .1), (.225, .22), (.16, .35)], O, ("#A9E8FF", "water"))
    turned([(.16, .35), (.185, .39), (.14, .39), (.13, .35)], O, "white")
    turned([(.14, .355), (0, .355)], O, "waterLight")
    with plain():
        blob((.085, .03, .06), (-.02, -.21, .22), "#FF7A1E", level=0)
        with at((.05, -.222, .22), rx=1.45):
            flat([(0, 0), (.08, -.055), (.08, .055)], O, "#FF7A1E")


@product("Lamp")
def lamp(shade="yellow"):
    with at((0, -.04, 0), rx=-.2):
        turned([(.12, 0), (.13, .06), (.08, .15), (.03, .2), (.03, .28)], O, "teal", 8)
        turned([(0, .27), (.21, .26), (.11, .5), (0, .5)], O, ("#FFF0A8", shade))


@product("Chair")
def chair(cushion="coral"):
    for x in (-.13, .13):
        box((.06, .06, .2), (x, -.12, 0), "wood", 0)
        box((.06, .06, .46), (x, .13, 0), "wood", 0)
    box((.35, .33, .08), (0, 0, .18), cushion, .03)
    box((.35, .08, .19), (0, .12, .33), cushion, .03)


def pot(colour="#E8784A"):
    turned([(.1, 0), (.135, .13), (.165, .13), (.165, .19), (.13, .19)], O, colour, 8)
    turned([(.135, .18), (0, .18)], O, "soilWet", 8)


def limb(points, radius, colour):
    """A cord with a round end."""
    tube(points, radius, colour, sides(5))
    blob(radius * 1.04, points[-1], colour, level=0)


def saguaro():
    turned([(.085, 0), (.1, .2), (.085, .32), (.045, .37), (0, .38)], O, ("#7BD35A", "#35A04C"), 7)
    for side, z in ((-1, .1), (1, .16)):
        limb([(0, 0, z), (side * .15, 0, z), (side * .19, 0, z + .05), (side * .19, 0, z + .14)], .048, "#5CC052")
    with at((0, -.02, .385), rx=.4):
        flat(star(.07, .04), O, PINK)


@product("Cactus")
def cactus():
    with at(rx=-.2):
        pot()
        with at((0, 0, .16)):
            saguaro()


@product("SunflowerPot")
def sunflower(petals="yellow"):
    pot("#4B8CEB")
    rod((0, 0, .17), (0, 0, .4), .022, "leaf", 4)
    for side in (-1, 1):
        blob((.09, .05, .02), (side * .1, 0, .25), "leaf", (0, -side * .5, 0), 0)
    with at((0, -.02, .42), rx=.8):
        flat(star(.2, .12, 10), O, petals)
        turned([(.09, 0), (.06, .035), (0, .045)], O, BROWN, 8)


@product("Guitar")
def guitar(colour="#F4803A"):
    with leaning(), at((-.08, .04, 0), rz=-.42):
        cutout(mirrored([(.08, 0), (.15, .06), (.15, .14), (.095, .2), (.115, .27), (.06, .33)]), colour)
        box((.055, .27, .04), (0, .4, .05), BROWN, 0)
        box((.095, .1, .05), (0, .56, .05), "cream", 0)
        flat(circle(.05, sides(7)), (0, .19, .084), "dark")
        flat(rectangle(.11, .028), (0, .08, .084), "cream")


@product("Drum")
def drum(colour="red"):
    turned([(.2, .03), (.2, .25)], O, colour)
    turned([(.22, 0), (.22, .05), (.2, .05)], O, "yellow")
    turned([(.22, .23), (.22, .29), (.185, .29)], O, "yellow")
    turned([(.19, .285), (0, .285)], O, "cream")
    for side in (-1, 1):
        rod((side * .2, .08, .42), (-side * .03, -.05, .31), .018, "woodDark", 4)


@product("Rocket")
def rocket():
    with at((0, -.04, 0), rx=-.25):
        turned([(.06, .04), (.115, .14), (.13, .26), (.11, .38)], O, "white", 8)
        turned([(.112, .38), (.07, .48), (0, .56)], O, "coral", 8)
        for side in (-1, 1):
            slab([(side * x, z) for x, z in ((.09, .08), (.22, 0), (.21, .13), (.11, .24))][::side], .04, (0, .02, 0), "coral", .012, UPRIGHT)
        with at((0, -.133, .28), rx=math.pi / 2):
            flat(circle(.068, sides(7)), O, "yellow")
            flat(circle(.046, sides(7)), (0, 0, .004), "water")


@product("Planet")
def planet():
    blob(.17, (0, 0, .22), ("#FFB45A", "#F0703A"))
    with at((0, 0, .22), ry=-.4, rx=-.25):
        turned([(.21, -.012), (.29, 0), (.21, .012)], O, "#8BE3D6", 12)


@product("Hatchet")
def hatchet():
    with leaning(), at((-.1, .02, 0), rz=-.4):
        rod((0, 0, .04), (0, .52, .04), .035, "wood", 6)
        cutout([(-.07, .36), (.06, .36), (.19, .28), (.22, .42), (.19, .55), (.06, .48), (-.07, .48)], "red", .09)
        flat([(.14, .33), (.18, .305), (.205, .42), (.18, .525), (.14, .5)], (0, 0, .094), "white")


@product("PlankBundle")
def plank_bundle():
    for i, (y, z) in enumerate(((-.08, 0), (.08, 0), (-.08, .1), (.08, .1), (0, .2))):
        box((.52, .15, .09), (.02 * (-1) ** i, y, z), ("woodLight", "wood", "#DDA566")[i % 3], 0)
    box((.07, .33, .2), O, "coral", 0)
    box((.07, .17, .3), O, "coral", 0)


@product("Tent")
def tent(colour="#FF9A2E"):
    with at(rz=.35):
        slab([(-.25, 0), (.25, 0), (0, .38)], .42, (0, .21, 0), colour, .02, UPRIGHT)
        with at((0, -.214, .02), rx=math.pi / 2):
            flat([(-.11, 0), (.11, 0), (0, .26)], O, NAVY)
        rod((0, -.24, .37), (0, .24, .37), .022, "cream", 4)


@product("Nugget")
def nugget():
    for x, y, z, r in ((0, 0, .15, .19), (.15, -.06, .09, .11), (-.14, -.07, .08, .1)):
        toy.lathe([(0, -r * .8), (r * .8, -r * .6), (r, r * .2), (r * .5, r * .85), (0, r * .85)], (x, y, z), ("#FFE45E", "#F0A81E"), 5, (x * 3, .4, y * 9), crease=10)


@product("Amber")
def amber():
    toy.lathe([(0, 0), (.17, .1), (.19, .24), (.1, .38), (0, .42)], O, ("#FFAE3A", "#D9541E"), 6, (0, .2, .3), (1, .8, 1), crease=10)


@product("Parcel")
def parcel(colour="coral", ribbon="yellow"):
    box((.38, .38, .3), O, colour, .03)
    box((.09, .39, .305), O, ribbon, 0)
    box((.39, .09, .306), O, ribbon, 0)
    for side in (-1, 1):
        blob((.1, .055, .065), (side * .085, 0, .36), ribbon, (0, -side * .5, 0), 0)


@product("ParcelOpen")
def open_parcel():
    """The parcel while a desk packs it; its lid closes at a height of 0.25."""
    box((.44, .44, .03), O, "cream", 0)
    for side in (-1, 1):
        box((.44, .03, .3), (0, side * .205, 0), "coral", 0)
        box((.03, .44, .3), (side * .205, 0, 0), "coral", 0)
    box((.1, .01, .3), (0, -.222, 0), "yellow", 0)


@product("ParcelLid")
def parcel_lid():
    box((.48, .48, .09), O, "coral", .02)
    box((.1, .49, .095), O, "yellow", 0)
    box((.49, .1, .096), O, "yellow", 0)
    for side in (-1, 1):
        blob((.11, .06, .07), (side * .095, 0, .15), "yellow", (0, -side * .5, 0), 0)


@product("Trash")
def trash():
    turned([(.12, 0), (.21, .08), (.2, .22), (.05, .34), (.11, .44), (0, .4)], O, ("#8A94AC", "#5A6480"), 8)
    turned([(.075, .31), (.075, .36)], O, "yellow", 6)


@product("Balloon")
def balloon(colour="coral"):
    with at((0, -.15, 0), rx=-.6):
        turned([(.04, .13), (.015, .18), (.13, .3), (.17, .42), (.12, .54), (0, .59)], O, colour, crease=89)
        with plain():
            rod((0, 0, .14), (.04, 0, 0), .012, "white", 3)
            blob((.03, .015, .045), (-.07, -.135, .49), "white", level=0)


@product("Pinwheel")
def pinwheel():
    with leaning():
        rod((0, 0, 0), (0, .38, 0), .022, "cream", 4)
        for i, colour in enumerate(("coral", "yellow", "teal", "#4B8CEB")):
            with at((0, .38, .03), rz=i * TAU / 4 + .3):
                slab([(0, 0), (.12, .02), (.13, .13), (0, .24)], .03, O, colour, .008)
        bead(.035, (0, .38, .07), "white")
