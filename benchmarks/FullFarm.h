#pragma once
#include <memory>

#include "engine/host/Host.h"
#include "game/Game.h"

namespace Tidewell {

class Farmer;
class VisitorCharacter;

// The first farm with everything bought and as good as it gets, its player at work, and as many people as one likes.
class FullFarm {
 public:
  // Continues what is saved in the folder, and buys the rest.
  explicit FullFarm(const std::string& dataFolder);
  ~FullFarm();

  // Plays, and says how many seconds each frame took without the player's thinking.
  std::vector<double> Play(double gameSeconds);
  // Until there are so many, everybody included. Those who come along stroll about.
  void FillUpTo(int people);
  void Save();

  Host& GetHost() { return *_host; }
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
