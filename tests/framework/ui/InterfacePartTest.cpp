/*
 * Exercises small UI parts on the stage canvas, from panel motion and safe area to the revive
 * popup's countdown. Several tests build an object from inline template text with Show, change an
 * input or the screen, advance the clock where animation is involved, and read the resulting
 * transform or state.
 */
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/widgets/Ring.h"
#include "framework/ui/ButtonClickScale.h"
#include "framework/ui/ScreenResolution.h"
#include "framework/ui/ScreenSafeArea.h"
#include "framework/ui/TargetListener.h"
#include "tests/framework/ui/PanelStage.h"

namespace Zolt::Core {
namespace {

class InterfacePartTests : public PanelStage {
 protected:
  // The covered edges are global state, so they are reset here; otherwise the safe area test would
  // affect tests that run after it.
  ~InterfacePartTests() override { Screen::SetCovered({0, 0, 0, 0}); }
  // Parse mistakes are added as test failures before the template is dereferenced, so a bad text
  // names its cause.
  SceneObject& Show(std::string_view text) {
    Problems mistakes;
    auto made = Template::FromText(text, "test", mistakes);
    for (auto& mistake : mistakes) ADD_FAILURE() << mistake.ToText();
    return *made->Instantiate(*container, gameRoot);
  }
};

TEST_F(InterfacePartTests, SystemPanelTemplatesPassTheCheck) {
  for (const char* name : {"AppSplash", "Loading", "ConsentBackground", "Consent", "NoInternet", "Revive", "Spinner",
                           "PurchaseFailed", "PurchaseRestored", "NothingToRestore", "SaveFailed", "SaveUnreadable"})
    for (auto& mistake : Template::Check(std::string("templates/ui/panels/") + name)) ADD_FAILURE() << mistake.ToText();
}

TEST_F(InterfacePartTests, SlidingPartReturnsToItsPositionAfterAnInterruptedShow) {
  auto& object = Show(R"({
    "components": { "RectTransform": { "_anchor": "Fill" }, "Panel": {} },
    "children": { "Bar": { "components": {
      "RectTransform": { "_anchor": "Bottom", "_position": [0, 58], "_size": [500, 188] },
      "PanelMotion": { "_show": { "_verticalAlign": "Bottom" }, "_hide": { "_verticalAlign": "Bottom" } } } } }
  })");
  auto& panel = *object.Get<Panel>();
  auto& bar = *object.Find("Bar")->Get<RectTransform>();
  // The second round starts from a position the first has already animated. A show that stored a
  // halfway value as the resting position when interrupted would miss 58 at the end.
  for (int round = 0; round < 2; ++round) {
    panel.Show();
    EXPECT_LT(bar.AnchoredPosition().y, -188) << "outside the screen";
    Advance(0.1);
    panel.Hide();  // interrupts the show
    Advance(1);
    EXPECT_LT(bar.AnchoredPosition().y, -188);
    panel.Show();
    Advance(1);
    EXPECT_FLOAT_EQ(bar.AnchoredPosition().y, 58);
    panel.Hide();
    Advance(1);
  }
}

TEST_F(InterfacePartTests, SafeAreaAnchorsExcludeTheCoveredEdges) {
  // With a screen height of 2340, the 60 covered at the bottom give 60 / 2340 = 0.0256 and the 80
  // at the top give 1 - 80 / 2340 = 0.9658. The sides are uncovered, so x still reaches 1.
  Screen::SetCovered({0, 60, 0, 80});
  auto& rect = *Show(R"({ "components": { "RectTransform": { "_anchor": "Fill" }, "ScreenSafeArea": {} } })")
                    .Get<RectTransform>();
  EXPECT_NEAR(rect.AnchorMin().y, 0.0256, 1e-4);
  EXPECT_NEAR(rect.AnchorMax().y, 0.9658, 1e-4);
  EXPECT_EQ(rect.AnchorMax().x, 1);
}

TEST_F(InterfacePartTests, ClickScaleShrinksOnlyWhileAnInteractableButtonIsPressed) {
  auto& object = Show(R"({
    "components": { "RectTransform": {}, "Button": {}, "ButtonClickScale": { "_interactableTarget": ".", "_transformsToScale": ["Icon"] } },
    "children": { "Icon": { "components": { "RectTransform": {} } } }
  })");
  auto& scale = *object.Get<ButtonClickScale>();
  auto& icon = *object.Find("Icon");
  Advance(Frame);
  // A time scale of zero stops game time, so the shrink has to run on unscaled time.
  Time::SetScale(0);
  scale.PointerDown({});
  Advance(0.2);
  EXPECT_NEAR(icon.LocalScale().x, 0.95, 1e-4) << "also while the game stands still";
  scale.PointerUp({});
  Advance(0.2);
  EXPECT_NEAR(icon.LocalScale().x, 1, 1e-4);
  object.Get<Button>()->SetInteractable(false);
  scale.PointerDown({});
  Advance(0.2);
  EXPECT_NEAR(icon.LocalScale().x, 1, 1e-4);
}

