"""Imports every family of models; importing one registers its models in toy.MODELS."""
import animals, buildings, clips, field, goods, hexmap, market, people, plants, signs, tools, water, yard  # noqa: F401, E401
import boosts, hotel, manufacture, pens, store  # noqa: F401, E401
import crops, landscapes  # noqa: F401, E401
import mall_building, mall_fixtures, mall_goods, mall_people, mall_shops, mall_stock  # noqa: F401, E401
from toy import MODELS  # noqa: F401
