/*
 * Checks every configured farm against its template and gathers the problems found. CheckFarms
 * walks the farms by number, builds a FarmCheck for each and runs the table of rules on it. Rules
 * that compare farms with each other keep their state outside that loop: the set of names used so
 * far and the highest boost target so far. The order of the farms therefore matters to the result.
 */
#include "game/farm/level/FarmRules.h"

#include "game/conditions/kinds/ConditionData.h"
#include "game/farm/goals/FarmGoalsConfig.h"
#include "game/farm/level/FarmCheck.h"
#include "game/farm/level/LevelsConfig.h"
#include "game/farm/purchase/PurchasableObjectsConfig.h"
#include "game/foundation/config/AppCommonConfig.h"
#include "game/foundation/config/MovementTooltipConfig.h"
#include "game/foundation/config/PlayerUpgradesConfig.h"

#include <algorithm>

namespace Tidewell {
namespace {

// Purchases and upgrades are forgotten with their farm, so a condition that names only one farm locks the later ones.
void CheckSharedConditions(FarmCheck& check) {
  check.ExpectSharedCondition(
      Assets::Load<AppCommonConfig>("data/AppCommonConfig.json").MapButtonActivationCondition.get(), "the map button");
  check.ExpectSharedCondition(
      Assets::Load<MovementTooltipConfig>("data/MovementTooltipConfig.json").DeactivateConditionData.get(),
      "the end of the movement tooltip");
  check.ExpectSharedCondition(
      Assets::Load<PlayerUpgradesConfig>("data/PlayerUpgradesConfig.json").ShowUpgradesButtonCondition.get(),
      "the upgrades button");
  // The three conditions above come from files shared by all farms; this one belongs to the farm
  // being checked.
  check.ExpectSharedCondition(check.Configs().PlayerUpgradesConfig->ShowUpgradesButtonCondition.get(),
                              "the farm's upgrades button");
}

// One line for each kind of building.
constexpr void (*Rules[])(FarmCheck&) = {
    CheckPurchases,     //
    CheckGardens,       //
    CheckAnimals,       //
    CheckManufactures,  //
    CheckMarket,        //
    CheckHotel,         //
    CheckBoosts,        //
    CheckGoals,         //
    CheckSharedConditions,
};

// Collected boosts are counted over all farms. `reached` is the highest target of the earlier farms, and is updated.
void CheckCumulativeGoals(FarmCheck& check, int& reached) {
  // Taken before the loop so that a goal is compared only with earlier farms, not with its
  // neighbours on this one. If earlier farms reached 10 and this one asks for 8 and 15, the 8 is
  // reported and reached becomes 15.
  const int before = reached;
  for (const GoalConfigInfo& goal : check.Configs().FarmGoalsConfig->GoalsInfo()) {
    // Goals with another kind of condition, or with none, give null here and are skipped.
    const auto* boosts = dynamic_cast<const CollectBuffsConditionData*>(goal.ConditionData.get());
    if (!boosts) continue;
    if (boosts->CountBuffs() <= before)
      check.Report(Format("the goal {0} is met on arrival: earlier farms ask for {1} boosts", goal.Id, before));
    reached = std::max(reached, boosts->CountBuffs());
  }
}

const Level* FindLevel(const LevelsConfig& levels, int number) {
  // A number past the last entry returns null quietly, where GetLevel would log an error. This
  // relies on the last entry having the highest level number.
  if (!levels.LastLevel() || number > levels.LastLevel()->LevelNumber) return nullptr;
  const LevelModel* model = levels.GetLevel(number);
  return model ? model->Level.Example() : nullptr;
}

}  // namespace

Problems CheckFarms(const FarmLevelsConfig& farms, const LevelsConfig& levels) {
  Problems problems;
  std::set<std::string> names;
  int boostsReached = 0;
  // Farms are numbered without gaps, so the first number that isn't configured ends the walk.
  for (int number = 1; farms.HasFarmLevel(number); ++number) {
    const Level* level = FindLevel(levels, number);
    if (!level) {
      problems.push_back({"data/LevelsConfig.json", 0, "_levels", Format("there is no template for farm {0}", number)});
      // Without a template no FarmCheck can be built, so this farm adds neither its name nor its
      // boost targets to the comparisons.
      continue;
    }
    FarmCheck check(number, *farms.GetFarmLevelConfigsData(number), *level, problems);
    // The insert fails when an earlier farm already used the name, so the later of the two gets
    // the report.
    if (const std::string& name = check.Configs().PurchasableObjectsConfig->Name(); !names.insert(name).second)
      check.Report("another farm is called " + name + ": this one would begin with its fields and money");
    // A next farm counts as existing only if it has both a configuration and a template.
    if (check.Configs().FarmGoalsConfig->HasNextLevel() &&
        !(farms.HasFarmLevel(number + 1) && FindLevel(levels, number + 1)))
      check.Report("its goals lead to a next farm that doesn't exist");
    CheckCumulativeGoals(check, boostsReached);
    for (const auto rule : Rules) rule(check);
    check.Finish();
  }
  return problems;
}

}  // namespace Tidewell
