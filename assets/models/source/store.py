"""Icons of the store and its offers."""
import math

from signs import crystal
from toy import at, capsule, model, round_rect, slab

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
