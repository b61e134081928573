#include "engine/platform/AtomicFile.h"
#include "engine/ui/Screen.h"
#include "game/conditions/BaseGoalsConfig.h"
#include "game/conditions/kinds/ConditionData.h"
#include "game/goals/GameGoalsController.h"
#include "game/goals/showme/GoalsShowMeFactory.h"
#include "tests/play/farm/FarmTutorialSave.h"
#include "tests/play/farm/SteeredFarm.h"

namespace Tidewell {
namespace {

// The first farm's own goals.
class FarmGoals : public FarmTest {
 protected:
  void Open() {
    AtomicFile::Write(File("profiles/StepsCompletedProfile.json"), FarmTutorialsCompleted);
    game.emplace(Options());
  }

  std::optional<SteeredFarm> game;
};

TEST_F(FarmGoals, OnlyThoseForBoostsHaveAShowMe) {
  Open();
  const auto& showMe = game->Get<GoalsShowMeFactory>();
  for (const GoalConfigInfo& goal : game->Get<GameGoalsController>().GoalsConfig().GoalsInfo()) {
    const bool isForBoosts = dynamic_cast<const CollectBuffsConditionData*>(goal.ConditionData.get());
    EXPECT_EQ(showMe.HasStrategy(*goal.ConditionData), isForBoosts) << goal.Id;
  }
}

TEST_F(FarmGoals, ATapBesideTheWindowClosesItAndADragMeanwhileWalks) {
  Open();
  const SceneObject& player = game->CurrentScene().FindFirst<PlayerCharacter>(false)->Owner();
  const glm::vec3 before = player.Position();
  const glm::vec2 screen = Screen::Size();
  const auto finger = New<ScriptedInput>();
  game->Tap("Settings");
  game->Idle(1);
  ASSERT_TRUE(FindElement("Window/Close"));

  finger->TapPoint(screen * glm::vec2(0.5f, 0.05f)).Forget();
  game->Idle(0.1);
  finger->Drag(screen * 0.5f, screen * glm::vec2(0.5f, 0.3f), 1).Forget();
  game->Idle(2);

  EXPECT_FALSE(FindElement("Window/Close"));
  EXPECT_GT(glm::distance(player.Position(), before), 1);
}

}  // namespace
}  // namespace Tidewell
