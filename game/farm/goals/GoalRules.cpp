#include "game/conditions/kinds/ConditionData.h"
#include "game/farm/goals/FarmConditionData.h"
#include "game/farm/level/FarmCheck.h"

namespace Tidewell {
namespace {

// The least that a player has done once he has reached some goals: their own conditions, and what a purchase needs.
class LeastProgress {
 public:
  explicit LeastProgress(const PurchasableObjectsConfig& objects) : _objects(objects) {}

  void Reach(const GoalConfigInfo& goal) {
    _goals.insert(goal.Id);
    Meet(goal.ConditionData.get());
  }

  // Kinds that no goal waits for yet count as met.
  bool HasMet(const BaseStaticConditionData* condition) const {
    const auto isBought = [this](const std::string& id) { return _purchases.contains(id); };
    if (const auto* purchase = dynamic_cast<const PurchaseAreaPurchasedConditionData*>(condition))
      return isBought(purchase->PurchaseAreaId());
    if (const auto* purchases = dynamic_cast<const ManyPurchaseAreaPurchasedConditionData*>(condition))
      return std::ranges::all_of(purchases->PurchaseAreaIds(), isBought);
    if (const auto* goal = dynamic_cast<const IGoalConditionData*>(condition)) return _goals.contains(goal->GoalId());
    if (const auto* earned = dynamic_cast<const CurrencyAccumulatedConditionData*>(condition)) {
      const auto found = _earned.find(earned->TypeCurrency());
      return found != _earned.end() && found->second >= earned->TargetAccumulatedCurrency();
    }
    return true;
  }

 private:
  void Meet(const BaseStaticConditionData* condition) {
    if (const auto* purchase = dynamic_cast<const PurchaseAreaPurchasedConditionData*>(condition)) {
      Buy(purchase->PurchaseAreaId());
    } else if (const auto* purchases = dynamic_cast<const ManyPurchaseAreaPurchasedConditionData*>(condition)) {
      for (const std::string& id : purchases->PurchaseAreaIds()) Buy(id);
    } else if (const auto* upgrade = dynamic_cast<const GalleryAnyUpgradesConditionData*>(condition)) {
      Buy(upgrade->ObjectId());
    } else if (const auto* earned = dynamic_cast<const CurrencyAccumulatedConditionData*>(condition)) {
      int& most = _earned[earned->TypeCurrency()];
      most = std::max(most, earned->TargetAccumulatedCurrency());
    }
  }

  void Buy(const std::string& id) {
    const PurchasableObjectConfigModel* object = _objects.GetPurchasableObjectData(id);
    if (!object || !_purchases.insert(id).second) return;
    for (const std::string& blocker : object->BlockerByOtherPurchases) Buy(blocker);
    Meet(object->BlockerByCondition.get());
  }

  const PurchasableObjectsConfig& _objects;
  std::set<std::string> _purchases, _goals;
  std::map<ConsumableCurrencyTypes, int> _earned;
};

// Whatever the player does first, a goal must be open until all are reached.
void CheckThatAGoalIsOpen(FarmCheck& check) {
  LeastProgress progress(*check.Configs().PurchasableObjectsConfig);
  std::vector<const GoalConfigInfo*> waiting;
  for (const GoalConfigInfo& goal : check.Configs().FarmGoalsConfig->GoalsInfo()) waiting.push_back(&goal);
  const auto isReached = [&](const GoalConfigInfo* goal) {
    if (goal->IsEnablingByCondition && !progress.HasMet(goal->EnablingConditionData.get())) return false;
    progress.Reach(*goal);
    return true;
  };
  while (std::erase_if(waiting, isReached) > 0) continue;
  if (!waiting.empty())
    check.Report("no goal may be open while " + waiting.front()->Id + " still waits for its condition");
}

}  // namespace

void CheckGoals(FarmCheck& check) {
  const FarmGoalsConfig& goals = *check.Configs().FarmGoalsConfig;
  check.ExpectCondition(goals.OpenGoalsButtonConditionData(), "the goals button");
  if (goals.HasNextLevel() && goals.NextLevelPreview().empty())
    check.Report("its goals have no _nextLevelPreview, the picture of the next farm");
  std::set<std::string> ids;
  for (const GoalConfigInfo& goal : goals.GoalsInfo()) {
    if (!ids.insert(goal.Id).second) check.Report("two goals have the id " + goal.Id);
    check.ExpectCondition(goal.ConditionData.get(), "the goal " + goal.Id);
    check.ExpectCondition(goal.EnablingConditionData.get(), "the goal " + goal.Id);
  }
  CheckThatAGoalIsOpen(check);
}

}  // namespace Tidewell
