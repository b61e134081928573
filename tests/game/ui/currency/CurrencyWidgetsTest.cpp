#include "engine/ui/Canvas.h"
#include "engine/ui/Screen.h"
#include "engine/ui/widgets/Label.h"
#include "engine/view/Camera.h"
#include "engine/world/Template.h"
#include "framework/services/audio/AudioService.h"
#include "game/foundation/bridges/VibrationBridge.h"
#include "game/foundation/cameras/ICameraStateProvider.h"
#include "game/foundation/cameras/WorldToUIConverter.h"
#include "game/foundation/config/AnimationConfigs.h"
#include "game/mall/hud/UiPopupText.h"
#include "game/ui/currency/CurrencyWidgetsManager.h"
#include "game/ui/currency/FlyCurrencyWidget.h"
#include "tests/framework/services/vibration/FakeHaptics.h"
#include "tests/game/economy/EconomyTest.h"

namespace Tidewell {
namespace {

using enum ConsumableCurrencyTypes;
using testing::ElementsAre;
using testing::IsEmpty;

// Records its updates: "0 to 5 at 540" for UpdateValue, "=7" for UpdateValueImmediate.
struct RecordingWidget : Object, ICurrencyWidget {
  explicit RecordingWidget(ConsumableCurrencyTypes currency, float size = 1) : currency(currency), size(size) {}
  ConsumableCurrencyTypes Type() const override { return currency; }
  glm::vec3 FlyTargetPos() const override { return {size, 0, 0}; }
  float OnScreenCenterScaleWhenFlying() const override { return size; }
  void UpdateValue(int oldValue, int newValue, glm::vec3 cell, bool flies) override {
    heard.push_back(Format("{0} to {1} at {2}{3}", oldValue, newValue, cell.x, flies ? "" : ", stays"));
  }
  void UpdateValueImmediate(int newValue) override { heard.push_back(Format("={0}", newValue)); }
  std::vector<std::string> Heard() { return std::exchange(heard, {}); }

  ConsumableCurrencyTypes currency;
  float size;
  std::vector<std::string> heard;
};

struct FixedCamera : Object, ICameraStateProvider {
  Camera& WorldCamera() const override { return *camera; }
  bool IsBlending() const override { return isBlending; }
  Camera* camera = nullptr;
  bool isBlending = false;
};

class CurrencyWidgetsTest : public EconomyTest {
 protected:
  CurrencyWidgetsTest() {
    Screen::SetSize({1080, 1920});
    auto root = New<SceneObject>("Popups");
    root->SetParent(&canvas.Owner(), false);
    view->camera = &scene->Create("Camera")->Add<Camera>();
    module->BindInstance(view);
    module->BindInstance(root->Add<RectTransform>()).Id("GAME_POPUPS_ROOT_ID");
    module->Bind<WorldToUIConverter>();
    module->BindValue(
        Authored<CurrencyWidgetsManagerConfig>(R"({ "_flyWidgetCellWidth": 80, "_flyWidgetCellSpacing": 20 })"));
    module->Bind<CurrencyWidgetsManager>();
    module->Bind<VibrationConfig>();
    module->Bind<FakeHaptics>();
    module->Bind<VibrationService>();
    module->Bind<VibrationBridge>();
    module->Bind<AudioConfig>();
    module->Bind<AudioService>();
    module->Run();
    manager = &module->Get<CurrencyWidgetsManager>();
  }
  ~CurrencyWidgetsTest() override { module->Close(); }
  void Pay(int amount) { currencies.RemoveCurrency(Money, amount, {"test", "purse"}); }

