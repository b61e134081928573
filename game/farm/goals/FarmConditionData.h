#pragma once
#include "engine/data/ConfigRef.h"
#include "game/conditions/kinds/ConditionData.h"
#include "game/farm/upgrades/GalleryUpgradeType.h"
#include "game/foundation/config/BaseStaticConditionData.h"

// What authored data can ask for about the farm that is played.
namespace Tidewell {

class FarmGoalsConfig;

// A goal of this farm reached. The goals configuration only helps people who choose one.
class AnyGoalConditionData : public BaseStaticConditionData, public IGoalConditionData {
 public:
  FIELDS(AnyGoalConditionData);
  const std::string& GoalId() const override { return _goalId; }
  // "None" and the goals of that configuration; nothing without one.
  std::vector<std::string> EDITOR_All_Goals_Ids() const;

 protected:
  std::string GenerateSystemIdAfterDeserialize() const override;

 private:
  ConfigRef<FarmGoalsConfig> _goalsConfig;
  std::string _goalId = NONE_SELECT_CONDITION_ID;
};

// Any of several upgrades of one place brought to a level.
class GalleryAnyUpgradesConditionData : public BaseStaticConditionData {
 public:
  FIELDS(GalleryAnyUpgradesConditionData);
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

// So many guests who have paid at the hotel's reception.
class HotelClientsServedConditionData : public BaseStaticConditionData {
 public:
  FIELDS(HotelClientsServedConditionData);
  static constexpr const char* HotelGalleryId = "HotelGallery";
  int TargetClientsServed() const { return _targetClientsServed; }

 protected:
  std::string GenerateSystemIdAfterDeserialize() const override;

 private:
  int _targetClientsServed = 0;
};

// One thing bought.
class PurchaseAreaPurchasedConditionData : public BaseStaticConditionData {
 public:
  FIELDS(PurchaseAreaPurchasedConditionData);
  const std::string& PurchaseAreaId() const { return _purchaseAreaId; }

 protected:
  std::string GenerateSystemIdAfterDeserialize() const override;

 private:
  std::string _purchaseAreaId;
};

// Several things bought, in any order.
class ManyPurchaseAreaPurchasedConditionData : public BaseStaticConditionData {
 public:
  FIELDS(ManyPurchaseAreaPurchasedConditionData);
  const std::vector<std::string>& PurchaseAreaIds() const { return _purchaseAreaIds; }

 protected:
  std::string GenerateSystemIdAfterDeserialize() const override;

 private:
  std::vector<std::string> _purchaseAreaIds;
};

}  // namespace Tidewell
