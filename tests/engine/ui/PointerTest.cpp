#include "engine/ui/CanvasGroup.h"
#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/Joystick.h"
#include "tests/engine/ui/TestScreen.h"

namespace Engine {
namespace {

class PointerTest : public TestScreen {
 protected:
  // Adds a 200 x 100 button that appends its name to `clicks` when clicked.
  SceneObject& AddButton(const char* name, glm::vec2 center, SceneObject* parent = nullptr) {
    auto& object = Show(R"({ "components": { "RectTransform": { "_anchor": "BottomLeft", "_pivot": [0.5, 0.5],
                             "_size": [200, 100] }, "Box": {}, "Button": {} } })",
                        parent);
    object.SetName(name);
    object.Get<RectTransform>()->SetAnchoredPosition(center);
    subscriptions += object.Get<Button>()->Clicked().Subscribe([this, name] { clicks += name; });
    return object;
  }
  std::string clicks;
  Subscriptions subscriptions;
};

TEST_F(PointerTest, ClickNeedsPressAndReleaseOnTheSameButton) {
  AddButton("A", {200, 200});
  AddButton("B", {500, 200});
  struct {
    std::vector<glm::vec2> way;
    const char* clicked;
  } cases[] = {
      {{{200, 200}, {200, 200}}, "A"},
      {{{101, 151}, {190, 170}}, "A"},              // a shaky finger
      {{{101, 151}, {299, 249}}, ""},               // a pull
      {{{200, 200}, {500, 200}}, ""},               // ends on another one
      {{{200, 200}, {200, 600}}, ""},               // ends beside it
      {{{290, 200}, {310, 200}}, ""},               // slips off
      {{{200, 200}, {200, 600}, {220, 210}}, "A"},  // comes back
      {{{600, 600}, {200, 200}}, ""},               // begins beside it
  };
  for (auto& one : cases) {
    clicks.clear();
    Press(one.way.front());
    for (auto& at : one.way) MoveTo(at);
    Release(one.way.back());
    EXPECT_EQ(clicks, one.clicked);
  }
}

TEST_F(PointerTest, OnlyTheFrontmostButtonIsClicked) {
  AddButton("A", {200, 200});
  auto& front = AddButton("B", {250, 200});
  const auto tap = [this] {
    Advance(1);  // or it would be a double tap
    Tap({200, 200});
  };
  tap();
  front.SetSiblingIndex(0);
  tap();
  front.SetSiblingIndex(1);
  front.SetActive(false);
  tap();
  auto& popups = scene->Create("Popups")->Add<Canvas>();
  popups.SetOrder(1);
  AddButton("C", {200, 200}, &popups.Owner());
  tap();
  popups.SetOrder(-1);
  tap();
  EXPECT_EQ(clicks, "BAACA");
}

TEST_F(PointerTest, QuickTapsClickNothingBehindAWindowThatTheFirstHasClosed) {
  AddButton("Land", {200, 200});
  AddButton("Other", {500, 200});
  auto& window = AddButton("Close", {200, 200});
  subscriptions += window.Get<Button>()->Clicked().Subscribe([&] { window.Destroy(); });
  for (int i = 0; i < 5; ++i) {
    Tap({i % 2 ? 260 : 200, 200});  // a thumb scatters
    Advance(0.3);
  }
  EXPECT_EQ(clicks, "Close");
  Tap({500, 200});
  EXPECT_EQ(clicks, "CloseOther") << "another place is aimed at";
  Advance(0.3);
  Tap({200, 200});
  EXPECT_EQ(clicks, "CloseOtherLand") << "so is this one, after a pause";
}

TEST_F(PointerTest, OnlyTheSecondHalfOfADoubleTapMissesTheWindowThatTheFirstHasOpened) {
  auto& open = AddButton("Open", {200, 200});
  auto& box = AddButton("Box", {200, 200});
  box.SetActive(false);
  subscriptions += open.Get<Button>()->Clicked().Subscribe([&] { box.SetActive(true); });
  for (int i = 0; i < 3; ++i) {
    Tap({200, 200});
    Advance(0.3);
  }
  EXPECT_EQ(clicks, "OpenBox");
}

TEST_F(PointerTest, QuickTapsOnTwoNeighboursClickBoth) {
  AddButton("A", {200, 200});
  AddButton("B", {200, 304});
  Tap({200, 215});
  Advance(0.2);
  Tap({200, 290});
  EXPECT_EQ(clicks, "AB");
}

