#include "engine/ui/CanvasGroup.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/ProgressBar.h"
#include "engine/world/Template.h"
#include "game/ui/animation/TweenAnimationMonos.h"
#include "game/ui/bubbles/BaseBubbleView.h"
#include "game/ui/bubbles/UiIndicator.h"
#include "game/ui/popups/BasePopup.h"
#include "game/ui/popups/TabsSwitcher.h"
#include "tests/framework/TestApplication.h"

namespace Tidewell {
namespace {

using testing::ElementsAre;

class TweenAnimationsTest : public TestApplication {
 protected:
  TweenAnimationsTest() {}
  SceneObject& Show(std::string_view text) {
    Problems mistakes;
    auto made = Template::FromText(text, "test", mistakes);
    for (auto& mistake : mistakes) ADD_FAILURE() << mistake.ToText();
    return *made->Instantiate(scene->GetContainer());
  }
  std::function<void()> Say(std::string what) {
    return [this, what] { said.push_back(what); };
  }
  std::vector<std::string> said;
};

TEST_F(TweenAnimationsTest, RestartedPunchCompletesTheOldOneAndRunsAllCallbacks) {
  auto& object =
      Show(R"({ "components": { "PunchScaleAnimationMono": { "punchScaleAnimation": { "duration": 1 } } } })");
  auto& punch = *object.Get<PunchScaleAnimationMono>();
  punch.Play(object, nullptr, Say("first ends"), Say("first half"), 0.5f);
  Advance(0.1);
  punch.Play(object, nullptr, Say("second ends"), Say("second begins"), 0);
  Advance(0.1);
  EXPECT_THAT(said, ElementsAre("first ends", "second begins", "first half"));
  Advance(2);
  EXPECT_EQ(said.back(), "second ends");
  EXPECT_EQ(object.LocalScale(), glm::vec3(1)) << "two punches don't add up";
}

TEST_F(TweenAnimationsTest, RestartedFloatContinuesFromThePreviousEndPosition) {
  auto& object = Show(R"({ "components": { "FloatingAnimationMono": {
    "floatingAnimation": { "duration": 1, "speed": 10, "floatDirection": [0, 3, 0] } } } })");
  auto& drift = *object.Get<FloatingAnimationMono>();
  drift.Play(object, nullptr, Say("gone"));
  Advance(0.5);
  drift.Play(object);
  EXPECT_THAT(said, ElementsAre("gone"));
  Advance(2);
  EXPECT_NEAR(object.Position().y, 20, 1e-3);
}

TEST_F(TweenAnimationsTest, PunchCallbackAtTheVeryEndIsStillCalled) {
  auto& object = Show(R"({ "components": { "PunchScaleAnimationMono": {} } })");
  object.Get<PunchScaleAnimationMono>()->Play(object, nullptr, nullptr, Say("reached"), 1);
  Advance(0.9);
  EXPECT_TRUE(said.empty());
  Advance(0.3);
  EXPECT_THAT(said, ElementsAre("reached"));
}

TEST_F(TweenAnimationsTest, FloatWithOpacityFadesInWaitsAndFadesOut) {
  auto& object = Show(R"({ "components": { "CanvasGroup": {}, "FloatingAnimationMono": { "floatingAnimation": {
    "changeOpacity": true, "canvasGroup": ".", "indicatorFadeDuration": 0.5, "indicatorShowDuration": 1 } } } })");
  const auto& group = *object.Get<CanvasGroup>();
  object.Get<FloatingAnimationMono>()->Play(object);
  Advance(0.1);
  EXPECT_LT(group.Alpha(), 0.5);
  Advance(1.2);
  EXPECT_EQ(group.Alpha(), 1);
  Advance(1);
  EXPECT_EQ(group.Alpha(), 0);
}

TEST_F(TweenAnimationsTest, InactiveIndicatorAppearsWithItsAnimationAndHidingCompletesIt) {
  auto& object =
      Show(R"({ "active": false, "components": { "UiIndicator": {}, "ScaleAnimationMono": { "scaleAnimation": {
    "scaleFrom": 0.5, "scaleTo": 2, "duration": 0.2, "afterScaleInterval": 1, "scaleBackAtEnd": true } } } })");
  auto& indicator = *object.Get<UiIndicator>();
  indicator.Show(Say("done"));
  Advance(0.7);
  EXPECT_TRUE(object.IsActive());
  EXPECT_NEAR(object.LocalScale().x, 2, 1e-4);
  EXPECT_TRUE(said.empty());
  indicator.Hide();
  EXPECT_FALSE(object.IsActive());
  EXPECT_NEAR(object.LocalScale().x, 0.5, 1e-4);
  EXPECT_THAT(said, ElementsAre("done"));
}

