"""The 27 shops. One row of SHOPS gives five models: <Name>Room, <Name>Preview, <Name>Emblem, <Name>Manager and <Name>ManagerFigure.

A room is 9 x 12 around its origin, with the door at the right of its front. It holds all that never changes: floor, walls,
awning, the sign without its name, and the large prop.
"""
import math
from functools import partial
from typing import Callable, NamedTuple

import field
import mall_fixtures as fixtures
import mall_goods as goods
from mall_building import LAMP, duck, fir, penguin, spoked_wheel, tiles
from mall_goods import BROWN, NAVY, O, PINK, SKY, STEEL, UPRIGHT, around, blob, fine, flat, mirrored, rectangle
from mall_people import manager
from toy import at, ball, box, capsule, circle, cyl, height_of, lathe, model, plain, round_rect, slab, star, tube

WIDTH, DEPTH, DOOR, PROP = 9, 12, (1.7, 4.1), (3.1, -1.2, 0)


class Shop(NamedTuple):
    wall: str
    dark: str
    light: str
    pattern: str
    floor: tuple
    emblem: Callable
    prop: Callable


# ---------------------------------------------------------------- the room

# The size of a tile, the shift of every other row, and which tiles take the second colour.
PATTERNS = dict(
    check=((1, 1), 0, lambda i, j: (i + j) % 2),
    planks=((3, .6), .5, lambda i, j: (i + j) % 2 if j % 3 else i % 2),
    bricks=((1.5, .75), .5, lambda i, j: (i + 2 * j) % 3 == 0),
    stripes=((1, 12), 0, lambda i, j: i % 2),
    slabs=((1.5, 1.5), 0, lambda i, j: (i + j) % 2),
)


def floor(shop, width, depth):
    size, shift, pick = PATTERNS[shop.pattern]
    size = size[0], depth / max(1, round(depth / size[1]))
    tiles(width, depth, size, lambda i, j: shop.floor[pick(i, j)], 0, shift)


def low_wall(shop, start, end):
    (x0, y0), (x1, y1) = start, end
    length = math.hypot(x1 - x0, y1 - y0)
    with at(((x0 + x1) / 2, (y0 + y1) / 2, 0), math.atan2(y1 - y0, x1 - x0)), plain():
        box((length, .22, .46), O, shop.light, 0)
        box((length, .26, .14), O, shop.dark, 0)
        box((length, .3, .13), (0, 0, .44), shop.wall, .05)


def post(shop, x, y, height=.8):
    box((.42, .42, height), (x, y, 0), shop.dark, .06)
    with plain():
        ball(.19, (x, y, height + .15), LAMP, level=1)


def back_wall(shop, width, y):
    with plain():
        box((width, .26, 1.9), (0, y, 0), (shop.wall, shop.dark), 0)
        box((width, .4, .14), (0, y, 1.86), shop.wall, .05)
        count = round(width / .55)
        wide = (width - .4) / count
        tongue = [(wide / 2 * math.cos(a), wide * .45 * math.sin(a)) for a in (math.pi + k * math.pi / 4 for k in range(5))]
        for i in range(count):
            with at(((i - (count - 1) / 2) * wide, y - .5, 1.68), rx=.62):
                flat([*tongue, (wide / 2, .42), (-wide / 2, .42)], O, (shop.wall, "cream")[i % 2])
    for side in (-1, 1):
        post(shop, side * width / 2, y, 2.05)


def emblem(shop):
    """A disc of radius 0.86 in the x-y plane."""
    with plain():
        lathe([(.86, -.05), (.86, .2), (.76, .24), (.74, .2)], O, shop.dark, 24)
        flat(circle(.76, 24), (0, 0, .205), "cream" if shop.emblem not in PALE else shop.light)
    with at((0, -1.15 * height_of(shop.emblem), .36), rx=-1.1, scale=(2.4, 1.3, 2.4)), fine():
        shop.emblem()


def sign(shop):
    """The name is a label of the game's; its middle is the origin here."""
    with plain():
        slab(round_rect(4.2, 1.16, .5), .12, (0, 0, -.06), "white", .04)
        flat(round_rect(4.04, 1, .43), (0, 0, .065), shop.dark)
    with at((-2.2, .12, 0)):
        emblem(shop)


