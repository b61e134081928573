#include "game/farm/purchase/PurchasableObjectsConfig.h"
#include "game/foundation/session/FarmFinisher.h"
#include "game/foundation/session/GameModules.h"
#include "tests/game/economy/EconomyTest.h"

namespace Tidewell {
namespace {

using testing::Contains;
using testing::HasSubstr;

class FarmLevelsTest : public EconomyTest {
 protected:
  template <class T>
  void Enter(T arguments) {
    const auto module = New<Container>("module", program.Get());
    module->BindValue(arguments);
    program->Get<ModuleHistory>().SendModuleLoaded(*module);
  }
  const std::string& Farm() const { return configs.PurchasableObjectsConfig().Name(); }
};

TEST_F(FarmLevelsTest, LoadingAFarmSelectsItsConfigAndLoadingTheMapKeepsIt) {
  EXPECT_EQ(Farm(), "Farm1");
  Enter(GameplayArguments(2));
  EXPECT_EQ(Farm(), "Farm2");
  Enter(MapArguments(1));
  EXPECT_EQ(Farm(), "Farm2");
  Enter(GameplayArguments(1));
  EXPECT_EQ(Farm(), "Farm1");
}

TEST_F(FarmLevelsTest, LastFarmCannotBeFinishedAndHigherLevelsFallBackToIt) {
  const auto token = New<GameplayToken>();
  program->BindInstance(token);
  EXPECT_TRUE(configs.HasNextLevel());
  program->Get<CommonProfile>().LevelsPassedCount = 2;
  EXPECT_FALSE(configs.HasNextLevel());
  program->Create<FarmFinisher>()->GoToNextFarm();
  EXPECT_FALSE(program->Get<PlayerProgressProfile>().GoToNextLevel);

  Enter(GameplayArguments(7));  // as in a save from a build with more farms
  EXPECT_EQ(Farm(), "Farm3");
  EXPECT_THAT(problems, Contains(HasSubstr("level number 7")));
}

}  // namespace
}  // namespace Tidewell