TEST_F(PointerTest, QuickTapsClickAButtonThatTheFirstHasMoved) {
  auto& button = AddButton("A", {200, 200});
  subscriptions +=
      button.Get<Button>()->Clicked().Subscribe([&] { button.Get<RectTransform>()->SetAnchoredPosition({200, 280}); });
  Tap({200, 200});
  Advance(0.2);
  Tap({200, 240});
  EXPECT_EQ(clicks, "AA");
}

TEST_F(PointerTest, ADoubleTapThatClosesAWindowWithItsOwnEventSystemClicksNothingBehindIt) {
  AddButton("Settings", {200, 200});
  auto& advertisement = AddButton("Close", {200, 200});
  Ref<EventSystem> own = New<EventSystem>();
  Tap({200, 200});
  advertisement.DestroyNow();
  own = nullptr;
  Tap({200, 200});
  EXPECT_EQ(clicks, "Close");
}

TEST_F(PointerTest, ADoubleTapThatOpensAWindowWithItsOwnEventSystemClicksNothingInIt) {
  auto& price = AddButton("Price", {200, 200});
  Ref<EventSystem> own;
  subscriptions += price.Get<Button>()->Clicked().Subscribe([&] {
    own = New<EventSystem>();
    AddButton("Cancel", {200, 200});
  });
  Tap({200, 200});
  Advance(0.3);
  Tap({200, 200});
  EXPECT_EQ(clicks, "Price");
}

TEST_F(PointerTest, DisabledEventSystemRaycasterOrButtonPreventsClicks) {
  auto& object = AddButton("A", {200, 200});
  const auto isDead = [&] {
    clicks.clear();
    Tap({200, 200});
    return clicks.empty();
  };
  events->SetEnabled(false);
  EXPECT_TRUE(isDead());
  events->SetEnabled(true);
  canvas->GetRaycaster().SetEnabled(false);
  EXPECT_TRUE(isDead());
  canvas->GetRaycaster().SetEnabled(true);
  object.Get<Button>()->SetInteractable(false);
  EXPECT_TRUE(isDead());
  object.Get<Button>()->SetInteractable(true);
  EXPECT_FALSE(isDead());

  clicks.clear();
  Press({200, 200});
  events->SetEnabled(false);  // while the touch is held
  events->SetEnabled(true);
  Release({200, 200});
  EXPECT_EQ(clicks, "");
}

TEST_F(PointerTest, ATouchThatBeganWhileItsPanelWasAppearingClicksNothing) {
  auto& panel = Show(R"({ "components": { "RectTransform": { "_anchor": "Fill" }, "CanvasGroup": {} } })");
  AddButton("Pay", {500, 500}, &panel);
  panel.Get<CanvasGroup>()->SetAppearing(true);
  Press({500, 500});
  panel.Get<CanvasGroup>()->SetAppearing(false);
  Release({500, 500});
  EXPECT_EQ(clicks, "");
  Tap({500, 500});
  EXPECT_EQ(clicks, "Pay");
}

TEST_F(PointerTest, SurvivesAButtonThatDestroysItself) {
  auto& object = AddButton("A", {200, 200});
  subscriptions += object.Get<Button>()->Clicked().Subscribe([&] { object.DestroyNow(); });
  Tap({200, 200});
  Tap({200, 200});
  EXPECT_EQ(clicks, "A");
}

class JoystickTest : public PointerTest {
 protected:
  static glm::vec2 axes() { return {Input::Axis("Horizontal"), Input::Axis("Vertical")}; }
  Joystick& joystick = *Show(R"({ "components": { "RectTransform": { "_anchor": "Fill" },
                                 "Joystick": { "_radius": 100, "_deadZone": 0 } } })")
                            .Get<Joystick>();
};

TEST_F(JoystickTest, AxesFollowTouchAndKeysWhileTracking) {
  Press({500, 500});
  EXPECT_EQ(axes(), glm::vec2(0));
  MoveTo({550, 500});
  EXPECT_EQ(axes(), glm::vec2(0.5f, 0));
  MoveTo({800, 500});  // beyond the radius, so the centre follows
  EXPECT_EQ(axes(), glm::vec2(1, 0));
  MoveTo({700, 500});
  EXPECT_EQ(axes(), glm::vec2(0));
  MoveTo({700, 400});
  EXPECT_EQ(axes(), glm::vec2(0, -1));
  Release({700, 400});
  EXPECT_EQ(axes(), glm::vec2(0));

  Input::SetKeys({3, 0});
  Frame();
  EXPECT_EQ(axes(), glm::vec2(1, 0));
  Press({500, 500});
  MoveTo({500, 600});
  EXPECT_EQ(axes(), glm::vec2(0, 1));
  joystick.SetTracking(false);
  EXPECT_EQ(axes(), glm::vec2(0));
  MoveTo({500, 650});
  EXPECT_EQ(axes(), glm::vec2(0));
  joystick.SetTracking(true);
  MoveTo({500, 700});
  MoveTo({500, 750});
  EXPECT_EQ(axes(), glm::vec2(0, 0.5f)) << "from where the thumb is by then";
}

