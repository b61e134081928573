"""Where goods are sold and money lies."""
import math

from toy import at, box, cyl, model, round_rect, slab, spot


def stall(stripe):
    width = 4.5
    with at(scale=.78):
        slab(round_rect(width + .1, 3.2, .3), .1, (0, -.55, -.01), "#E9C58B", .04)
        for i in range(9):
            box((.47, 2.9, .03), (-1.96 + i * .49, -.55, .07), ("#E3B478", "#EBC088")[i % 2], .01)
        for side in (-1, 1):
            box((.18, .18, 2.55), (side * 2.1, .75, .05), "wood", .05)
            box((.18, .18, 2.05), (side * 2.1, -.38, .05), "wood", .05)
        box((width - .1, .12, 1.7), (0, .78, .05), "woodLight", .04)
        for name, x in (("ShelfLeft", -1.05), ("ShelfRight", 1.05)):
            with at((x, -1, .07)):
                box((1.9, .95, .62), (0, 0, 0), "wood", .06)
                box((1.75, .06, .3), (0, -.47, .16), "woodLight", .03)
                with at((0, 0, .62), rx=.22):
                    box((1.95, 1.15, .08), (0, 0, 0), "woodDark", .03)
                    for side in (-1, 1):
                        box((1.95, .09, .24), (0, side * .56, 0), "woodLight", .03)
                        box((.09, 1.15, .24), (side * .95, 0, 0), "woodLight", .03)
                    spot(name, (0, 0, .08))
        stripes, strip = 9, width / 9 * 1.04
        for i in range(stripes):
            colour, x = (stripe, "cream")[i % 2], (i - 4) * strip
            with at((0, .95, 2.62), rx=.36):
                box((strip + .005, 1.62, .1), (x, -.8, 0), colour, .03)
            tongue = [(strip / 2 * math.cos(a), strip * .55 * math.sin(a)) for a in (math.pi + k * math.pi / 8 for k in range(9))]
            slab([*tongue, (strip / 2, .12), (-strip / 2, .12)], .08, (x, -.52, 2.07), colour, .025, (math.pi / 2, 0, 0))
        with at((0, .42, 2.72), rx=.6):
            cyl(.62, .12, (0, 0, 0), "woodLight", bevel=.05)
            cyl(.52, .05, (0, 0, .1), "cream", bevel=.02)
            spot("Sign", (0, 0, .15))


@model("Stall")
def stall_red():
    stall("coral")


@model("StallGreen")
def stall_green():
    stall("leaf")


@model("StallYellow")
def stall_yellow():
    stall("#FFB52E")


@model("StallTeal")
def stall_teal():
    stall("teal")


@model("StallViolet")
def stall_violet():
    stall("violet")


@model("CashDesk")
def cash_desk():
    with at(scale=.82):
        box((1.05, .75, .8), (0, 0, 0), "woodLight", .06)
        box((1.2, .9, .12), (0, 0, .78), "wood", .05)
        box((.8, .05, .4), (0, -.375, .2), "coral", .03)
        box((.5, .4, .2), (0, .05, .9), "teal", .05)
        box((.46, .2, .16), (0, .12, 1.08), "#56D0C2", .04, (-.3, 0, 0))
        cyl(.05, .04, (.12, -.1, 1.1), "yellow", bevel=.01)


def banknotes():
    box((.62, .36, .13), (0, 0, 0), ("#50D07A", "#36AE5B"), .028)
    box((.17, .372, .138), (0, 0, -.003), "#E9FBD8", .02)
    cyl(.075, .012, (0, 0, .134), "cashDark", bevel=.004, n=12)
    for side in (-1, 1):
        box((.09, .2, .01), (side * .2, 0, .127), "#8BE3A0", .004)


@model("Banknotes", lies=False)
def banknotes_alone():
    with at(scale=.85):
        banknotes()


# What the purse looks like in the interface.
@model("MoneyStack", lies=False)
def money_stack():
    for i, turn in enumerate((-.04, .07, -.02, .05)):
        with at((.012 * (i % 2), .01 * (i % 3), .136 * i), turn):
            banknotes()


# A column in a pile: the more money there is, the higher it is drawn out.
@model("BanknotePack", lies=False)
def banknote_pack():
    layers = 6
    height = .13 / layers
    with at(scale=.85):
        for i, (x, y) in enumerate(((0, 0), (.016, -.008), (-.01, .01), (.012, .006), (-.014, -.006), (0, 0))):
            box((.6, .35, height), (x, y, i * height), ("#3DB866", "#50D07A")[i % 2], .007)
            band = height if i < layers - 1 else height + .012
            box((.17, .362, band), (x, y, i * height), ("#CDEFC0", "#E9FBD8")[i % 2], .007)
        cyl(.075, .012, (0, 0, .138), "cashDark", bevel=.001, n=12)
        for side in (-1, 1):
            box((.09, .2, .012), (side * .2, 0, .128), "#8BE3A0", .001)


@model("MoneyTray")
def money_tray():
    slab(round_rect(1.45, 1.1, .18), .05, (0, 0, 0), "#BDF5C4", .02)
    slab(round_rect(1.33, .98, .13), .02, (0, 0, .045), "#2F9E57", .006)
    spot("Goods", (0, 0, .065))
