/*
 * Finds mistakes in one farm's data by playing its purchases through. The Add and Expect methods
 * mostly just record products, sales, upgrades and conditions. Finish then matches makers with
 * takers and has Simulate work out what a player can ever reach. FindObstacle tests conditions
 * against such a reach, and Simulate itself uses it to decide what opens, so the two depend on
 * each other. Finish must come after all declarations, because what is added later is not
 * compared.
 */
#include "game/farm/level/FarmCheck.h"

#include "game/conditions/kinds/ConditionData.h"
#include "game/farm/goals/FarmConditionData.h"
#include "game/farm/goals/FarmGoalsConfig.h"
#include "game/farm/purchase/PurchasableObjectsConfig.h"
#include "game/farm/upgrades/IGalleryUpgradesConfigData.h"
#include "game/foundation/config/ProductsConfig.h"

#include <algorithm>

namespace Tidewell {
bool FarmCheck::Offers(const IGalleryUpgradesConfigData& upgrades, GalleryUpgradeType type) {
  return std::ranges::count(upgrades.GetUpgradableTypes(), type) > 0;
}

// The configs, the level and the problem list are held by reference and must outlive the check.
FarmCheck::FarmCheck(int number, const FarmLevelConfigsData& configs, const Level& level, Problems& problems)
    : _number(number), _configs(configs), _level(level), _problems(problems) {}

void FarmCheck::Report(const std::string& what) {
  // The path uses an index from 0 while farms count from 1: farm 1 is reported at _farmLevels[0].
  _problems.push_back({"data/FarmLevelsConfig.json", 0, Format("_farmLevels[{0}]", _number - 1),
                       _configs.PurchasableObjectsConfig->Name() + ": " + what});
}

bool FarmCheck::CheckProduct(const std::string& productId, const std::string& user) {
  const bool isKnown = std::ranges::count(_configs.ProductsConfig->GetKeys(), productId) > 0;
  if (!isKnown) Report(user + " names " + productId + ", which is no product");
  return isKnown;
}

void FarmCheck::CheckCountUpgrade(const IGalleryUpgradesConfigData& upgrades, GalleryUpgradeType type,
                                  std::size_t places, const std::string& user, const std::string& things) {
  if (!Offers(upgrades, type)) return Report(Format("{0} has no {1} unless it offers {2}", user, things, type));
  // Upgrade values are totals, not increments, so the largest one counts. A start value of 1 with
  // levels 2 and 3 needs 3 places; with room for 2 it is reported.
  float most = upgrades.GetStartValueFor(type);
  for (const auto& level : upgrades.GetUpgradeDataFor(type)) most = std::max(most, level.UpgradeValue);
  if (most > static_cast<float>(places))
    Report(Format("{0} offers {1} {2} and has room for {3}", user, most, things, places));
}

void FarmCheck::CheckStartValues(const IGalleryUpgradesConfigData& upgrades,
                                 std::initializer_list<GalleryUpgradeType> types, const std::string& user) {
  for (const GalleryUpgradeType type : types)
    if (upgrades.GetStartValueFor(type) <= 0) Report(Format("{0} needs a start value for {1}", user, type));
}

void FarmCheck::AddProduct(const std::string& productId, const std::string& user) {
  // An unknown product is not recorded, so a misspelt id gives one message here and no second one
  // in Finish about a product that nothing takes.
  if (CheckProduct(productId, user)) _makersByProduct.emplace(productId, user);
}

void FarmCheck::AddSale(const std::string& cashBoxId, const std::string& productId,
                        const BaseStaticConditionData& condition) {
  // Only the condition's address is kept, so the caller's data must live until Finish.
  _sales.push_back({cashBoxId, productId, &condition});
}

void FarmCheck::AddUpgrades(const std::string& id, const IGalleryUpgradesConfigData& upgrades) {
  _upgrades[id] = &upgrades;
  for (const GalleryUpgradeType type : upgrades.GetUpgradableTypes()) {
    // Levels count from 1: three entries are levels 1, 2 and 3.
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

// The flag matters only for composite conditions, where a shared one may have alternatives that
// are impossible on this farm.
void FarmCheck::ExpectSharedCondition(const BaseStaticConditionData* condition, const std::string& user) {
  if (condition) _expectedConditions.push_back({condition, user, true});
}

void FarmCheck::Finish() {
  // These two loops compare product ids alone. Whether the maker can actually be bought and
  // supplied is left to the simulation.
  for (const auto& [productId, user] : _expectedProducts)
    if (!_makersByProduct.contains(productId)) Report(user + " needs " + productId + ", which nothing here makes");
  for (const auto& [productId, maker] : _makersByProduct)
    if (std::ranges::none_of(_expectedProducts, [&](const auto& expected) { return expected.first == productId; }))
      Report(maker + " makes " + productId + ", which nothing here takes");

  // Everything is wanted here, so this is the widest reach: an object missing from it stays out of
  // reach whatever the player buys.
  const Reach reach = Simulate([](const auto&) { return true; });
  for (const std::string& id : _configs.PurchasableObjectsConfig->GetKeys())
    if (!reach.Purchases.contains(id)) Report(id + " can never be bought: its blockers or its price can't be met");
  // Runs on the finished reach, so a condition may depend on things that open late. It can also be
  // stricter than Simulate, which accepts one possible alternative even in the farm's own data.
  for (const Condition& condition : _expectedConditions)
    if (const std::string obstacle = FindObstacle(*condition.Data, condition.IsShared, reach); !obstacle.empty())
      Report(condition.User + " waits for " + obstacle);
  CheckFirstSale();
  CheckSuppliesComeFirst();
}

// Grows the reach from nothing. Purchases, products and goals are only ever added, so something
// that has opened stays open and the order of the config entries doesn't change the result.
FarmCheck::Reach FarmCheck::Simulate(const std::function<bool(const PurchasableObjectConfigModel&)>& isWanted) const {
  const PurchasableObjectsConfig& objects = *_configs.PurchasableObjectsConfig;
  Reach reach;
  const auto isMet = [&](const BaseStaticConditionData* data) {
    return !data || FindObstacle(*data, true, reach).empty();  // as in the game, one alternative suffices
  };
  const auto isBought = [&](const std::string& id) { return reach.Purchases.contains(id); };
  const auto isMade = [&](const auto& cost) { return reach.Products.contains(cost.ProductId); };
  // The exchange tests the last pass's result and resets it, so the loop ends after a pass that
  // adds nothing. Say a desk costs wheat and stands before the wheat garden in the config: pass 1
  // buys the garden and yields wheat, pass 2 buys the desk, pass 3 finds nothing new.
  for (bool hasGrown = true; std::exchange(hasGrown, false);) {
    for (const auto& object : objects.PurchasableObjects())
      if (isWanted(object) && std::ranges::all_of(object.BlockerByOtherPurchases, isBought) &&
          isMet(object.BlockerByCondition.get()) && std::ranges::all_of(object.CostData.ProductCosts, isMade))
        hasGrown |= reach.Purchases.insert(objects.GetFullName(object)).second;
    for (const auto& [productId, maker] : _makersByProduct)
      if (IsWorking(maker, reach)) hasGrown |= reach.Products.insert(productId).second;
    // Goals belong in the loop because a purchase may wait for a goal, and a goal for a purchase.
    for (const GoalConfigInfo& goal : _configs.FarmGoalsConfig->GoalsInfo())
      if (isMet(goal.EnablingConditionData.get()) && isMet(goal.ConditionData.get()))
        hasGrown |= reach.Goals.insert(goal.Id).second;
  }
  return reach;
}

// A maker that is no purchasable object needs no purchase, but still needs its supplies. Two
// makers that each need the other's product never start, unless someone else makes one of the two.
bool FarmCheck::IsWorking(const std::string& maker, const Reach& reach) const {
  if (_configs.PurchasableObjectsConfig->GetPurchasableObjectData(maker) && !reach.Purchases.contains(maker))
    return false;
  return std::ranges::all_of(_expectedProducts, [&](const auto& expected) {
    return expected.second != maker || reach.Products.contains(expected.first);
  });
}

// The player starts every farm without money.
void FarmCheck::CheckFirstSale() {
  // Only free objects are bought, so this reach is what the player has before the first income.
  // One sale has to be possible in it, with its cash box, product and condition all at hand, or no
  // money ever comes in.
  const Reach start = Simulate([](const auto& object) { return object.CostData.IsCostZero(); });
  const auto isPossible = [&](const Sale& sale) {
    return start.Purchases.contains(sale.CashBoxId) && start.Products.contains(sale.ProductId) &&
           FindObstacle(*sale.Data, true, start).empty();
  };
  if (std::ranges::none_of(_sales, isPossible)) Report("no customer buys what the free objects make");
}

// Customers ask for a product as soon as its maker is bought, and block the queue until they get it.
void FarmCheck::CheckSuppliesComeFirst() {
  const PurchasableObjectsConfig& objects = *_configs.PurchasableObjectsConfig;
  const auto makes = [this](const std::string& maker, const std::string& productId) {
    const auto [first, last] = _makersByProduct.equal_range(productId);
    return std::any_of(first, last, [&](const auto& entry) { return entry.second == maker; });
  };
  // Tests each supply of each maker in a farm where the paid suppliers are left out. If a bakery
  // needs flour and can be bought without the paid mill, it is reached while flour is not, and
  // that is reported. If the mill blocks the bakery, the bakery stays out of reach and all is
  // well.
  for (const auto& [productId, maker] : _makersByProduct) {
    for (const auto& [supply, user] : _expectedProducts) {
      if (user != maker) continue;
      // A free object can't be skipped: it is bought automatically.
      const auto skipsSuppliers = [&](const auto& object) {
        return object.CostData.IsCostZero() || !makes(objects.GetFullName(object), supply);
      };
      if (const Reach reach = Simulate(skipsSuppliers);
          reach.Purchases.contains(maker) && !reach.Products.contains(supply))
        Report(
            Format("{0} can be bought before {1} is made, so customers would wait for {2}", maker, supply, productId));
    }
  }
}

// Returns the end of a sentence that Finish starts with "waits for", or an empty string if the
// condition can be met. The dynamic type picks the rule.
std::string FarmCheck::FindObstacle(const BaseStaticConditionData& condition, bool isShared, const Reach& reach) const {
  if (const auto* purchase = dynamic_cast<const PurchaseAreaPurchasedConditionData*>(&condition))
    return FindPurchaseObstacle(purchase->PurchaseAreaId(), reach);
  if (const auto* purchases = dynamic_cast<const ManyPurchaseAreaPurchasedConditionData*>(&condition)) {
    for (const std::string& id : purchases->PurchaseAreaIds())
      if (std::string obstacle = FindPurchaseObstacle(id, reach); !obstacle.empty()) return obstacle;
    return {};
  }
  if (const auto* upgrades = dynamic_cast<const GalleryAnyUpgradesConditionData*>(&condition)) {
    const std::string& id = upgrades->ObjectId();
    // An object that is for sale must be bought before it can be upgraded. Ids that are not for
    // sale go straight to the upgrade check.
    if (_configs.PurchasableObjectsConfig->GetPurchasableObjectData(id) && !reach.Purchases.contains(id))
      return "an upgrade of " + FindPurchaseObstacle(id, reach);
    return FindUpgradeObstacle(id, upgrades->TypeUpgrades(), upgrades->TargetUpgradeLevels());
  }
  if (const auto* goal = dynamic_cast<const IGoalConditionData*>(&condition))
    return reach.Goals.contains(goal->GoalId()) ? "" : "the goal " + goal->GoalId() + ", which can't be reached here";
  if (dynamic_cast<const HotelClientsServedConditionData*>(&condition)) {
    const auto isBought = [&](const std::string& id) { return reach.Purchases.contains(id); };
    // The number of guests doesn't matter: with one home within reach, any target counts as
    // possible.
    return std::ranges::any_of(_guestHomes, isBought) ? "" : "guests, who never get a home";
  }
  if (const auto* farm = dynamic_cast<const FarmLevelConditionData*>(&condition))
    return farm->IsMetAt(_number - 1) ? "" : "another farm";
  // On farm 3 the player has passed two farms, so a target of 2 can be met and a target of 3
  // can't.
  if (const auto* passed = dynamic_cast<const LevelsPassedConditionData*>(&condition))
    return passed->TargetLevelsPassed() < _number ? "" : "another farm";
  if (const auto* composite = dynamic_cast<const CompositeConditionData*>(&condition)) {
    // In a farm's own data every alternative must be possible: one that isn't is a typing mistake.
    const bool oneSuffices = isShared && composite->ConditionMatchType() == CompositeConditionData::MatchType::Any;
    // Keeps the first obstacle for the message. If all parts must hold, one obstacle is enough to
    // fail; if one suffices, it is returned only when no part was possible.
    std::string first;
    for (const auto& part : composite->ConditionsData()) {
      std::string obstacle = FindObstacle(*part, isShared, reach);
      if (obstacle.empty() && oneSuffices) return {};
      if (first.empty()) first = std::move(obstacle);
    }
    return first;
  }
  // Money and collected boosts are taken as reachable on every farm, in line with the simulation's
  // unlimited money.
  if (dynamic_cast<const CurrencyAccumulatedConditionData*>(&condition) ||
      dynamic_cast<const CollectBuffsConditionData*>(&condition))
    return {};
  // A condition kind without a branch above counts as impossible, in Simulate too. A new kind
  // therefore needs its own branch, or whatever waits for it never opens here.
  return "a " + TypeName(typeid(condition)) + ", which farms don't support";
}

std::string FarmCheck::FindPurchaseObstacle(const std::string& id, const Reach& reach) const {
  return reach.Purchases.contains(id) ? "" : id + ", which can't be bought here";
}

std::string FarmCheck::FindUpgradeObstacle(const std::string& id, const std::vector<GalleryUpgradeType>& types,
                                           int level) const {
  // Knows only the ids that were declared through AddUpgrades.
  const auto upgrades = _upgrades.find(id);
  if (upgrades == _upgrades.end()) return "an upgrade of " + id + ", which has none here";
  // Each type must be offered, but the highest level among them decides: with 3 and 5 levels, a
  // target of 5 passes and 6 is reported. An empty list leaves 0, so a positive target fails. The
  // levels' own conditions are not considered here; AddUpgrades has them checked separately.
  std::ptrdiff_t highest = 0;
  for (const GalleryUpgradeType type : types) {
    if (!Offers(*upgrades->second, type)) return Format("{0}, which {1} doesn't offer", type, id);
    highest = std::max(highest, std::ssize(upgrades->second->GetUpgradeDataFor(type)));
  }
  return level > highest ? Format("level {0} of {1}, which has only {2}", level, id, highest) : "";
}

}  // namespace Tidewell
