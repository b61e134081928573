#pragma once
#include "engine/host/Hands.h"
#include "engine/host/Host.h"
#include "game/Game.h"

namespace Tidewell {

class BasePurchaseArea;
class FarmGarden;
class PlayerCharacter;

// A player written in code. He sees the farm as it is, but acts only as a person can: he pushes the joystick and taps.
class Farmer {
 public:
  explicit Farmer(Host& host) : _host(host) {}

  // One frame of thinking and steering.
  void Play();
  // What he is about, for whoever reads a failed run.
  const std::string& Plan() const { return _plan; }
  void Tell() const;

 private:
  struct Sight;
  bool Look(Sight& sight) const;
  // Each finds a place to stand for one purpose, or none.
  bool Spend(const Sight& sight);
  bool CollectMoney(const Sight& sight);
  bool UseWhatHeCarries(const Sight& sight);
  bool WorkOnTheFields(const Sight& sight);
  bool FetchWater(const Sight& sight);
  bool FetchGoods(const Sight& sight, int worthTheWay);
  bool Upgrade(const Sight& sight);
  // While a window is open he buys there what he can, takes what is offered, and closes it.
  bool UseWindow();
  bool Tap(SceneObject& object);
  bool TapIfSeen(const std::string& name);

  void Stand(const SceneObject& object, std::string plan);

  Host& _host;
  Ref<Hands> _hands = New<Hands>();
  std::string _plan;
  glm::vec3 _place{0};
  double _nextTap = 0;
  double _nextUpgrade = 0;
};

}  // namespace Tidewell
