#include "game/app/GameComponents.h"

namespace Tidewell {
namespace {

// Templates and data can name only registered components and condition kinds, so every game test needs them.
class GameTestEnvironment : public ::testing::Environment {
 public:
  void SetUp() override { AddGameComponents(); }
};
[[maybe_unused]] const auto* const environment = ::testing::AddGlobalTestEnvironment(new GameTestEnvironment);

}  // namespace
}  // namespace Tidewell
