"""Animals, with their clips in the same file."""
import math

from toy import TAU, at, ball, box, capsule, clip, cyl, lathe, model, part, plain, portrait, tube


def turn(x=0, y=0, z=0, move=(0, 0, 0)):
    return tuple(math.radians(a) for a in (x, y, z)), move, (1, 1, 1)


def wave(t, turns=1, late=0):
    return math.sin(TAU * (t * turns - late))


def dips(t, count, start, end):
    """count quick bows between start and end."""
    return abs(math.sin(math.pi * count * (t - start) / (end - start))) ** .7 if start < t < end else 0


def stride(t, late, length, angle, lift):
    """A leg that moves back evenly while it stands, so one cycle covers 4 * length * sin(angle)."""
    u = (t - late) % 1
    ahead = 1 - 4 * u if u < .5 else -math.cos(TAU * u - math.pi)
    swing = math.asin(ahead * math.sin(math.radians(angle)))
    up = lift * math.sin(TAU * u - math.pi) if u >= .5 else 0
    return (-swing, 0, 0), (0, 0, up - length * (1 - math.cos(swing))), (1, 1, 1)


@model("Hen", walks=True)
def hen():
    portrait()
    white = "#FFF8EA"
    with part("Body", (0, 0, .22)):
        ball((.27, .34, .27), (0, .02, .42), (white, "#F3DDBF"))
        for place, size, lean, side in (((0, .33, .58), (.1, .14, .2), -.5, 0), ((.09, .34, .52), (.07, .12, .17), -.6, .4), ((-.09, .34, .52), (.07, .12, .17), -.6, -.4)):
            ball(size, place, white, (lean, 0, side), level=1)
        for side, name in ((1, "WingL"), (-1, "WingR")):
            with part(name, (side * .22, -.05, .52)):
                ball((.07, .19, .14), (side * .255, .06, .44), "#F7E3C4", (.25, 0, side * .1), level=1)
        with part("Head", (0, -.1, .52)):
            ball((.19, .18, .2), (0, -.2, .66), white, level=2)
            for i, (y, z, r) in enumerate(((-.27, .85, .055), (-.18, .89, .068), (-.09, .86, .055))):
                ball((.035, r, r * 1.15), (0, y, z), "red", level=1)
            with plain():
                lathe([(.055, 0), (.045, .05), (0, .11)], (0, -.35, .655), "orange", n=8, rot=(math.pi / 2, 0, 0))
                ball((.03, .03, .05), (0, -.365, .58), "red")
                for side in (-1, 1):
                    ball((.03, .02, .042), (side * .085, -.35, .7), "dark", level=1)
                    ball((.04, .015, .028), (side * .125, -.33, .635), "cheek", level=0)
    for side, name in ((1, "LegL"), (-1, "LegR")):
        with part(name, (side * .1, 0, .22)):
            capsule((side * .1, 0, .24), (side * .1, -.02, .05), .028, "orange")
            box((.13, .17, .04), (side * .1, -.06, 0), "orange", .018)
    clip("Idle", 2, lambda t: dict(Head=turn(3 * wave(t), 0, 22 * round(wave(t) * 1.4) / 2), Body=turn(1.5 * wave(t))))
    clip("Peck", 1.6, lambda t: dict(Body=turn(26 * dips(t, 1, .05, .95)), Head=turn(34 * dips(t, 1, .05, .95) + 22 * dips(t, 3, .25, .75), move=(0, 0, -.05 * dips(t, 1, .05, .95))),
                                     WingL=turn(0, 6 * wave(t, 3)), WingR=turn(0, -6 * wave(t, 3))))
    clip("Walk", .4, lambda t: dict(Body=turn(4, 5 * wave(t), move=(0, 0, .015 * -math.cos(2 * TAU * t))), Head=turn(-4 + 7 * wave(t, 2, .1), move=(0, .035 * wave(t, 2), 0)),
                                    LegL=stride(t, 0, .22, 34, .05), LegR=stride(t, .5, .22, 34, .05),
                                    WingL=turn(0, -8 + 6 * wave(t, 2)), WingR=turn(0, 8 - 6 * wave(t, 2))))


@model("Cow", walks=True)
def cow():
    portrait()
    white, brown = "#FFFBF2", "#6E4632"
    with part("Body", (0, .15, .6)):
        ball((.46, .72, .44), (0, .15, .8), (white, "#F0DFC9"), level=2)
        for place, size, lean in (((.3, .42, .98), (.22, .27, .24), .5), ((-.34, .1, .88), (.16, .25, .22), -.3), ((-.12, .68, 1), (.25, .2, .2), 0)):
            ball(size, place, brown, (0, lean, 0), level=2)
        ball((.15, .12, .1), (0, .42, .42), "#FFB9AE", level=1)
        with part("Tail", (0, .84, .95)):
            tube([(0, .82, .97), (0, .97, .85), (.03, 1, .6)], .03, white)
            ball(.07, (.03, 1, .55), brown)
        with part("Head", (0, -.42, 1.08)):
            with at((0, -.62, 1.2), rx=-.18):
                ball((.38, .34, .36), (0, 0, 0), white, level=2)
                ball((.3, .2, .2), (0, -.27, -.13), "#FFB9AE", level=2)
                ball((.15, .1, .2), (.22, -.2, .1), brown, (0, 0, .5), level=1)
                ball((.13, .1, .08), (0, -.12, .34), brown, level=1)
                for side in (-1, 1):
                    ball((.17, .06, .09), (side * .45, .03, .1), white if side < 0 else brown, (0, -side * .25, 0), level=1)
                    capsule((side * .2, .03, .3), (side * .3, 0, .46), .055, "straw", .03)
                    with plain():
                        ball((.05, .03, .075), (side * .16, -.325, .1), "dark", level=1)
                        ball((.018, .012, .023), (side * .16 - .015, -.353, .13), "white", level=0)
                        ball((.03, .02, .04), (side * .1, -.46, -.1), "#D97F78", level=1)
        tube([(-.3, -.45, .95), (-.18, -.68, .84), (.18, -.68, .84), (.3, -.45, .95)], .04, "coral")
        cyl(.1, .12, (0, -.72, .72), "yellow", .06, .02)
    legs = {(1, -.28): "LegFrontL", (-1, -.28): "LegFrontR", (1, .58): "LegBackL", (-1, .58): "LegBackR"}
    for (side, y), name in legs.items():
        with part(name, (side * .25, y, .55)):
            capsule((side * .25, y, .5), (side * .25, y, .16), .115, white)
            cyl(.13, .13, (side * .25, y, 0), "dark", .12, .03)
    clip("Idle", 3, lambda t: dict(Body=turn(.8 * wave(t)), Head=turn(2 * wave(t, 1, .1), 3 * wave(t), 8 * wave(t, 1, .2)), Tail=turn(0, 18 * wave(t, 3))))
    clip("Graze", 3, lambda t: dict(Body=turn(2), Head=turn(38 + 5 * wave(t, 6), 0, 7 * wave(t), move=(0, -.06, -.16)), Tail=turn(0, 16 * wave(t, 2))))

    def step(t, late):
        return stride(t, late, .55, 20, .07)
    clip("Walk", .9, lambda t: dict(Body=turn(0, 2.5 * wave(t), move=(0, 0, .015 * wave(t, 2))), Head=turn(3 * wave(t, 2, .1), 0, -3 * wave(t)), Tail=turn(0, 14 * wave(t, 1, .1)),
                                    LegFrontL=step(t, 0), LegBackR=step(t, .1), LegFrontR=step(t, .5), LegBackL=step(t, .6)))