def room(shop):
    floor(shop, WIDTH, DEPTH)
    x, y = WIDTH / 2 - .15, DEPTH / 2 - .15
    back_wall(shop, 2 * x, y)
    for side in (-1, 1):
        low_wall(shop, (side * x, -y), (side * x, y))
        post(shop, side * x, -y)
    low_wall(shop, (-x, -y), (DOOR[0] - .2, -y))
    post(shop, DOOR[0] - .2, -y)
    flat(rectangle(DOOR[1] - DOOR[0], .4), (sum(DOOR) / 2, -y, .008), shop.wall)
    with at((.4, y, 2.55), rx=.95):
        sign(shop)
    with at(PROP), fine():
        shop.prop(shop)


def preview(shop):
    with plain():
        box((3.9, 3.1, .2), (0, 0, -.21), shop.dark, .06)
    floor(shop, 3.7, 2.9)
    back_wall(shop, 3.6, 1.4)
    with at((-1, 1.25, 2.3), rx=1.1, scale=.9):
        emblem(shop)
    with at((.5, -.2, 0), scale=.75 if shop.prop is rink else 1):
        shop.prop(shop)
    box((.9, .7, .5), (-1.25, -.7, 0), "woodLight", .05)
    with at((-1.25, -.7, .5), scale=1.6):
        shop.emblem()


def upright_emblem(shop):
    with at(rz=-.38, rx=1.1):
        emblem(shop)


# ---------------------------------------------------------------- props: at most 2 across and 2.4 high

def plinth(shop):
    lathe([(.97, 0), (.97, .15), (.92, .2), (.82, .2)], O, shop.dark, 20)
    lathe([(.84, .2), (.8, .3), (0, .3)], O, "cream", 20)
    return at((0, 0, .3))


def giant(thing, scale):
    def prop(shop):
        with plinth(shop), at(scale=scale):
            thing()
    return prop


def apple():
    with at(scale=1.05):
        goods.turned([(0, .03), (.09, 0), (.17, .08), (.21, .22), (.18, .33), (.1, .375), (0, .335)], O, ("#FF5A48", "#D9342E"), crease=89)
        goods.rod((0, 0, .33), (.02, 0, .46), .02, "woodDark", 3)
        blob((.09, .05, .02), (.1, -.02, .42), "leaf", (.3, -.4, 0), 0)


def heap(*things):
    for thing, x, y, z, scale in things:
        with at((x, y, z), scale=scale):
            thing()


def barrow(shop):
    box((1.6, 1.1, .45), (0, 0, .35), "wood", .06, taper=1.1)
    box((1.8, 1.25, .1), (0, 0, .76), "woodLight", .04)
    box((.1, .9, .4), (-.6, 0, 0), "woodDark", .03)
    for side in (-1, 1):
        spoked_wheel(.38, (.35, side * .66, .42), "coral")
    ball((.42, .42, .4), (.42, .2, 1.2), ("#8BD85A", "#2F9444"), level=2)
    heap((apple, -.4, .2, .84, 2.1), (goods.bread, -.5, -.38, .84, 1.3), (goods.cheese, .42, -.38, .84, 1.3))


def gown(shop):
    with plinth(shop):
        capsule((0, .1, 0), (0, .45, 1.1), .07, "woodDark")
        with at((0, -.15, .15), rx=1.1, scale=.92):
            slab(mirrored([(0, -.08), (.85, .1), (.27, 1.1), (.36, 1.5), (.62, 1.38), (.76, 1.66), (.3, 1.95), (0, 1.72)]), .24, O, "roof", .08, soft=.18)
            box((.62, .16, .28), (0, 1.08, 0), "yellow", .05)
            tube([(-.3, 1.9, .1), (0, 2.05, .1), (0, 2.18, .1), (.12, 2.28, .1), (.04, 2.4, .1), (-.1, 2.35, .1)], .045, "wood")
            for x, y in ((-.5, .25), (0, .18), (.5, .25), (-.24, .55), (.24, .55), (0, .84)):
                flat(circle(.085, 8), (x, y, .245), "white")


def gamepad():
    with goods.leaning(.05):
        goods.cutout(mirrored([(.09, .12), (.16, .01), (.29, .04), (.22, .34)]), "#6C55D6", .1)
        flat(rectangle(.14, .045), (-.12, .22, .104), "white")
        flat(rectangle(.045, .14), (-.12, .22, .104), "white")
        flat(circle(.036, 10), (.09, .2, .104), "yellow")
        flat(circle(.036, 10), (.165, .25, .104), PINK)


