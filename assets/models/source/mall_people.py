"""The people of the malls, the player's other outfits, their clips, and the pictures of managers and events."""
import math
from functools import partial

import clips
import mall_goods as goods
from clips import Pose, breathe, pulse, skeleton, stand, wave
from mall_fixtures import crown
from mall_goods import NAVY, O, PINK, UPRIGHT, flat
from people import LEAN, WORKER, face, hair, legs, person, shirt
from signs import crystal
from toy import at, ball, box, capsule, clip, cloth, cyl, lathe, model, painted, plain, round_rect, slab, star, tube

BLACK, GREY, BLOND, GINGER, TROUSERS = "#33231E", "#E9E6EE", "#F2C14E", "#C8622A", "#6B7A8F"
TAN, DEEP = "#D89A6A", "#A9683F"


def on_head():
    return at((0, .08, 1.6), rx=-.4)


def fringe(colour):
    hair(colour)
    ball((.22, .08, .09), (-.04, -.35, 1.6), colour, (.5, .2, 0), 1)


def hairdo(colour, style):
    fringe(colour)
    if style == "bun":
        ball(.2, (0, .2, 1.85), colour, level=1)
    for side in (-1, 1):
        if style == "puffs":
            ball(.21, (side * .42, .1, 1.64), colour, level=1)
        if style == "long":
            ball((.14, .17, .32), (side * .42, .08, 1.2), colour, level=1)


def apron(colour):
    cloth([(.3, .3), (.325, .42), (.325, .55), (.305, .66)], -1.3, 1.3, colour, .035, 6)
    cloth([(.31, .62), (.295, .7), (.265, .8), (.235, .87)], -.65, .65, colour, .035, 4)


def waistcoat(colour):
    lathe([(.33, .5), (.32, .62), (.262, .82), (.19, .94)], O, colour, 16)


def bow_tie(colour):
    with plain():
        for side in (-1, 1):
            ball((.07, .035, .05), (side * .06, -.235, .9), colour, level=0)


def dress(colour):
    lathe([(0, .26), (.36, .27), (.385, .32), (.33, .5), (.25, .75), (.18, .95), (0, 1)], O, colour, 12)


# ---------------------------------------------------------------- staff, in the colour of their shop

def staff(skin, hair_colour, style):
    def trunk():
        shirt("cream", TROUSERS)
        with painted():
            apron("#DDDDDD")

    def head():
        face(skin, brows=hair_colour)
        hairdo(hair_colour, style)
        with at((0, .04, 1.56), rx=-.22):
            lathe([(.46, 0), (.46, .09)], O, "white", 14)
            with painted():
                lathe([(.46, .09), (.45, .22), (.33, .34), (0, .38)], O, "#DDDDDD", 14)
                slab([(.34 * math.cos(a), -.32 - .3 * math.sin(a)) for a in (math.pi - i * math.pi / 6 for i in range(7))], .05, O, "#C4C4C4", .02)

    person(legs(TROUSERS, "woodDark"), trunk, head, "cream", skin)


model("Clerk", walks=True)(partial(staff, WORKER, BLACK, "short"))
model("Cashier", walks=True)(partial(staff, "skin", GINGER, "long"))


# ---------------------------------------------------------------- visitors, beside the farm's

def shopper(top, trousers, skin, hair_colour, style):
    """Without trousers, the top is a dress."""
    def head():
        face(skin, brows=hair_colour)
        hairdo(hair_colour, style)

    trunk = partial(shirt, top, trousers) if trousers else partial(dress, top)
    person(legs(trousers or skin, "white"), trunk, head, top, skin)


model("ShopperPuffs", walks=True)(partial(shopper, PINK, None, DEEP, BLACK, "puffs"))
model("ShopperBlonde", walks=True)(partial(shopper, "teal", None, "skin", BLOND, "long"))
model("ShopperGinger", walks=True)(partial(shopper, "roof", "#F3DCA2", "skin", GINGER, "short"))
model("ShopperBun", walks=True)(partial(shopper, "leafLight", "blueDark", TAN, BLACK, "bun"))


# ---------------------------------------------------------------- guests of the events

def eye_mask(colour):
    with plain():
        for side in (-1, 1):
            ball((.15, .05, .11), (side * .16, -.39, 1.35), colour, (0, 0, side * .35), 1)


