"""Manufactures: product sources, converters, their goods and tools.

A source is a base that stays and a body that shrinks away when it is empty; the body has one model for each fill.
A converter is 1.5 wide, so that three stand in a row, and has a looping clip Work.
"""
import math

from clips import Pose, pulse, stand
from people import JOINTS
from toy import TAU, at, ball, blade, box, capsule, circle, clip, cyl, lathe, model, part, plain, round_rect, slab, tube

STEEL, STEEL_DARK = "#D5DCE6", "#8A93A6"
JUICE = "#FFB733"
CLAY = ("#E58E62", "#C26A45")
CHILI = ("#FF5238", "#D42A22")
STILL, WHOLE = (0, 0, 0), (1, 1, 1)
ALONG_X, TO_FRONT = (0, math.pi / 2, 0), (math.pi / 2, 0, 0)


def around(count, radius, start=0):
    return [(radius * math.cos(start + TAU * i / count), radius * math.sin(start + TAU * i / count), start + TAU * i / count) for i in range(count)]


def fills(name, draw, counts):
    """Registers name3 (full), name2, name1 and name0 (empty)."""
    for fill, count in zip((3, 2, 1, 0), counts):
        model(f"{name}{fill}")(lambda count=count: draw(count))


# ---------------------------------------------------------------- goods

def apple(place=STILL, scale=1, fine=False):
    with at(place, scale=scale):
        colour = ("#FF5A48", "#D9342E")
        if fine:
            lathe([(0, .03), (.09, 0), (.17, .08), (.21, .22), (.18, .33), (.1, .375), (0, .335)], STILL, colour, n=10, crease=89)
        else:
            ball((.2, .2, .19), (0, 0, .19), colour, level=1)
        with plain():
            blade((0, 0, .33), (.02, 0, .47), .025, "woodDark", n=4)
            ball((.09, .05, .02), (.1, -.02, .42), "leaf", (.3, -.4, 0), level=0)


@model("Apple", lies=False)
def apple_alone():
    apple(fine=True)


@model("Juice", lies=False)
def juice():
    """Leans back: seen from above, an upright bottle is only its lid."""
    with at((0, -.06, .03), rx=-.35):
        lathe([(0, 0), (.13, 0), (.15, .03), (.15, .28), (.08, .39), (.08, .45)], STILL, ("#FFC84F", "#FFA21F"), n=10)
        with plain():
            lathe([(.092, .44), (.092, .5), (0, .51)], STILL, "coral", n=10)
            lathe([(.156, .08), (.156, .24)], STILL, "cream", n=10)
            ball((.06, .025, .06), (0, -.15, .16), "red", level=0)


@model("Clay", lies=False)
def clay():
    ball((.22, .19, .14), (0, 0, .13), CLAY, level=1)
    ball((.13, .12, .1), (-.05, .01, .25), CLAY, level=1)
    ball((.09, .08, .07), (.15, -.1, .08), CLAY, level=0)


def pot(place=STILL, scale=1):
    with at(place, scale=scale):
        lathe([(0, 0), (.11, 0), (.2, .13), (.2, .23), (.11, .35), (.145, .42), (.105, .42)], STILL, ("#F39A62", "#D9703F"), n=10, crease=75)
        with plain():
            lathe([(.106, .42), (0, .33)], STILL, "#7A3D26", n=10)
            lathe([(.205, .14), (.205, .22)], STILL, "teal", n=10)


@model("Pot", lies=False)
def pot_alone():
    pot()


def log(length, radius, place):
    with at(place):
        lathe([(radius, -length / 2), (radius, length / 2)], STILL, "#A06A3C", n=10, rot=ALONG_X)
        with plain():
            for side in (-1, 1):
                end = (0, side * math.pi / 2, 0)
                lathe([(radius, length / 2), (radius * .8, length / 2 + .02)], STILL, "woodDark", n=10, rot=end)
                lathe([(radius * .8, length / 2 + .02), (0, length / 2 + .02)], STILL, "#F3CE94", n=10, rot=end)


@model("Log", lies=False)
def log_alone():
    log(.84, .14, (0, 0, .14))
    cyl(.045, .09, (.14, -.07, .22), "#F3CE94", rot=(.6, 0, 0), bevel=.01, n=6)


@model("Plank", lies=False)
def plank():
    box((.92, .27, .11), STILL, "#F5CF93", .025)
    box((.84, .25, .11), (.02, 0, .115), "woodLight", .025)
    with plain():
        for x in (-.25, .27):
            box((.06, .285, .24), (x, 0, 0), "coral", 0)


