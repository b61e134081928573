#pragma once
#include "engine/world/Template.h"
#include "game/Game.h"
#include "game/economy/boosts/BuffView.h"
#include "game/foundation/config/BaseStaticConditionData.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"

namespace Tidewell {

class BuffSpawnPoint;

// A price in one currency.
struct CurrencyCostConfigData {
  FIELDS(CurrencyCostConfigData) {
    FIELD(CurrencyType);
    FIELD(Amount).Range(0, 2e9);
  }
  ConsumableCurrencyTypes CurrencyType = ConsumableCurrencyTypes::None;
  int Amount = 0;
};

// The configuration of one boost type. Times are whole seconds.
class ConcreteBuffConfigModel {
 public:
  FIELDS(ConcreteBuffConfigModel);

  BuffType Type() const { return _type; }
  // The boost stays off until this is met. Null for none.
  const BaseStaticConditionData* ConditionInfo() const { return _conditionInfo.get(); }
  int CooldownSeconds() const { return _cooldownSeconds; }
  int DurationSeconds() const { return _durationSeconds; }
  int WaitingStateDuration() const { return _waitingStateDuration; }
  // A factor, despite its name: 1.5 means 150%.
  Decimal BuffPowerInPercents() const { return Decimal(_buffPowerInPercents); }
  int AdsCountPrice() const { return _adsCountPrice; }
  // Currency type None means that only advertisements are offered.
  const CurrencyCostConfigData& CurrencyCost() const { return _currencyCost; }

 private:
  BuffType _type = BuffType::None;
  std::unique_ptr<BaseStaticConditionData> _conditionInfo;
  int _cooldownSeconds = 60;
  int _durationSeconds = 0;
  int _waitingStateDuration = 60;
  float _buffPowerInPercents = 1;
  int _adsCountPrice = 1;
  CurrencyCostConfigData _currencyCost;
};

// One configuration and one pickup template per boost type.
struct BuffConfig {
  FIELDS(BuffConfig);
  std::vector<TemplateRef<BuffView>> BuffViewTemplates;
  std::vector<ConcreteBuffConfigModel> Buffs;

  // Logs an error and returns null if the type is missing.
  const ConcreteBuffConfigModel* GetBuffModel(BuffType type) const;
  // Null if there is none.
  const TemplateRef<BuffView>* TryGetBuffViewTemplate(BuffType type) const;
  std::string FindMistake() const;
  // For the data check: tells which boosts never appear in a level with these spawn points.
  std::vector<std::string> FindBoostsThatNeverAppear(const std::vector<BuffSpawnPoint*>& points) const;
};

}  // namespace Tidewell
