#pragma once
#include "engine/host/Host.h"
#include "engine/host/ScriptedInput.h"
#include "tests/play/FarmView.h"
#include "tests/play/buildings/Buildings.h"

namespace Engine {
class Button;
}

namespace Tidewell {

// A bot that plays the farm. It reads the game state directly but acts only through the joystick and taps. It is
// greedy: it does the nearest job first and buys whatever it can afford. What it does at each kind of building
// is a Routine in buildings/.
class Farmer {
 public:
  explicit Farmer(Host& host) : _host(host) {}
  // From now on the bot often abandons its job and walks to a random place.
  void LoseHisHead() { _isClumsy = true; }

  // Call once per frame.
  void Play();
  // The current plan and the farm's state, for diagnosing a failed run.
  std::string Tell() const;

  // ---- for routines. Those that return bool return true if they chose a place to stand.
  const FarmView& View() const { return _view; }
  const std::string& Plan() const { return _plan; }
  float DistanceTo(const Component& component) const;
  // Walks into the component's trigger zone.
  bool Stand(const Component& component, std::string plan);
  bool StandAt(glm::vec3 place, std::string plan);
  // Takes what `routine` wants from the storage, and offers the load to that routine first.
  bool Take(const ProductsStorage& pile, Routine& routine);
  // True if the product is piled up, so that making more of it can wait.
  bool HasPlentyOf(const std::string& product) const;

 private:
  void Decide();
  void Steer(glm::vec3 place);
  // Each returns true if it chose a place to stand or a button to tap.
  bool FollowPointer();
  bool RunOff();
  bool FinishStep();
  bool UseWhatHeCarries();
  bool TakeRewards();
  bool Buy();
  bool Upgrade();
  bool CollectMoney();
  bool Work(Routine::Urgency urgency);
  // In an open popup: buys what is affordable, claims rewards, then closes it.
  bool UseWindow();
  bool OpenWindow(const std::string& button);

  bool IsSaving() const;
  void TapOnce(glm::vec2 pixel, std::string plan);

  Host& _host;
  FarmView _view;
  Ref<ScriptedInput> _input = New<ScriptedInput>();
  std::string _plan;
  std::optional<glm::vec3> _place;
  std::vector<std::unique_ptr<Routine>> _routines = MakeRoutines(*this);
  Routine* _errand = nullptr;  // the routine for which the carried products were taken
  bool _isClumsy = false;
  glm::vec3 _lastPosition{0};
  double _lastProgress = 0;
  double _nextThought = 0;
  double _nextUpgrade = 0;
};

}  // namespace Tidewell