def vip_head(fine=False):
    face(TAN, smile=1.3, brows=BLOND, fine=fine)
    hairdo(BLOND, "long")
    eye_mask(NAVY)
    with on_head(), at((0, 0, .1)):
        crown()


@model("Vip", walks=True)
def vip():
    def trunk():
        dress(("#FFDD5E", "#F0A81E"))
        tube([(x, y, .9) for x, y, _ in goods.around(10, .23)], .085, "white", 6, closed=True)

    person(legs(TAN, "red"), trunk, vip_head, "white", TAN, TAN)


def beanie(colour, bobble=None):
    with at((0, .06, 1.52), rx=-.4):
        lathe([(.42, 0), (.46, .04), (.45, .13), (.41, .15), (.33, .3), (0, .39)], O, colour, 14)
        if bobble:
            ball(.11, (0, 0, .44), bobble, level=1)


def thief_head(fine=False):
    face(smile=.4, brows=BLACK, fine=fine)
    hair(BLACK)
    eye_mask("dark")
    with plain():
        for side in (-1, 1):
            ball((.06, .02, .045), (side * .16, -.44, 1.35), "white", level=1)
            ball(.026, (side * .16 + .02, -.456, 1.35), "dark", level=0)
    beanie("#4A4450")


@model("Thief", walks=True)
def thief():
    def trunk():
        shirt("white", "#4A4450")
        with plain():
            for radius, z in ((.297, .62), (.266, .75), (.222, .87)):
                lathe([(radius, z), (radius - .016, z + .06)], O, "#4A4450", 16)
        ball((.3, .26, .33), (0, .46, .74), ("#E3B578", "#C08F52"), level=1)

    person(legs("#4A4450", "dark"), trunk, thief_head, "#4A4450", "skin")


def skater(coat, cap, skin, hair_colour):
    def one_leg(side):
        legs("white", "white")(side)
        box((.04, .44, .05), (side * .15, -.05, -.01), "#6C7A9C", 0)

    def trunk():
        dress(coat)
        tube([(x, y, .93) for x, y, _ in goods.around(10, .2)], .07, cap, 6, closed=True)

    def head():
        face(skin, smile=1.3, brows=hair_colour)
        hairdo(hair_colour, "long")
        beanie(cap, "white")

    person(one_leg, trunk, head, coat, skin)


model("Skater", walks=True)(partial(skater, PINK, "teal", "skin", BLOND))
model("SkaterBlue", walks=True)(partial(skater, "roof", "yellow", DEEP, BLACK))


# ---------------------------------------------------------------- the player's outfits

def gardener_head(fine=False):
    face(brows=GINGER, fine=fine)
    hairdo(GINGER, "long")
    with at((0, .11, 1.58), rx=-.4):
        lathe([(.3, 0), (.54, 0), (.585, .035), (.54, .075), (.37, .09), (.33, .27), (.2, .34), (0, .35)], O, "straw", 18)
        lathe([(.372, .085), (.36, .18)], O, "teal", 18)
        with at((.2, -.33, .2), rx=1.1):
            slab(star(.15, .09, 6), .04, O, PINK, .01)
            ball(.05, (0, 0, .04), "white", level=0)


def gardener_trunk():
    shirt("yellow", "teal")
    apron("teal")


def chef_head(fine=False):
    face(fine=fine)
    fringe("hair")
    with on_head():
        lathe([(.39, 0), (.37, .24)], O, "white", 14)
        for x, y, _ in goods.around(5, .22):
            ball((.25, .25, .19), (x, y, .34), "white", level=1)


def chef_trunk():
    shirt("white", NAVY)
    lathe([(.15, .9), (.235, .9), (.25, .95), (.2, 1)], O, "red", 12)
    with plain():
        for x in (-.08, .08):
            for y, z in ((-.285, .64), (-.255, .77)):
                ball(.028, (x, y, z), NAVY, level=0)


def sailor_head(fine=False):
    face(TAN, brows=BLACK, fine=fine)
    fringe(BLACK)
    with on_head():
        lathe([(.41, 0), (.41, .1)], O, "blueDark", 16)
        lathe([(.41, .1), (.5, .18), (.44, .25), (0, .28)], O, "white", 16)
        ball(.09, (0, 0, .32), "red", level=1)


