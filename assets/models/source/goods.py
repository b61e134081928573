"""Goods beside those of the field and the well."""
import math

from toy import at, ball, lathe, model


@model("Egg", lies=False)
def egg():
    with at(scale=.95):
        lathe([(0, 0), (.08, .012), (.125, .06), (.14, .12), (.125, .2), (.08, .27), (.035, .3), (0, .305)], (0, 0, 0), ("#FFF6E8", "#F3DDBF"), n=14)


@model("Seeds", lies=False)
def seeds():
    """A handful of grains, plump enough to be read over a plot."""
    ball((.13, .13, .2), (0, 0, .2), ("straw", "wheat"), level=2)
    for k in range(5):
        turn = math.radians(72 * k + 20)
        ball((.12, .12, .18), (.27 * math.cos(turn), .27 * math.sin(turn), .16), ("straw", "wheat"), level=2)
