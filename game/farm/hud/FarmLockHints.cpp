/*
 * Turns a farm condition into a short text that tells the player what opens a locked feature.
 * GetModeHint picks the wording by the condition's dynamic type. The purchase kinds go on to
 * GetPurchaseHint, which searches the open level for the area that sells the object. An empty
 * string means that there is nothing to say, for instance while no level is open.
 */
#include "game/farm/hud/FarmLockHints.h"

#include "game/conditions/kinds/ConditionData.h"
#include "game/farm/goals/FarmConditionData.h"
#include "game/farm/level/FarmLevelsConfigProviderService.h"
#include "game/farm/level/LevelDecorator.h"
#include "game/farm/purchase/BasePurchaseArea.h"
#include "game/farm/purchase/PurchasableObjectsConfig.h"
#include "game/foundation/saves/GoalsProfile.h"
#include "game/interactive/objects/PlaceCaption.h"

namespace Tidewell {

void FarmLockHints::Construct(LevelDecorator& levelDecorator, FarmLevelsConfigProviderService& farmConfigs,
                              GoalsProfile& goals) {
  _levelDecorator = &levelDecorator;
  _farmConfigs = &farmConfigs;
  _goals = &goals;
}

std::string FarmLockHints::GetModeHint(const BaseStaticConditionData& condition) const {
  if (const auto* purchases = dynamic_cast<const ManyPurchaseAreaPurchasedConditionData*>(&condition)) {
    // The first id with a hint wins. If the first object is already bought, its hint is empty and
    // the text names the second.
    for (const std::string& id : purchases->PurchaseAreaIds())
      if (std::string hint = GetPurchaseHint(id); !hint.empty()) return hint;
  }
  if (const auto* purchase = dynamic_cast<const PurchaseAreaPurchasedConditionData*>(&condition))
    return GetPurchaseHint(purchase->PurchaseAreaId());
  if (const auto* guests = dynamic_cast<const HotelClientsServedConditionData*>(&condition))
    return Format("Opens after guest number {0}", guests->TargetClientsServed());
  if (const auto* upgrades = dynamic_cast<const GalleryAnyUpgradesConditionData*>(&condition)) {
    // The list must hold WorkersCount and nothing else. With a second type beside it, the general
    // upgrade wording is used.
    const bool isHiring = upgrades->TypeUpgrades() == std::vector{GalleryUpgradeType::WorkersCount};
    return isHiring ? "Opens when you hire a helper" : "Opens when you upgrade the farm";
  }
  if (dynamic_cast<const FarmLevelConditionData*>(&condition) ||
      dynamic_cast<const LevelsPassedConditionData*>(&condition))
    return "Opens on a later farm";
  return {};
}

std::string FarmLockHints::GetPurchaseHint(const std::string& purchasableObjectId) const {
  const Level* level = _levelDecorator->CurrentLevel();
  if (!level) return {};
  for (const auto* area : level->Owner().GetAllInChildren<BasePurchaseArea>()) {
    const auto* caption = area->Owner().Get<PlaceCaption>();
    // Without a caption there is no icon or name to show, so such an area is passed over like a
    // bought one.
    if (!caption || area->PurchasableObjectId() != purchasableObjectId || area->IsPurchased()) continue;
    const std::string hint = Format("Opens when you buy\n<icon=\"{0}\"> {1}", caption->Icon(), caption->DisplayName());
    const auto* object = _farmConfigs->PurchasableObjectsConfig().GetPurchasableObjectData(purchasableObjectId);
    // An object without config data counts as missing nothing, so the hint then ends after the
    // name.
    const int missing = object ? object->MissingEarnings(*_goals) : 0;
    return missing > 0 ? hint + Format(".\nEarn {0:N0} more first.", missing) : hint;
  }
  return {};
}

}  // namespace Tidewell
