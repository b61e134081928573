"""People. All have the same nodes at the same places, so that one set of clips moves them all.

The head leans back and hats sit behind the forehead: seen from above, a face must not hide under a brim.
"""
import math

from toy import TAU, at, ball, box, capsule, cloth, cyl, lathe, model, part, plain, portrait, slab, tube

JOINTS = dict(Hips=(0, 0, .42), Body=(0, 0, .46), Head=(0, 0, .98), Back=(0, .64, .5),
              ArmL=(.235, 0, .84), HandL=(.42, -.05, .52), ArmR=(-.235, 0, .84), HandR=(-.42, -.05, .52),
              LegL=(.14, 0, .45), LegR=(-.14, 0, .45))
LEAN = -.32


def person(legs, trunk, head, sleeve, skin, forearm=None):
    """legs(side), trunk() and head() draw the parts that differ."""
    with part("Hips", JOINTS["Hips"]):
        with part("Body", JOINTS["Body"]):
            trunk()
            with part("Head", JOINTS["Head"]):
                with at((0, 0, .98), rx=LEAN), at((0, 0, -.98)):
                    head()
            for side, name in ((1, "L"), (-1, "R")):
                shoulder, elbow, hand = JOINTS["Arm" + name], (side * .41, .03, .68), JOINTS["Hand" + name]
                with part("Arm" + name, shoulder):
                    capsule(shoulder, elbow, .09, sleeve, .085)
                    capsule(elbow, hand, .083, forearm or sleeve, .075)
                    with part("Hand" + name, hand):
                        ball(.108, hand, skin, level=1)
            with part("Back", JOINTS["Back"]):
                pass
        for side, name in ((1, "L"), (-1, "R")):
            with part("Leg" + name, JOINTS["Leg" + name]):
                legs(side)
    portrait(.2)


def legs(trousers, boots):
    def one(side):
        capsule((side * .14, 0, .45), (side * .15, 0, .2), .125, trousers)
        ball((.145, .2, .125), (side * .15, -.05, .125), boots)
    return one


def shirt(colour, trousers, width=1):
    lathe([(0, .34), (.2 * width, .35), (.275 * width, .42), (.3 * width, .52), (.285 * width, .66), (.24, .82), (.17, .94), (0, 1)], (0, 0, 0), colour)
    lathe([(0, .33), (.205 * width, .335), (.285 * width, .41), (.311 * width, .51), (.306 * width, .58), (.27 * width, .585)], (0, 0, 0), trousers)


def face(skin="skin", smile=1, brows="hair", glasses=False, fine=False):
    """fine: for portraits, where the outline of the head is seen large."""
    middle, size = 1.32, (.45, .42, .42)
    ball(size, (0, 0, middle), skin, level=3 if fine else 2)

    def on(x, z, out=0):
        return x, -size[1] * math.sqrt(max(0, 1 - (x / size[0]) ** 2 - (z / size[2]) ** 2)) - out, middle + z

    with plain():
        for side in (-1, 1):
            x, y, z = on(side * .165, .02, -.012)
            ball((.062, .035, .093), (x, y, z), "dark")
            ball((.022, .012, .028), (x - .018, y - .032, z + .035), "white", level=1)
            ball((.075, .025, .05), on(side * .275, -.125, -.012), "cheek", (0, 0, side * .6))
            ball((.07, .05, .09), (side * (size[0] - .005), .02, middle - .02), skin)
            x, y, z = on(side * .165, .155)
            tube([(x - .05, y, z - .005 - .012 * (side < 0)), (x, y - .012, z + .012), (x + .05, y, z - .005 - .012 * (side > 0))], .017, brows)
            if glasses:
                x, y, z = on(side * .165, .02, .03)
                tube([(x + .105 * math.cos(i * TAU / 16), y, z + .105 * math.sin(i * TAU / 16)) for i in range(16)], .014, "dark", closed=True)
        ball((.05, .045, .04), on(0, -.055, .005), "skinDark" if skin == "skin" else skin)
        tube([on(.1 * math.sin(t), -.17 + .08 * (1 - math.cos(t)) * smile, .002) for t in (k * .25 - 1 for k in range(9))], .015, "#B4463C")


