/*
 * Holds the records that describe conditions: what to measure and which target to reach. The field
 * descriptions fill the private members from configuration and limit their ranges, after which
 * GenerateSystemIdAfterDeserialize derives the id from them. GameConditionsController uses that id
 * as its cache key, and the matching condition class reads the target through the getters.
 * HasProgress tells whether a kind can serve as a goal's own condition, which needs a counter to
 * show. Apart from the type with setters, the records offer no way to change a field after
 * loading.
 */
#pragma once
#include "game/Game.h"
#include "game/foundation/config/BaseStaticConditionData.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"
#include "game/foundation/ids/ShopTypes.h"
#include "game/foundation/util/CheckType.h"

// Condition data that shared configuration names. The other types are in the modes that evaluate them.
namespace Tidewell {

// Lets GoalCondition work with any record that names a goal, whatever its concrete type.
struct IGoalConditionData {
  virtual ~IGoalConditionData() = default;
  // Reserved value for "no goal chosen". GoalConfigInfo rejects it as a goal's id, so it can't
  // match a real goal.
  static constexpr const char* NONE_SELECT_CONDITION_ID = "None";
  virtual const std::string& GoalId() const = 0;

 protected:
  static std::string SystemIdOf(const std::string& goalId);
};

// Number of boosts collected, over all farms.
class CollectBuffsConditionData : public BaseStaticConditionData {
 public:
  FIELDS(CollectBuffsConditionData) {
    f.Base<BaseStaticConditionData>();
    // The upper limit keeps the value within a 32-bit int.
    FIELD(_countBuffs).Range(0, 1e9);
  }
  int CountBuffs() const { return _countBuffs; }

 protected:
  std::string GenerateSystemIdAfterDeserialize() const override;

 private:
  int _countBuffs = 0;
};

// Any or all of several conditions.
class CompositeConditionData : public BaseStaticConditionData {
 public:
  // The numbers are explicit, so reordering the names doesn't change their values.
  enum class MatchType { Any = 0, All = 1 };

  FIELDS(CompositeConditionData) {
    f.Base<BaseStaticConditionData>();
    FIELD(_conditionMatchType);
    FIELD(_conditionsData);
  }
  // The result is a single yes or no without a counter, so GoalConfigInfo refuses this kind as a
  // goal's ConditionData and accepts it only for enabling a goal.
  bool HasProgress() const override { return false; }
  MatchType ConditionMatchType() const { return _conditionMatchType; }
  // Entries can be null; callers must check each one, as CompositeCondition does.
  const std::vector<std::unique_ptr<BaseStaticConditionData>>& ConditionsData() const { return _conditionsData; }

 protected:
  std::string GenerateSystemIdAfterDeserialize() const override;

 private:
  MatchType _conditionMatchType = MatchType::Any;
  // The record owns its inner records, which can be composites themselves, so conditions can be
  // nested.
  std::vector<std::unique_ptr<BaseStaticConditionData>> _conditionsData;
};
ENUM_NAMES(CompositeConditionData::MatchType, Any, All)

// Amount of a currency earned on the current farm or in the current mall; spending does not reduce it.
class CurrencyAccumulatedConditionData : public BaseStaticConditionData {
 public:
  FIELDS(CurrencyAccumulatedConditionData) {
    f.Base<BaseStaticConditionData>();
    FIELD(_typeCurrency);
    // The limit of 2e9 lies just below the largest 32-bit int, 2147483647.
    FIELD(_targetAccumulatedCurrency).Range(0, 2e9);
  }
  ConsumableCurrencyTypes TypeCurrency() const { return _typeCurrency; }
  // A target of 0 is allowed and is met from the start, since the amount counts up from 0.
  int TargetAccumulatedCurrency() const { return _targetAccumulatedCurrency; }

 protected:
  std::string GenerateSystemIdAfterDeserialize() const override;

