"""The furniture of the shops. What is made inside `painted()` is white or grey and takes the shop's colour in the game."""
import math

import mall_goods as goods
from mall_building import arch
from mall_goods import BROWN, ICE, NAVY, O, PINK, SKY, STEEL, UPRIGHT, around, flat, rectangle
from signs import line
from toy import at, ball, box, capsule, circle, clip, cyl, lathe, model, paint, painted, part, plain, round_rect, slab, star, tube

FULL, DARK, SLATE = "white", "#C4C4C4", "#55607A"
SIDEWAYS = (math.pi / 2, 0, math.pi / 2)


def front(y, z=0, lean=0):
    """Inside, x and y span an upright face, and z points at the camera."""
    return at((0, y, z), rx=math.pi / 2 - lean)


@model("ShopMat")
def mat():
    """Where to stand: 1.3 x 0.75."""
    line(round_rect(1.3, .75, .24, 3), round_rect(1.16, .61, .17, 3))
    with painted():
        flat(round_rect(1.17, .62, .17, 3), (0, 0, .012), FULL)


def counter(width, depth=.7):
    with painted():
        box((width, depth, .6), O, FULL, .05)
        box((width + .12, depth + .12, .11), (0, 0, .58), DARK, .04)
    flat(rectangle(width - .06, depth - .06), (0, 0, .695), "cream")
    with front(-depth / 2 - .005, .3):
        flat(round_rect(width - .35, .26, .06, 2), O, "cream")


@model("ShopDesk")
def desk():
    counter(1.5)
    with part("Till", (-.35, 0, .7)):
        box((.52, .42, .18), (-.35, 0, .7), SLATE, .04)
        flat(rectangle(.36, .16), (-.35, -.08, .885), "cream")
        with at((-.35, .14, .84), rx=-.45):
            box((.46, .1, .3), O, SLATE, .03)
            with front(-.055, .17):
                flat(rectangle(.34, .17), O, "#9BF0C0")
    clip("Ring", .6, lambda t: {"Till": (O, (0, 0, .08 * math.sin(math.pi * t) ** 2), (1, 1, 1 + .25 * math.sin(math.tau * t)))})


@model("MealCounter")
def meal_counter():
    """Goods stand on it at a height of 0.7."""
    counter(1.45, .9)


def steps(board):
    """Two steps for four products each: at y -0.24, height 0.34 and at y 0.26, height 0.7."""
    for y, height in ((-.25, .34), (.25, .7)):
        box((1.5, .5, height), (0, y, 0), board, 0)
    with painted():
        for y, height in ((-.5, .34), (0, .7)):
            box((1.5, .06, .14), (0, y, height - .08), DARK, .02)
        box((1.5, .06, 1.05), (0, .52, 0), FULL, .02)


@model("ShopShelf")
def shelf():
    steps("woodLight")
    for side in (-1, 1):
        slab([(-.55, 0), (.56, 0), (.56, 1.08), (.2, 1.08), (-.55, .46)], .09, (side * .76 - .045, 0, 0), "cream", .03, SIDEWAYS)


@model("ClothesRack")
def clothes_rack():
    steps("cream")
    for side in (-1, 1):
        box((.07, 1.06, .3), (side * .77, 0, 0), "wood", .02)
    tube([(-.77, .5, 0), (-.77, .5, 1.22), (-.68, .5, 1.3), (.68, .5, 1.3), (.77, .5, 1.22), (.77, .5, 0)], .045, "yellow")


@model("IceShelf")
def ice_shelf():
    steps("#E4F6FF")
    for side in (-1, 1):
        slab([(-.55, 0), (.56, 0), (.56, 1.08), (.2, 1.08), (-.55, .46)], .09, (side * .76 - .045, 0, 0), STEEL, .03, SIDEWAYS)


@model("SupplyCrate")
def supply_crate():
    """Goods lie in it at a height of 0.5."""
    for x in (-.5, 0, .5):
        box((.18, .95, .1), (x, 0, 0), "woodDark", 0)
    box((1.25, .9, .42), (0, 0, .1), "wood", .04)
    flat(rectangle(1.1, .75), (0, 0, .525), "woodDark")
    for side in (-1, 1):
        box((1.32, .09, .17), (0, side * .44, .44), "woodLight", .025)
        box((.09, .92, .17), (side * .62, 0, .44), "woodLight", .025)
    with painted(), front(-.455, .27):
        flat(rectangle(1.16, .14), O, FULL)