TEST_F(TweenAnimationsTest, BasePopupAcceptsCloseClicksOnlyWhileFullyShown) {
  auto& object = Show(R"({ "active": false,
    "components": { "BasePopup": { "closeButton": "Close", "backgroundCloseButton": "Back", "title": "Body",
      "popupBody": "Body", "popupBodyCanvasGroup": "Body", "defaultPopupBodyAnchoredPos": [0, 30] } },
    "children": { "Close": { "components": { "RectTransform": {}, "Button": {} } },
                  "Back": { "components": { "RectTransform": {}, "Button": {} } },
                  "Body": { "components": { "RectTransform": {}, "Label": {}, "CanvasGroup": {} } } }
  })");
  auto& popup = *object.Get<BasePopup>();
  const auto clickBoth = [&] {
    for (const char* name : {"Close", "Back"}) object.Find(name)->Get<Button>()->Click();
    return std::exchange(said, {}).size();
  };
  for (int showing = 0; showing < 2; ++showing) {
    popup.Show(Say("close"));
    EXPECT_EQ(clickBoth(), 0u);
    Advance(1);
    EXPECT_EQ(object.Find("Body")->Get<CanvasGroup>()->Alpha(), 1);
    EXPECT_NEAR(object.Find("Body")->Get<RectTransform>()->AnchoredPosition().y, 30, 1e-3);
    EXPECT_EQ(clickBoth(), 2u);
    popup.Hide();
    EXPECT_TRUE(object.IsActive());
    EXPECT_EQ(clickBoth(), 0u);
    Advance(1);
    EXPECT_FALSE(object.IsActive());
  }
}

TEST_F(TweenAnimationsTest, ClickingTheOpenTabDoesNotSwitch) {
  auto& object = Show(R"({
    "components": { "TabsSwitcher": { "_openLeftButton": "Left", "_openRightButton": "Right" } },
    "children": { "Left": { "components": { "RectTransform": {}, "Button": {} } },
                  "Right": { "components": { "RectTransform": {}, "Button": {} } } }
  })");
  auto& tabs = *object.Get<TabsSwitcher>();
  const auto heard = tabs.RxTabSwitched().Subscribe([this](TabType tab) { said.push_back(EnumName(tab)); });
  tabs.Initialize(TabType::None);
  object.Find("Left")->Get<Button>()->Click();
  object.Find("Right")->Get<Button>()->Click();
  object.Find("Right")->Get<Button>()->Click();
  EXPECT_THAT(said, ElementsAre("Left", "Right"));
}

TEST_F(TweenAnimationsTest, CancellingABubbleFillResetsTheBar) {
  auto& object =
      Show(R"({ "components": { "RectTransform": {}, "ProgressBar": {}, "BubbleSliderProgressBar": { "_slider": "." },
                                           "BaseBubbleView": { "_progressBar": "." } } })");
  const auto& bar = *object.Get<ProgressBar>();
  auto& bubble = *object.Get<BaseBubbleView>();
  CancellationSource source;
  auto filling = bubble.FillStatusBubbleAsync(2, source);
  Advance(1);
  EXPECT_NEAR(bar.Value(), 0.5, 0.02);
  source.Cancel();
  Advance(Frame);
  EXPECT_EQ(bar.Value(), 0);
  EXPECT_TRUE(filling.IsDone());
}

TEST_F(TweenAnimationsTest, BubbleWithoutABarStillWaitsTheFillTime) {
  auto& bubble = *Show(R"({ "components": { "BaseBubbleView": {} } })").Get<BaseBubbleView>();
  auto filling = bubble.FillStatusBubbleAsync(1, {});
  Advance(0.9);
  EXPECT_FALSE(filling.IsDone());
  Advance(0.2);
  EXPECT_TRUE(filling.IsDone());
  EXPECT_EQ(problems.size(), 1u);
}

}  // namespace
}  // namespace Tidewell
