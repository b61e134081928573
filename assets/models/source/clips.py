"""How people move. One file of clips serves every person, because all have the same nodes.

A pose is written for somebody looking along -y with the left hand at +x. Angles are degrees.
"""
import math

from people import JOINTS
from toy import clip, model, part

WALK, RUN = 1.4, 2.3          # how far one cycle of the legs carries a person at scale 1


def wave(t, turns=1, late=0):
    return math.sin(math.tau * (t * turns - late))


def ease(t, start, end):
    t = min(1, max(0, (t - start) / (end - start)))
    return t * t * (3 - 2 * t)


def pulse(t, start, top, hold, end):
    """Rises from start to top, stays until hold, is gone at end."""
    return ease(t, start, top) * (1 - ease(t, hold, end))


class Pose(dict):
    """Collects what the parts do; what is told twice adds up."""

    def trunk(self, name, lean=0, turn=0, tilt=0, move=(0, 0, 0), squash=0):
        """lean forwards, turn to the left, tilt to the left; squash makes it wider and lower."""
        return self._put(name, (lean, tilt, turn), move, (1 + squash / 2, 1 + squash / 2, 1 - squash))

    def arm(self, side, forwards=0, out=0, hand=0, hand_out=0, shrug=0, inwards=0):
        """inwards brings hands together that are held forwards. Beside the big head the shoulder must give way: out beyond 100 ends in the cheek."""
        left = 1 if side == "L" else -1
        self._put("Arm" + side, (-forwards, -left * out, -left * inwards), (left * shrug * .6, 0, shrug))
        return self._put("Hand" + side, (-hand, -left * hand_out, 0))

    def _put(self, name, turn, move=(0, 0, 0), stretch=(1, 1, 1)):
        old = self.get(name, ((0, 0, 0), (0, 0, 0), (1, 1, 1)))
        self[name] = (tuple(a + math.radians(b) for a, b in zip(old[0], turn)),
                      tuple(a + b for a, b in zip(old[1], move)), tuple(a * b for a, b in zip(old[2], stretch)))
        return self

    def foot(self, side, forwards, lift, bob=0):
        """Puts the boot at a distance before the hips and above the ground, wherever the hips are just now."""
        turn = 0
        for _ in range(12):                                   # the boot rolls from heel to toe, so its turn feeds its place
            reach = forwards * .74 - .135 * math.sin(turn)
            turn = math.asin(max(-.85, min(.85, reach / .325)))
        low = -.325 * math.cos(turn) + .05 * math.sin(turn) - math.hypot(.125 * math.cos(turn), .2 * math.sin(turn))
        return self._put("Leg" + side, (-math.degrees(turn), 0, 0), (0, -forwards * .26, lift - .45 - low - bob))


def stand(pose):
    return pose.foot("L", 0, 0, pose["Hips"][1][2] if "Hips" in pose else 0).foot("R", 0, 0, pose["Hips"][1][2] if "Hips" in pose else 0)


def stepping(pose, t, travel, stance, lift, bob):
    """While a boot is down it moves back exactly as fast as the person moves on."""
    for side, late in (("L", 0), ("R", .5)):
        u = (t + late) % 1
        reach = travel * stance / 2
        if u < stance:
            forwards, up = reach - travel * u, 0
        else:
            v = (u - stance) / (1 - stance)
            forwards, up = -reach + 2 * reach * (v * v * (3 - 2 * v)), lift * math.sin(math.pi * v) ** .8
        pose.foot(side, forwards, up, bob)
    return pose