def joystick(shop):
    with plinth(shop):
        box((1.4, 1.05, .42), O, "#2DCBB8", .12)
        lathe([(.26, .42), (.1, .56), (.08, 1.3)], (-.25, .1, 0), NAVY, 10)
        ball(.42, (-.25, .1, 1.55), ("#FF6A55", "red"), level=2)
        for x, y, colour in ((.2, -.27, "yellow"), (.45, .1, PINK)):
            cyl(.19, .12, (x, y, .4), colour)


def paw():
    with goods.leaning():
        blob((.14, .115, .05), (0, .14, .04), BROWN)
        for x, y in ((-.18, .26), (-.07, .37), (.07, .37), (.18, .26)):
            blob((.055, .07, .04), (x, y, .04), BROWN, level=0)


def dog(shop):
    fur = "#E8A95C"
    with plinth(shop):
        ball((.48, .5, .6), (0, .15, .55), fur, level=2)
        tube([(x, y + .02, 1.02) for x, y, _ in around(10, .34)], .07, "red", 5, closed=True)
        capsule((.35, .45, .2), (.72, .5, .65), .09, fur)
        for side in (-1, 1):
            capsule((side * .22, -.25, .6), (side * .24, -.38, .13), .14, "cream")
        with at((0, -.05, 1.42), rx=-.35):
            ball((.52, .46, .44), O, fur, level=2)
            ball((.26, .22, .18), (0, -.4, -.1), "cream", level=1)
            ball((.09, .06, .07), (0, -.61, -.03), "dark", level=1)
            ball((.08, .04, .11), (0, -.52, -.28), PINK, level=1)
            for side in (-1, 1):
                ball((.14, .2, .36), (side * .54, 0, -.06), BROWN, (0, -side * .3, 0), 1)
                ball((.06, .04, .08), (side * .2, -.41, .13), "dark", level=1)


def sweets(shop):
    with plinth(shop):
        heap((goods.cupcake, 0, -.15, 0, 2.7), (partial(goods.lollipop, "coral"), -.45, .3, .5, 2.8), (partial(goods.lollipop, "teal"), .5, .3, .4, 2.6))


def bathtub(shop):
    with at(scale=(1, .68, 1)):
        lathe([(.6, .12), (.88, .35), (.95, .75), (1.02, .8), (.98, .87), (.85, .82), (.8, .66)], O, "white", 20, crease=89)
        flat(circle(.84, 20), (0, 0, .7), "water")
    for x in (-.55, .55):
        ball(.13, (x, -.35, .1), "yellow", level=1)
    for x, y, r in ((-.6, .1, .2), (-.45, -.2, .15), (.6, -.1, .16), (-.4, .28, .14)):
        ball(r, (x, y, .78), "white", level=1)
    tube([(.75, .4, .7), (.75, .4, 1.9), (.6, .35, 2.1), (.35, .25, 2.05)], .05, STEEL)
    lathe([(0, 0), (.24, 0), (.06, .18)], (.3, .22, 1.86), STEEL, 10)
    with at((.05, -.05, .68), -.5, 2.3):
        duck()


def juice_glass():
    goods.turned([(.1, 0), (.15, .36), (.135, .36)], O, ("#FFC84F", "#FF8A1F"))
    goods.turned([(.14, .34), (0, .34)], O, "#FFD86A")
    tube([(-.02, 0, .3), (-.06, 0, .48), (-.16, 0, .52)], .018, "coral", 6)
    with at((.14, -.04, .37), rx=1.1):
        goods.disc(.1, .03, O, "#5CBB45", 8)
        flat(star(.085, .06, 8), (0, 0, .034), "#DFF7A0")


def sofa(shop):
    flat(rectangle(2.3, 2.1), (-.05, -.05, .01), shop.wall)
    flat(rectangle(2.06, 1.86), (-.05, -.05, .015), "cream")
    with at((0, -.1, 0)):
        box((1.7, .85, .45), (0, 0, .08), "coral", .1)
        box((1.7, .3, 1.15), (0, .36, .08), "coral", .14)
        for side in (-1, 1):
            box((.46, .14, .42), (side * .4, .14, .54), "yellow", 0, (-.3, 0, 0))
            box((.26, .95, .72), (side * .88, 0, .08), "#CE4034", .12)
    lathe([(.22, 0), (.04, .08), (.04, 1.7)], (-.75, .72, 0), "woodDark", 6)
    lathe([(0, 1.62), (.42, 1.6), (.22, 2.1), (0, 2.1)], (-.75, .72, 0), ("#FFF0A8", "yellow"), 12)


