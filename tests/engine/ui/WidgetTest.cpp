#include "engine/data/Assets.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/Label.h"
#include "engine/ui/widgets/ScrollView.h"
#include "engine/ui/widgets/Slider.h"
#include "engine/ui/widgets/Switch.h"
#include "engine/ui/widgets/Toggle.h"
#include "tests/engine/ui/TestScreen.h"

#include <glm/gtc/matrix_transform.hpp>

namespace Engine {
namespace {

using WidgetTest = TestScreen;

// A scroll view 1000 units high. ScrollTest fills it with ten buttons of 200.
constexpr const char* List = R"({
  "components": { "RectTransform": { "_anchor": "BottomLeft", "_size": [1000, 1000] }, "Mask": {}, "ScrollView": { "_content": "Content" } },
  "children": { "Content": { "components": { "RectTransform": { "_anchor": "TopEdge" },
    "VerticalLayout": { "_childWidth": "Grow" }, "ContentFitter": { "_height": true } } } } })";

class ScrollTest : public TestScreen {
 protected:
  ScrollTest() {
    for (int i = 0; i < 10; ++i) {
      auto& row = Show(R"({ "components": { "RectTransform": { "_size": [0, 200] }, "Box": {}, "Button": {} } })",
                       &view.Content()->Owner());
      row.SetName("Row" + std::to_string(i));
      subscriptions += row.Get<Button>()->Clicked().Subscribe([this, i] { clicked = i; });
    }
    Frame();
  }
  bool IsAnyRowPressed() const {
    return std::ranges::any_of(view.Content()->ChildRects(), [](auto* row) { return row->DrawOffset != glm::vec2(0); });
  }
  // How far the content's top edge is above the viewport's.
  float Scrolled() const { return view.Content()->WorldCorners()[1].y - 1000; }

  ScrollView& view = *Show(List).Get<ScrollView>();
  Subscriptions subscriptions;
  int clicked = -1;
};

TEST_F(ScrollTest, DragScrollsWithInertiaAndClicksNoRow) {
  EXPECT_EQ(view.VerticalPosition(), 1);
  Press({500, 300});
  MoveTo({500, 305});
  Release({500, 305});
  EXPECT_EQ(clicked, 3) << "a trembling finger still taps";

  clicked = -1;
  Press({500, 300});
  EXPECT_TRUE(IsAnyRowPressed());
  for (float y = 300; y <= 700; y += 100) MoveTo({500, y});
  EXPECT_FALSE(IsAnyRowPressed());
  EXPECT_NEAR(Scrolled(), 400, 20);
  Release({500, 700});
  Frame();
  EXPECT_GT(Scrolled(), 410) << "slides on";
  Press({500, 700});
  const float stopped = Scrolled();
  Frame();
  EXPECT_EQ(Scrolled(), stopped) << "held by a finger";
  EXPECT_FALSE(IsAnyRowPressed());
  Touch(TouchPhase::Cancelled, {500, 700});
  EXPECT_EQ(clicked, -1);
}

TEST_F(ScrollTest, AFlickWithinOneLongFrameSlidesOn) {
  Frame();
  Input::Feed({1, {500, 300}, TouchPhase::Began});
  Input::Feed({1, {500, 450}, TouchPhase::Moved});
  Release({500, 600});
  EXPECT_GT(Scrolled(), 350);
}

TEST_F(ScrollTest, AFingerThatStopsTheContentClicksNoRow) {
  for (const int framesLater : {0, 5, 10}) {
    view.SetVerticalPosition(1);
    Press({500, 300});
    for (float y = 300; y <= 500; y += 50) MoveTo({500, y});
    Release({500, 500});
    for (int i = 0; i < framesLater; ++i) Frame();
    const float before = Scrolled();
    Frame();
    ASSERT_NE(Scrolled(), before) << "slides";
    Tap({500, 500});
    EXPECT_EQ(clicked, -1) << framesLater;
  }
  Tap({500, 500});
  EXPECT_NE(clicked, -1) << "it stands now";
}

TEST_F(ScrollTest, TwoFingersInTurnsScrollWithoutAJump) {
  Press({300, 300});
  MoveTo({300, 500});
  Touch(TouchPhase::Began, {700, 300}, 2);
  Touch(TouchPhase::Moved, {700, 350}, 2);
  const float before = Scrolled();
  MoveTo({300, 501});
  EXPECT_EQ(Scrolled(), before) << "the first finger trembles";
  Release({300, 501});
  Touch(TouchPhase::Moved, {700, 450}, 2);
  EXPECT_NEAR(Scrolled(), before + 100, 1);
}

