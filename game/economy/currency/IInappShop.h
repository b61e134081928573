#pragma once
#include "game/Game.h"

namespace Tidewell {

class BaseStaticConditionData;

// The section that the store scrolls to. Also known as InappShopPopup::CategoryType.
enum class InappShopCategory { None = 0, LootBox = 1, CoinsLootBox = 2, Crystals = 3 };
ENUM_NAMES(InappShopCategory, None, LootBox, CoinsLootBox, Crystals)

// The store, as the mall's screens see it.
struct IInappShop {
  virtual ~IInappShop() = default;
  // Turns true once, when ActivationCondition is met.
  virtual const Property<bool>& RxCanShowShopButton() const = 0;
  virtual const BaseStaticConditionData& ActivationCondition() const = 0;
  // The number of free things that wait in the store.
  virtual const Property<int>& RxActiveNotificationsCount() const = 0;
  // Does nothing while the store is unavailable. If it is open already, only scrolls to the category.
  virtual void OpenShop(InappShopCategory focusedCategory) = 0;
  // Opens the store at the loot boxes that hold the cards of the shops, or those of the warehouse.
  virtual void OpenShopByCardTask(bool isCardPartOfStock) = 0;
};

}  // namespace Tidewell
