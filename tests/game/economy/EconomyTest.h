#pragma once
#include "engine/data/JsonText.h"
#include "framework/core/CommonConfig.h"
#include "framework/core/ModuleHistory.h"
#include "framework/core/PlayedTimeProvider.h"
#include "framework/services/AnalyticsService.h"
#include "framework/services/OutsideServices.h"
#include "game/conditions/GameConditionsController.h"
#include "game/economy/CurrencyStorage.h"
#include "game/farm/FarmLevelsConfigProviderService.h"
#include "game/farm/GoalsProfile.h"
#include "game/farm/PlayerProgressProfile.h"
#include "game/foundation/CurrencyProfile.h"
#include "game/foundation/MetaMapProgressProfile.h"
#include "tests/framework/TestApplication.h"

namespace Tidewell {

// A player with a purse and saved progress, and a module to play in. Analytics events are kept by name.
class EconomyTest : public Zolt::Core::TestApplication {
 protected:
  EconomyTest() {
    program->Run();
    heard = currencies.RxCurrencyValueChanged().Subscribe(
        [this](const ResourceChangeInfo& change) { changes.push_back(change); });
    logged = program->Get<AnalyticsService>().Events().Subscribe(
        [this](const AnalyticsEvent* event) { events.push_back(event->ToString()); });
  }
  ~EconomyTest() override { program->Close(); }

  void Earn(int amount, ConsumableCurrencyTypes type = ConsumableCurrencyTypes::Money) {
    currencies.AddCurrency(type, amount, {"test", "purse"});
  }
  int Balance(ConsumableCurrencyTypes type = ConsumableCurrencyTypes::Money) const {
    return currencies.GetCurrencyValue(type);
  }
  template <class T>
  static T Authored(std::string_view text) {
    T record;
    const Problems problems = ReadJson(text, record, JsonMode::Authored);
    EXPECT_TRUE(problems.empty()) << problems.front().ToText();
    return record;
  }

  Ref<Container> program = BindProgram();
  FarmLevelsConfigProviderService& configs = program->Get<FarmLevelsConfigProviderService>();
  CurrencyStorage& currencies = program->Get<CurrencyStorage>();
  std::vector<ResourceChangeInfo> changes;
  std::vector<std::string> events;

 private:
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
    program->Bind<FarmLevelsConfigProviderService>();
    return program;
  }

  Subscription heard, logged;
};

}  // namespace Tidewell