@model("Bin")
def waste_bin():
    with painted():
        lathe([(.26, 0), (.32, .6)], O, DARK, 12)
        lathe([(.32, .58), (.37, .6), (.37, .68), (.25, .7), (.23, .62)], O, FULL, 12)
    flat(circle(.25, 12), (0, 0, .64), "#4A4450")
    with front(-.305, .3, -.1):
        flat([(-.08, -.12), (.08, -.12), (.11, .08), (-.11, .08)], O, "white")
        flat(rectangle(.26, .04), (0, .13, 0), "white")


@model("StaffDoor")
def staff_door():
    box((1.15, .3, 1.5), O, "cream", .05)
    box((.9, .1, 1.34), (0, -.13, 0), "wood", .03)
    with front(-.185, .95):
        flat(circle(.22, 12), O, "cream")
        flat(circle(.17, 12), (0, 0, .004), SKY)
    ball(.06, (.31, -.22, .58), "yellow", level=0)


@model("DiningTable")
def dining_table():
    """The guest sits behind it, at y 0.72, and faces the camera."""
    with painted():
        lathe([(.28, 0), (.07, .08), (.07, .52), (.55, .54), (.57, .62), (.48, .63)], O, DARK, 16)
        cyl(.3, .14, (0, .72, .2), FULL, bevel=.06, n=10)
        box((.62, .1, .4), (0, 1.06, .48), FULL, .045, (-.15, 0, 0))
    for x in (-.2, .2):
        tube([(x, .92, .26), (x, 1.06, .5)], .03, "stone", 4)
    flat(circle(.49, 16), (0, 0, .632), "white")
    lathe([(.2, 0), (.06, .05), (.06, .22)], (0, .72, 0), "stone", 8)


@model("MealTray", lies=False)
def meal_tray():
    """Held by its ends; it also lies on a DiningTable, so it is smaller than the top."""
    slab(round_rect(.96, .6, .15, 3), .05, O, ("wood", "woodDark"), .015)
    with plain():
        flat(round_rect(.74, .48, .09, 3), (0, 0, .052), "cream")
        for side in (-1, 1):
            capsule((side * .425, -.12, .07), (side * .425, .12, .07), .035, "woodDark", n=6)


@model("Leftovers")
def leftovers():
    flat(circle(.2, 8, .14), (.14, -.1, .005), "#C98F5C")
    flat(circle(.08, 6), (-.1, -.24, .005), "#C98F5C")
    lathe([(0, 0), (.07, 0), (.1, .24), (0, .2)], (-.3, .02, .09), "coral", 8, (0, 1.45, -.4))
    for x, y in ((.2, .16), (-.08, .22)):
        ball((.1, .09, .07), (x, y, .06), "#DDE3EE", (x * 9, y * 9, 0), 0)


def stall(inside):
    """1.4 x 1.3, open to the front, and high enough for a person with a hat to vanish in."""
    for side in (-1, 1):
        box((.1, 1.3, 2), (side * .66, 0, 0), "cream", .04)
    box((1.3, .08, 2), (0, .6, 0), inside, 0)
    box((1.46, .14, .16), (0, -.6, 1.92), "cream", .05)
    with painted():
        flat(rectangle(1.24, 1.2), (0, 0, .012), FULL)


def closed_top():
    for i in (-1, 1):
        flat(rectangle(.25, 1.24), (i * .25, .02, 2.08), "cream")
    with painted():
        box((1.26, 1.24, .05), (0, .02, 2.02), FULL, 0)
    ball(.12, (0, -.62, 2.18), "red", level=1)


def folds(xs):
    with painted():
        for i, x in enumerate(xs):
            tube([(x, -.62 + .03 * (i % 2), .1), (x, -.6, 1.95)], .1, (FULL, DARK)[i % 2], 6)


@model("Booth")
def booth():
    stall("#F5E2BC")
    with front(.55, 1.05):
        flat(round_rect(.74, 1.3, .3, 3), O, "yellow")
        flat(round_rect(.62, 1.18, .25, 3), (0, 0, .005), ICE)
    folds((-.52, .52))