def walk(t):
    p, bob = Pose(), .035 * -math.cos(2 * math.tau * (t - .02))
    p.trunk("Hips", turn=-7 * wave(t, late=-.25), tilt=-3 * wave(t), move=(.02 * wave(t), 0, bob))
    p.trunk("Body", lean=4, turn=12 * wave(t, late=-.25), tilt=4 * wave(t), squash=.03 * math.cos(2 * math.tau * t))
    p.trunk("Head", lean=-2 + 3 * wave(t, 2, .2), turn=-6 * wave(t, late=-.25), tilt=-4 * wave(t, late=.06))
    for side, s in (("L", 1), ("R", -1)):
        p.arm(side, forwards=-s * 38 * wave(t, late=-.22), out=6 + 3 * wave(t, 2), hand=10 - s * 16 * wave(t, late=-.12))
    p.trunk("Back", move=(0, 0, .02 * wave(t, 2, .45)))
    return stepping(p, t, WALK, .5, .13, bob)


def run(t):
    p, bob = Pose(), .03 + .075 * -math.cos(2 * math.tau * (t - .13))
    p.trunk("Hips", lean=4, turn=-12 * wave(t, late=-.25), tilt=-3 * wave(t), move=(0, 0, bob))
    p.trunk("Body", lean=12, turn=20 * wave(t, late=-.25), tilt=3 * wave(t), squash=.05 * math.cos(2 * math.tau * (t - .1)))
    p.trunk("Head", lean=-11 + 4 * wave(t, 2, .3), turn=-11 * wave(t, late=-.25), tilt=-3 * wave(t, late=.06))
    for side, s in (("L", 1), ("R", -1)):
        p.arm(side, forwards=12 - s * 62 * wave(t, late=-.22), out=12 + 5 * wave(t, 2), hand=35 - s * 20 * wave(t, late=-.12))
    p.trunk("Back", move=(0, 0, .03 * wave(t, 2, .45)))
    return stepping(p, t, RUN, .31, .2, bob)


def breathe(t, deep=1):
    p = Pose()
    p.trunk("Hips", move=(0, 0, -.006 * deep * wave(t)))
    p.trunk("Body", lean=-1.5 * deep * wave(t), squash=-.018 * deep * wave(t))
    p.trunk("Head", lean=1.5 * deep * wave(t, late=.1))
    for side in "LR":
        p.arm(side, out=3 * deep * (1 + wave(t, late=.12)), hand=4 * deep * wave(t, late=.2))
    return stand(p)


def idle(t):
    return breathe(t).trunk("Head", turn=3 * wave(t, late=.3), tilt=2 * wave(t, late=.1))


def idle_look(t):
    left, right = pulse(t, .05, .17, .38, .5), pulse(t, .45, .6, .8, .95)
    p = breathe(t * 2 % 1)
    p.trunk("Body", turn=14 * left - 14 * right)
    return p.trunk("Head", turn=34 * left - 34 * right, tilt=5 * left - 5 * right, lean=-5 * (left + right))


def idle_stretch(t):
    up, down = pulse(t, .12, .38, .68, .9), pulse(t, 0, .1, .12, .3)
    p = breathe(t)
    p.trunk("Body", lean=-10 * up + 8 * down, tilt=6 * up * wave(t, 2), squash=-.08 * up + .07 * down)
    p.trunk("Head", lean=-8 * up + 8 * down, tilt=6 * up * wave(t, 2, .1))
    for side in "LR":
        p.arm(side, forwards=-8 * up, out=100 * up, hand_out=20 * up, shrug=.1 * up)
    return p


def idle_wave(t):
    up = pulse(t, .05, .22, .78, .95)
    p = breathe(t)
    p.trunk("Body", tilt=5 * up, turn=-6 * up)
    p.trunk("Head", tilt=-9 * up + 3 * up * wave(t, 3), lean=-3 * up)
    return p.arm("R", out=(88 + 15 * wave(t, 4)) * up, forwards=6 * up, hand_out=(10 + 26 * wave(t, 4, .12)) * up, shrug=.07 * up)