def sailor_trunk():
    shirt("white", "blueDark")
    with plain():
        for radius, z in ((.297, .62), (.266, .75)):
            lathe([(radius, z), (radius - .016, z + .06)], O, "blue", 16)
    bow_tie("red")


def astronaut_head(fine=False):
    face(fine=fine)
    with at((0, 0, 1.32), rx=-math.pi / 2 - .1):
        lathe([(.44, -.24), (.53, -.05), (.51, .2), (.36, .42), (0, .54)], O, "white", 18)
        tube([(x, y, -.24) for x, y, _ in goods.around(18, .43)], .055, "orange", 6, closed=True)
    for side in (-1, 1):
        ball((.08, .15, .15), (side * .53, .05, 1.32), "roof", level=1)


def astronaut_trunk():
    shirt("white", "#DDE3EE", 1.06)
    box((.28, .08, .2), (0, -.29, .6), "roof", .03, (-.16, 0, 0))
    with plain():
        for x, colour in ((-.06, "coral"), (.06, "yellow")):
            ball(.035, (x, -.32, .71), colour, level=0)


def royal_head(fine=False):
    face(brows=BLOND, fine=fine)
    fringe(BLOND)
    with on_head(), at((0, 0, .06), scale=1.25):
        crown()


def royal_trunk():
    shirt("violet", "#5A42BE")
    cloth([(.42, .25), (.36, .55), (.25, .9)], 1.2, math.tau - 1.2, "red", .03, 8)
    tube([(x, y, .92) for x, y, _ in goods.around(10, .22)], .075, "white", 6, closed=True)
    ball(.07, (0, -.28, .74), "yellow", level=0)


def head_alone(head):
    with at(rx=LEAN), at((0, 0, -.88)):
        head(fine=True)


for name, (trousers, boots, trunk, head, sleeve, skin) in dict(
        Gardener=("teal", "coral", gardener_trunk, gardener_head, "yellow", "skin"),
        Chef=(NAVY, "dark", chef_trunk, chef_head, "white", "skin"),
        Sailor=("blueDark", "dark", sailor_trunk, sailor_head, "white", TAN),
        Astronaut=("#DDE3EE", "orange", astronaut_trunk, astronaut_head, "white", "orange"),
        Royal=("#5A42BE", "yellow", royal_trunk, royal_head, "violet", "skin")).items():
    model("Skin" + name, walks=True)(partial(person, legs(trousers, boots), trunk, head, sleeve, skin))
    model(f"Skin{name}Head", lies=False)(partial(head_alone, head))


# ---------------------------------------------------------------- pictures for the interface

LOOKS = [("skin", GINGER, "bun"), (DEEP, BLACK, "short"), ("skin", BLOND, "long"), (TAN, BLACK, "puffs"), ("skin", GREY, "short"),
         (WORKER, "hair", "long"), (DEEP, GREY, "bun"), ("skin", "hair", "short"), (TAN, GINGER, "short"), (WORKER, BLACK, "bun")]


def manager(name, number, colour, emblem):
    """One person in two models: the portrait `name`, and `name`Figure, who stands in the shop."""
    skin, hair_colour, style = LOOKS[number % len(LOOKS)]

    def head():
        face(skin, brows=hair_colour, glasses=number % 3 == 1)
        hairdo(hair_colour, style)

    def portrait():
        """Head and shoulders in the shop's colour, with what it sells."""
        lathe([(0, .6), (.38, .6), (.34, .8), (.2, .95), (0, 1)], O, colour, 12)
        bow_tie("white")
        with at((0, 0, .98), rx=LEAN), at((0, 0, -.98)):
            head()
        with at((.42, -.35, .58), scale=1.05):
            emblem()

    def trunk():
        shirt("white", NAVY)
        waistcoat(colour)
        bow_tie("white")

    model(name, lies=False)(portrait)
    model(name + "Figure", walks=True)(partial(person, legs(NAVY, "dark"), trunk, head, "white", skin))


manager("WarehouseManager", 8, "#44669F", partial(goods.parcel, "#DDA566", "cream"))
manager("PackerManager1", 3, "#EE8A1E", partial(goods.parcel, "leaf", "cream"))
manager("PackerManager2", 4, "#1B8B86", partial(goods.parcel, "violet", "cream"))
model("EventVip", lies=False)(partial(head_alone, vip_head))
model("EventThief", lies=False)(partial(head_alone, thief_head))