@model("BoothCurtain")
def booth_curtain():
    """Shown while the booth is in use."""
    folds([i * .17 - .51 for i in range(7)])
    closed_top()


@model("Cubicle")
def cubicle():
    stall("#D4F0F8")
    lathe([(.16, 0), (.14, .16), (.29, .36), (.3, .42), (.2, .42), (.17, .34)], (0, .02, 0), "white", 12, scale=(1, 1.2, 1))
    flat(circle(.19, 10, .23), (0, .02, .37), "water")
    box((.58, .22, .5), (0, .44, .4), "white", .06)
    ball(.05, (0, .44, .91), STEEL, level=0)
    cyl(.1, .18, (.42, -.1, .7), "white", rot=(0, math.pi / 2, 0), bevel=.01, n=8)


@model("CubicleDoor")
def cubicle_door():
    with painted():
        box((1.24, .1, 1.85), (0, -.62, .08), FULL, .04)
    closed_top()
    with front(-.675, 1.25):
        flat(circle(.24, 12), O, "white")
        flat(rectangle(.32, .1), (0, 0, .004), "coral")


@model("DiningTableIcon")
def dining_table_icon():
    dining_table()
    paint("coral")


@model("BoothIcon")
def booth_icon():
    booth()
    booth_curtain()
    paint(PINK)


@model("CubicleIcon")
def cubicle_icon():
    cubicle()
    cubicle_door()
    paint("#5CC4F0")


@model("WrappingDesk")
def wrapping_desk():
    counter(1.25, .85)
    for x in (-.58, .58):
        box((.08, .2, .75), (x, .34, .68), "cream", .03)
    for z, colour in ((.95, "coral"), (1.27, "yellow")):
        cyl(.13, 1.08, (-.54, .34, z), colour, rot=(0, math.pi / 2, 0), bevel=.02, n=8)
    flat(rectangle(.8, .5), (0, -.02, .7), "#FFB9A4")
    with at((.42, -.2, .7), scale=.55):
        goods.parcel("violet")


# ---------------------------------------------------------------- machines that make goods; these lie before them, at y -0.25, height 0.7

def machine(colour, back):
    box((1.25, 1, .62), O, colour, .06)
    box((1.32, .66, .09), (0, -.22, .6), "cream", .03)
    box((1.25, .4, back), (0, .3, .6), colour, .06)


def panel(y, z, width, height, colour, rim=NAVY):
    with front(y, z):
        flat(round_rect(width, height, .07, 2), O, rim)
        flat(round_rect(width - .12, height - .12, .04, 2), (0, 0, .005), colour)


@model("Grill")
def grill():
    machine(STEEL, .7)
    flat(rectangle(1.15, .52), (0, -.22, .694), "#4A4450")
    panel(.095, 1, .95, .42, "#FF9A2E")
    box((1.3, .55, .3), (0, .22, 1.28), SLATE, .05, taper=(.6, .7))
    for x in (-.35, 0, .35):
        ball(.07, (x, -.51, .42), "coral", level=0)


@model("Oven")
def oven():
    machine("#FFD3E6", .85)
    panel(.095, 1.08, .95, .55, "#FFB347")
    panel(-.505, .32, .8, .3, "#FFB347")
    cyl(.14, .3, (.35, .32, 1.42), STEEL, n=8)


@model("Dispenser")
def dispenser():
    machine(STEEL, .25)
    for x, colour in ((-.31, "#FFB733"), (.31, "#FF8FB8")):
        lathe([(.22, .85), (.25, .9), (.25, 1.35), (.22, 1.42)], (x, .28, 0), ("white", colour), 10)
        lathe([(.27, 1.4), (.25, 1.48), (0, 1.54)], (x, .28, 0), SLATE, 10)
        tube([(x, .1, 1), (x, -.04, 1), (x, -.06, .92)], .035, SLATE)


@model("CoffeeMachine")
def coffee_machine():
    machine("#C8483A", .75)
    panel(.095, .98, 1, .45, STEEL)
    for x in (-.25, .25):
        cyl(.09, .16, (x, .02, 1), SLATE, n=8)
    lathe([(.1, 0), (.24, .26), (0, .3)], (-.25, .3, 1.34), BROWN, 8)
    with at((.28, .3, 1.35)):
        goods.coffee()