def idle_scratch(t):
    up = pulse(t, .08, .25, .75, .92)
    p = breathe(t)
    p.trunk("Body", tilt=-4 * up)
    p.trunk("Head", tilt=10 * up, turn=-8 * up, lean=4 * up + 1.5 * up * wave(t, 8))
    return p.arm("L", out=(104 + 5 * wave(t, 8)) * up, forwards=-14 * up, hand_out=(25 + 15 * wave(t, 8, .1)) * up, shrug=.12 * up)


def hold(p, sway=0):
    """Leans against the load and reaches back under it."""
    p.trunk("Body", lean=11)
    p.trunk("Head", lean=-8)
    for side, s in (("L", 1), ("R", -1)):
        p.arm(side, forwards=-46 + s * sway, out=-4, hand=-18)
    return p


def carry_idle(t):
    return hold(breathe(t, 1.3)).trunk("Back", move=(0, 0, .01 * wave(t, late=.15)), tilt=1.2 * wave(t, late=.1))


def carry_walk(t):
    p, bob = Pose(), .03 * -math.cos(2 * math.tau * (t - .02)) - .015
    p.trunk("Hips", turn=-6 * wave(t, late=-.25), tilt=-5 * wave(t), move=(.03 * wave(t), 0, bob))
    p.trunk("Body", turn=7 * wave(t, late=-.25), tilt=7 * wave(t, late=.04), squash=.035 * math.cos(2 * math.tau * t))
    p.trunk("Head", lean=3 * wave(t, 2, .2), turn=-3 * wave(t, late=-.25), tilt=-6 * wave(t, late=.1))
    p.trunk("Back", tilt=3 * wave(t, late=.15), move=(0, 0, .03 * wave(t, 2, .45)))
    return stepping(hold(p, 5 * wave(t)), t, WALK, .54, .11, bob)


def sow(t):
    swing, dip = ease(t, .12, .5), pulse(t, 0, .12, .2, .45)
    back = 1 - ease(t, .62, 1)
    p = Pose()
    p.trunk("Hips", move=(0, 0, -.02 * dip))
    p.trunk("Body", lean=20 + 7 * dip, turn=-26 + 50 * swing * back, squash=.04 * dip)
    p.trunk("Head", lean=-20 - 5 * dip, turn=10 - 18 * swing * back)
    p.arm("L", forwards=58, inwards=34, hand=30)
    p.arm("R", forwards=30 + 46 * math.sin(math.pi * swing) * back + 18 * swing * back, out=10 * dip, inwards=-34 + 62 * swing * back, hand=30 * swing * back)
    return stand(p)


def water(t):
    p = Pose()
    p.trunk("Hips", move=(0, 0, .008 * wave(t, 2)))
    p.trunk("Body", lean=14 + 2 * wave(t, 2), turn=13 * wave(t))
    p.trunk("Head", lean=-12, turn=5 * wave(t, late=.1), tilt=4 * wave(t, late=.1))
    p.arm("R", forwards=62 + 5 * wave(t, 2, .1), inwards=22, hand=-16 + 8 * wave(t, 2, .2))
    p.arm("L", forwards=58 + 5 * wave(t, 2, .15), inwards=38, hand=10)
    return stand(p)


def harvest(t):
    cut, back = ease(t, .18, .46), 1 - ease(t, .6, 1)
    wind = pulse(t, 0, .16, .2, .36)
    swing = cut * back
    p = Pose()
    p.trunk("Hips", lean=6, move=(0, .03, -.03 - .02 * swing))
    p.trunk("Body", lean=22 + 6 * swing, turn=-30 - 8 * wind + 62 * swing, squash=.04 * wind)
    p.trunk("Head", lean=-26 - 4 * swing, turn=16 - 30 * swing)
    p.arm("R", forwards=40 + 18 * swing, out=8, inwards=-46 - 14 * wind + 76 * swing, hand=20 * swing, hand_out=14 * wind)
    p.arm("L", forwards=44 + 14 * swing, inwards=24 - 20 * swing, hand=25)
    return stand(p)