@model("EventAngry", lies=False)
def angry_face():
    with at(rx=LEAN):
        ball(.45, O, ("#FF7A55", "#E8423A"), level=3)
        with plain():
            for side in (-1, 1):
                ball((.055, .035, .075), (side * .16, -.41, .02), "dark", level=1)
                tube([(side * .06, -.44, .1), (side * .27, -.33, .21)], .035, "dark", 6)
            tube([(.16 * t, -.425 + .06 * t * t, -.16 - .08 * t * t) for t in (k / 3 - 1 for k in range(7))], .028, "dark", 6)


@model("EventBroken", lies=False)
def spanner():
    jaw = [(.07, .18), (.2, .28), (.22, .46), (.1, .58), (.09, .4), (0, .34)]
    with at(rx=1.2), at(rz=-.7):
        slab(goods.mirrored([(.07, -.1), *jaw]), .12, O, "#B4BED4", .03, soft=.15)
        capsule((0, -.45, .06), (0, 0, .06), .1, "orange")


def placard():
    capsule((0, 0, -.1), (0, 0, .6), .035, "wood")
    with at((0, -.04, .8), rx=1.25):
        slab(round_rect(.8, .6, .1), .06, O, "coral", .02)
        flat(round_rect(.68, .48, .06), (0, 0, .064), "cream")
        flat([(-.035, -.04), (.035, -.04), (.06, .19), (-.06, .19)], (0, 0, .068), "red")
        flat(round_rect(.09, .09, .04), (0, -.13, .068), "red")


model("EventStrike", lies=False)(placard)


@model("PiggyBank", lies=False)
def piggy_bank():
    with at(rz=-.6, scale=.5):
        ball((.85, 1, .78), O, ("#FFA8C0", "#F585A8"), level=3)
        cyl(.32, .3, (0, -.85, -.05), "#F77FA4", rot=UPRIGHT, bevel=.1)
        for side in (-1, 1):
            with plain():
                ball((.05, .03, .08), (side * .11, -1.15, -.05), "#B84A70")
                ball((.08, .05, .12), (side * .34, -.83, .32), "dark")
            ball((.2, .1, .27), (side * .52, -.45, .68), "#F77FA4", (.3, side * .5, 0))
            for y in (-.45, .45):
                cyl(.2, .4, (side * .42, y, -.92), "#F585A8", bevel=.08)
        with at((0, .1, .66), scale=.95):
            crystal()


# ---------------------------------------------------------------- clips

def seated(p, height=.1):
    p.trunk("Hips", move=(0, 0, height))
    for side in "LR":
        p.trunk("Leg" + side, lean=-78, move=(0, -.06, -.04))
    return p


def sit(t):
    p = seated(Pose()).trunk("Body", lean=-4, squash=-.015 * wave(t))
    p.trunk("Head", turn=7 * wave(t), lean=-4 + 3 * wave(t, 2))
    for side in "LR":
        p.arm(side, forwards=28, out=8)
    return p


def eat(t):
    bite = pulse(t, .05, .35, .55, .9)
    p = seated(Pose()).trunk("Body", lean=5 + 5 * bite)
    p.trunk("Head", lean=-6 + 6 * bite + 3 * wave(t, 3), squash=.03 * wave(t, 3))
    p.arm("R", forwards=62 + 40 * bite, inwards=24 + 22 * bite, hand=30 * bite)
    return p.arm("L", forwards=62, inwards=16)


def play(t):
    p = Pose().trunk("Hips", tilt=4 * wave(t), move=(.03 * wave(t), 0, .015 * wave(t, 4)))
    p.trunk("Body", lean=9, tilt=7 * wave(t), turn=6 * wave(t, 2))
    p.trunk("Head", lean=-8, tilt=-6 * wave(t, late=.1))
    p.arm("L", forwards=70, inwards=14 + 14 * wave(t, 3))
    p.arm("R", forwards=72 + 12 * wave(t, 5), inwards=14)
    return stand(p)


def pack(t):
    p = Pose().trunk("Body", lean=12, turn=9 * wave(t))
    p.trunk("Head", lean=-6, turn=-5 * wave(t))
    for side, late in (("L", 0), ("R", .5)):
        p.arm(side, forwards=68 + 16 * wave(t, 2, late), inwards=22 + 16 * wave(t, 2, late + .25), hand=12)
    return stand(p)