TEST_F(JoystickTest, AWindowOverTheStickReleasesItUntilTheThumbMovesAfterwards) {
  Press({500, 500});
  MoveTo({600, 500});
  EXPECT_EQ(axes(), glm::vec2(1, 0));
  auto& window = Show(R"({ "components": { "RectTransform": { "_anchor": "Fill" }, "Box": {} } })");
  for (int i = 0; i < 8; ++i) Frame();
  EXPECT_EQ(axes(), glm::vec2(0));
  MoveTo({700, 500});
  EXPECT_EQ(axes(), glm::vec2(0));
  window.SetActive(false);
  Frame();
  EXPECT_EQ(axes(), glm::vec2(0));
  MoveTo({700, 550});
  MoveTo({700, 600});
  EXPECT_EQ(axes(), glm::vec2(0, 0.5f));
}

TEST_F(JoystickTest, AWindowOverTheStickReleasesItSoonAlsoAtFifteenFramesASecond) {
  auto& window = Show(R"({ "components": { "RectTransform": { "_anchor": "Fill" }, "Box": {} } })");
  for (int framesBefore = 0; framesBefore < 8; ++framesBefore) {
    window.SetActive(false);
    Press({500, 500});
    MoveTo({600, 500});
    for (int i = 0; i < framesBefore; ++i) world->Advance(1 / 15.0f);
    ASSERT_EQ(axes(), glm::vec2(1, 0));
    window.SetActive(true);
    for (int i = 0; i < 3; ++i) world->Advance(1 / 15.0f);
    EXPECT_EQ(axes(), glm::vec2(0));
    Release({600, 500});
  }
}

TEST_F(JoystickTest, ASecondThumbTakesOverOnceTheFirstHasLifted) {
  Press({500, 500});
  MoveTo({600, 500});
  Touch(TouchPhase::Began, {300, 300}, 2);
  Touch(TouchPhase::Moved, {300, 350}, 2);
  EXPECT_EQ(axes(), glm::vec2(1, 0));
  Release({600, 500});
  Touch(TouchPhase::Moved, {300, 350}, 2);
  EXPECT_EQ(axes(), glm::vec2(0, 0.5f)) << "as far as it has been pushed since it was put down";
}

TEST_F(JoystickTest, AFingerThatRestsAndDriftsBesideTheThumbNeitherSteersNorKeepsTheStickFromIt) {
  Press({500, 500});
  MoveTo({600, 500});
  Touch(TouchPhase::Began, {300, 300}, 2);
  Touch(TouchPhase::Moved, {300, 340}, 2);
  Advance(1);
  EXPECT_EQ(axes(), glm::vec2(1, 0));
  Release({600, 500});
  Touch(TouchPhase::Moved, {300, 341}, 2);
  EXPECT_EQ(axes(), glm::vec2(0));
  Press({500, 500});
  MoveTo({600, 500});
  EXPECT_EQ(axes(), glm::vec2(1, 0));
}

TEST_F(JoystickTest, AFingerThatRestedFirstLeavesTheStickToTheThumb) {
  Touch(TouchPhase::Began, {300, 300}, 2);
  Press({500, 500});
  MoveTo({600, 500});
  EXPECT_EQ(axes(), glm::vec2(1, 0));
  Release({600, 500});
  Touch(TouchPhase::Moved, {300, 301}, 2);
  EXPECT_EQ(axes(), glm::vec2(0));

  Press({500, 500});
  MoveTo({600, 500});
  Touch(TouchPhase::Moved, {300, 360}, 2);  // it has drifted far
  MoveTo({500, 500});
  Touch(TouchPhase::Moved, {300, 361}, 2);
  MoveTo({400, 500});
  EXPECT_EQ(axes(), glm::vec2(-1, 0)) << "the thumb has turned round";
}