  Canvas& canvas = scene->Create("Canvas")->Add<Canvas>();
  Ref<FixedCamera> view = New<FixedCamera>();
  Ref<Container> module = New<Container>("module", program.Get());
  CurrencyWidgetsManager* manager = nullptr;
};

TEST_F(CurrencyWidgetsTest, ChangesInOneFrameGetAdjacentCells) {
  RecordingWidget money(Money), coins(Coins, 2);
  manager->RegisterWidget(money);
  manager->RegisterWidget(coins);
  EXPECT_THAT(money.Heard(), ElementsAre("=0"));
  EXPECT_THAT(coins.Heard(), ElementsAre("=0"));

  Earn(5);
  Advance(Frame);
  EXPECT_THAT(money.Heard(), ElementsAre("0 to 5 at 540"));

  Earn(1);
  Earn(3, Crystals);  // has no widget but still takes a cell
  Earn(2, Coins);
  EXPECT_THAT(money.Heard(), IsEmpty()) << "not before a frame has passed";
  Advance(Frame);
  EXPECT_THAT(money.Heard(), ElementsAre("5 to 6 at 440"));
  EXPECT_THAT(coins.Heard(), ElementsAre("0 to 2 at 740"));
  manager->UnregisterWidget(money);
  manager->UnregisterWidget(coins);
}

TEST_F(CurrencyWidgetsTest, OnlyTheLastRegisteredWidgetAnimates) {
  RecordingWidget screen(Money, 1), popup(Money, 2);
  EXPECT_FALSE(manager->TryGetMostRecentWidgetFlyTargetPos(Money));
  manager->RegisterWidget(screen);
  manager->RegisterWidget(popup);
  EXPECT_EQ(manager->TryGetMostRecentWidgetFlyTargetPos(Money)->x, 2);
  screen.Heard(), popup.Heard();
  Earn(5);
  Advance(Frame);
  EXPECT_THAT(screen.Heard(), ElementsAre("=5"));
  EXPECT_THAT(popup.Heard(), ElementsAre("0 to 5 at 540"));
  manager->UnregisterWidget(popup);
  Earn(5);
  Advance(Frame);
  EXPECT_THAT(screen.Heard(), ElementsAre("5 to 10 at 540"));
  manager->UnregisterWidget(screen);
  EXPECT_THAT(problems, IsEmpty());
}

TEST_F(CurrencyWidgetsTest, GainsDoNotFlyWhileFlyModeIsDisabled) {
  RecordingWidget money(Money);
  manager->RegisterWidget(money);
  money.Heard();
  {
    const auto whole = manager->DisableFlyMode();
    {
      const auto part = manager->DisableFlyMode();
    }
    Advance(1);
    Earn(1);
  }
  Advance(Frame);
  EXPECT_THAT(money.Heard(), ElementsAre("0 to 1 at 540, stays")) << "it is told a frame later";
  Advance(3 * Frame);
  Earn(1);
  Advance(Frame);
  EXPECT_THAT(money.Heard(), ElementsAre("1 to 2 at 540"));
  manager->UnregisterWidget(money);
}

TEST_F(CurrencyWidgetsTest, GainAfterAResizeFliesThroughTheNewScreenCenter) {
  RecordingWidget money(Money);
  manager->RegisterWidget(money);
  money.Heard();
  Screen::SetSize({1600, 900});
  Earn(5);
  Advance(Frame);
  EXPECT_THAT(money.Heard(), ElementsAre("0 to 5 at 800"));
  manager->UnregisterWidget(money);
}

TEST_F(CurrencyWidgetsTest, PopupTextWaitsForTheCameraAndIgnoresCallsWhileShowing) {
  Problems mistakes;
  const auto made = Template::FromText(R"({ "components": { "UiPopupText": { "_textItem": "Text" } },
    "children": { "Text": { "components": { "RectTransform": {}, "Label": {} } } } })",
                                       "text", mistakes);
  auto& popupText = *made->Instantiate(*module)->Get<UiPopupText>();
  SceneObject& label = *popupText.Owner().Find("Text");
  const UiPopupTextAnimationConfig config;  // lasts one second
  popupText.Initialize(*view);
  view->isBlending = true;
  const auto first = popupText.Play("first", &config);
  Advance(2);
  EXPECT_FALSE(label.IsActive());
  view->isBlending = false;
  Advance(0.5);
  EXPECT_TRUE(popupText.Play("second", &config).IsDone());
  EXPECT_TRUE(label.IsActive());
  EXPECT_EQ(label.Get<Label>()->Text(), "first");
  Advance(1);
  EXPECT_TRUE(first.IsDone());
  EXPECT_FALSE(label.IsActive());

  const auto third = popupText.Play("third", &config);
  Advance(0.2);
  EXPECT_EQ(label.Get<Label>()->Text(), "third");
  popupText.Dispose();
  Advance(2 * Frame);
  EXPECT_TRUE(third.IsDone());
  EXPECT_FALSE(label.IsActive());
}

class FlyCurrencyWidgetTest : public CurrencyWidgetsTest {
 protected:
  FlyCurrencyWidgetTest() {
    widget->Initialize([] { return glm::vec3(7, 7, 0); }, [this] { return mayFly; });
  }
  ~FlyCurrencyWidgetTest() override { widget->Dispose(); }

  FlyCurrencyWidget* Make() {
    Problems mistakes;
    auto made = Template::FromText(R"({
      "components": { "RectTransform": {}, "Label": {}, "TextLabelSimplePool": { "_poolElements": ["1"] },
        "UiPointsFlyAnimation": { "_pointsFlyTarget": ".", "_textItemsPool": "." },
        "FlyCurrencyWidget": { "_type": "Money", "_valueText": ".", "_animationRoot": "." } },
      "children": { "1": { "components": { "RectTransform": {}, "Label": {} } } }
    })",
                                   "counter", mistakes);
    for (auto& mistake : mistakes) ADD_FAILURE() << mistake.ToText();
    return made->Instantiate(*module, &canvas.Owner())->Get<FlyCurrencyWidget>();
  }
  const std::string& Text() const { return widget->Owner().Get<Label>()->Text(); }

  FlyCurrencyWidget* widget = Make();
  SceneObject& flying = *widget->Owner().Find("1");
  bool mayFly = true;
};

TEST_F(FlyCurrencyWidgetTest, TextShowsTheCurrentBalanceAfterTheFlightLands) {
  mayFly = false;
  view->isBlending = true;
  Earn(1500);
  Advance(1);
  mayFly = true;
  Advance(1);
  EXPECT_FALSE(flying.IsActive()) << "the camera moves";
  view->isBlending = false;
  Advance(0.1);
  ASSERT_TRUE(flying.IsActive());
  EXPECT_EQ(flying.Get<Label>()->Text(), "+1.5K");
  EXPECT_EQ(Text(), "0");

  Pay(1000);  // during the flight
  Advance(5);
  EXPECT_FALSE(flying.IsActive());
  EXPECT_EQ(Text(), "500") << "the balance, not what it was when the number began to fly";
  EXPECT_EQ(module->Get<FakeHaptics>().Played.size(), 1u);
}

TEST_F(FlyCurrencyWidgetTest, ExhaustedLabelPoolFallsBackToAPunch) {
  Earn(1);
  Advance(0.1);
  Earn(1);
  Advance(0.1);
  EXPECT_NE(widget->Owner().LocalScale().x, 1);
  Advance(5);
  EXPECT_EQ(Text(), "2");
  EXPECT_EQ(module->Get<FakeHaptics>().Played.size(), 1u);
}

TEST_F(FlyCurrencyWidgetTest, FlightLandingAfterDisposeLeavesTheTextUnchanged) {
  Earn(5);
  Advance(0.1);
  ASSERT_TRUE(flying.IsActive());
  widget->Dispose();
  Advance(5);
  EXPECT_EQ(Text(), "0");
}

}  // namespace
}  // namespace Tidewell