def hair(colour):
    """A bowl sitting back on the head."""
    with at((0, 0, 1.32), rx=-.42):
        lathe([(.455, -.06), (.475, .02), (.462, .12), (.41, .25), (.31, .36), (.17, .43), (0, .455)], (0, 0, 0), colour, n=20)


def straw_hat():
    with at((0, .11, 1.58), rx=-.4):
        lathe([(.3, 0), (.54, 0), (.585, .035), (.54, .075), (.37, .09), (.36, .2), (.31, .32), (.2, .385), (0, .4)], (0, 0, 0), "straw", n=20)
        lathe([(.365, .085), (.386, .09), (.378, .19), (.345, .2)], (0, 0, 0), "coral", n=20)


def cap(colour, peak):
    with at((0, .04, 1.6), rx=-.3):
        lathe([(.41, -.02), (.45, .02), (.44, .14), (.35, .25), (.18, .31), (0, .32)], (0, 0, 0), colour, n=20)
        arch = [math.pi - i * math.pi / 12 for i in range(13)]
        slab([(.36 * math.cos(a), -.32 - .4 * math.sin(a)) for a in arch], .05, (0, 0, 0), peak, .02)


def player_head(fine=False):
    face(fine=fine)
    hair("hair")
    for side in (-1, 1):
        ball((.1, .1, .16), (side * .4, -.05, 1.36), "hair")
    ball((.15, .07, .08), (-.13, -.35, 1.62), "hair", (.5, .25, -.3))
    ball((.15, .07, .07), (.12, -.35, 1.62), "hair", (.5, -.3, .3))
    straw_hat()


def player_trunk():
    shirt("coral", "blue")
    with plain():
        box((.3, .06, .24), (0, -.262, .56), "blue", .025, (-.16, 0, 0))
        box((.14, .04, .1), (0, -.3, .62), "blueDark", .015, (-.16, 0, 0))
        for side in (-1, 1):
            ball(.03, (side * .13, -.295, .77), "yellow")
    for side in (-1, 1):
        tube([(side * .13, -.275, .76), (side * .15, -.24, .86), (side * .15, -.1, .95), (side * .14, .12, .9), (side * .12, .26, .72)], .034, "blue")
    lathe([(.15, .9), (.235, .9), (.25, .95), (.2, 1), (.1, 1)], (0, 0, 0), "yellow")


@model("Player", walks=True)
def player():
    person(legs("blue", "woodDark"), player_trunk, player_head, "coral", "skin")


WORKER = "#F0B98C"


def worker_head(fine=False):
    face(WORKER, brows="#3B2B26", fine=fine)
    hair("#3B2B26")
    ball((.2, .08, .08), (0, -.36, 1.6), "#3B2B26", (.5, .2, 0))
    cap("leaf", "leafDark")
    with at((0, .04, 1.6), rx=-.3), plain():
        cyl(.12, .04, (0, -.42, .13), "cream", rot=(math.pi / 2 - .15, 0, 0), bevel=.01)


def worker_trunk():
    shirt("cream", "#6B7A8F")
    cloth([(.3, .3), (.325, .42), (.325, .55), (.305, .66)], -1.15, 1.15, "leaf", .035)
    cloth([(.31, .62), (.295, .7), (.265, .8), (.235, .87)], -.5, .5, "leaf", .035, 6)
    with plain():
        cloth([(.345, .42), (.345, .54)], -.4, .4, "leafLight", .03, 5)
    for side in (-1, 1):
        tube([(side * .1, -.22, .86), (side * .13, -.15, .94), (side * .13, .05, .97)], .025, "leaf")


@model("Worker", walks=True)
def worker():
    person(legs("#6B7A8F", "woodDark"), worker_trunk, worker_head, "cream", WORKER)