def chili(place=STILL, scale=1, rz=0, ry=0):
    """Hangs from its stalk at place."""
    with at(place, rz, scale, ry=ry):
        lathe([(0, -.44), (.05, -.32), (.095, -.14), (.08, -.05), (0, -.03)], STILL, CHILI, n=6, crease=89)
        with plain():
            lathe([(.08, -.07), (.025, 0), (.02, .07), (0, .07)], STILL, "leafDark", n=5)


@model("Chili", lies=False)
def chilies():
    for y, z, turn in ((-.1, .11, .3), (.1, .11, -.25), (0, .24, .05)):
        chili((-.19, y * .6, z), 1.05, -turn, -math.pi / 2)


@model("Spice", lies=False)
def spice():
    with at((0, -.04, .03), rx=-.28):
        lathe([(0, 0), (.15, 0), (.18, .04), (.18, .27), (.14, .33)], STILL, ("#F2552F", "#C9331F"), n=10)
        with plain():
            lathe([(.16, .31), (.16, .4), (.12, .43), (0, .43)], STILL, "yellow", n=10)
            lathe([(.186, .09), (.186, .22)], STILL, "cream", n=10)
            ball((.085, .025, .035), (0, -.18, .155), "red", (0, .5, 0), level=0)


# ---------------------------------------------------------------- product sources

def bed(colour, rim):
    slab(circle(.82, 20), .04, STILL, rim, .015)
    slab(circle(.7, 20), .03, (0, 0, .03), colour, .012)


@model("OrchardTrunk")
def orchard_trunk():
    bed("soil", "soilRim")
    lathe([(.26, 0), (.16, .14), (.13, .5), (.14, 1), (0, 1.05)], STILL, ("#B07A4C", "woodDark"), n=10)
    for x, y, z in ((-.42, 0, 1.35), (.4, -.05, 1.42), (0, .12, 1.6)):
        capsule((0, 0, .88), (x, y, z), .08, "#B07A4C", .05, n=6)
        ball((.13, .08, .04), (x * 1.15, y, z + .08), "leafLight", (0, -x, 0), level=0)


def orchard_crown(apples):
    """Its origin is the fork of the trunk, 1 above the ground."""
    with at((0, 0, -1)):
        for place, radius in (((0, 0, 1.6), .7), ((-.45, -.12, 1.3), .46), ((.45, -.08, 1.33), .47), ((.08, .04, 2.03), .45)):
            ball((radius, radius, radius * .92), place, ("#A5E05A", "#3F9C3E"), level=2)
        for x, y, z in ((.28, -.62, 1.62), (-.45, -.55, 1.36), (-.12, -.42, 2.08), (.68, -.45, 1.22), (0, -.68, 1.2), (-.8, -.28, 1.4), (.42, -.2, 2.1), (-.42, -.36, 1.82))[:apples]:
            apple((x, y, z - .14), .75)


for _fill, _apples in zip((3, 2, 1, 0), (8, 5, 3, 0)):
    model(f"OrchardCrown{_fill}", lies=False)(lambda apples=_apples: orchard_crown(apples))


@model("ClayPit")
def clay_pit():
    bed("#9C5A3C", "#D9A273")
    for x, y, a in around(7, .76, .3):
        ball((.13, .1, .09), (x, y, .05), ("#E4DED4", "stoneDark"), (0, 0, a), level=1)


def clay_mound(lumps):
    ball((.55, .5, .13), (0, 0, .05), CLAY, level=1)
    for place, radius in (((0, .12, .22), .42), ((-.34, -.16, .16), .28), ((.35, -.14, .17), .3), ((.05, .14, .6), .32), ((0, -.36, .14), .22), ((-.08, .1, .92), .2))[:lumps]:
        ball((radius, radius * .95, radius * .82), place, CLAY, level=2 if radius > .25 else 1)


fills("ClayMound", clay_mound, (6, 4, 3, 0))


@model("TimberStump")
def timber_stump():
    bed("#C99B62", "soilRim")
    lathe([(.36, 0), (.25, .12), (.22, .32)], STILL, ("#B07A4C", "woodDark"), n=10)
    with plain():
        lathe([(.22, .32), (0, .33)], STILL, "#F3CE94", n=10)
        for x, y, a in around(6, .52, .5):
            ball((.08, .04, .02), (x, y, .07), "#F3CE94", (0, 0, a * 2), level=0)