def angry(t):
    p = Pose().trunk("Hips", tilt=5 * wave(t), move=(0, 0, .03 * abs(wave(t))))
    p.trunk("Body", lean=9, squash=.05 * wave(t, 2))
    p.trunk("Head", turn=20 * wave(t, 2), lean=-4)
    for side, s in (("L", 1), ("R", -1)):
        p.arm(side, forwards=40 + s * 30 * wave(t, 2), out=48, hand=50, shrug=.05)
        p.foot(side, 0, .17 * max(0, s * wave(t)), .03 * abs(wave(t)))
    return p


def protest(t):
    hop = .1 * max(0, wave(t))
    p = Pose().trunk("Hips", move=(0, 0, hop))
    p.trunk("Body", lean=-4, tilt=6, squash=-.05 * wave(t))
    p.trunk("Head", lean=-8 * wave(t), tilt=8)
    p.arm("R", out=88 + 18 * wave(t), forwards=10, hand_out=30, shrug=.08 + .05 * wave(t))
    return p.arm("L", out=26, forwards=-14, hand=40)


def skate(t):
    p = Pose().trunk("Hips", tilt=8 * wave(t), move=(.08 * wave(t), 0, 0))
    p.trunk("Body", lean=16, turn=10 * wave(t))
    p.trunk("Head", lean=-16, tilt=-6 * wave(t))
    for side, s in (("L", 1), ("R", -1)):
        push = max(0, -s * wave(t))
        p.arm(side, out=52 + s * 12 * wave(t), forwards=-s * 18 * wave(t))
        p.trunk("Leg" + side, lean=42 * push, tilt=-s * 18 * push)
    return p


def ride(t):
    """In step with the clip Work of RodeoBull."""
    p = Pose().trunk("Hips", lean=15 * wave(t), turn=17 * wave(t), move=(0, .08 - .1 * wave(t), .62 + .04 * wave(t, 2)))
    p.trunk("Body", lean=-18 * wave(t, late=.1))
    p.trunk("Head", lean=-4 - 8 * wave(t, late=.2))
    for side, s in (("L", 1), ("R", -1)):
        p.trunk("Leg" + side, lean=-25, tilt=-s * 48)
    p.arm("R", out=92 + 16 * wave(t, 2), hand_out=25, shrug=.08)
    return p.arm("L", forwards=52, inwards=34)


def bowl(t):
    """In step with the clip Work of BowlingLane: the ball leaves at the start."""
    throw, joy, back = 1 - pulse(t, .1, .35, .88, 1), pulse(t, .55, .64, .7, .8), pulse(t, .76, .88, .88, 1)
    p = Pose().trunk("Body", lean=24 * throw + 14 * back)
    p.trunk("Head", lean=-20 * throw)
    p.arm("R", forwards=80 * throw - 60 * back, out=90 * joy)
    return stand(p.arm("L", out=35 * throw + 90 * joy))


def admire(t):
    p = breathe(t).trunk("Body", lean=6, tilt=5 * wave(t))
    p.trunk("Head", tilt=12 * wave(t, late=.05), lean=-6)
    return p.arm("R", forwards=95 * pulse(t, .1, .3, .6, .8))


@model("MallClips", walks=True)
def mall_clips():
    skeleton()
    for name, seconds, pose in (("Sit", 3, sit), ("Eat", 1, eat), ("Play", 1.5, play), ("Pack", 1, pack), ("Angry", .8, angry), ("Protest", .7, protest),
                                ("Skate", 1.4, skate), ("Ride", 1, ride), ("Bowl", 1.5, bowl), ("Admire", 3, admire)):
        clip(name, seconds, pose)


def holding(p):
    for side in "LR":
        p.pop("Arm" + side)
        p.pop("Hand" + side)
        p.arm(side, forwards=58, inwards=16, hand=14)
    return p


@model("ShopperClips", walks=True)
def shopper_clips():
    """The clips that the animator "person" names, with the load in the hands."""
    skeleton()
    for name, seconds, pose in clips.CLIPS:
        if name.startswith(("Idle", "Walk", "Run", "Take", "Sow", "Give")):
            clip(name, seconds, pose)
    clip("CarryIdle", 2, lambda t: holding(breathe(t)))
    clip("CarryWalk", .56, lambda t: holding(clips.walk(t)))
