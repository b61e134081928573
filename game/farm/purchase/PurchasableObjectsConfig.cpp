/*
 * Looks up purchasable objects by full name, lists their ids and checks the authored list for
 * mistakes. Lookups scan the list and build each full name as they go, so ids are compared with
 * the farm's prefix included.
 */
#include "game/farm/purchase/PurchasableObjectsConfig.h"

#include <set>

#include "game/conditions/kinds/ConditionData.h"
#include "game/foundation/saves/GoalsProfile.h"

namespace Tidewell {

int PurchasableObjectConfigModel::MissingEarnings(GoalsProfile& goals) const {
  // Any other kind of condition, or none, makes the cast null and the result 0. With a target of
  // 500, 320 earned gives 180, and 600 earned gives 0 instead of -100.
  const auto* earnings = dynamic_cast<const CurrencyAccumulatedConditionData*>(BlockerByCondition.get());
  if (!earnings) return 0;
  return std::max(earnings->TargetAccumulatedCurrency() - goals.GetAccumulatedCurrencyRx(earnings->TypeCurrency()), 0);
}

const PurchasableObjectConfigModel* PurchasableObjectsConfig::GetPurchasableObjectData(std::string_view id) const {
  for (auto& model : _objects)
    if (GetFullName(model) == id) return &model;
  return nullptr;
}

std::vector<std::string> PurchasableObjectsConfig::GetKeys() const {
  std::vector<std::string> keys;
  for (auto& model : _objects) keys.push_back(GetFullName(model));
  return keys;
}

// Simulates buying until no more objects unlock; whatever remains has a cyclic or unknown blocker.
std::string PurchasableObjectsConfig::FindMistake() const {
  std::set<std::string> bought;
  // Starting one above the size forces a first pass. If A waits for B and B is listed later, pass
  // one buys B, pass two A, and pass three adds nothing and ends the loop.
  for (std::size_t before = bought.size() + 1; before != bought.size();) {
    before = bought.size();
    for (auto& model : _objects) {
      const auto& blockers = model.BlockerByOtherPurchases;
      if (std::all_of(blockers.begin(), blockers.end(), [&](auto& id) { return bought.contains(id); }))
        bought.insert(GetFullName(model));
    }
  }
  std::set<std::string> names;
  for (auto& model : _objects) {
    if (!names.insert(model.Name).second) return model.Name + " is listed twice";
    if (!bought.contains(GetFullName(model)))
      return model.Name + " can never be bought: it waits for something that waits for it, or isn't here";
  }
  return {};
}

}  // namespace Tidewell