 private:
  ConsumableCurrencyTypes _typeCurrency = ConsumableCurrencyTypes::None;
  int _targetAccumulatedCurrency = 0;
};

// Number of farms completed.
class LevelsPassedConditionData : public BaseStaticConditionData {
 public:
  FIELDS(LevelsPassedConditionData) {
    f.Base<BaseStaticConditionData>();
    FIELD(_targetLevelsPassed).Range(0, 1e9);
  }
  // LevelsPassedCondition only sets completion and keeps no counter, so this kind can enable a
  // goal but not be one.
  bool HasProgress() const override { return false; }
  int TargetLevelsPassed() const { return _targetLevelsPassed; }

 protected:
  std::string GenerateSystemIdAfterDeserialize() const override;

 private:
  int _targetLevelsPassed = 0;
};

// Compares the number of finished farms, or malls, with FarmLevel().
class FarmLevelConditionData : public BaseStaticConditionData {
 public:
  FIELDS(FarmLevelConditionData) {
    f.Base<BaseStaticConditionData>();
    FIELD(_checkType);
    FIELD(_farmLevel).Range(0, 1e6);
  }
  // The type needs its namespace here, because inside the class the plain name means this method.
  Tidewell::CheckType CheckType() const { return _checkType; }
  int FarmLevel() const { return _farmLevel; }
  // Takes the count as an argument and reads no profile, so the same check can be applied to any
  // number.
  bool IsMetAt(int farmsFinished) const;

 protected:
  std::string GenerateSystemIdAfterDeserialize() const override {
    // The check type is part of the id: two records with level 3 but different checks must not
    // share a condition.
    return Format("target_farm_level_{0}{1}_condition", _checkType, _farmLevel);
  }

 private:
  Tidewell::CheckType _checkType = Tidewell::CheckType::GreaterThan;
  int _farmLevel = 0;
};

// Inherits twice: the first base makes it a loadable record with an id, the second exposes the
// goal to GoalCondition.
class CurrenMallGoalConditionData : public BaseStaticConditionData, public IGoalConditionData {
 public:
  FIELDS(CurrenMallGoalConditionData) {
    f.Base<BaseStaticConditionData>();
    FIELD(_goalId);
  }
  const std::string& GoalId() const override { return _goalId; }

 protected:
  // Uses SystemIdOf, so the id depends on the goal alone.
  std::string GenerateSystemIdAfterDeserialize() const override;

 private:
  // A record whose goal was never chosen keeps this value; GoalCondition then logs an error and
  // stays incomplete.
  std::string _goalId = NONE_SELECT_CONDITION_ID;
};

// Number of objects bought on one plot of a mall. Editable at run time; call RegenerateSystemId after a change.
class ShopObjectsCountByShopZoneIdConditionData : public BaseStaticConditionData {
 public:
  DECLARE_FIELDS(ShopObjectsCountByShopZoneIdConditionData);
  int TargetMallLevelNumber() const { return _targetMallLevelNumber; }
  // The setters leave the SystemId as it was. Until it is regenerated, a request with this record
  // finds the condition for the old values.
  void SetTargetMallLevelNumber(int number) { _targetMallLevelNumber = number; }
  BuyShopZoneId ShopZoneId() const { return _shopZoneId; }
  void SetShopZoneId(BuyShopZoneId id) { _shopZoneId = id; }
  int TargetObjectsCount() const { return _targetObjectsCount; }
  void SetTargetObjectsCount(int count) { _targetObjectsCount = count; }

  // Computes the id from the current values without storing it, so it can differ from SystemId()
  // between a setter call and RegenerateSystemId.
  std::string GetFormattedId() const;
  // Call it once after the last setter. Conditions already cached under the old id are not
  // affected.
  void RegenerateSystemId() { MakeSystemId(); }

 protected:
  std::string GenerateSystemIdAfterDeserialize() const override { return GetFormattedId(); }

 private:
  // Starts at 1, unlike the object count, which starts at 0.
  int _targetMallLevelNumber = 1;
  BuyShopZoneId _shopZoneId = BuyShopZoneId::None;
  int _targetObjectsCount = 0;
};

}  // namespace Tidewell