@model("Workbench")
def workbench():
    for x in (-.54, .54):
        box((.14, .85, .6), (x, 0, 0), "woodDark", .03)
    box((1.36, 1, .12), (0, 0, .58), "woodLight", .04)
    box((1.3, .08, .8), (0, .46, .68), "wood", .03)
    with front(.41, 1.12):
        flat([(-.5, -.12), (.02, -.2), (.02, .12), (-.5, .02)], O, "#E4E8F2")
        flat(round_rect(.18, .3, .06, 2), (.08, -.03, .004), "coral")
        flat(rectangle(.06, .45), (.42, -.04, 0), "straw")
        flat(rectangle(.26, .13), (.42, .18, .004), SLATE)


@model("LayingCoop")
def laying_coop():
    box((1.25, 1, .62), O, "wood", .05)
    box((1.3, .64, .09), (0, -.22, .6), "straw", .04)
    slab([(-.58, 0), (.58, 0), (.58, .5), (0, .85), (-.58, .5)], .42, (0, .52, .6), "coral", .03, UPRIGHT)
    with front(.095, .7):
        flat(arch(.24, .25), O, BROWN)
    for side in (-1, 1):
        with at((0, .3, 1.46), ry=side * .55):
            box((.8, .56, .08), (side * .36, 0, 0), "cream", .03)
    ball((.17, .15, .17), (0, .08, .92), "white", level=1)
    ball((.04, .08, .07), (0, .06, 1.11), "red", level=0)
    ball((.05, .08, .04), (0, -.08, .92), "orange", level=0)


@model("Tank")
def tank():
    machine("#44669F", .12)
    box((1.2, .42, .72), (0, .3, .7), ("#A9E8FF", "water"), .03)
    box((1.28, .48, .08), (0, .3, 1.4), "#44669F", .03)
    for x, z in ((-.28, .82), (.28, 1)):
        with at((x, .08, z), scale=(.8, .3, .8)):
            goods.crab()


# ---------------------------------------------------------------- attractions; the visitor stands at y -1 unless said otherwise

def arcade_machine(colour, screen):
    box((1.1, .95, .62), O, colour, .07)
    box((1.18, .62, .1), (0, -.22, .6), "cream", .04)
    box((1.1, .42, .85), (0, .27, .6), colour, .07)
    box((1.18, .52, .22), (0, .24, 1.42), colour, .07)
    panel(.055, 1.08, .92, .62, screen)
    with front(.04, 1.08):
        flat(star(.19, .1), O, "#5A42BE")
    panel(-.48, .32, .6, .22, NAVY)
    tube([(-.27, -.27, .7), (-.27, -.27, .88)], .03, "dark")
    ball(.09, (-.27, -.27, .92), "red", level=1)
    for x, button in ((.08, "roof"), (.32, "yellow")):
        goods.disc(.08, .05, (x, -.3, .7), button, 8)


for suffix, look in {"": ("#FF7FA8", "#9BF0FF"), "Yellow": ("yellow", "#B5F58A"), "Teal": ("#2DCBB8", "#FFC2E0")}.items():
    model("ArcadeMachine" + suffix)(lambda look=look: arcade_machine(*look))


def bull(hide="#8A5232"):
    """Looks at the camera; its back is 0.45 above the origin."""
    ball((.36, .55, .3), (0, 0, .15), hide, level=2)
    ball((.27, .25, .25), (0, -.6, .24), hide, level=1)
    ball((.2, .14, .14), (0, -.8, .15), "#F5B8A0", level=1)
    for side in (-1, 1):
        tube([(side * .18, -.6, .38), (side * .38, -.6, .42), (side * .46, -.62, .6)], .05, "cream", 5)
        with plain():
            ball(.04, (side * .12, -.8, .34), "dark", level=0)
    box((.62, .42, .12), (0, .08, .33), "red", .05)


