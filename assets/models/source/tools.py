"""What people hold or wear. The origin is where it hangs: in the right hand, or at the back."""
import math

from toy import at, ball, box, capsule, lathe, model, slab, tube


@model("CarryFrame", walks=True, lies=False)
def carry_frame():
    """At the node Back; goods pile up from there."""
    box((.78, .56, .07), (0, -.04, -.07), "wood", .03)
    box((.58, .07, .66), (0, -.3, -.05), "woodLight", .03)
    for side in (-1, 1):
        capsule((side * .29, -.27, -.05), (side * .29, -.27, .68), .04, "woodDark")
    capsule((-.29, -.27, .64), (.29, -.27, .64), .035, "woodDark")


@model("Shovel", walks=True, lies=False)
def shovel():
    with at(rx=.5):
        capsule((0, 0, -.42), (0, 0, .42), .035, "woodLight")
        capsule((-.1, 0, .44), (.1, 0, .44), .04, "coral")
        slab([(-.13, 0), (-.14, -.2), (0, -.33), (.14, -.2), (.13, 0)], .06, (0, .03, -.4), ("#D5DCE6", "#A8B3C2"), .02, (math.pi / 2, 0, 0))


@model("Sickle", walks=True, lies=False)
def sickle():
    capsule((0, .08, 0), (0, -.16, 0), .045, "woodDark")
    outer = [(.3 * math.cos(a), .3 * math.sin(a)) for a in (math.radians(-80 + k * 21) for k in range(11))]
    inner = [(.02 + .23 * math.cos(a), .05 + .23 * math.sin(a)) for a in (math.radians(-80 + k * 21) for k in range(11))]
    slab([*outer, *inner[::-1]], .05, (.02, -.46, -.025), "#D5DCE6", .015)
