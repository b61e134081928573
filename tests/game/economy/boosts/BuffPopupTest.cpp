#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/Label.h"
#include "framework/services/audio/AudioConfig.h"
#include "framework/services/audio/AudioService.h"
#include "game/economy/boosts/BuffConfig.h"
#include "game/economy/boosts/BuffPopups.h"
#include "tests/framework/services/ads/TestAdsService.h"
#include "tests/game/economy/EconomyTest.h"

namespace Tidewell {

namespace {

using enum AdsResult;

// The shipped speed popup without its currency counters, which need a camera.
class BuffPopupTest : public EconomyTest {
 protected:
  BuffPopupTest() {
    module->Bind<AudioConfig>();
    module->Bind<AudioService>();
    module->BindInstance(ads);
  }
  ~BuffPopupTest() override { module->Close(); }

  void Show(const std::string& configText) {
    config = Authored<ConcreteBuffConfigModel>(configText);
    Problems mistakes;
    source = Template::FromText(R"({"base": "templates/ui/panels/SpeedBoost", "children": {"Purse": null}})", "popup",
                                mistakes);
    popup = source->Instantiate(*module)->Get<SpeedBuffPopup>();
    popup->Initialize(config);
    popup->Show();
    Advance(1);
  }
  SceneObject& Element(const std::string& path) const { return *popup->Owner().Find("Window/Content/" + path); }
  std::string Text(const std::string& path) const { return Element(path).Get<Label>()->Text(); }
  Button& Watch() const { return *Element("Buttons/Watch").Get<Button>(); }

  Ref<Container> module = New<Container>("module", program.Get());
  Ref<TestAdsService> ads = New<TestAdsService>();
  ConcreteBuffConfigModel config;
  Ref<Template> source;
  Ref<SpeedBuffPopup> popup;
};

TEST_F(BuffPopupTest, OnlySuccessfulAdvertisementsCountTowardsThePrice) {
  Show(R"({"_type": "Speed", "_adsCountPrice": 2, "_durationSeconds": 150, "_buffPowerInPercents": 1.255})");
  EXPECT_THAT(Text("Power"), testing::HasSubstr("125%"));
  EXPECT_EQ(Text("Duration"), "for 2 min");
  EXPECT_FALSE(Element("Buttons/Pay").IsActive());
  EXPECT_FALSE(Watch().IsInteractable());

  ads->IsReady = true;
  ads->Results = {Aborted, Success, Success};
  for (const char* caption : {"0/2 ads", "1/2 ads"}) {
    Watch().Click();
    EXPECT_EQ(Text("Buttons/Watch/Text"), caption);
  }
  EXPECT_EQ(popup->GetResult(), BuffActivationPopupResult::None);

  Watch().Click();
  EXPECT_EQ(popup->GetResult(), BuffActivationPopupResult::ActivateWithAds);
  EXPECT_EQ(currencies.GetRewardProgressValue("Speed"), 0);
  const AdPlacementInfo& last = ads->Placements.back();
  EXPECT_EQ(Format("{0} {1} {2}/{3}", last.Origin, last.Item, last.Progress, last.Demand), "buffs Speed 1/2");
}

TEST_F(BuffPopupTest, PressesDuringAnAdvertisementAndAfterItAreIgnored) {
  Earn(5, ConsumableCurrencyTypes::Crystals);
  Show(R"({"_type": "Speed", "_currencyCost": {"CurrencyType": "Crystals", "Amount": 5}})");
  ads->IsReady = true;
  ads->Results = {Success, Success};
  ads->ShowSeconds = 0.1;

  for (int frame = 0; frame < 8; ++frame) {
    Watch().Click();
    Element("Buttons/Pay").Get<Button>()->Click();
    Advance(Frame);
  }
  EXPECT_EQ(popup->GetResult(), BuffActivationPopupResult::ActivateWithAds);
  EXPECT_EQ(ads->Placements.size(), 1u);
  EXPECT_EQ(Balance(ConsumableCurrencyTypes::Crystals), 5);
}

}  // namespace

}  // namespace Tidewell