@model("RodeoBull")
def rodeo_bull():
    """The rider stands at its origin; the clip Ride lifts him into the saddle."""
    lathe([(.9, 0), (.96, .12), (.88, .24), (.74, .2), (.72, .1)], O, "coral", 16, crease=89)
    flat(circle(.75, 16), (0, 0, .12), "straw")
    lathe([(.2, .1), (.12, .5)], O, SLATE, 8)
    turn = math.radians(-55)
    with part("Bull", (0, 0, .6)), at((0, 0, .45), turn, 1.12):
        bull()

    def buck(t):
        pitch = .26 * math.sin(math.tau * t)
        return {"Bull": ((pitch * math.cos(turn), pitch * math.sin(turn), .3 * math.sin(math.tau * t)), O, (1, 1, 1))}
    clip("Work", 1, buck)


def pin():
    goods.turned([(.05, 0), (.085, .12), (.04, .27)], O, "white", 6, crease=89)
    goods.turned([(.04, .27), (.04, .31)], O, "red", 6)
    goods.turned([(.04, .31), (.055, .37), (0, .42)], O, "white", 6, crease=89)


@model("BowlingLane")
def bowling_lane():
    """Reaches from y -0.5 to 2.3."""
    for i in range(5):
        flat(rectangle(.22, 2.7), ((i - 2) * .22, .85, .03), ("#FFDFA8", "#F5CC8A")[i % 2])
    for x in (-.25, 0, .25):
        flat([(-.06, 0), (.06, 0), (0, .18)], (x, .1 - abs(x) * .6, .035), "coral")
    with painted():
        for side in (-1, 1):
            box((.14, 2.7, .14), (side * .62, .85, 0), FULL, .04)
        box((1.4, .25, .85), (0, 2.2, 0), DARK, .05)
    with part("Pins", (0, 1.9, .03)):
        for x, y in ((0, 1.4), (-.17, 1.63), (.17, 1.63), (-.34, 1.86), (0, 1.86), (.34, 1.86)):
            with at((x, y, .03), scale=1.35):
                pin()
    with part("Ball", (0, -.25, .2)):
        ball(.18, (0, -.25, .2), ("#7A5CE0", NAVY), level=1)

    def roll(t):
        fallen = min(1, max(0, (t - .55) * 8)) * min(1, (1 - t) * 8)
        way = min(1, t / .7) if t < .95 else 0
        return {"Ball": ((-9 * way, 0, 0), (0, 2.35 * way, 0), (1, 1, 1)), "Pins": (O, O, (1 + .25 * fallen, 1, 1 - .8 * fallen))}
    clip("Work", 1.5, roll)


@model("CinemaSeat")
def cinema_seat():
    """The visitor sits at its origin and faces the screen, away from the camera."""
    box((.8, .75, .32), O, "#B8283A", .07)
    box((.9, .2, .72), (0, -.42, .05), ("#F04A5A", "#C8303F"), .09)
    for side in (-1, 1):
        box((.18, .8, .52), (side * .5, -.02, 0), "#D93A4A", .07)
    with front(-.525, .5):
        flat(star(.15, .075), O, "yellow")
    with at((.52, .2, .52), scale=.8):
        popcorn()


def popcorn():
    for i in range(8):
        with at(rz=i * math.tau / 8), at((0, -.115, 0), rx=math.pi / 2 + .17):
            flat([(-.048, 0), (.048, 0), (.07, .33), (-.07, .33)], O, ("red", "white")[i % 2])
    for x, y, _ in around(6, .11):
        goods.blob(.075, (x, y, .34), "#FFF0B8", (x * 20, y * 20, 0), 0)
    for x, y, _ in around(3, .05, .5):
        goods.blob(.075, (x, y, .42), "#FFE28A", (x * 20, y * 20, 0), 0)


def exhibit(thing):
    box((1.1, .9, .14), O, "stoneDark", .04)
    box((.85, .68, .5), (0, 0, .12), "cream", .04)
    with painted():
        box((1, .82, .1), (0, 0, .6), FULL, .04)
    with front(-.345, .38):
        flat(rectangle(.4, .16), O, "yellow")
    with at((0, 0, .7)):
        thing()


def vase():
    lathe([(.16, 0), (.12, .08), (.32, .42), (.28, .62), (.13, .74), (.2, .9), (.12, .88), (0, .7)], O, ("#6BA3F5", "blueDark"), 12, crease=89)
    with plain():
        lathe([(.322, .4), (.308, .52)], O, "yellow", 12)
    for side in (-1, 1):
        tube([(side * .16, 0, .8), (side * .36, 0, .78), (side * .3, 0, .56)], .035, "yellow")