def tractor(shop):
    box((1.1, .62, .5), (-.35, 0, .42), "red", .1)
    box((.75, .8, .42), (.45, 0, .42), "red", .08)
    box((.16, .55, .5), (.72, 0, .8), "yellow", .06)
    tube([(-.6, .1, .9), (-.6, .1, 1.4)], .06, NAVY)
    with at((.1, 0, 1.1), ry=.7):
        tube([(x, y, 0) for x, y, _ in around(10, .2)], .035, NAVY, closed=True)
    for x, radius in ((-.6, .3), (.45, .52)):
        for y in (-.32, .6):
            cyl(radius, .28, (x, y, radius), "#4A4450", rot=UPRIGHT, bevel=.08, n=14)
            cyl(radius * .55, .04, (x, y - .27, radius), "yellow", rot=UPRIGHT, bevel=.01, n=10)


def boot_and_hat(shop):
    with plinth(shop):
        heap((goods.tall_boot, .05, -.2, 0, 3.4), (partial(goods.hat, "cream", BROWN), -.12, .55, 1.3, 2.5))


def menu(shop):
    with plinth(shop):
        heap((goods.pizza, 0, 0, .1, 2.3), (goods.burger, -.42, -.3, 0, 1.7), (goods.fries, .45, -.3, 0, 1.7))


def bull_head():
    with at((0, .38, .02), scale=.62):
        ball((.27, .25, .25), (0, -.6, .32), "#8A5232", level=2)
        ball((.2, .14, .14), (0, -.8, .22), "#F5B8A0", level=1)
        for side in (-1, 1):
            tube([(side * .18, -.6, .46), (side * .38, -.6, .5), (side * .46, -.62, .7)], .055, "white", 6)
            ball(.04, (side * .12, -.8, .43), "dark", level=0)


def bull_on_hay(shop):
    for x in (-.45, .45):
        box((.88, .9, .5), (x, -.1, 0), ("straw", "wheat"), .1)
        box((.07, .92, .51), (x, -.1, 0), "woodDark", 0)
    with at((0, -.1, .5), rx=-.35, scale=3.3):
        bull_head()


def drum_kit(shop):
    with plinth(shop):
        with at((-.2, .1, .48), rx=1.3, scale=2.2):
            goods.turned([(.22, 0), (.22, .2)], O, "red")
            goods.turned([(.225, .18), (.225, .22), (.19, .22)], O, "yellow")
            flat(circle(.195, 20), (0, 0, .215), "cream")
            flat(star(.11, .055), (0, 0, .22), NAVY)
        tube([(-.6, .4, 0), (-.6, .4, 1.4)], .03, STEEL)
        lathe([(0, 0), (.38, 0), (.06, .07), (0, .12)], (-.6, .4, 1.4), "yellow", 14, (.3, 0, 0))
        heap((goods.guitar, .45, 0, .1, 3.3))


def pin_and_ball():
    heap((fixtures.pin, .1, .05, 0, 1.25))
    blob(.14, (-.1, -.08, .14), ("#7A5CE0", NAVY))
    for x, z in ((-.14, .22), (-.07, .23), (-.1, .16)):
        blob(.018, (x, -.08 - math.sqrt(.0196 - (z - .14) ** 2 - (x + .1) ** 2), z), "white", level=0)


def kettle_grill(shop):
    for x, y, _ in around(3, .6, .5):
        tube([(x, y, 0), (x * .6, y * .6, .6)], .06, STEEL)
    lathe([(0, .35), (.55, .48), (.85, .95), (.78, .95)], O, "red", 18)
    flat(circle(.8, 18), (0, 0, .92), "#FF8A2E")
    for i in range(-3, 4):
        flat(rectangle(.07, 2 * math.sqrt(.62 - (i * .21) ** 2)), (i * .21, 0, .94), "#4A4450")
    with at((0, .85, .95), rx=-1.95), at((0, -.8, 0)):
        lathe([(.84, 0), (.55, .35), (0, .48)], O, "red", 18)
        lathe([(0, .1), (.72, 0)], O, "#4A4450", 18)
        lathe([(.72, 0), (.84, 0)], O, "red", 18)
    with at((0, -.35, .9), rx=-.7, scale=2.4):
        goods.steak()