TEST_F(ScrollTest, AFlickGlidesOnBesideAFingerThatHasScrolledAndTrembles) {
  Press({300, 300});
  MoveTo({300, 350});
  Advance(0.5f);
  Touch(TouchPhase::Began, {700, 300}, 2);
  Touch(TouchPhase::Moved, {700, 360}, 2);
  Touch(TouchPhase::Moved, {700, 420}, 2);
  Touch(TouchPhase::Ended, {700, 420}, 2);
  const float before = Scrolled();
  for (int i = 0; i < 10; ++i) MoveTo({300, i % 2 ? 350 : 351});
  EXPECT_GT(Scrolled(), before + 50);
  Advance(1);
  const float standing = Scrolled();
  MoveTo({300, 360});
  MoveTo({300, 410});
  EXPECT_NEAR(Scrolled(), standing + 50, 1) << "it scrolls again";
}

TEST_F(ScrollTest, OnlyAFingerThatHoldsTheContentStillLetsAnotherOneTap) {
  Press({300, 300});
  MoveTo({300, 500});
  Touch(TouchPhase::Began, {700, 500}, 2);
  MoveTo({300, 510});
  Touch(TouchPhase::Ended, {700, 500}, 2);
  EXPECT_EQ(clicked, -1) << "it scrolls";
  Advance(0.5f);
  Touch(TouchPhase::Began, {700, 500}, 2);
  Touch(TouchPhase::Ended, {700, 500}, 2);
  EXPECT_NE(clicked, -1);
}

TEST_F(ScrollTest, QuickTapsClickEachRowThatMovesUp) {
  subscriptions += view.Content()->Owner().Find("Row1")->Get<Button>()->Clicked().Subscribe(
      [this] { view.Content()->Owner().Find("Row1")->Destroy(); });
  const glm::vec2 place = FindElement("Row1").Center;
  Tap(place);
  EXPECT_EQ(clicked, 1);
  Frame();
  Tap(place);
  EXPECT_EQ(clicked, 2);
}

TEST_F(ScrollTest, ADoubleTapOnARowThatOpensAWindowClicksNothingInIt) {
  auto& window = Show(R"({ "components": { "RectTransform": { "_anchor": "Fill" }, "Box": {}, "Button": {} } })");
  window.SetActive(false);
  int bought = 0;
  subscriptions += window.Get<Button>()->Clicked().Subscribe([&] { ++bought; });
  subscriptions += view.Content()->Owner().Find("Row1")->Get<Button>()->Clicked().Subscribe([&] {
    view.Content()->Owner().Find("Row1")->Destroy();
    window.SetActive(true);
  });
  const glm::vec2 place = FindElement("Row1").Center;
  Tap(place);
  Frame();
  Tap(place);
  EXPECT_EQ(bought, 0);
}

TEST_F(ScrollTest, ADoubleTapOnSomethingThatHidesItselfClicksNoRowBehindIt) {
  auto& bubble =
      Show(R"({ "components": { "RectTransform": { "_anchor": "Fill" }, "Box": {}, "Button": {} } })", &view.Owner());
  subscriptions += bubble.Get<Button>()->Clicked().Subscribe([&] { bubble.SetActive(false); });
  Tap({500, 500});
  EXPECT_FALSE(bubble.IsActive());
  Frame();
  Tap({500, 500});
  EXPECT_EQ(clicked, -1);
}

TEST_F(ScrollTest, AFingerOnAWindowThatClosesClicksNothingBehindIt) {
  auto& button = Show(
      R"({ "components": { "RectTransform": { "_anchor": "TopEdge", "_size": [0, 500] }, "Box": {}, "Button": {} } })");
  subscriptions += button.Get<Button>()->Clicked().Subscribe([&] { clicked = 100; });
  const auto slip = [&](glm::vec2 start, float way) {
    auto& window = Show(R"({ "components": { "RectTransform": { "_anchor": "Fill" }, "Box": {} } })");
    Press(start);
    window.DestroyNow();
    MoveTo({start.x + way, start.y});
    Release({start.x + way, start.y});
    return clicked;
  };
  EXPECT_EQ(slip({500, 500}, 5), -1);
  EXPECT_EQ(slip({500, 2200}, 40), -1);
}

TEST_F(ScrollTest, OverscrolledContentSpringsBack) {
  Press({500, 300});
  MoveTo({500, 100});
  const float pulled = Scrolled();
  EXPECT_LT(pulled, -50);
  EXPECT_GT(pulled, -200);
  Release({500, 100});
  Frame();
  Frame();
  Tap({500, 430});
  EXPECT_EQ(clicked, -1) << "it still moves";
  for (int i = 0; i < 60; ++i) Frame();
  EXPECT_EQ(Scrolled(), 0);
  Tap({500, 500});
  EXPECT_NE(clicked, -1);
}