def painting():
    with at((0, -.12, 0), rx=1.15):
        slab(rectangle(1.05, .9), .1, (0, .45, 0), "yellow", .03)
        flat(rectangle(.85, .7), (0, .45, .105), SKY)
        flat([(-.42, .1), (.42, .1), (.42, .25), (.2, .48), (.05, .33), (-.15, .62), (-.42, .3)], (0, 0, .11), "leafDark")
        flat(circle(.09, 8), (.25, .66, .11), "orange")


def crown():
    lathe([(.26, 0), (.29, .16)], O, "yellow", 10)
    ball((.25, .25, .24), (0, 0, .14), "red", level=1)
    for x, y, _ in around(6, .29, .52):
        lathe([(.11, 0), (0, .26)], (x * .9, y * .9, .12), "yellow", 4)
        ball(.05, (x * .9, y * .9, .4), "white", level=0)


def large_crown():
    with at(scale=1.45):
        crown()


for suffix, thing in dict(Vase=vase, Painting=painting, Crown=large_crown).items():
    model("Exhibit" + suffix)(lambda thing=thing: exhibit(thing))


def sluice(find):
    for x, height in ((-.5, .75), (.5, .4)):
        box((.14, .7, height), (x, .1, 0), "woodDark", .03)
    with at((0, .1, .58), ry=.3):
        box((1.45, .72, .08), O, "wood", .02)
        flat(rectangle(1.42, .56), (0, 0, .12), "water")
        for side in (-1, 1):
            box((1.45, .09, .24), (0, side * .33, 0), "woodLight", .03)
        for x in (-.4, 0, .4):
            with at((x, .05 * x, .11), scale=.65):
                find()
    lathe([(.16, 0), (.3, .12), (.26, .12), (0, .03)], (.45, -.42, 0), SLATE, 10)


model("Sluice")(lambda: sluice(goods.nugget))
model("SluiceAmber")(lambda: sluice(goods.amber))


def food_truck(colour, dish):
    """2.5 x 1.1; the cook stands inside, at y 0.2."""
    box((2.5, 1.1, .55), (0, 0, .2), colour, .12)
    box((.7, 1.02, .55), (.88, 0, .72), colour, .13, taper=(.75, .95))
    box((.42, 1.04, .3), (.9, 0, .86), SKY, .05, taper=(.8, .97))
    box((1.8, .1, 1.1), (-.33, .5, .7), "cream", .04)
    box((1.7, .36, .08), (-.33, -.52, .72), "woodLight", .03)
    for i in range(6):
        box((.31, .4, .08), (-1.1 + i * .31, .4, 1.8), (colour, "cream")[i % 2], .02, (.35, 0, 0))
    for x in (-.75, .8):
        cyl(.3, .2, (x, -.4, .3), "#4A4450", rot=UPRIGHT, bevel=.06, n=12)
        with front(-.605, .3):
            flat(circle(.14, 8), (x, 0, 0), "cream")
    with at((.88, 0, 1.27), scale=1.7):
        dish()


model("FoodTruck")(lambda: food_truck("coral", goods.burger))
model("FoodTruckPizza")(lambda: food_truck("teal", goods.pizza))
model("FoodTruckPie")(lambda: food_truck("violet", goods.pie))


# ---------------------------------------------------------------- what a shop's sign gains with its level

def sign_grade(grade):
    """Lies in the plane of the sign, around the middle of the name."""
    with at(rx=.95):
        for i in range(grade):
            slab(star(.3, .16), .1, (.3 + (i - (grade - 1) / 2) * .68, .72, .05), "yellow", .03)
        if grade >= 2:
            with plain():
                for i in range(9):
                    ball(.07, ((i - 4) * .38, -.54, .16), "#FFF0B8", level=0)
        if grade >= 3:
            tube([(x, y, .04) for x, y in round_rect(4.2, 1.16, .5)], .08, "yellow", 6, closed=True)
            with at((-2.2, .95, 0), rx=-1.2, scale=1.3):
                crown()


for number in (1, 2, 3):
    model(f"SignGrade{number}", lies=False)(lambda grade=number: sign_grade(grade))
