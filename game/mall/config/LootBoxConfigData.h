#pragma once
#include "engine/data/ConfigRef.h"
#include "game/Game.h"
#include "game/foundation/ids/CardTypes.h"

namespace Tidewell {

class PickupConfigItemData {
 public:
  FIELDS(PickupConfigItemData);
  BaseCardType CardType() const { return _cardType; }
  int CardsCount() const { return _cardsCount; }
  int InitialWeight() const { return _initialWeight; }
  bool IsOpenWithoutBuildBuilding() const { return _isOpenWithoutBuildBuilding; }

 private:
  BaseCardType _cardType = BaseCardType::None;
  int _cardsCount = 1;
  int _initialWeight = 1;
  bool _isOpenWithoutBuildBuilding = false;
};

// A weighted pool of cards. Items that are not drawn gain `IncreaseWeightAmount` for the next draw.
class PickupConfigData {
 public:
  FIELDS(PickupConfigData);
  const std::string& Id() const { return _id; }
  int IncreaseWeightAmount() const { return _increaseWeightAmount; }
  bool IsAllowAnyItemIfFailedAllCondition() const { return _isAllowAnyItemIfFailedAllCondition; }
  const std::vector<PickupConfigItemData>& Items() const { return _items; }

 private:
  std::string _id;
  int _increaseWeightAmount = 1;
  bool _isAllowAnyItemIfFailedAllCondition = false;
  std::vector<PickupConfigItemData> _items;
};

class LootBoxConfigItemData {
 public:
  FIELDS(LootBoxConfigItemData);
  const ConfigRef<Tidewell::PickupConfigData>& PickupConfigData() const { return _pickupConfigData; }
  int Tries() const { return _tries; }

 private:
  ConfigRef<Tidewell::PickupConfigData> _pickupConfigData;
  int _tries = 1;
};

class LootBoxConfigData {
 public:
  FIELDS(LootBoxConfigData);
  const std::vector<LootBoxConfigItemData>& ItemsData() const { return _itemsData; }

 private:
  std::vector<LootBoxConfigItemData> _itemsData;
};

}  // namespace Tidewell
