#pragma once
#include "engine/data/ConfigRef.h"
#include "game/conditions/kinds/ConditionData.h"
#include "game/farm/upgrades/GalleryUpgradeType.h"
#include "game/foundation/config/BaseStaticConditionData.h"

// Authored data of the conditions that refer to the current farm.
namespace Tidewell {

class FarmGoalsConfig;

// A goal of the current farm is completed. `_goalsConfig` only supplies the choices for editing `_goalId`.
class AnyGoalConditionData : public BaseStaticConditionData, public IGoalConditionData {
 public:
  DECLARE_FIELDS(AnyGoalConditionData);
  const std::string& GoalId() const override { return _goalId; }
  // "None" followed by the goal ids of `_goalsConfig`; empty if that is not set.
  std::vector<std::string> EDITOR_All_Goals_Ids() const;

 protected:
  std::string GenerateSystemIdAfterDeserialize() const override;

 private:
  ConfigRef<FarmGoalsConfig> _goalsConfig;
  std::string _goalId = NONE_SELECT_CONDITION_ID;
};

// Met when any of the listed upgrades of one gallery or zone reaches the target level.
class GalleryAnyUpgradesConditionData : public BaseStaticConditionData {
 public:
  FIELDS(GalleryAnyUpgradesConditionData) {
    f.Base<BaseStaticConditionData>();
    FIELD(_objectId).Required().Tip("\"MarketGallery\", or the purchasable object id of a zone");
    FIELD(_typeUpgrades).Required();
    FIELD(_targetUpgradeLevels).Range(1, 1000).Required();
  }
  const std::string& ObjectId() const { return _objectId; }
  const std::vector<GalleryUpgradeType>& TypeUpgrades() const { return _typeUpgrades; }
  int TargetUpgradeLevels() const { return _targetUpgradeLevels; }

 protected:
  std::string GenerateSystemIdAfterDeserialize() const override;

 private:
  std::string _objectId;
  std::vector<GalleryUpgradeType> _typeUpgrades;
  int _targetUpgradeLevels = 0;
};

// Met when the target number of visitors have paid at the hotel reception.
class HotelClientsServedConditionData : public BaseStaticConditionData {
 public:
  FIELDS(HotelClientsServedConditionData) {
    f.Base<BaseStaticConditionData>();
    FIELD(_targetClientsServed).Range(0, 1e9).Required();
  }
  static constexpr const char* HotelGalleryId = "HotelGallery";
  int TargetClientsServed() const { return _targetClientsServed; }

 protected:
  std::string GenerateSystemIdAfterDeserialize() const override;

 private:
  int _targetClientsServed = 0;
};

// Met when one purchasable object is bought.
class PurchaseAreaPurchasedConditionData : public BaseStaticConditionData {
 public:
  FIELDS(PurchaseAreaPurchasedConditionData) {
    f.Base<BaseStaticConditionData>();
    FIELD(_purchaseAreaId).Required().Tip("purchasable object id");
  }
  const std::string& PurchaseAreaId() const { return _purchaseAreaId; }

 protected:
  std::string GenerateSystemIdAfterDeserialize() const override;

 private:
  std::string _purchaseAreaId;
};

// Met when all listed purchasable objects are bought, in any order.
class ManyPurchaseAreaPurchasedConditionData : public BaseStaticConditionData {
 public:
  FIELDS(ManyPurchaseAreaPurchasedConditionData) {
    f.Base<BaseStaticConditionData>();
    FIELD(_purchaseAreaIds).Required();
  }
  const std::vector<std::string>& PurchaseAreaIds() const { return _purchaseAreaIds; }

 protected:
  std::string GenerateSystemIdAfterDeserialize() const override;

 private:
  std::vector<std::string> _purchaseAreaIds;
};

}  // namespace Tidewell