def timber(tiers):
    cyl(.2, .75 + .3 * tiers, (0, 0, .3), ("#B07A4C", "woodDark"), .13, n=10)
    for radius, z, height in ((.82, .75, .95), (.66, 1.3, .85), (.46, 1.82, .8))[:tiers]:
        skirt = [(0, 0), (radius * .8, -.02), (radius, .06), (radius * .97, .14), (radius * .5, height * .62), (radius * .14, height * .95), (0, height)]
        lathe(skirt, (0, 0, z), ("#8FDB70", "#2C9460"), n=16)
    with plain():
        lathe([(.205, .46), (.198, .6)], STILL, "coral", n=10)


fills("Timber", timber, (3, 2, 1, 0))


@model("ChiliBed")
def chili_bed():
    bed("soilWet", "soilRim")
    for x in (-.62, .62):
        capsule((x, .25, 0), (x, .25, 1.15), .045, "woodLight", n=6)
    capsule((-.68, .25, 1.02), (.68, .25, 1.02), .035, "wood", n=6)


def chili_bush(pods):
    for place, radius in (((0, 0, .62), .5), ((-.36, -.1, .38), .35), ((.37, -.08, .4), .36)):
        ball((radius, radius, radius * .95), place, ("#7FD04E", "#2F8F45"), level=2)
    for x, y, z, lean in ((.05, -.46, .92, 0), (-.44, -.42, .66, .3), (.46, -.42, .68, -.3), (-.24, -.24, 1.16, .5), (.28, -.22, 1.14, -.5), (-.18, -.53, .58, .1), (.22, -.53, .55, -.1))[:pods]:
        with at((x, y, z), rx=-.45):
            chili(scale=.85, ry=lean)


fills("ChiliBush", chili_bush, (7, 5, 3, 0))


# ---------------------------------------------------------------- converters

def plinth():
    slab(round_rect(1.56, 1.3, .2, 3), .1, STILL, "stone", .035)


@model("JuicePress")
def juice_press():
    plinth()
    cyl(.55, .2, (0, .06, .08), "woodDark", n=16)
    with part("Vat", (0, .06, .28)):
        for k, (x, y, a) in enumerate(around(12, .43)):
            box((.08, .2, .5), (x, y + .06, .28), ("woodLight", "wood")[k % 2], .025, (0, 0, a))
        for z in (.38, .64):
            lathe([(.47, -.035), (.495, 0), (.47, .035)], (0, .06, z), STEEL_DARK, n=16)
        for x, y, _ in around(5, .25, .3):
            apple((x, y + .06, .58), .72)
    for side in (-1, 1):
        box((.15, .17, 1.3), (side * .64, .12, .08), "coral", .045)
    box((1.52, .22, .18), (0, .12, 1.3), "coral", .05)
    with part("Screw", (0, .12, 1.3)):
        cyl(.06, .72, (0, .12, 1), STEEL_DARK)
        cyl(.24, .07, (0, .1, .96), "woodLight", bevel=.025, n=12)
        tube([(x, y + .12, 1.7) for x, y, _ in around(14, .33)], .05, "yellow", closed=True)
        for x, y, _ in around(2, .32) + around(2, .32, math.pi / 2):
            tube([(0, .12, 1.7), (x, y + .12, 1.7)], .035, "yellow")
    box((.18, .26, .07), (0, -.52, .3), "woodLight", .02)
    cyl(.17, .16, (0, -.68, .02), "cream", .21, n=12)
    with plain():
        cyl(.17, .02, (0, -.68, .175), JUICE, bevel=.005, n=12)
        with part("Stream", (0, -.62, .33)):
            ball((.02, .02, .03), (0, -.65, .3), JUICE, level=1)

    def work(t):
        down = .5 - .5 * math.cos(TAU * t)
        return dict(Screw=((0, 0, 1.5 * math.pi * down), (0, 0, -.16 * down), WHOLE),
                    Vat=(STILL, STILL, (1 + .07 * down, 1 + .07 * down, 1 - .08 * down)),
                    Stream=(STILL, (0, .04, .03), (1 + 2 * down, 1 + 2 * down, 1 + 3 * down)))
    clip("Work", 1.6, work)


