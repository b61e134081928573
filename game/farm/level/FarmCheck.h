#pragma once
#include "engine/data/Problem.h"
#include "game/Game.h"
#include "game/farm/level/FarmLevelsConfig.h"
#include "game/farm/level/Level.h"
#include "game/farm/upgrades/GalleryUpgradeType.h"

#include <functional>
#include <map>
#include <set>

namespace Tidewell {

class BaseStaticConditionData;
struct IGalleryUpgradesConfigData;
struct PurchasableObjectConfigModel;

// The data check of one farm. Each kind of building has a function `void CheckX(FarmCheck&)`, declared below and listed
// in FarmRules.cpp, that reports its own mistakes and declares what it provides (Add...) and what it needs of the rest
// of the farm (Expect...). Finish() simulates the purchases and compares the two, so the order of the functions doesn't
// matter.
//
// `user` is the subject of a message: "Farm1/Desk1", "the goal f1_desk2".
class FarmCheck {
 public:
  // `number` starts at 1. `level` is the example instance of the farm's template.
  FarmCheck(int number, const FarmLevelConfigsData& configs, const Level& level, Problems& problems);

  int Number() const { return _number; }
  const FarmLevelConfigsData& Configs() const { return _configs; }
  const Level& GetLevel() const { return _level; }
  // Every T in the farm's template, including inactive ones.
  template <class T>
  std::vector<T*> Components() const {
    return _level.Owner().GetAllInChildren<T>();
  }

  static bool Offers(const IGalleryUpgradesConfigData& upgrades, GalleryUpgradeType type);

  void Report(const std::string& what);
  // Reports and returns false if the product is not in the farm's catalogue.
  bool CheckProduct(const std::string& productId, const std::string& user);
  // Reports if `type` is not offered, or if its start value or one of its levels exceeds the `places` in the template.
  void CheckCountUpgrade(const IGalleryUpgradesConfigData& upgrades, GalleryUpgradeType type, std::size_t places,
                         const std::string& user, const std::string& things);
  // Reports each type that is read at run time and has no positive start value.
  void CheckStartValues(const IGalleryUpgradesConfigData& upgrades, std::initializer_list<GalleryUpgradeType> types,
                        const std::string& user);

  // `user` makes this product, which something on the farm must take. If `user` is a purchasable object id, it makes it
  // once it is bought and has the products that it expects.
  void AddProduct(const std::string& productId, const std::string& user);
  // Once `condition` is met, customers come to `cashBoxId` to buy the product.
  void AddSale(const std::string& cashBoxId, const std::string& productId, const BaseStaticConditionData& condition);
  // Hotel guests come once `homeId` is bought.
  void AddGuestHome(const std::string& homeId) { _guestHomes.insert(homeId); }
  // `id` has a GalleryUpgradesManager with these upgrades. Their conditions are checked too.
  void AddUpgrades(const std::string& id, const IGalleryUpgradesConfigData& upgrades);

  // `user` takes this product, which something on the farm must make.
  void ExpectProduct(const std::string& productId, const std::string& user);
  // A condition of this farm's own data: every id in it must exist here, and it must be possible to meet. May be null.
  void ExpectCondition(const BaseStaticConditionData* condition, const std::string& user);
  // A condition of data that all farms share. It may name other farms, but must be possible to meet here. May be null.
  void ExpectSharedCondition(const BaseStaticConditionData* condition, const std::string& user);

  void Finish();

 private:
  struct Condition {
    const BaseStaticConditionData* Data;
    std::string User;
    bool IsShared;
  };

  struct Sale {
    std::string CashBoxId, ProductId;
    const BaseStaticConditionData* Data;
  };
  // The ids of what a player can reach.
  struct Reach {
    std::set<std::string> Purchases, Products, Goals;
  };

  // Buys every object that `isWanted` as soon as it can be paid, until nothing more opens. Money is unlimited.
  Reach Simulate(const std::function<bool(const PurchasableObjectConfigModel&)>& isWanted) const;
  bool IsWorking(const std::string& maker, const Reach& reach) const;
  void CheckFirstSale();
  void CheckSuppliesComeFirst();
  // Why the condition can't be met within `reach`; empty if it can.
  std::string FindObstacle(const BaseStaticConditionData& condition, bool isShared, const Reach& reach) const;
  std::string FindPurchaseObstacle(const std::string& id, const Reach& reach) const;
  std::string FindUpgradeObstacle(const std::string& id, const std::vector<GalleryUpgradeType>& types, int level) const;

  const int _number;
  const FarmLevelConfigsData& _configs;
  const Level& _level;
  Problems& _problems;
  std::multimap<std::string, std::string> _makersByProduct;
  std::vector<Sale> _sales;
  std::set<std::string> _guestHomes;
  std::map<std::string, const IGalleryUpgradesConfigData*> _upgrades;
  std::vector<std::pair<std::string, std::string>> _expectedProducts;  // product id, user
  std::vector<Condition> _expectedConditions;
};

// The rules of each kind of building, which stand in its folder.
void CheckPurchases(FarmCheck& check);     // purchase/PurchaseRules.cpp
void CheckGardens(FarmCheck& check);       // gardens/GardenRules.cpp
void CheckAnimals(FarmCheck& check);       // animals/AnimalRules.cpp
void CheckManufactures(FarmCheck& check);  // manufacture/ManufactureRules.cpp
void CheckMarket(FarmCheck& check);        // market/MarketRules.cpp
void CheckHotel(FarmCheck& check);         // hotel/HotelRules.cpp
void CheckBoosts(FarmCheck& check);        // level/BoostRules.cpp
void CheckGoals(FarmCheck& check);         // goals/GoalRules.cpp

}  // namespace Tidewell
