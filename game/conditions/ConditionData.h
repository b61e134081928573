#pragma once
#include "engine/data/ConfigRef.h"
#include "game/Game.h"
#include "game/conditions/BaseStaticConditionData.h"
#include "game/foundation/config/ConsumableCurrencyTypes.h"

// What authored data can ask for. The farm's own kinds are in game/farm, the mall's in MallConditionData.h.
namespace Tidewell {

class FarmGoalsConfig;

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

// So many hexes bought on the map.
class HexesBoughtCountConditionData : public BaseStaticConditionData {
 public:
  FIELDS(HexesBoughtCountConditionData);
  int NeededHexCount() const { return _neededHexCount; }

 protected:
  std::string GenerateSystemIdAfterDeserialize() const override;

 private:
  int _neededHexCount = 0;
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

class CurrenMallGoalConditionData : public BaseStaticConditionData, public IGoalConditionData {
 public:
  FIELDS(CurrenMallGoalConditionData);
  const std::string& GoalId() const override { return _goalId; }

 protected:
  std::string GenerateSystemIdAfterDeserialize() const override;

 private:
  std::string _goalId = NONE_SELECT_CONDITION_ID;
};

// A stock hex brought to a level. Shop hexes ask for it in code.
class StockHexLevelConditionData : public IConditionData {
 public:
  StockHexLevelConditionData() = default;
  StockHexLevelConditionData(int stockHexUniqueIndex, int requiredLevel);
  int StockHexUniqueIndex() const { return _stockHexUniqueIndex; }
  int RequiredLevel() const { return _requiredLevel; }
  const std::string& SystemId() const override { return _systemId; }

 private:
  int _stockHexUniqueIndex = 0;
  int _requiredLevel = 0;
  std::string _systemId;
};

}  // namespace Tidewell
