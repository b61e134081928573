#pragma once
#include <memory>

#include "engine/host/Host.h"
#include "game/Game.h"

namespace Tidewell {

class Farmer;
class VisitorCharacter;

// A farm, fully bought and upgraded, played by the test player, with an adjustable number of characters.
class FullFarm {
 public:
  // Loads the save in the folder and buys whatever it lacks.
  explicit FullFarm(const std::string& dataFolder);
  ~FullFarm();

  // Returns the duration of each frame in seconds, excluding the test player's own work.
  std::vector<double> Play(double gameSeconds);
  // Adds wandering characters until the farm has `people` in all.
  void FillUpTo(int people);
  void Save();

  Container& Services();

 private:
  void OpenFarm(const std::string& dataFolder);
  void BuyEverything();
  void UpgradeEverything();
  static Task<> Stroll(Ref<VisitorCharacter> walker);

  std::unique_ptr<Host> _host;
  std::unique_ptr<Farmer> _farmer;
};

}  // namespace Tidewell
