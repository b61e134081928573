#include "engine/data/Assets.h"
#include "engine/data/DataChecker.h"
#include "engine/world/Template.h"
#include "game/Game.h"
#include "game/GameComponents.h"
#include "game/GameData.h"
#include "game/farm/FarmLevelsConfig.h"
#include "tests/framework/TestApplication.h"

namespace Tidewell {
namespace {

// What ships has no mistakes. Each line names file, line and reason.
TEST_F(TestApplication, ShippedDataIsSound) {
  Assets::Unload();  // other tests write into it
  AddGameComponents();
  DataChecker checker;
  ExpectGameData(checker);
  for (auto& mistake : checker.CheckAll()) ADD_FAILURE() << mistake.ToText();
  EXPECT_EQ(Assets::Load<FarmLevelsConfig>("data/FarmLevelsConfig.json").FindMistake(), "");
  for (const char* folder : {"scenes", "templates"}) {
    for (auto& file : Assets::List(folder, ".json"))
      for (auto& mistake : Template::Check(file.substr(0, file.size() - 5))) ADD_FAILURE() << mistake.ToText();
  }
}

}  // namespace
}  // namespace Tidewell
