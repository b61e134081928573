#include "engine/ui/widgets/Box.h"
#include "game/ui/LayoutGroupChildrenListener.h"
#include "game/ui/animation/GraphicBlinker.h"
#include "tests/engine/ui/TestScreen.h"

namespace Tidewell {

namespace {

using InterfaceUtilitiesTest = Engine::TestScreen;

TEST_F(InterfaceUtilitiesTest, BlinkerFadesInAndOutAndIsOpaqueOnceDisabled) {
  SceneObject& object = Show(R"({ "components": { "RectTransform": {}, "Box": { "_style": "row" },
                                                  "GraphicBlinker": { "blinkDuration": 0.4, "blinkInterval": 0.2 } } })");
  const Box& box = *object.Get<Box>();
  EXPECT_EQ(box.Alpha(), 0);

  Advance(0.8);  // the delay, the fade in and the first pause
  EXPECT_NEAR(box.Alpha(), 1, 0.01);
  Advance(0.6);  // the same backwards, without the delay
  EXPECT_LT(box.Alpha(), 0.2);

  object.Get<GraphicBlinker>()->SetEnabled(false);
  Advance(1);
  EXPECT_EQ(box.Alpha(), 1);
}

TEST_F(InterfaceUtilitiesTest, ChildrenListenerReportsAfterAResizeWhetherAnyChildIsActive) {
  SceneObject& root = Show(R"({ "components": { "RectTransform": {} }, "children": {
    "List": { "components": { "RectTransform": {}, "LayoutGroupChildrenListener": {} },
              "children": { "Row": {} } } } })");
  const auto& listener = *root.Find("List")->Get<LayoutGroupChildrenListener>();
  std::vector<bool> events;
  const Subscription anyActive = listener.AnyChildrenActive().Subscribe([&] { events.push_back(true); });
  const Subscription allDisabled = listener.AllChildrenDisabled().Subscribe([&] { events.push_back(false); });
  for (const bool hasRow : {false, true}) {
    root.Find("List/Row")->SetActive(hasRow);
    root.Find("List")->Get<RectTransform>()->SetHeight(hasRow ? 300 : 0);
    Frame();
    Frame();
  }
  EXPECT_EQ(events, (std::vector{false, true}));
}

}  // namespace

}  // namespace Tidewell