def anchor_and_crab(shop):
    with plinth(shop):
        heap((goods.crab, 0, -.25, 0, 2.8))
        with at((0, .45, 1.25), rx=1.15):
            for i in range(8):
                tube([(.52 * math.cos(a), .52 * math.sin(a), 0) for a in ((i + k / 2) * math.tau / 8 for k in range(3))], .15, ("white", "blue")[i % 2], 8)


def skis_and_snowman(shop):
    with plinth(shop):
        heap((goods.skis, .1, .05, .1, 3.9))
        with at((-.45, -.45, 0), scale=.55):
            for radius, z in ((.6, .55), (.43, 1.35)):
                ball(radius, (0, 0, z), ("white", "#C4DCF5"), level=2)
            tube([(x, y, 1.05) for x, y, _ in around(10, .36)], .1, "red", 5, closed=True)
            lathe([(.38, 0), (.3, .22), (0, .36)], (0, .1, 1.61), "teal", 12, (-.35, 0, 0))
            lathe([(.08, 0), (0, .34)], (0, -.38, 1.41), "orange", 6, (1.4, 0, 0))
            for x in (-.15, .15):
                ball(.06, (x, -.33, 1.57), "dark", level=0)


def columns():
    with goods.leaning():
        goods.cutout([(-.26, .3), (.26, .3), (0, .46)], "#E0B45A")
        box((.5, .06, .08), (0, .03, 0), "#E0B45A", .01)
        for x in (-.17, -.057, .057, .17):
            goods.rod((x, .05, .04), (x, .31, .04), .032, "#C8923A", 4)


def dinosaur(shop):
    bone = "#FFF6E2"
    with at(scale=(1, .8, 1)):
        lathe([(1, 0), (1, .25), (0, .25)], O, shop.dark, 20)
    spine = [(.98, 0, .75), (.7, 0, .85), (.35, 0, 1.2), (0, 0, 1.4), (-.25, 0, 1.6), (-.35, 0, 1.95)]
    tube(spine, .075, bone, 6)
    for x, z, size in ((.32, 1.2, .26), (.13, 1.32, .34), (-.06, 1.43, .34), (-.22, 1.55, .24)):
        tube([(x - .1, -size * .8, z - size * 1.2), (x - .04, -size, z - size * .5), (x, 0, z), (x - .04, size, z - size * .5), (x - .1, size * .8, z - size * 1.2)], .045, bone, 5)
    for y in (-.25, .25):
        tube([(.42, 0, 1.1), (.25, y, .72), (.45, y, .32), (.15, y, .3)], .07, bone, 6)
    box((.75, .42, .36), (-.58, 0, 1.92), bone, .13, (0, -.12, 0))
    box((.6, .34, .1), (-.58, 0, 1.68), bone, .04, (0, -.4, 0))
    with plain():
        ball((.09, .04, .09), (-.42, -.2, 2.15), "dark", level=1)
        for x in (-.85, -.72, -.59):
            lathe([(0, -.13), (.045, 0)], (x, -.16, 1.92), "white", 4)


def log_pile(shop):
    for x, z in ((-.56, .28), (0, .28), (.56, .28), (-.28, .76), (.28, .76), (0, 1.24)):
        cyl(.29, 1.3, (x, .65, z), "woodDark", rot=UPRIGHT, bevel=.03, n=10)
        with fixtures.front(-.655, z):
            flat(circle(.23, 10), (x, 0, 0), "#F5D8A0")
            flat(circle(.1, 8), (x, 0, .004), "woodLight")
    heap((goods.hatchet, .1, -.2, 1.3, 2.2))


def rink(shop):
    """Wider than the other props: the skaters go round the penguin."""
    with at((-.5, 0, 0)):
        flat(round_rect(3.1, 3, 1.1, 5), (0, 0, .015), "#A9E4FF")
        for turn in (.4, 2.4, 4.4):
            tube([(math.cos(a), math.sin(a), .015) for a in (turn + k * .25 for k in range(6))], .02, "white", 3)
        edge = [(x, y, .16) for x, y in round_rect(3.15, 3.05, 1.1, 5)]
        tube(edge, .13, "white", 6, closed=True)
        tube([(x, y, .32) for x, y, _ in edge], .07, "coral", 5, closed=True)
        with at(scale=.8):
            penguin()
            tube([(x, y, .93) for x, y, _ in around(10, .3)], .07, "red", 5, closed=True)