@model("VisitorGirl", walks=True)
def girl():
    red, violet = "#E07A2E", "violet"

    def trunk():
        lathe([(0, .26), (.36, .27), (.385, .32), (.33, .5), (.25, .75), (.18, .95), (0, 1)], (0, 0, 0), ("#A678F0", "#8A5BE0"))

    def head():
        face(brows="#B85E20")
        hair(red)
        for side in (-1, 1):
            ball((.13, .14, .26), (side * .42, .06, 1.2), red)
        ball((.26, .08, .1), (0, -.34, 1.6), red, (.5, 0, 0), level=1)
        with at((0, .11, 1.57), rx=-.4):
            lathe([(.3, 0), (.53, 0), (.575, .035), (.53, .07), (.37, .08), (.34, .25), (.2, .32), (0, .33)], (0, 0, 0), "cream", n=20)
            lathe([(.36, .075), (.388, .085), (.378, .16), (.34, .17)], (0, 0, 0), violet, n=20)

    person(legs("skin", violet), trunk, head, "cream", "skin", "skin")


@model("VisitorTourist", walks=True)
def tourist():
    skin, black = "#C98256", "#33231E"

    def trunk():
        shirt("teal", "#E9C98A", 1.12)
        with plain():
            for k in range(7):
                a = k * .9
                ball((.035, .02, .035), (.3 * math.sin(a), -.3 * math.cos(a), .64 + .09 * (k % 3)), "#FFE28A")
            cyl(.055, .06, (0, -.42, .695), "#9AD8F5", rot=(math.pi / 2, 0, 0), bevel=.01)
        tube([(-.16, -.12, .95), (-.12, -.29, .75), (.12, -.29, .75), (.16, -.12, .95)], .02, "dark")
        box((.22, .12, .15), (0, -.36, .62), "dark", .03)

    def head():
        face(skin, brows=black, glasses=True)
        hair(black)
        ball((.3, .12, .12), (0, -.3, 1.66), black, (.5, 0, 0))
        cap("yellow", "#F5B51E")

    person(legs("#E9C98A", "white"), trunk, head, "teal", skin)


@model("VisitorGrandpa", walks=True)
def grandpa():
    def trunk():
        shirt("cream", "#6B7A8F", 1.18)
        lathe([(0, .5), (.33, .5), (.345, .56), (.33, .68), (.27, .83), (.2, .93), (.15, .95)], (0, 0, 0), "#D9574A")
        with plain():
            for z in (.6, .72):
                ball(.028, (0, -.35 + (z - .6) * .25, z), "yellow")

    def head():
        face(smile=.6, brows="#F2EEE6")
        for side in (-1, 1):
            with plain():
                ball((.12, .05, .05), (side * .09, -.435, 1.215), "white", (0, side * .35, 0))
            ball((.1, .16, .15), (side * .4, .06, 1.34), "white")
        with at((0, .1, 1.57), rx=-.32):
            lathe([(0, 0), (.5, 0), (.53, .03), (.5, .06), (.36, .07), (.355, .3), (.34, .34), (.3, .35), (0, .35)], (0, 0, 0), "#6B4A3A", n=24)
            lathe([(.355, .065), (.377, .075), (.372, .15), (.34, .155)], (0, 0, 0), "coral", n=24)

    person(legs("#6B7A8F", "dark"), trunk, head, "cream", "skin")


@model("VisitorBoy", walks=True)
def boy():
    skin, blond = "#FFD9B3", "#F2C14E"

    def trunk():
        shirt("yellow", "teal")
        with plain():
            cloth([(.302, .62), (.292, .7)], -3.14, 3.14, "orange", .02, 16)

    def head():
        face(skin, smile=1.3, brows="#C98F2A")
        hair(blond)
        for x, y, z, turn in ((-.16, -.33, 1.64, .5), (.06, -.36, 1.66, -.2), (.24, -.26, 1.66, -.6), (0, .05, 1.8, 0), (-.14, .12, 1.79, .4)):
            ball((.14, .1, .1), (x, y, z), blond, (.4, turn, 0))

    person(legs("teal", "coral"), trunk, head, "yellow", skin, skin)
