#pragma once
#include "game/Game.h"
#include "game/farm/purchase/PurchaseAreaCostConfigData.h"
#include "game/foundation/config/BaseStaticConditionData.h"
#include "game/foundation/config/IKeysProviderConfig.h"

namespace Tidewell {

class GoalsProfile;

// A purchasable object: its price, and the purchases and condition that block it.
struct PurchasableObjectConfigModel {
  FIELDS(PurchasableObjectConfigModel) {
    CONFIG_FIELD(Name).Required();
    CONFIG_FIELD(CostData);
    CONFIG_FIELD(BlockerByOtherPurchases).Tip("ids of the objects that must be bought first");
    CONFIG_FIELD(BlockerByCondition);
  }
  // What the player has yet to earn until it is for sale. 0 if that isn't what it waits for.
  int MissingEarnings(GoalsProfile& goals) const;

  std::string Name;
  PurchaseAreaCostConfigData CostData;
  std::vector<std::string> BlockerByOtherPurchases;
  std::unique_ptr<BaseStaticConditionData> BlockerByCondition;
};

// All purchasable objects of one farm. An object's id, also in saves, is its full name: "Farm1/Well".
class PurchasableObjectsConfig : public IKeysProviderConfig {
 public:
  FIELDS(PurchasableObjectsConfig) {
    FIELD(_name).Required().Tip("prefix of every id; unique for each farm, and saved, so never change it");
    FIELD(_objects).Required();
    f.Check(&PurchasableObjectsConfig::FindMistake);
  }
  const std::string& Name() const { return _name; }
  const std::vector<PurchasableObjectConfigModel>& PurchasableObjects() const { return _objects; }

  // `id` is the full name. Null if unknown.
  const PurchasableObjectConfigModel* GetPurchasableObjectData(std::string_view id) const;
  std::string GetFullName(const PurchasableObjectConfigModel& model) const { return _name + "/" + model.Name; }
  // The full names of all objects.
  std::vector<std::string> GetKeys() const override;

 private:
  std::string FindMistake() const;

  std::string _name;
  std::vector<PurchasableObjectConfigModel> _objects;
};

}  // namespace Tidewell