def cinema(shop):
    with plinth(shop), at((0, -.2, 0), rx=-.25, scale=(3.4, 3.4, 4.2)):
        fixtures.popcorn()


def mine_cart(shop):
    for y in (-.4, .4):
        box((2, .08, .08), (0, y, .05), STEEL, 0)
    for x in (-.75, 0, .75):
        box((.22, 1.2, .06), (x, 0, 0), "woodDark", 0)
    box((1.25, .85, .7), (0, 0, .3), "#6C7A9C", .06, taper=1.25)
    for x in (-.4, .4):
        cyl(.22, .1, (x, -.42, .32), "#4A4450", rot=UPRIGHT, n=10)
    heap(*((goods.nugget, x, y, z, 1.9) for x, y, z in ((-.38, -.15, .88), (.3, -.18, .88), (-.2, .22, .95), (.35, .2, .9), (0, 0, 1.22))))


def camp(shop):
    flat(circle(1.02, 16), (0, 0, .01), "#98D257")
    heap((partial(fir, False), .55, .5, -.15, .8), (goods.tent, -.25, .05, 0, 2.9))
    lathe([(.14, .05), (.17, .18), (0, .5)], (.6, -.62, 0), ("yellow", "coral"), 6, crease=89)
    for turn in (.5, -.6):
        with at((.6, -.62, .06), turn):
            tube([(-.28, 0, 0), (.28, 0, 0)], .06, "woodDark")


PALE = (goods.skates, goods.rocket, goods.steak, fixtures.popcorn, pin_and_ball, bull_head)
WOOD = ("#F7DBB0", "#EFCC9A")

SHOPS = dict(
    Grocer=Shop("#72C850", "#3E9E48", "#C4EC9A", "check", ("#FFF3CC", "#CFE9A0"), apple, barrow),
    Boutique=Shop("#F88CBE", "#D9589A", "#FFD3E6", "planks", WOOD, goods.shirt, gown),
    Burgers=Shop("#F4604A", "#CE4034", "#FFB9A4", "check", ("#FFF4E4", "#FBB09A"), goods.burger, giant(goods.burger, 3.5)),
    Arcade=Shop("#8468EA", "#5A42BE", "#C6B4FF", "check", ("#5D58B4", "#6E68C8"), gamepad, joystick),
    PetShop=Shop("#FFA53A", "#E07A1E", "#FFDDA8", "slabs", ("#D8F0E0", "#BCE4D0"), paw, dog),
    Sweets=Shop("#D880E8", "#A84CC4", "#F3D0FA", "stripes", ("#FFF4F0", "#FFD0E0"), goods.lollipop, sweets),
    Washroom=Shop("#5CC4F0", "#2E92CC", "#C4ECFC", "check", ("#F4FBFF", "#C8E8F8"), goods.soap, bathtub),
    JuiceBar=Shop("#FFCB2E", "#E0961A", "#FFEFA8", "stripes", ("#E8F7C0", "#CDEB94"), juice_glass, giant(juice_glass, 4)),
    Furniture=Shop("#4B8CEB", "#2F5FB8", "#BDD8FA", "planks", WOOD, goods.chair, sofa),

    FarmShop=Shop("#A8C83E", "#6E9428", "#E4F0A8", "planks", ("#FFEBB0", "#F8DE94"), field.pumpkin, tractor),
    BootsAndHats=Shop("#C8803E", "#8A5228", "#F0CFA0", "bricks", ("#B9D4E8", "#A3C4DE"), partial(goods.hat, "#B5622E", "yellow"), boot_and_hat),
    FoodCourt=Shop("#FFBE2E", "#EE8A1E", "#FFE9A0", "stripes", ("#A9DDF0", "#D4F0F8"), goods.pizza, menu),
    Rodeo=Shop("#E0503E", "#A8322A", "#FFC4A8", "slabs", ("#EFD2A4", "#E4C08C"), bull_head, bull_on_hay),
    Plants=Shop("#2DB5A6", "#1B8B86", "#A5E8DC", "bricks", ("#F5B488", "#EDA374"), goods.sunflower, giant(goods.cactus, 3.7)),
    Music=Shop("#B05CD8", "#7E38A8", "#E4C4F5", "check", ("#FFF4E4", "#B9AECC"), goods.guitar, drum_kit),
    Bowling=Shop("#3FA0F0", "#2670C0", "#BCE0FC", "check", ("#3E5C9C", "#4A6CB0"), pin_and_ball, giant(pin_and_ball, 4)),
    GrillBar=Shop("#F07A2E", "#B84E1E", "#FFC89A", "bricks", ("#9A8A88", "#8A7A7A"), goods.steak, kettle_grill),
    SpaceShop=Shop("#5A62C9", "#343A8C", "#A3A9F2", "slabs", ("#3A4078", "#464E8E"), goods.rocket, giant(goods.rocket, 4)),

    Seafood=Shop("#2EA8D8", "#1A76A8", "#B4E8F8", "stripes", ("#FFF0CC", "#F5DDA8"), goods.fish, anchor_and_crab),
    SkiWear=Shop("#F4604A", "#C03A3A", "#FFD0C8", "stripes", ("#D4E8F8", "#AFD0F0"), goods.jacket, skis_and_snowman),
    IceBar=Shop("#6ADCC4", "#2EA898", "#D0F8EE", "check", ("#FFF6F8", "#FFD3E6"), goods.ice_cream, giant(goods.ice_cream, 3.7)),
    Museum=Shop("#B8485E", "#842E48", "#F0D8B8", "slabs", ("#C9C2D4", "#B4ACC4"), columns, dinosaur),
    Timber=Shop("#4CA05A", "#2C7444", "#C0E0B0", "bricks", ("#DDE6CC", "#C8D6B4"), goods.hatchet, log_pile),
    IceRink=Shop("#7AA8F8", "#4A74D0", "#D4E4FF", "slabs", ("#8C9CCC", "#9AAAD8"), goods.skates, rink),
    Cinema=Shop("#6A4A9C", "#42306C", "#FFD86A", "check", ("#7A2E4A", "#8A3856"), fixtures.popcorn, cinema),
    GoldPanning=Shop("#F0B42E", "#A8701E", "#FFE8A0", "bricks", ("#B89A78", "#A98A68"), goods.nugget, mine_cart),
    Outfitter=Shop("#FF8A3A", "#C85A1E", "#FFD8B0", "slabs", ("#B8D8A0", "#A4CA8C"), goods.tent, camp),
)