TEST_F(InterfacePartTests, TargetListenerTriggersOnceWhenTheTargetIsInactiveOrDestroyed) {
  auto object = scene->Create("Bell");
  TargetListener listener;
  int times = 0;
  auto listening = listener.Triggered().Subscribe([&] { ++times; });
  listener.SetTarget(object.Get());
  // Deactivating a scene object that is itself the target isn't a trigger, whereas a component on
  // that inactive object, set as the target below, is.
  object->SetActive(false);
  Advance(0.1);
  EXPECT_EQ(times, 0) << "a scene object is there until it is destroyed";
  listener.SetTarget(&object->Add<RectTransform>());
  Advance(0.1);
  EXPECT_EQ(times, 1);
  // Setting a target arms the listener once more, so the destruction raises the count from 1 to 2.
  listener.SetTarget(object.Get());
  object->Destroy();
  Advance(0.1);
  EXPECT_EQ(times, 2);
}

TEST_F(InterfacePartTests, RestartAppearsAfterTheCountdownUnlessReviveWasPressed) {
  struct Caller : Object {
    Task<> Show(PanelLoader<RevivePopup>* loader) {
      popup = co_await loader->LoadPanel();
      // Set before the popup shows, so the countdown starts from a ring that isn't full. It loses
      // 0.6 in 3 seconds, 0.2 a second, which leaves 0.4 after the first.
      CountdownRing().SetFillAmount(0.6f);
      result = co_await popup->ShowAndWaitForResult();
    }
    Ring& CountdownRing() const { return *popup->Owner().Find("Window/Content/Countdown/Ring")->Get<Ring>(); }
    Ref<RevivePopup> popup;
    std::optional<RevivePopupResult> result;
  };
  Start();
  for (const bool choosesFilm : {false, true}) {
    auto caller = New<Caller>();
    caller->Show(&Loader<RevivePopup>()).Forget();
    auto& restart = *caller->popup->Owner().Find("Window/Content/Buttons/Restart");
    Advance(1);
    EXPECT_FALSE(restart.Get<Button>()->CanBePressed());
    EXPECT_NEAR(caller->CountdownRing().FillAmount(), 0.4, 0.02) << "from where it was, in 3 seconds";
    // No advertisement is available here, so the popup stays open.
    if (choosesFilm) caller->popup->Owner().Find("Window/Content/Buttons/Revive")->Get<Button>()->Click();
    // Together with the first second this goes well past the countdown's 3, so a missing Restart
    // button is due to the Revive press and not to timing.
    Advance(4);
    EXPECT_EQ(restart.Get<CanvasGroup>()->Alpha(), choosesFilm ? 0 : 1);
    EXPECT_EQ(restart.Get<Button>()->CanBePressed(), !choosesFilm);
    choosesFilm ? caller->popup->Hide() : restart.Get<Button>()->Click();
    Advance(1);
    EXPECT_EQ(caller->result, choosesFilm ? RevivePopupResult::None : RevivePopupResult::Restart);
  }
}

TEST_F(InterfacePartTests, ScreenResolutionFollowsAResize) {
  // Created before the resize, so it has to follow the screen and not keep the size it started
  // with.
  const ScreenResolution resolution;
  Screen::SetSize({800, 400});
  EXPECT_EQ(glm::ivec2(resolution.Width(), resolution.Height()), glm::ivec2(800, 400));
  EXPECT_FLOAT_EQ(resolution.Aspect(), 2);
}

}  // namespace
}  // namespace Zolt::Core