def reach(p, amount, low):
    p.trunk("Body", lean=(24 if low else 12) * amount)
    p.trunk("Head", lean=(-22 if low else -10) * amount)
    for side in "LR":
        p.arm(side, forwards=(56 if low else 78) * amount, inwards=30 * amount, hand=8 * amount)
    return stand(p)


def take(t):
    out, lift = pulse(t, 0, .28, .4, .75), pulse(t, .35, .62, .72, 1)
    p = Pose().trunk("Hips", move=(0, 0, -.035 * out))
    p.trunk("Body", lean=-6 * lift, squash=.05 * out - .05 * lift)
    for side in "LR":
        p.arm(side, forwards=64 * lift, inwards=36 * lift, hand=40 * lift)
    return reach(p, out, True)


def give(t):
    draw, out = pulse(t, 0, .2, .26, .46), pulse(t, .22, .46, .6, 1)
    p = Pose().trunk("Hips", move=(0, -.03 * out, 0))
    p.trunk("Body", lean=-6 * draw, squash=.05 * draw - .03 * out)
    for side in "LR":
        p.arm(side, forwards=52 * draw, inwards=30 * draw, hand=42 * draw)
    return reach(p, out, False)


def pay(t):
    search, out = pulse(t, 0, .2, .28, .45), pulse(t, .3, .52, .72, 1)
    p = Pose()
    p.trunk("Body", lean=8 * out, turn=-10 * search + 16 * out)
    p.trunk("Head", lean=9 * search - 5 * out, turn=-8 * search - 9 * out, tilt=7 * out)
    p.arm("R", forwards=-18 * search + 80 * out, out=14 * search, inwards=22 * out, hand=40 * search + 12 * out + 8 * out * wave(t, 4))
    p.arm("L", out=5 * out, hand=12 * out)
    return stand(p)


def cheer(t):
    crouch = pulse(t, 0, .14, .16, .3) + pulse(t, .68, .76, .78, .98)
    air = max(0, math.sin(math.pi * min(1, max(0, (t - .22) / .48)))) if .22 < t < .7 else 0
    up = ease(t, .14, .32) * (1 - ease(t, .74, 1))
    height = .42 * air - .07 * crouch
    p = Pose().trunk("Hips", move=(0, 0, height))
    p.trunk("Body", lean=12 * crouch - 6 * up, squash=.13 * crouch - .08 * air)
    p.trunk("Head", lean=6 * crouch - 9 * up, tilt=5 * up * wave(t, 2))
    for side, s in (("L", 1), ("R", -1)):
        p.arm(side, forwards=-25 * crouch + 4 * up, out=(96 + 9 * wave(t, 3)) * up, hand_out=(10 + 18 * wave(t, 3, .1)) * up, shrug=.1 * up)
        p.foot(side, .05 * s * air, .36 * air, height)
    return p


def skeleton():
    """The nodes of a person without any shape, for a file that holds only clips."""
    parts = dict(Hips=dict(Body=dict(Head={}, Back={}, ArmL=dict(HandL={}), ArmR=dict(HandR={})), LegL={}, LegR={}))

    def nest(inner):
        for name, below in inner.items():
            with part(name, JOINTS[name]):
                nest(below)
    nest(parts)


CLIPS = (
    ("Idle", 2.4, idle), ("IdleLook", 3.2, idle_look), ("IdleStretch", 2.4, idle_stretch), ("IdleWave", 2, idle_wave), ("IdleScratch", 2.2, idle_scratch),
    ("Walk", .56, walk), ("Run", .46, run), ("CarryIdle", 2, carry_idle), ("CarryWalk", .58, carry_walk),
    ("Sow", 1, sow), ("Water", 1.2, water), ("Harvest", .9, harvest), ("Take", .9, take), ("Give", .9, give), ("Pay", 1, pay), ("Cheer", 1, cheer))


@model("PersonClips", walks=True)
def clips():
    skeleton()
    for name, seconds, pose in CLIPS:
        clip(name, seconds, pose)