for number, (name, row) in enumerate(SHOPS.items()):
    model(name + "Room")(partial(room, row))
    model(name + "Preview")(partial(preview, row))
    model(name + "Emblem", lies=False)(partial(upright_emblem, row))
    manager(name + "Manager", number, row.dark, row.emblem)


@model("CinemaScreen")
def cinema_screen():
    with at(rx=1.3):
        slab(rectangle(5.2, 1.8), .1, (0, .95, 0), NAVY, .03)
        flat(rectangle(4.9, 1.55), (0, .97, .105), SKY)
        flat([(-2.45, .2), (2.45, .2), (2.45, .6), (1.5, 1.1), (.7, .6), (-.6, 1.3), (-1.6, .65), (-2.45, .9)], (0, 0, .11), "leaf")
        flat(circle(.24, 12), (.6, 1.35, .11), "yellow")
        for side in (-1, 1):
            for i in range(2):
                tube([(side * (2.4 + i * .18), 0, .14), (side * (2.3 + i * .26), 1.85, .14)], .12, ("red", "#B8283A")[i], 6)


@model("Creek")
def creek():
    """Runs behind the sluices, 5.8 x 1.8."""
    bank = [(x, -.75 + .12 * math.sin(x * 2.2)) for x in (k * .48 - 2.88 for k in range(13))]
    flat([*((x, y - .12) for x, y in bank), (2.88, .9), (-2.88, .9)], (0, 0, .01), "#F6E0A8")
    flat([*bank, (2.88, .9), (-2.88, .9)], (0, 0, .02), "water")
    for x, y in ((-2.1, -.2), (-.9, .1), (.3, -.3), (1.1, .15), (2.2, -.15)):
        flat(round_rect(.55, .07, .03, 1), (x, y, .03), "waterLight")
    for i, x in enumerate((-2.5, -1.6, -.5, .6, 1.6, 2.5)):
        size = .5 + .12 * (i % 2)
        lathe([(size, 0), (size * .85, size), (size * .35, size * 1.5), (0, size * 1.5)], (x, .7, 0), ("#B7AFA6", "#8A8078"), 6, (0, 0, i), (1, .6, 1), crease=10)
        heap((goods.nugget, x + .1, .32, .2 + .25 * (i % 2), .8))