TEST_F(JoystickTest, ShortPushesClickNothingInAWindowThatHasJustOpened) {
  AddButton("Goals", {500, 900});
  const auto push = [this](glm::vec2 start, float way) {
    Press(start);
    MoveTo({start.x + way, start.y});
    Release({start.x + way, start.y});
  };
  push({500, 500}, 40);
  push({500, 900}, 40);
  EXPECT_EQ(clicks, "Goals") << "a shaky tap beside the stick";

  push({500, 500}, 40);
  Advance(0.35);
  auto& window = Show(R"({ "components": { "RectTransform": { "_anchor": "Fill" }, "Box": {} } })");
  AddButton("Pay", {500, 500}, &window);
  Advance(0.1);
  clicks.clear();
  push({500, 500}, 40);
  Advance(0.4);
  push({500, 500}, 40);
  EXPECT_EQ(clicks, "");
  push({500, 500}, 0);
  EXPECT_EQ(clicks, "Pay") << "a tap";
  Advance(0.9);
  push({500, 500}, 40);
  EXPECT_EQ(clicks, "PayPay") << "a shaky tap after a pause";

  window.SetActive(false);
  push({500, 500}, 40);
  window.SetActive(true);
  clicks.clear();
  for (int i = 0; i < 10; ++i) {
    Advance(0.3);
    push({500, 500}, 40);
  }
  EXPECT_NE(clicks, "") << "only shaky taps";
}

TEST_F(JoystickTest, APushThatMovesOnlyAsItEndsClicksNothingEither) {
  Press({500, 500});
  MoveTo({600, 500});
  Release({600, 500});
  auto& window = Show(R"({ "components": { "RectTransform": { "_anchor": "Fill" }, "Box": {} } })");
  AddButton("Pay", {500, 500}, &window);
  Press({500, 500});
  Release({540, 500});
  EXPECT_EQ(clicks, "");
}

TEST_F(JoystickTest, AQuickTapThatReachesTheStickIsStillMeantForTheClosedWindow) {
  auto& window = AddButton("Close", {500, 500});
  subscriptions += window.Get<Button>()->Clicked().Subscribe([&] { window.Destroy(); });
  Tap({500, 500});
  Advance(0.3);
  Tap({500, 500});
  AddButton("Box", {500, 500});
  Advance(0.3);
  Tap({500, 500});
  EXPECT_EQ(clicks, "Close");
}

TEST_F(JoystickTest, AWindowThatChangesItsSizeReleasesItUntilTheThumbMovesAfterwards) {
  Press({500, 500});
  MoveTo({600, 500});
  ASSERT_EQ(axes(), glm::vec2(1, 0));
  Screen::SetSize({2340, 1080});
  Frame();
  EXPECT_EQ(axes(), glm::vec2(0));
  MoveTo({1500, 300});  // the same place on the display
  EXPECT_EQ(axes(), glm::vec2(0));
  MoveTo({1500, 400});
  EXPECT_GT(axes().y, 0);
}

TEST_F(JoystickTest, APullFromAButtonSteersOnceItHasLeftTheButton) {
  AddButton("Pay", {500, 500});
  Press({500, 500});
  MoveTo({590, 500});
  EXPECT_EQ(axes(), glm::vec2(0));
  Release({590, 500});
  EXPECT_EQ(clicks, "Pay") << "a shaky tap";

  Press({500, 500});
  MoveTo({610, 500});
  EXPECT_EQ(axes(), glm::vec2(1, 0));
  MoveTo({500, 500});
  Release({500, 500});
  EXPECT_EQ(axes(), glm::vec2(0));
  EXPECT_EQ(clicks, "Pay");

  Press({500, 500});
  MoveTo({610, 500});
  Advance(2);
  Release({610, 500});
  auto& window = Show(R"({ "components": { "RectTransform": { "_anchor": "Fill" }, "Box": {} } })");
  AddButton("Buy", {500, 500}, &window);
  Advance(0.4);
  Press({500, 500});
  MoveTo({540, 500});
  Release({540, 500});
  EXPECT_EQ(clicks, "Pay") << "a push after the pull";
}

TEST_F(JoystickTest, APullSteersOnWhenItsButtonHasGone) {
  auto& button = AddButton("Pay", {500, 500});
  Press({500, 500});
  MoveTo({610, 500});
  Release({610, 500});
  Press({500, 500});
  MoveTo({610, 500});
  EXPECT_EQ(axes(), glm::vec2(1, 0)) << "the second pull counts from its start, too";
  MoveTo({700, 500});
  button.SetActive(false);
  MoveTo({600, 500});
  EXPECT_EQ(axes(), glm::vec2(0)) << "the stick's centre has followed the thumb";
}

}  // namespace
}  // namespace Engine
