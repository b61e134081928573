#include "game/farm/level/FarmCheck.h"

#include "game/conditions/kinds/ConditionData.h"
#include "game/farm/goals/FarmConditionData.h"
#include "game/farm/goals/FarmLevelConditionData.h"
#include "game/farm/upgrades/IGalleryUpgradesConfigData.h"

#include <algorithm>

namespace Tidewell {
namespace {

bool Offers(const IGalleryUpgradesConfigData& upgrades, GalleryUpgradeType type) {
  return std::ranges::count(upgrades.GetUpgradableTypes(), type) > 0;
}

}  // namespace

FarmCheck::FarmCheck(int number, const FarmLevelConfigsData& configs, const Level& level, Problems& problems)
    : _number(number), _configs(configs), _level(level), _problems(problems) {}

void FarmCheck::Report(const std::string& what) {
  _problems.push_back({"data/FarmLevelsConfig.json", 0, Format("_farmLevels[{0}]", _number - 1),
                       _configs.PurchasableObjectsConfig().Name() + ": " + what});
}

bool FarmCheck::CheckProduct(const std::string& productId, const std::string& user) {
  const bool isKnown = std::ranges::count(_configs.ProductsConfig().GetKeys(), productId) > 0;
  if (!isKnown) Report(user + " names " + productId + ", which is no product");
  return isKnown;
}

void FarmCheck::CheckCountUpgrade(const IGalleryUpgradesConfigData& upgrades, GalleryUpgradeType type,
                                  std::size_t places, const std::string& user, const std::string& things) {
  if (!Offers(upgrades, type)) return Report(Format("{0} has no {1} unless it offers {2}", user, things, type));
  float most = upgrades.GetStartValueFor(type);
  for (const auto& level : upgrades.GetUpgradeDataFor(type)) most = std::max(most, level.UpgradeValue());
  if (most > static_cast<float>(places))
    Report(Format("{0} offers {1} {2} and has room for {3}", user, most, things, places));
}

void FarmCheck::CheckStartValues(const IGalleryUpgradesConfigData& upgrades,
                                 std::initializer_list<GalleryUpgradeType> types, const std::string& user) {
  for (const GalleryUpgradeType type : types)
    if (upgrades.GetStartValueFor(type) <= 0) Report(Format("{0} needs a start value for {1}", user, type));
}

void FarmCheck::AddProduct(const std::string& productId, const std::string& user) {
  if (CheckProduct(productId, user)) _products.insert(productId);
}

void FarmCheck::AddUpgrades(const std::string& id, const IGalleryUpgradesConfigData& upgrades) {
  _upgrades[id] = &upgrades;
  for (const GalleryUpgradeType type : upgrades.GetUpgradableTypes()) {
    for (int level = 1; level <= std::ssize(upgrades.GetUpgradeDataFor(type)); ++level) {
      const auto* condition = upgrades.TryGetConditionData(type, level);
      const std::string user = Format("level {0} of {1} of {2}", level, type, id);
      ExpectCondition(condition, user);
      // The conditions' own descriptions are not meant for players.
      if (condition && upgrades.GetLockedText(type, level).empty())
        Report(user + " has a condition but no _lockedText");
    }
  }
}

void FarmCheck::ExpectProduct(const std::string& productId, const std::string& user) {
  if (CheckProduct(productId, user)) _expectedProducts.emplace_back(productId, user);
}

void FarmCheck::ExpectCondition(const BaseStaticConditionData* condition, const std::string& user) {
  if (condition) _expectedConditions.push_back({condition, user, false});
}

void FarmCheck::ExpectSharedCondition(const BaseStaticConditionData* condition, const std::string& user) {
  if (condition) _expectedConditions.push_back({condition, user, true});
}

void FarmCheck::Finish() {
  for (const auto& [productId, user] : _expectedProducts)
    if (!_products.contains(productId)) Report(user + " needs " + productId + ", which nothing here makes");
  for (const Condition& condition : _expectedConditions)
    if (const std::string obstacle = FindObstacle(*condition.Data, condition.IsShared); !obstacle.empty())
      Report(condition.User + " waits for " + obstacle);
}

std::string FarmCheck::FindObstacle(const BaseStaticConditionData& condition, bool isShared) const {
  if (const auto* purchase = dynamic_cast<const PurchaseAreaPurchasedConditionData*>(&condition))
    return FindPurchaseObstacle(purchase->PurchaseAreaId());
  if (const auto* purchases = dynamic_cast<const ManyPurchaseAreaPurchasedConditionData*>(&condition)) {
    for (const std::string& id : purchases->PurchaseAreaIds())
      if (std::string obstacle = FindPurchaseObstacle(id); !obstacle.empty()) return obstacle;
  }
  if (const auto* upgrades = dynamic_cast<const GalleryAnyUpgradesConditionData*>(&condition))
    return FindUpgradeObstacle(upgrades->ObjectId(), upgrades->TypeUpgrades(), upgrades->TargetUpgradeLevels());
  if (const auto* goal = dynamic_cast<const AnyGoalConditionData*>(&condition)) {
    if (std::ranges::count(_configs.FarmGoalsConfig().GoalsInfo(), goal->GoalId(), &GoalConfigInfo::Id) == 0)
      return "the goal " + goal->GoalId() + ", which this farm doesn't have";
  }
  if (const auto* farm = dynamic_cast<const FarmLevelConditionData*>(&condition)) {
    if (!farm->IsMetAt(_number - 1)) return "another farm";
  }
  if (const auto* composite = dynamic_cast<const CompositeConditionData*>(&condition)) {
    // In a farm's own data every alternative must be possible: one that isn't is a typing mistake.
    const bool oneSuffices = isShared && composite->ConditionMatchType() == CompositeConditionData::MatchType::Any;
    std::string first;
    for (const auto& part : composite->ConditionsData()) {
      std::string obstacle = FindObstacle(*part, isShared);
      if (obstacle.empty() && oneSuffices) return {};
      if (first.empty()) first = std::move(obstacle);
    }
    return first;
  }
  return {};
}

std::string FarmCheck::FindPurchaseObstacle(const std::string& id) const {
  return _configs.PurchasableObjectsConfig().GetPurchasableObjectData(id) ? "" : id + ", which can't be bought here";
}

std::string FarmCheck::FindUpgradeObstacle(const std::string& id, const std::vector<GalleryUpgradeType>& types,
                                           int level) const {
  const auto upgrades = _upgrades.find(id);
  if (upgrades == _upgrades.end()) return "an upgrade of " + id + ", which has none here";
  std::ptrdiff_t highest = 0;
  for (const GalleryUpgradeType type : types) {
    if (!Offers(*upgrades->second, type)) return Format("{0}, which {1} doesn't offer", type, id);
    highest = std::max(highest, std::ssize(upgrades->second->GetUpgradeDataFor(type)));
  }
  return level > highest ? Format("level {0} of {1}, which has only {2}", level, id, highest) : "";
}

}  // namespace Tidewell
