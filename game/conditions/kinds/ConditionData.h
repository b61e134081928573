#pragma once
#include "game/Game.h"
#include "game/foundation/config/BaseStaticConditionData.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"

// Condition data shared by all modes. Farm-specific types are in game/farm, mall-specific ones in MallConditionData.h.
namespace Tidewell {

struct IGoalConditionData {
  virtual ~IGoalConditionData() = default;
  static constexpr const char* NONE_SELECT_CONDITION_ID = "None";
  virtual const std::string& GoalId() const = 0;

 protected:
  static std::string SystemIdOf(const std::string& goalId);
};

// Number of boosts collected, over all farms.
class CollectBuffsConditionData : public BaseStaticConditionData {
 public:
  FIELDS(CollectBuffsConditionData);
  int CountBuffs() const { return _countBuffs; }

 protected:
  std::string GenerateSystemIdAfterDeserialize() const override;

 private:
  int _countBuffs = 0;
};

// Any or all of several conditions.
class CompositeConditionData : public BaseStaticConditionData {
 public:
  enum class MatchType { Any = 0, All = 1 };

  FIELDS(CompositeConditionData);
  bool HasProgress() const override { return false; }
  MatchType ConditionMatchType() const { return _conditionMatchType; }
  const std::vector<std::unique_ptr<BaseStaticConditionData>>& ConditionsData() const { return _conditionsData; }

 protected:
  std::string GenerateSystemIdAfterDeserialize() const override;

 private:
  MatchType _conditionMatchType = MatchType::Any;
  std::vector<std::unique_ptr<BaseStaticConditionData>> _conditionsData;
};
ENUM_NAMES(CompositeConditionData::MatchType, Any, All)

// Amount of a currency earned on the current farm; spending does not reduce it.
class CurrencyAccumulatedConditionData : public BaseStaticConditionData {
 public:
  FIELDS(CurrencyAccumulatedConditionData);
  ConsumableCurrencyTypes TypeCurrency() const { return _typeCurrency; }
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
  FIELDS(LevelsPassedConditionData);
  bool HasProgress() const override { return false; }
  int TargetLevelsPassed() const { return _targetLevelsPassed; }

 protected:
  std::string GenerateSystemIdAfterDeserialize() const override;

 private:
  int _targetLevelsPassed = 0;
};

class CurrenMallGoalConditionData : public BaseStaticConditionData, public IGoalConditionData {
 public:
  FIELDS(CurrenMallGoalConditionData);
  const std::string& GoalId() const override { return _goalId; }

 protected:
  std::string GenerateSystemIdAfterDeserialize() const override;

 private:
  std::string _goalId = NONE_SELECT_CONDITION_ID;
};

}  // namespace Tidewell
