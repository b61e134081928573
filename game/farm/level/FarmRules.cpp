#include "game/farm/level/FarmRules.h"

#include "game/conditions/kinds/ConditionData.h"
#include "game/farm/gardens/FarmGarden.h"
#include "game/farm/gardens/FarmGardenZonePurchaseArea.h"
#include "game/farm/goals/FarmConditionData.h"
#include "game/farm/level/FarmLevelsConfig.h"
#include "game/farm/level/LevelsConfig.h"
#include "game/farm/market/MarketCashboxPurchaseArea.h"
#include "game/farm/market/MarketGallery.h"
#include "game/farm/market/MarketStorage.h"
#include "game/farm/water/FarmWaterGeneratorPurchaseArea.h"

namespace Tidewell {
namespace {

constexpr const char* File = "data/FarmLevelsConfig.json";

class FarmCheck {
 public:
  FarmCheck(int number, const FarmLevelConfigsData& configs, const Level& level, Problems& problems)
      : _number(number),
        _configs(configs),
        _objects(configs.PurchasableObjectsConfig()),
        _areas(level.Owner().GetAllInChildren<BasePurchaseArea>()),
        _problems(problems) {}

  void Run() {
    CheckAreas();
    CheckStart();
    CheckFields();
    CheckStalls();
    CheckConditions();
  }

 private:
  void Report(std::string what) {
    _problems.push_back({File, 0, Format("_farmLevels[{0}]", _number - 1), _objects.Name() + ": " + std::move(what)});
  }

  // Each purchasable object has exactly one purchase area, and each area has a purchasable object.
  void CheckAreas() {
    for (auto& id : _objects.GetKeys()) {
      const auto places =
          std::count_if(_areas.begin(), _areas.end(), [&](auto* area) { return area->PurchasableObjectId() == id; });
      if (places != 1) Report(Format("{0} has {1} places in the template of the farm", id, places));
    }
    for (auto* area : _areas)
      if (!_objects.GetPurchasableObjectData(area->PurchasableObjectId()))
        Report(area->Owner().Path() + " sells " + area->PurchasableObjectId() + ", which has no price");
  }

  // A farm starts without money, so the first production chain must be free.
  void CheckStart() {
    const auto isGiven = [&](const BasePurchaseArea* area) {
      const auto* object = _objects.GetPurchasableObjectData(area->PurchasableObjectId());
      return object && object->CostData().IsCostZero() && object->BlockerByOtherPurchases().empty() &&
             !object->BlockerByCondition();
    };
    bool hasWell = false, hasField = false, hasStall = false;
    for (auto* area : _areas) {
      if (!isGiven(area)) continue;
      hasWell |= dynamic_cast<FarmWaterGeneratorPurchaseArea*>(area) != nullptr;
      hasField |= dynamic_cast<FarmGardenZonePurchaseArea*>(area) != nullptr;
      hasStall |= dynamic_cast<MarketCashboxPurchaseArea*>(area) != nullptr;
    }
    if (!hasWell || !hasField || !hasStall)
      Report("nobody can begin without a well, a field and a stall that cost nothing");
  }

  void CheckFields() {
    const auto& gallery = _configs.FarmGalleryConfig();
    for (auto* area : _areas) {
      if (!dynamic_cast<FarmGardenZonePurchaseArea*>(area)) continue;
      const std::string& id = area->PurchasableObjectId();
      const auto* field = gallery.GetGardenZoneConfigData(id);
      if (!field) {
        Report(id + " isn't described in the farm's gallery");
        continue;
      }
      if (!_configs.ProductsConfig().TryGetProductInfoById(field->GardenZoneProductId()))
        Report(id + " yields " + field->GardenZoneProductId() + ", which is no product");
      _harvested.push_back(field->GardenZoneProductId());
      const auto placed = area->Owner().GetAllInChildren<FarmGarden>().size();
      for (auto& upgrade : field->UpgradesConfigData().GetUpgradeDataFor(GalleryUpgradeType::FarmGardensCount))
        if (upgrade.UpgradeValue() > float(placed))
          Report(Format("{0} offers {1} plots and has room for {2}", id, upgrade.UpgradeValue(), placed));
    }
  }

