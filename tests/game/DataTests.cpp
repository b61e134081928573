#include "game/Game.h"
#include "game/GameComponents.h"
#include "game/GameData.h"
#include "tests/framework/TestApplication.h"

namespace Tidewell {
namespace {

// What ships has no mistakes. Each line names file, line and reason.
TEST_F(TestApplication, ShippedDataIsSound) {
  AddGameComponents();
  DataChecker checker;
  ExpectGameData(checker);
  for (auto& mistake : checker.CheckAll()) ADD_FAILURE() << mistake.ToText();
  for (const char* folder : {"scenes", "templates"}) {
    for (auto& file : Assets::List(folder, ".json"))
      for (auto& mistake : Template::Check(file.substr(0, file.size() - 5))) ADD_FAILURE() << mistake.ToText();
  }
}

}  // namespace
}  // namespace Tidewell
