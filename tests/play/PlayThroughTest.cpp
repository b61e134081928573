#include "engine/data/Assets.h"
#include "game/GameComponents.h"
#include "game/economy/CurrencyStorage.h"
#include "tests/engine/platform/TemporaryFolder.h"
#include "tests/play/Farmer.h"

namespace Tidewell {
namespace {

TEST(PlayThrough, AFarmGrowsInTheHandsOfItsPlayer) {
  Assets::FindFolder();
  TemporaryFolder folder;
  LaunchOptions options;
  options.isHeadless = true;
  options.data = folder.Path();
  options.seed = 1;
  options.size = {432, 936};
  Host host(options, {"boot", AddGameComponents});
  Farmer farmer(host);
  std::string before;
  for (int frame = 0; frame < 60 * 60 * 8 && !host.IsLeaving(); ++frame) {
    host.Frame(1 / 60.0f);
    farmer.Play();
    if (farmer.Plan() != before && getenv("VERBOSE")) std::printf("%.1f %s\n", frame / 60.0, farmer.Plan().c_str());
    before = farmer.Plan();
    if (getenv("VERBOSE") && frame % 600 == 0) farmer.Tell();
    if (getenv("SHOTS") && frame % 3600 == 3599) host.SavePicture("/tmp/p" + std::to_string(frame / 3600) + ".png");
  }
}

}  // namespace
}  // namespace Tidewell