@model("ClayKiln")
def clay_kiln():
    plinth()
    with part("Dome", (0, .08, .1)):
        lathe([(.6, 0), (.62, .3), (.55, .62), (.38, .9), (.2, 1.02)], (0, .08, .1), ("#FFE9C8", "#E8B98A"), n=16, crease=89)
        for k, (x, y, a) in enumerate(around(11, .6, -math.pi / 2)):
            if k:
                box((.12, .3, .18), (x, y + .08, .1), ("#E0704B", "#CF5F3D")[k % 2], .035, (0, 0, a))
        cyl(.2, .42, (0, .08, 1.05), "#E0704B", .17, n=10)
        cyl(.24, .12, (0, .08, 1.42), "#CF5F3D", n=10)
        with plain():
            cyl(.15, .02, (0, .08, 1.535), "dark", bevel=.005, n=10)
            lathe([(.545, .64), (.49, .74)], (0, .08, .105), "teal", n=16)
        for k in range(7):
            a = math.pi * k / 6
            with at((.29 * math.cos(a), -.5, .3 + .3 * math.sin(a)), ry=math.pi / 2 - a):
                box((.15, .24, .13), (0, 0, -.05), ("#E0704B", "#F08A5F")[k % 2], .03)
        with plain():
            slab([(.26, 0), *((.26 * math.cos(math.pi * k / 6), .2 + .26 * math.sin(math.pi * k / 6)) for k in range(7)), (-.26, 0)], .1, (0, -.47, .1), "#4A2A22", .01, TO_FRONT)
    with plain(), part("Fire", (0, -.6, .1)):
        for x, height, colour in ((-.1, .1, "orange"), (.1, .11, "orange"), (0, .15, "yellow")):
            blade((x, -.6, .1), (x, -.58, .1 + height), .085, colour, n=6)
    pot((.6, -.46, .1), .7)

    def work(t):
        breath = math.sin(TAU * t)
        return dict(Dome=(STILL, STILL, (1 + .025 * breath, 1 + .025 * breath, 1 - .035 * breath)),
                    Fire=((0, .12 * math.sin(3 * TAU * t), 0), STILL, (1.15, 1.1, 2.6 + .5 * math.sin(4 * TAU * t))))
    clip("Work", 1.4, work)


@model("Sawmill")
def sawmill():
    plinth()
    for x in (-.56, .56):
        box((.16, .7, .42), (x, -.1, .08), "woodDark", .04)
        box((.13, .13, 1.4), (x * 1.12, .48, .08), "wood", .04)
    box((1.5, .84, .13), (0, -.1, .48), "woodLight", .04)
    for i in range(4):
        box((.39, .5, .09), ((i - 1.5) * .395, .44, 1.42), ("teal", "#4FCDBE")[i % 2], .035, (.42, 0, 0))
    box((.5, .3, .42), (0, .34, .6), "coral", .06)
    teeth = [(r * math.cos(a), r * math.sin(a)) for i in range(12) for r, a in ((.36, TAU * i / 12), (.46, TAU * (i + .75) / 12))]
    with part("Blade", (0, -.02, .78)):
        slab(teeth, .05, (0, .005, .78), STEEL, .008, TO_FRONT)
        with plain():
            cyl(.12, .06, (0, -.03, .78), "yellow", rot=TO_FRONT, bevel=.02)
            for x, z, _ in around(3, .24):
                cyl(.04, .02, (x, -.035, .78 + z), STEEL_DARK, rot=TO_FRONT, bevel=.005, n=6)
    with part("Timber", (0, -.28, .75)):
        log(.85, .15, (-.22, -.26, .75))
    ball((.2, .14, .09), (.25, -.52, .1), "straw", level=1)

    def work(t):
        feed = .5 - .5 * math.cos(TAU * t)
        return dict(Blade=((0, 3 * TAU * t, 0), STILL, WHOLE), Timber=(STILL, (.45 * feed, 0, .008 * math.sin(12 * TAU * t)), WHOLE))
    clip("Work", 1.6, work)


