#include "game/Game.h"
#include "game/GameComponents.h"
#include "game/GameData.h"
#include "tests/framework/TestApplication.h"

namespace Tidewell {
namespace {

// What ships has no mistakes. Each line names file, line and reason.
TEST_F(TestApplication, ShippedDataIsSound) {
  Assets::Unload();  // other tests write into it
  AddGameComponents();
  for (auto& mistake : CheckGameData()) ADD_FAILURE() << mistake.ToText();
}

}  // namespace
}  // namespace Tidewell
