"""Guest houses and what stands there while they are built."""
import math

from toy import at, ball, box, lathe, model, round_rect, slab

WIDTH, DEPTH, WALL, RISE = 3.7, 2.4, 1.75, 1.25


def walls(height=WALL):
    slab(round_rect(WIDTH + .5, DEPTH + .6, .2), .2, (0, -.05, -.02), ("#E4DED4", "stoneDark"), .05)
    box((WIDTH, DEPTH, height), (0, 0, .16), ("#FFF3D8", "#F7DFB6"), .06)
    front = -DEPTH / 2
    for x in (-1, 0, 1):
        box((.2, .14, height), (x * (WIDTH / 2 - .08), front, .16), "wood", .04)
    box((WIDTH + .1, .16, .2), (0, front, .16), "wood", .04)
    box((WIDTH + .1, .16, .2), (0, front, height), "wood", .04)


def door(x):
    front = -DEPTH / 2
    box((.86, .12, 1.34), (x, front - .03, .18), "woodDark", .04)
    box((.66, .14, 1.2), (x, front - .06, .18), "roof", .05)
    ball(.055, (x + .22, front - .16, .75), "yellow", level=1)
    box((1.05, .45, .1), (x, front - .3, .1), "stoneDark", .04)


def window(x):
    front = -DEPTH / 2
    box((.98, .12, .84), (x, front - .03, .68), "woodLight", .04)
    box((.76, .14, .62), (x, front - .05, .79), ("#B6EAFF", "#7FD2FA"), .02)
    box((.06, .16, .62), (x, front - .06, .79), "woodLight", .01)
    box((1.05, .26, .14), (x, front - .12, .56), "woodLight", .03)
    for k in range(5):
        ball((.1, .09, .09), (x - .36 + k * .18, front - .16, .72), ("#FF8FA8", "leafLight", "#FFD34D", "leafLight", "#FF8FA8")[k], level=1)


def gables():
    for side in (-1, 1):
        slab([(-DEPTH / 2, 0), (DEPTH / 2, 0), (0, RISE)], .14, (side * (WIDTH / 2 - .07) - .07, 0, WALL + .14), "#FFF3D8", .03, (math.pi / 2, 0, math.pi / 2))


def roof(done):
    """done: how much of it, from the left, has its tiles; rafters show under the rest."""
    slope, length = math.atan2(RISE, DEPTH / 2), math.hypot(RISE, DEPTH / 2) + .18
    tiles, rows = 10, 5
    wide = (WIDTH + .3) / tiles
    for side in (1, -1):
        with at((0, 0, WALL + .14 + RISE + .03), rx=side * slope):
            if done < 1:
                for i in range(7):
                    box((.13, length, .13), (-WIDTH / 2 + i * WIDTH / 6, -side * length / 2, -.02), "woodLight", .03)
                for j in range(3):
                    box((WIDTH + .2, .1, .07), (0, -side * (.25 + j * .58), .1), "wood", .02)
            for j in range(rows):
                for i in range(tiles if done == 1 else int(tiles * done) + (1, 0, 1, 0, 0)[j]):
                    place = (-WIDTH / 2 - .15 + (i + .5) * wide, -side * (.5 + j) * length / rows, .13 - .012 * j)
                    colour = ("roof", "roofLight", "roofDark")[(i * 2 + j) % 3]
                    box((wide - .01, length / rows + .1, .11), place, colour, .045, (side * -.07, 0, 0))
    count = 10 if done == 1 else int(10 * done)
    for i in range(count):
        box((.4, .34, .17), (-WIDTH / 2 + .03 + i * (WIDTH - .06) / 9, 0, WALL + .14 + RISE + .07), "#8BBBFB", .07)


@model("GuestHouse")
def guest_house():
    with at(scale=.76):
        walls()
        door(-.92)
        window(.92)
        gables()
        roof(1)
        with at((1.1, .35, WALL + .9)):
            box((.42, .42, 1.1), (0, 0, 0), ("#E9735E", "#D25848"), .05)
            box((.54, .54, .16), (0, 0, 1.02), "cream", .04)


@model("Planks")
def planks():
    with at(scale=.8):
        for k, count in enumerate((4, 3, 2)):
            for i in range(count):
                box((1.5, .22, .13), (.04 * ((i + k) % 2), (i - (count - 1) / 2) * .25, k * .14), ("woodLight", "wood", "#DDA566")[(i + k) % 3], .03)


@model("Bench")
def bench():
    for side in (-1, 1):
        box((.1, .4, .3), (side * .48, 0, 0), "woodDark", .03)
        box((.1, .08, .5), (side * .48, .17, .25), "woodDark", .03, (-.12, 0, 0))
    for j in range(3):
        box((1.2, .13, .07), (0, -.14 + j * .145, .3), ("woodLight", "wood", "woodLight")[j], .025)
    for j in range(2):
        box((1.2, .07, .13), (0, .2 + j * .02, .48 + j * .16), ("wood", "woodLight")[j], .025, (-.12, 0, 0))


@model("Signpost")
def signpost():
    box((.13, .13, 1.25), (0, 0, 0), "woodDark", .035)
    arrow = [(-.42, -.13), (.3, -.13), (.47, 0), (.3, .13), (-.42, .13)]
    slab(arrow, .08, (.1, -.06, 1.02), "woodLight", .025, (math.pi / 2, 0, .12))
    slab([(-x, y) for x, y in arrow[::-1]], .08, (-.08, -.06, .7), "wood", .025, (math.pi / 2, 0, -.1))
