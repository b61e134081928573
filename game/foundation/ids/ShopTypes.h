/*
 * Identifies shops, the zones they are bought in and the kinds of elements inside them. Each enum
 * reserves 0 for None and is followed by a list of its names, which has to be extended along with
 * the enum.
 */
#pragma once
#include "game/Game.h"

namespace Tidewell {

// All shops of the first, second and third mall.
enum class ShopTypes {
  None = 0,
  Burger,
  Cloth,
  Games,
  FoodMarket,
  ZooMarket,
  CandyShop,
  RestRoom,
  BarShop,
  Stock,
  Ikea,
  // The shops above run from 1 to 10 (Ikea). One more entry among them would make Ikea 11 too, the
  // same value as this one, and the language accepts such duplicates silently.
  TexasNasaShop = 11,
  TexasFarmerShop,
  TexasFoodCourtShop,
  TexasEntertainmentShop,
  TexasEntertainmentSportShop,
  TexasPlantsShop,
  TexasBarShop,
  TexasToolsShop,
  TexasClothesShop,
  TexasStockShop,
  // The previous block ends at 20 (TexasStockShop), so there is no free number between the two
  // blocks.
  AlaskaBigShop = 21,
  AlaskaIceBarShop,
  AlaskaLumberShop,
  AlaskaGoldminingShop,
  AlaskaIcerinkShop,
  AlaskaSkiShop,
  AlaskaSeafoodShop,
  AlaskaMuseumShop,
  AlaskaEntertainmentShop,
  AlaskaStockShop,
};
ENUM_NAMES(ShopTypes, None, Burger, Cloth, Games, FoodMarket, ZooMarket, CandyShop, RestRoom, BarShop, Stock, Ikea,
           TexasNasaShop, TexasFarmerShop, TexasFoodCourtShop, TexasEntertainmentShop, TexasEntertainmentSportShop,
           TexasPlantsShop, TexasBarShop, TexasToolsShop, TexasClothesShop, TexasStockShop, AlaskaBigShop,
           AlaskaIceBarShop, AlaskaLumberShop, AlaskaGoldminingShop, AlaskaIcerinkShop, AlaskaSkiShop,
           AlaskaSeafoodShop, AlaskaMuseumShop, AlaskaEntertainmentShop, AlaskaStockShop)

// The places of a mall where a shop can be bought.
enum class BuyShopZoneId {
  None = 0,
  First,
  Second,
  Third,
  Fourth,
  Fifth,
  Sixth,
  Seventh,
  Eighth,
  // Numbered zones end at 8, so 9 to 19 are free for more of them without shifting Storage (20) or
  // Ikea (21).
  Storage = 20,
  Ikea,
};
ENUM_NAMES(BuyShopZoneId, None, First, Second, Third, Fourth, Fifth, Sixth, Seventh, Eighth, Storage, Ikea)

enum class ShopElementType {
  // Numbers follow from position here, up to 10 for FoodTruckConverter; inserting an entry in the
  // middle renumbers those after it.
  None = 0,
  Generator,
  Container,
  Cashbox,
  ObjectWithIntermediateState,
  Trash,
  StaffRoom,
  FuelConverter,
  PackingTable,
  PackingTableCashier,
  FoodTruckConverter,
};
ENUM_NAMES(ShopElementType, None, Generator, Container, Cashbox, ObjectWithIntermediateState, Trash, StaffRoom,
           FuelConverter, PackingTable, PackingTableCashier, FoodTruckConverter)

}  // namespace Tidewell