TEST_F(ScrollTest, PositionShowItemAndWheelScrollToTheExpectedOffset) {
  struct {
    std::function<void()> act;
    float scrolled;
  } cases[] = {
      {[&] { view.SetVerticalPosition(0); }, 1000},
      {[&] { view.SetVerticalPosition(0.75f); }, 250},
      {[&] { view.ShowItem(*view.Content()->Owner().Find("Row7")->Get<RectTransform>()); }, 600},
      {[&] { view.ShowItem(*view.Content()->Owner().Find("Row5")->Get<RectTransform>()); }, 600},  // already visible
      {[&] { view.ShowItem(*view.Content()->Owner().Find("Row0")->Get<RectTransform>()); }, 0},
      {[&] { Input::FeedWheel({500, 500}, -2); }, 240},
      {[&] { Input::FeedWheel({500, 500}, 5); }, 0},
  };
  int number = 0;
  for (auto& one : cases) {
    one.act();
    Frame();
    EXPECT_NEAR(Scrolled(), one.scrolled, 0.5f) << "case " << number++;
  }
}

TEST_F(ScrollTest, RowClippedByTheMaskCannotBeTapped) {
  auto hidden = FindElement("Row7");
  EXPECT_TRUE(hidden);
  EXPECT_FALSE(hidden.CanBeTapped);
  view.ShowItem(*hidden.Object->Get<RectTransform>());
  hidden = FindElement("Content/Row7");
  ASSERT_TRUE(hidden.CanBeTapped);
  Tap(hidden.Center);
  EXPECT_EQ(clicked, 7);
}

TEST_F(ScrollTest, TapThatEndsInTheFrameOfAClickOrInTheNextIsNoClick) {
  const auto tap = [this](int row) {
    for (const TouchPhase phase : {TouchPhase::Began, TouchPhase::Ended})
      events->Process({row, FindElement(Format("Row{0}", row)).Center, phase});
    return clicked;
  };
  EXPECT_EQ(tap(1), 1);
  EXPECT_EQ(tap(2), 1);
  Frame();
  EXPECT_EQ(tap(3), 1);
  Frame();
  EXPECT_EQ(tap(4), 4);
}

TEST_F(WidgetTest, ShippedUiTemplatesHaveNoErrors) {
  const auto addresses = Assets::List("templates/ui", ".json");
  EXPECT_GT(addresses.size(), 10u);
  for (auto& address : addresses)
    for (auto& problem : Template::Check(address.substr(0, address.size() - 5)))
      // Screens and popups have components that the engine doesn't know.
      if (problem.ToText().find("there is no component") == std::string::npos) ADD_FAILURE() << problem.ToText();
}

TEST_F(WidgetTest, FindElementPrefersATappableMatch) {
  auto& screen = Show(R"({ "components": { "RectTransform": { "_anchor": "Fill" } }, "children": {
    "First": { "components": { "RectTransform": { "_position": [0, 300] } }, "children": { "Buy": { "base": "templates/ui/PriceButton" } } },
    "Second": { "components": { "RectTransform": {} }, "children": { "Buy": { "base": "templates/ui/PriceButton" } } },
    "Cover": { "active": false, "components": { "RectTransform": { "_size": [900, 200] }, "Box": {}, "CanvasGroup": {} } } } })");
  const auto found = [](const char* path) {
    const auto element = FindElement(path);
    return element ? element.Object->Parent()->Name() + (element.CanBeTapped ? "" : " covered") : "nothing";
  };
  EXPECT_EQ(found("Buy"), "Second");
  EXPECT_EQ(found("First/Buy"), "First");
  EXPECT_EQ(found("First/Buy/Text"), "Buy");
  EXPECT_EQ(found("Third/Buy"), "nothing");
  EXPECT_EQ(FindElement("First/Buy").Center, glm::vec2(540, 1470));
  screen.Find("Cover")->SetActive(true);
  EXPECT_EQ(found("Buy"), "First");
  EXPECT_EQ(found("Second/Buy"), "Second covered");
  screen.Find("Cover")->Get<CanvasGroup>()->SetBlocksPointers(false);
  EXPECT_EQ(found("Buy"), "Second");
  events->SetEnabled(false);
  EXPECT_EQ(found("Buy"), "Second covered");
}

