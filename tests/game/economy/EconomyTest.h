#pragma once
#include "engine/data/Assets.h"
#include "engine/data/JsonText.h"
#include "framework/core/app/ModuleHistory.h"
#include "framework/core/config/CommonConfig.h"
#include "framework/core/saves/PlayedTimeProvider.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "game/conditions/GameConditionsController.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/farm/goals/FarmGoalsConfig.h"
#include "game/farm/level/FarmLevelsConfigProviderService.h"
#include "game/farm/level/PlayerProgressProfile.h"
#include "game/foundation/config/PlayerUpgradesConfig.h"
#include "game/foundation/saves/CurrencyProfile.h"
#include "game/foundation/saves/GoalsProfile.h"
#include "game/metamap/saves/MetaMapProgressProfile.h"
#include "tests/framework/TestApplication.h"

namespace Tidewell {

// Fixture with a program container that binds CurrencyStorage and the save sections. Records currency changes and
// analytics events.
class EconomyTest : public Zolt::Core::TestApplication {
 protected:
  EconomyTest() {
    program->Run();
    configs.Load().Forget();
    heard = currencies.RxCurrencyValueChanged().Subscribe(
        [this](const ResourceChangeInfo& change) { changes.push_back(change); });
    logged = program->Get<AnalyticsService>().Events().Subscribe(
        [this](const AnalyticsEvent* event) { events.push_back(event->ToString()); });
  }
  ~EconomyTest() override {
    program->Close();
    Assets::Unload();
  }

  void Earn(int amount, ConsumableCurrencyTypes type = ConsumableCurrencyTypes::Money) {
    currencies.AddCurrency(type, amount, {"test", "purse"});
  }
  int Balance(ConsumableCurrencyTypes type = ConsumableCurrencyTypes::Money) const {
    return currencies.GetCurrencyValue(type);
  }
  template <class T>
  static T Authored(std::string_view text) {
    T record;
    Author(record, text);
    return record;
  }
  // Replace the first farm's shipped configuration.
  static void AuthorGoals(std::string_view text) {
    Author(Assets::Load<FarmGoalsConfig>("data/farms/farm1/Goals.json"), text);
  }
  static void AuthorPlayerUpgrades(std::string_view text) {
    Author(Assets::Load<PlayerUpgradesConfig>("data/PlayerUpgradesConfig.json"), text);
  }

  Ref<Container> program = BindProgram();
  FarmLevelsConfigProviderService& configs = program->Get<FarmLevelsConfigProviderService>();
  CurrencyStorage& currencies = program->Get<CurrencyStorage>();
  std::vector<ResourceChangeInfo> changes;
  std::vector<std::string> events;

 private:
  template <class T>
  static void Author(T& record, std::string_view text) {
    for (const Problem& problem : ReadJson(text, record, JsonMode::Authored)) ADD_FAILURE() << problem.ToText();
  }
  static Ref<Container> BindProgram() {
    const auto program = New<Container>("program");
    program->BindInstance(New<ModuleHistory>());
    program->Bind<CommonProfile>();
    program->Bind<CommonConfig>();
    program->Bind<ProfileService>();
    program->Bind<PlayedTimeProvider>();
    program->Bind<AnalyticsService>();
    program->Bind<CurrencyProfile>();
    program->Bind<GoalsProfile>();
    program->Bind<PlayerProgressProfile>();
    program->Bind<MetaMapProgressProfile>();
    program->Bind<CurrencyStorage>();
    program->BindInstance(Assets::Load<FarmLevelsConfig>("data/FarmLevelsConfig.json"));
    program->Bind<FarmLevelsConfigProviderService>();
    return program;
  }

  Subscription heard, logged;
};

}  // namespace Tidewell
