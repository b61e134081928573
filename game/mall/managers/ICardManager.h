#pragma once
#include "game/Game.h"
#include "game/foundation/ids/CardTypes.h"

namespace Tidewell {

struct ManagerCardData;
struct ICardManagerUpgradeLevelInfo;

// A manager whose levels are bought with cards: of a shop, of the warehouse or of a packing table.
struct ICardManager {
  virtual ~ICardManager() = default;
  // Emits this manager, at most once per frame, after its level, any balance or the count of its own cards changed, and
  // once at the end of the frame of subscription.
  virtual Stream<ICardManager*> RxChangedParametersAffectedOnUpgrade() = 0;
  // 0 until the manager is hired.
  virtual const Property<int>& RxCurrentLevel() const = 0;
  virtual BaseCardType CardType() const = 0;
  virtual const Tidewell::ManagerCardData& ManagerCardData() const = 0;
  // Entry L is the price of going from level L to level L + 1.
  virtual std::vector<const ICardManagerUpgradeLevelInfo*> ShopManagerLevels() const = 0;
  virtual bool HasNextLevelUp() const = 0;
  virtual bool IsCanLevelUp() const = 0;
};

}  // namespace Tidewell