TEST_F(WidgetTest, NonInteractableCanvasGroupDisablesItsDescendants) {
  auto& group =
      Show(R"({ "components": { "RectTransform": { "_anchor": "Fill" }, "CanvasGroup": { "_isInteractable": false } },
    "children": { "Ok": { "base": "templates/ui/PrimaryButton" }, "On": { "base": "templates/ui/Switch", "components": { "RectTransform": { "_position": [0, 300] } } } } })");
  int clicks = 0;
  auto subscription = group.Find("Ok")->Get<Button>()->Clicked().Subscribe([&] { ++clicks; });
  for (bool isInteractable : {false, true}) {
    group.Get<CanvasGroup>()->SetInteractable(isInteractable);
    Tap({540, 1170});
    Tap({540, 1470});
    EXPECT_EQ(clicks, isInteractable);
    EXPECT_EQ(group.Find("On")->Get<Switch>()->IsOn(), isInteractable);
  }
}

TEST_F(WidgetTest, ExactlyOneToggleOfAGroupStaysOn) {
  auto& group = Show(R"({ "components": { "RectTransform": { "_anchor": "Fill" }, "ToggleGroup": {} }, "children": {
    "A": { "components": { "RectTransform": { "_position": [0, 300] }, "Box": {}, "Toggle": { "_group": "..", "_isOn": true } } },
    "B": { "components": { "RectTransform": {}, "Box": {}, "Toggle": { "_group": "..", "_mark": "Mark" } }, "children": { "Mark": {} } } } })");
  auto& a = *group.Find("A")->Get<Toggle>();
  auto& b = *group.Find("B")->Get<Toggle>();
  EXPECT_FALSE(group.Find("B/Mark")->IsActive());
  Tap({540, 1170});
  EXPECT_TRUE(b.IsOn() && !a.IsOn() && group.Find("B/Mark")->IsActive());
  Tap({540, 1170});
  EXPECT_TRUE(b.IsOn()) << "one stays on";
  Tap({540, 1470});
  EXPECT_TRUE(a.IsOn() && !b.IsOn());
}

TEST_F(WidgetTest, SliderValueFollowsTheDragWhileInteractable) {
  auto& slider =
      *Show(R"({ "base": "templates/ui/Slider", "components": { "Slider": { "_most": 10, "_wholeNumbers": true } } })")
           .Get<Slider>();
  Press({540, 1170});
  EXPECT_EQ(slider.Value(), 5);
  MoveTo({622, 1300});
  EXPECT_EQ(slider.Value(), 7);
  MoveTo({1000, 1300});
  EXPECT_EQ(slider.Value(), 10);
  Release({1000, 1300});
  slider.SetInteractable(false);
  Tap({540, 1170});
  EXPECT_EQ(slider.Value(), 10);
}

TEST_F(WidgetTest, LinkAtReturnsTheIdOnlyOverTheLinkText) {
  auto& label = *Show(R"({ "components": { "RectTransform": { "_size": [600, 100] },
    "Label": { "_alignX": "Left", "_text": "Read the <link=\"terms\">terms of use</link>" } } })")
                     .Get<Label>();
  EXPECT_EQ(label.LinkAt({260, 1170}), "");
  EXPECT_EQ(label.LinkAt({550, 1170}), "terms");
  EXPECT_EQ(label.LinkAt({550, 1300}), "");
}

TEST_F(WidgetTest, WorldCanvasButtonIsClickedOnlyWithinItsProjection) {
  SceneObject& panel = *scene->Create("Panel");
  panel.SetPosition({2, 0, 10});
  Problems problems;
  auto board = Template::FromText(R"({ "components": { "RectTransform": { "_size": [100, 100] },
      "Canvas": { "_kind": "World", "_unitsPerPixel": 0.02, "_facesCamera": true }, "Box": {}, "Button": {} } })",
                                  "Board", problems)
                   ->Instantiate(*container, &panel);
  int clicks = 0;
  auto subscription = board->Get<Button>()->Clicked().Subscribe([&] { ++clicks; });
  // A camera at the origin looking along z with a 90 degree field of view: the 2 x 2 panel covers 100 x 100 pixels.
  Screen::SetSize({1000, 1000});
  Canvas::SetCamera(glm::perspectiveLH(glm::radians(90.0f), 1.0f, 0.1f, 100.0f), {1, 0, 0, 0});
  EXPECT_LT(glm::distance(board->Get<Canvas>()->ToScreen(board->Position()), glm::vec2(600, 500)), 0.1f);
  for (glm::vec2 point : {glm::vec2(600, 500), {555, 545}, {645, 455}}) Tap(point);
  EXPECT_EQ(clicks, 3);
  for (glm::vec2 point : {glm::vec2(545, 500), {655, 500}, {600, 555}}) Tap(point);
  EXPECT_EQ(clicks, 3);
  // Behind the camera the projection is mirrored onto the same pixels, and must not be hit.
  panel.SetPosition({-2, 0, -10});
  Tap({600, 500});
  EXPECT_EQ(clicks, 3);
}

}  // namespace
}  // namespace Engine