  // Customers ask for any product that has a MarketStorage, and wait forever if it is never stocked.
  void CheckStalls() {
    const auto& market = _configs.MarketGalleryConfig();
    for (auto* area : _areas) {
      if (!dynamic_cast<MarketCashboxPurchaseArea*>(area)) continue;
      if (!market.GetCashBoxConfigById(area->PurchasableObjectId()))
        Report(area->PurchasableObjectId() + " isn't described in the farm's market");
      for (auto* shelf : area->Owner().GetAllInChildren<MarketStorage>()) {
        const std::string& id = shelf->ProductId();
        const auto* product = _configs.ProductsConfig().TryGetProductInfoById(id);
        if (!product || product->Cost() <= 0)
          Report(area->PurchasableObjectId() + " sells " + id + ", which has no price");
        else if (std::find(_harvested.begin(), _harvested.end(), id) == _harvested.end())
          Report(area->PurchasableObjectId() + " sells " + id + ", which doesn't grow here");
      }
    }
    using enum GalleryUpgradeType;
    for (const GalleryUpgradeType type : {WorkersCapacity, WorkersSpeed})
      if (market.UpgradesConfig().GetStartValueFor(type) <= 0)
        Report(Format("market hands can't work without a start value for {0}", type));
  }

  void CheckConditions() {
    const auto& goals = _configs.FarmGoalsConfig();
    Check(goals.OpenGoalsButtonConditionData(), "the button of the goals");
    for (auto& goal : goals.GoalsInfo()) {
      Check(goal.ConditionData(), "the goal " + goal.Id());
      Check(goal.EnablingConditionData(), "the goal " + goal.Id());
    }
    for (auto& object : _objects.PurchasableObjects()) Check(object.BlockerByCondition(), object.Name());
    for (auto* area : _areas)
      if (const auto* desk = _configs.MarketGalleryConfig().GetCashBoxConfigById(area->PurchasableObjectId()))
        for (auto& step : desk->Visitors()) Check(step.ConditionData.get(), "the queue at " + desk->Id());
  }
  void Check(const BaseStaticConditionData* condition, const std::string& user) {
    const auto expectSold = [&](const std::string& id) {
      if (!_objects.GetPurchasableObjectData(id)) Report(user + " waits for " + id + ", which can't be bought here");
    };
    if (auto* one = dynamic_cast<const PurchaseAreaPurchasedConditionData*>(condition))
      expectSold(one->PurchaseAreaId());
    if (auto* many = dynamic_cast<const ManyPurchaseAreaPurchasedConditionData*>(condition))
      for (auto& id : many->PurchaseAreaIds()) expectSold(id);
    if (auto* upgrades = dynamic_cast<const GalleryAnyUpgradesConditionData*>(condition))
      if (upgrades->ObjectId() != MarketGallery::PROGRESS_ID) expectSold(upgrades->ObjectId());
    if (auto* several = dynamic_cast<const CompositeConditionData*>(condition))
      for (auto& part : several->ConditionsData()) Check(part.get(), user);
  }

  const int _number;
  const FarmLevelConfigsData& _configs;
  const PurchasableObjectsConfig& _objects;
  const std::vector<BasePurchaseArea*> _areas;
  std::vector<std::string> _harvested;
  Problems& _problems;
};

}  // namespace

Problems CheckFarms(const FarmLevelsConfig& farms, const LevelsConfig& levels) {
  Problems problems;
  std::vector<std::string> names;
  for (int number = 1; farms.HasFarmLevel(number); ++number) {
    const auto& configs = *farms.GetFarmLevelConfigsData(number);
    const std::string where = Format("_farmLevels[{0}]", number - 1);
    const std::string& name = configs.PurchasableObjectsConfig().Name();
    if (std::find(names.begin(), names.end(), name) != names.end())
      problems.push_back(
          {File, 0, where, "another farm is called " + name + ": this one would begin with its fields and money"});
    names.push_back(name);

    const auto hasTemplate = [&](int farm) { return farm <= levels.LastLevel()->LevelNumber && levels.GetLevel(farm); };
    const Level* level = hasTemplate(number) ? levels.GetLevel(number)->Level.Example() : nullptr;
    if (!level) {
      problems.push_back({File, 0, where, "data/LevelsConfig.json has no template for this farm"});
      continue;
    }
    if (configs.FarmGoalsConfig().HasNextLevel() && !(farms.HasFarmLevel(number + 1) && hasTemplate(number + 1)))
      problems.push_back({File, 0, where, "its goals lead to a next farm that doesn't exist"});
    FarmCheck(number, configs, *level, problems).Run();
  }
  return problems;
}

}  // namespace Tidewell
