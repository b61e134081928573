#pragma once
#include "game/Game.h"
#include "game/farm/purchase/PurchaseAreaCostConfigData.h"
#include "game/foundation/config/BaseStaticConditionData.h"
#include "game/foundation/config/IKeysProviderConfig.h"

namespace Tidewell {

// Something on the farm that can be bought, and what must have happened before.
class PurchasableObjectConfigModel {
 public:
  FIELDS(PurchasableObjectConfigModel);
  const std::string& Name() const { return _name; }
  const PurchaseAreaCostConfigData& CostData() const { return _costData; }
  const std::vector<std::string>& BlockerByOtherPurchases() const { return _blockerByOtherPurchases; }
  const BaseStaticConditionData* BlockerByCondition() const { return _blockerByCondition.get(); }

 private:
  std::string _name;
  PurchaseAreaCostConfigData _costData;
  std::vector<std::string> _blockerByOtherPurchases;
  std::unique_ptr<BaseStaticConditionData> _blockerByCondition;
};

// All that can be bought on one farm. The whole game, saves included, knows a thing by its full name: "Farm1/Well".
class PurchasableObjectsConfig : public IKeysProviderConfig {
 public:
  FIELDS(PurchasableObjectsConfig);
  const std::string& Name() const { return _name; }
  const std::vector<PurchasableObjectConfigModel>& PurchasableObjects() const { return _objects; }

  // By the full name; null if there is none.
  const PurchasableObjectConfigModel* GetPurchasableObjectData(std::string_view id) const;
  std::string GetFullName(const PurchasableObjectConfigModel& model) const { return _name + "/" + model.Name(); }
  // The full names.
  std::vector<std::string> GetKeys() const override;

 private:
  std::string FindMistake() const;

  std::string _name;
  std::vector<PurchasableObjectConfigModel> _objects;
};

}  // namespace Tidewell
