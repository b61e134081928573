#pragma once
#include <map>

#include "game/foundation/ids/ShopTypes.h"
#include "game/mall/activities/BaseActivityStrategy.h"

namespace Tidewell {

class ActivitiesProfile;
class BaseShopObject;
struct BrokeObjectSaveData;
class Shop;

// A shop with the types of its bought objects that can break.
struct ShopBreakablesInfo {
  BuyShopZoneId ShopZoneId = BuyShopZoneId::None;
  Tidewell::Shop* Shop = nullptr;
  std::vector<ShopElementType> ActiveBreakableTypes;
};

// Breaks a shop object and pays when the player has repaired it. Which object is broken is saved until then.
class BrokenShopObjectStrategy : public BaseActivityStrategy {
 public:
  using Super = BaseActivityStrategy;
  void Construct(ActivitiesProfile& activitiesProfile);

  ActivityTypes Type() const override { return ActivityTypes::BrokenObject; }
  bool IsSavedAtLastSession() const override;
  Task<Result> StartActivity() override;
  // If the saved object does not exist, logs a warning, clears the record and returns Failed.
  Task<Result> LoadActivity() override;
  void Initialize() override;
  void Dispose() override;

 private:
  const IConditionData& Condition() const override;

  std::vector<ShopBreakablesInfo> GetAvailableShops() const;
  // Null if there is no such object.
  BaseShopObject* FindSavedObject() const;
  Task<Result> InitiateActivity(Ref<BaseShopObject> object, bool isResumed);
  Task<> BreakWhenIdle(Ref<BaseShopObject> object);

  BrokeObjectSaveData* _saveData = nullptr;
  std::map<ShopTypes, std::vector<ShopElementType>> _breakableTypes;
};

}  // namespace Tidewell
