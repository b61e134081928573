/*
 * Describes loot boxes in three layers: a box lists entries, each entry refers to a card pool and
 * gives a number of draws, and the pool lists weighted cards. A box with two entries of 3 and 2
 * tries therefore asks for five draws in all.
 */
#pragma once
#include "engine/data/ConfigRef.h"
#include "game/Game.h"
#include "game/foundation/ids/CardTypes.h"

namespace Tidewell {

struct PickupConfigItemData {
  FIELDS(PickupConfigItemData) {
    // The explicit name differs from the member's, so renaming the member must leave this string
    // alone.
    FIELD(CardType).Name("_managerCardType");
    CONFIG_FIELD(CardsCount).Range(1, 1e6);
    CONFIG_FIELD(InitialWeight).Range(0, 1e6);
    CONFIG_FIELD(IsOpenWithoutBuildBuilding).Tip("can be drawn before its shop is built");
  }
  BaseCardType CardType = BaseCardType::None;
  int CardsCount = 1;
  int InitialWeight = 1;
  bool IsOpenWithoutBuildBuilding = false;
};

// A weighted pool of cards. Items that are not drawn gain `IncreaseWeightAmount` for the next draw.
struct PickupConfigData {
  FIELDS(PickupConfigData) {
    CONFIG_FIELD(Id).Required();
    CONFIG_FIELD(IncreaseWeightAmount).Range(0, 1e6);
    CONFIG_FIELD(IsAllowAnyItemIfFailedAllCondition);
    CONFIG_FIELD(Items);
  }
  std::string Id;
  int IncreaseWeightAmount = 1;
  bool IsAllowAnyItemIfFailedAllCondition = false;
  std::vector<PickupConfigItemData> Items;
};

struct LootBoxConfigItemData {
  FIELDS(LootBoxConfigItemData) {
    CONFIG_FIELD(PickupConfigData);
    CONFIG_FIELD(Tries).Range(1, 100).Tip("number of draws");
  }
  // The type is qualified because the member has the same name and hides it inside this struct.
  ConfigRef<Tidewell::PickupConfigData> PickupConfigData;
  int Tries = 1;
};

struct LootBoxConfigData {
  FIELDS(LootBoxConfigData) { CONFIG_FIELD(ItemsData); }
  std::vector<LootBoxConfigItemData> ItemsData;
};

}  // namespace Tidewell
