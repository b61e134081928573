#pragma once
#include "game/Game.h"
#include "game/foundation/config/BaseStaticConditionData.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"

// What authored data can ask for. The farm's own kinds are in game/farm, the mall's in MallConditionData.h.
namespace Tidewell {

struct IGoalConditionData {
  virtual ~IGoalConditionData() = default;
  static constexpr const char* NONE_SELECT_CONDITION_ID = "None";
  virtual const std::string& GoalId() const = 0;

 protected:
  static std::string SystemIdOf(const std::string& goalId);
};

// So many boosts taken, over all farms.
class CollectBuffsConditionData : public BaseStaticConditionData {
 public:
  FIELDS(CollectBuffsConditionData);
  int CountBuffs() const { return _countBuffs; }

 protected:
  std::string GenerateSystemIdAfterDeserialize() const override;

 private:
  int _countBuffs = 0;
};

// One of several requirements, or all of them.
class CompositeConditionData : public BaseStaticConditionData {
 public:
  enum class MatchType { Any = 0, All = 1 };

  FIELDS(CompositeConditionData);
  MatchType ConditionMatchType() const { return _conditionMatchType; }
  const std::vector<std::unique_ptr<BaseStaticConditionData>>& ConditionsData() const { return _conditionsData; }

 protected:
  std::string GenerateSystemIdAfterDeserialize() const override;

 private:
  MatchType _conditionMatchType = MatchType::Any;
  std::vector<std::unique_ptr<BaseStaticConditionData>> _conditionsData;
};
ENUM_NAMES(CompositeConditionData::MatchType, Any, All)

// So much earned on this farm, whatever was spent meanwhile.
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

// So many farms finished.
class LevelsPassedConditionData : public BaseStaticConditionData {
 public:
  FIELDS(LevelsPassedConditionData);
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
