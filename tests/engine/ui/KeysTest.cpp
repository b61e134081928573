#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/CancelButton.h"
#include "tests/engine/ui/TestScreen.h"

namespace Engine {
namespace {

class KeysTest : public TestScreen {
 protected:
  SceneObject& ShowCover() {
    return Show(R"({ "components": { "RectTransform": { "_anchor": "Fill" }, "Box": {} } })");
  }

  // A cover with a close button that destroys it.
  Weak<SceneObject> ShowPopup() {
    SceneObject& popup = ShowCover();
    auto* close =
        Show(R"({ "components": { "RectTransform": {}, "Box": {}, "Button": {}, "CancelButton": {} } })", &popup)
            .Get<Button>();
    _clicks += close->Clicked().Subscribe([&popup] { popup.Destroy(); });
    return Weak<SceneObject>(&popup);
  }

  Subscriptions _clicks;
};

TEST_F(KeysTest, CancelClosesPopupsFromTheTopDown) {
  const Weak<SceneObject> upper = ShowPopup(), lower = ShowPopup();
  lower->SetSiblingIndex(0);

  EXPECT_TRUE(CancelButton::ClickTopmost());
  Frame();
  EXPECT_FALSE(upper);
  EXPECT_TRUE(lower);

  EXPECT_TRUE(CancelButton::ClickTopmost());
  Frame();
  EXPECT_FALSE(lower);
}

TEST_F(KeysTest, CancelDoesNothingWhileTouchesCannotReachTheButton) {
  const Weak<SceneObject> popup = ShowPopup();

  events->SetEnabled(false);
  EXPECT_FALSE(CancelButton::ClickTopmost());
  events->SetEnabled(true);
  ShowCover();
  EXPECT_FALSE(CancelButton::ClickTopmost());

  Frame();
  EXPECT_TRUE(popup);
}

TEST_F(KeysTest, ArrowKeysPushTheJoystickOnlyWhileTouchesCanReachIt) {
  Show(R"({ "components": { "RectTransform": { "_anchor": "Fill" }, "Joystick": {} } })");
  Input::SetKeys({1, 0});
  const auto axis = [this] { return Frame(), Input::Axis("Horizontal"); };
  EXPECT_EQ(axis(), 1);

  SceneObject& cover = ShowCover();
  EXPECT_EQ(axis(), 0);
  cover.SetActive(false);
  EXPECT_EQ(axis(), 1);
  events->SetEnabled(false);
  EXPECT_EQ(axis(), 0);
}

}  // namespace
}  // namespace Engine
