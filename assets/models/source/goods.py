"""Goods beside those of the field and the well."""
from toy import at, lathe, model


@model("Egg", lies=False)
def egg():
    with at(scale=.95):
        lathe([(0, 0), (.08, .012), (.125, .06), (.14, .12), (.125, .2), (.08, .27), (.035, .3), (0, .305)], (0, 0, 0), ("#FFF6E8", "#F3DDBF"), n=14)