@model("SpicePress")
def spice_press():
    """An edge mill: two stone wheels roll round a post in a basin."""
    plinth()
    lathe([(.42, 0), (.46, .2), (.64, .36), (.66, .5), (.58, .52), (.55, .42)], (0, .02, .08), ("#B391FF", "#7D57DA"), n=16)
    with plain():
        lathe([(.56, .43), (0, .46)], (0, .02, .08), "#E5452A", n=16)
    with part("Wheels", (0, .02, .5)):
        cyl(.08, .85, (0, .02, .5), "wood")
        ball(.13, (0, .02, 1.38), "yellow", level=1)
        capsule((-.52, .02, .84), (.52, .02, .84), .05, "woodDark", n=6)
        for side, name in ((-1, "Left"), (1, "Right")):
            with part(name, (side * .3, .02, .84)):
                cyl(.32, .2, (side * .3 - .1, .02, .84), "#EDE7DC", rot=ALONG_X, bevel=.05, n=14)
                with plain():
                    for y, z, _ in around(3, .2):
                        ball((.02, .05, .05), (side * .405, y + .02, z + .84), "stoneDark", level=0)
    box((.18, .22, .06), (0, -.62, .38), "#7D57DA", .02, (.4, 0, 0))
    with plain():
        lathe([(.16, 0), (0, .15)], (0, -.66, .08), "#E5452A", n=8)
    chili((.5, -.52, .17), .7, .5, math.pi / 2)

    def work(t):
        return dict(Wheels=((0, 0, TAU * t), STILL, WHOLE), Left=((TAU * t, 0, 0), STILL, WHOLE), Right=((-TAU * t, 0, 0), STILL, WHOLE))
    clip("Work", 2.2, work)


# ---------------------------------------------------------------- tools and how they are swung

@model("Axe", walks=True, lies=False)
def axe():
    capsule((0, .14, 0), (0, -.55, 0), .04, "woodLight")
    slab([(-.07, .07), (-.08, -.06), (-.16, -.24), (.16, -.24), (.08, -.06), (.07, .07)], .07, (-.035, -.48, 0), STEEL, .02, (math.pi / 2, 0, math.pi / 2))
    box((.1, .16, .13), (0, -.48, -.05), "coral", .03)


@model("FruitPicker", walks=True, lies=False)
def fruit_picker():
    capsule((0, .15, 0), (0, -.62, 0), .033, "woodLight")
    lathe([(0, -.17), (.11, -.13), (.16, 0), (.13, 0), (0, -.1)], (0, -.74, .04), "cream", n=10)
    tube([(x, y - .74, .04) for x, y, _ in around(10, .155)], .028, "coral", closed=True)


def chop(t):
    up, hit = pulse(t, 0, .28, .3, .42), pulse(t, .3, .42, .55, 1)
    p = Pose().trunk("Hips", move=(0, 0, -.035 * hit))
    p.trunk("Body", lean=-9 * up + 22 * hit, turn=-22 * up + 14 * hit, squash=.06 * hit - .04 * up)
    p.trunk("Head", lean=5 * up - 18 * hit, turn=12 * up - 8 * hit)
    p.arm("R", forwards=20 + 85 * up + 22 * hit, out=22 * up, inwards=24 * hit, hand=20 * up - 28 * hit)
    p.arm("L", forwards=20 + 40 * up + 24 * hit, inwards=34 * (up + hit))
    return stand(p)


def pick(t):
    up, tug = pulse(t, 0, .3, .55, 1), pulse(t, .32, .42, .45, .65)
    p = Pose().trunk("Hips", move=(0, 0, .035 * up - .05 * tug))
    p.trunk("Body", lean=-7 * up + 9 * tug, turn=14 * up, squash=-.06 * up + .08 * tug)
    p.trunk("Head", lean=-10 * up, turn=-9 * up)
    p.arm("R", forwards=15 + 58 * up - 22 * tug, out=10 * up, hand=-12 * up, shrug=.07 * up)
    p.arm("L", forwards=30 * up, out=16 * up, hand=25 * up)
    return stand(p)


def dig(t):
    push, lift = pulse(t, .05, .36, .44, .66), pulse(t, .46, .7, .74, 1)
    p = Pose().trunk("Hips", move=(0, 0, -.045 * push))
    p.trunk("Body", lean=8 + 22 * push - 12 * lift, turn=26 * lift, squash=.06 * push)
    p.trunk("Head", lean=-8 - 16 * push + 6 * lift, turn=-14 * lift)
    p.arm("R", forwards=34 + 16 * push + 40 * lift, inwards=22, hand=10 * lift)
    p.arm("L", forwards=46 + 10 * push + 24 * lift, inwards=38)
    return stand(p)


@model("WorkClips", walks=True)
def work_clips():
    """Like PersonClips. The tool strikes at 0.42 of each clip."""
    def nest(inner):
        for name, below in inner.items():
            with part(name, JOINTS[name]):
                nest(below)
    nest(dict(Hips=dict(Body=dict(Head={}, Back={}, ArmL=dict(HandL={}), ArmR=dict(HandR={})), LegL={}, LegR={})))
    for name, pose in (("Chop", chop), ("Pick", pick), ("Dig", dig)):
        clip(name, 1, pose)
