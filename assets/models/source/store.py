"""Icons of the store and its offers."""
import math

from signs import crystal
from toy import at, ball, box, capsule, circle, cyl, lathe, model, plain, round_rect, slab, star, tube

UPRIGHT = (math.pi / 2, 0, 0)


@model("MonthlyCard", lies=False)
def monthly_card():
    """A calendar leaf with a crystal on it."""
    slab(round_rect(1, 1, .16), .14, (0, .07, .5), "#FFF6E2", .04, UPRIGHT)
    slab(round_rect(1.04, .3, .13), .18, (0, .09, .88), "#F4563F", .05, UPRIGHT)
    for x in (-.26, .26):
        capsule((x, -.1, .9), (x, -.04, 1.12), .06, "yellow")
    with at((0, -.13, .1), scale=.68):
        crystal()


# ---- manager cards and their boxes

def card(colour):
    """Stands on its lower edge."""
    slab(round_rect(.74, 1, .12), .05, (0, .05, .5), "#FFFFFF", .02, UPRIGHT)
    slab(round_rect(.62, .88, .08), .04, (0, .02, .5), colour, .015, UPRIGHT)
    with plain():
        slab(star(.25, .13), .04, (0, -.01, .52), "#FFD23F", .015, UPRIGHT, soft=.2)


def fan():
    for x, y, lean, colour in ((-.16, .2, -.36, "#35BFAE"), (.16, .1, .36, "#F4604A"), (0, 0, 0, "#4B8CEB")):
        with at((x, y, .03), ry=lean):
            card(colour)


@model("ManagerCards", lies=False)
def manager_cards():
    fan()


def chest(body, band, lid=0):
    """1.6 wide; lid is the angle by which it stands open."""
    box((1.6, 1.05, .72), (0, 0, 0), body, .07)
    box((1.7, 1.15, .14), (0, 0, .6), band, .05)
    for x in (-.58, .58):
        box((.2, 1.12, .7), (x, 0, -.02), band, .04)
    arch = [(.52 * math.cos(i * math.pi / 10), .5 * math.sin(i * math.pi / 10)) for i in range(11)]
    sideways = (math.pi / 2, 0, math.pi / 2)
    with at((0, .52, .74), rx=-lid):
        slab(arch, 1.6, (-.8, -.52, 0), body, .05, sideways)
        if lid:
            box((1.36, .8, .03), (0, -.52, -.04), "#6B4128", .01)
        for x in (-.58, .58):
            slab([(u * 1.09, v * 1.09 - .01) for u, v in arch], .2, (x - .1, -.52, 0), band, .03, sideways)
    box((.36, .12, .42), (0, -.58, .4), band, .06)
    with plain():
        ball((.06, .03, .09), (0, -.645, .6), "#6B4128", level=1)
        if lid:
            box((1.42, .88, .03), (0, 0, .72), "#4A2C1C", .01)
            ball((.56, .34, .1), (0, 0, .74), "#FFE98A")


def loot_box(name, body, band):
    @model(name, lies=False)
    def shut():
        chest(body, band)

    @model(name + "Open", lies=False)
    def opened():
        chest(body, band, lid=1.45)


loot_box("LootBoxWood", "#D9924A", "#B4BCD0")
loot_box("LootBoxBlue", "#4B8CEB", "#F2F5FF")
loot_box("LootBoxRed", "#F4563F", "#FFD23F")
loot_box("LootBoxSteel", "#8E9BB5", "#FFB02E")
loot_box("LootBoxGreen", "#35BF8E", "#F2F5FF")
loot_box("LootBoxViolet", "#9A6CF5", "#FFD23F")


# ---- crystal packs, from the smallest to the largest

def heap(places, size):
    for i, place in enumerate(places):
        with at(place, scale=size, ry=.45 * math.sin(i * 2.4 + 1), rx=.2 * math.cos(i * 1.7), rz=i):
            crystal()


MOUND = [(-.26, -.1, 0), (.26, -.12, 0), (0, -.26, -.02), (-.14, .18, .05), (.18, .18, .05), (0, 0, .2)]


@model("CrystalFew", lies=False)
def crystal_few():
    heap([(0, .3, .22), (-.42, -.05, 0), (.36, -.15, -.05)], .95)


@model("CrystalPouch", lies=False)
def crystal_pouch():
    lathe([(0, 0), (.36, .02), (.56, .26), (.55, .52), (.38, .76), (.48, .9), (.4, .9), (0, .8)], (0, 0, 0), "#E3AE6E", 20, crease=100)
    tube([(x, y, .75) for x, y in circle(.41, 16)], .05, "#F4563F", closed=True)
    with at((0, 0, .74), scale=.85):
        heap(MOUND, .55)


@model("CrystalBarrel", lies=False)
def crystal_barrel():
    lathe([(0, 0), (.5, 0), (.6, .3), (.62, .55), (.54, .95), (0, .95)], (0, 0, 0), "#C98546", 20)
    for radius, height in ((.59, .22), (.6, .74)):
        tube([(x, y, height) for x, y in circle(radius, 20)], .05, "#B4BCD0", closed=True)
    with at((0, 0, .84), scale=1.1):
        heap(MOUND, .55)
    heap([(.62, -.42, 0)], .45)


@model("CrystalChest", lies=False)
def crystal_chest():
    chest("#A9683A", "#FFD23F", lid=1.45)
    for x in (-.36, .36):
        with at((x, -.05, .62), rz=x * 4):
            heap(MOUND, .6)
    heap([(0, 0, .92), (-.85, -.7, 0)], .7)


@model("CrystalCart", lies=False)
def crystal_cart():
    box((1.4, .9, .7), (0, 0, .22), "#5F7BB0", .07, taper=1.2)
    box((1.8, 1.18, .12), (0, 0, .86), "#FFD23F", .05)
    for x in (-.45, .45):
        cyl(.26, 1.1, (x, .55, .26), "#454A63", rot=UPRIGHT)
        ball((.1, .05, .1), (x, -.56, .26), "#FFD23F", level=1)
    for x, z in ((-.42, .86), (.42, .86), (0, 1.14)):
        with at((x, 0, z), rz=x * 5):
            heap(MOUND, .62)


# ---- the store itself

@model("StoreFront", lies=False)
def store_front():
    box((1.5, .9, 1.15), (0, 0, 0), "#FFF6E2", .06)
    box((.42, .08, .66), (-.38, -.44, 0), "#4B8CEB", .03)
    box((.56, .08, .4), (.32, -.44, .26), "#9BE1FF", .03)
    for i in range(6):
        x, colour = (i - 2.5) * .3, "#FFFFFF" if i % 2 else "#F4563F"
        box((.3, 1, .1), (x, -.22, 1.16), colour, .03, (.42, 0, 0))
        ball((.15, .06, .15), (x, -.7, .97), colour)
