#include "engine/ui/widgets/Button.h"
#include "game/tutorials/screen/TutorialScreen.h"
#include "tests/engine/ui/TestScreen.h"

namespace Tidewell {

namespace {

using TutorialScreenTest = Engine::TestScreen;

TEST_F(TutorialScreenTest, ClickLimitationLetsOnlyThePointedButtonThroughUntilThePointerIsHidden) {
  std::vector<std::string> clicked;
  Subscriptions subscriptions;
  const auto addButton = [&](const std::string& name, const std::string& position) {
    SceneObject& object = Show(R"({ "components": { "RectTransform": { "_position": )" + position +
                               R"(, "_size": [200, 200] }, "Box": { "_style": "row" }, "Button": {} } })");
    subscriptions += object.Get<Button>()->Clicked().Subscribe([&clicked, name] { clicked.push_back(name); });
    return object.Get<RectTransform>()->WorldCenter();
  };
  const glm::vec3 goals = addButton("goals", "[-200, -800]"), map = addButton("map", "[200, -800]");
  container->BindInstance(New<PanelHelper>());
  auto& screen = *Show(R"({ "base": "templates/ui/panels/Tutorial" })").Get<TutorialScreen>();

  screen.ShowUiPointerWithClickLimitations(goals, {goals, {200, 200}}, false);
  Frame();
  Tap(map);
  EXPECT_TRUE(screen.Owner().Find("Refusal")->IsActive()) << "it answers the tap";
  Tap(goals);
  screen.HideUiPointer();
  Frame();
  EXPECT_FALSE(screen.Owner().Find("Refusal")->IsActive());
  Tap(map);

  EXPECT_THAT(clicked, ::testing::ElementsAre("goals", "map"));
}

}  // namespace

}  // namespace Tidewell
