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
struct ConcreteBuffConfigModel {
  DECLARE_FIELDS(ConcreteBuffConfigModel);
  BuffType Type = BuffType::None;
  // The boost stays off until this is met. Null for none.
  std::unique_ptr<BaseStaticConditionData> ConditionInfo;
  int CooldownSeconds = 60;
  int DurationSeconds = 0;
  int WaitingStateDuration = 60;
  // A factor, despite its name: 1.5 means 150%.
  float BuffPowerInPercents = 1;
  int AdsCountPrice = 1;
  // Currency type None means that only advertisements are offered.
  CurrencyCostConfigData CurrencyCost;
};

// One configuration and one pickup template per boost type.
struct BuffConfig {
  FIELDS(BuffConfig) {
    CONFIG_FIELD(BuffViewTemplates).Required();
    CONFIG_FIELD(Buffs).Required();
    f.Check(&BuffConfig::FindMistake);
  }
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
