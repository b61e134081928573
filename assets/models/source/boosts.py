"""What a boost pickup stands on, and the ring that highlights a place."""
from signs import line
from toy import circle, model, plain, slab, star


@model("BoostPad")
def boost_pad():
    with plain():
        slab(circle(.66, 28), .04, (0, 0, 0), "white", .012)
        slab(circle(.57, 28), .03, (0, 0, .03), "violet", .01)
        slab(star(.46, .3, 8), .02, (0, 0, .055), "#CDBBFF", .006, soft=.2)


@model("HighlightRing")
def highlight_ring():
    line(circle(1, 40), circle(.84, 40), "yellow", .03)
