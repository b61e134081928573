#pragma once
#include "engine/host/Host.h"
#include "engine/host/ScriptedInput.h"
#include "tests/play/FarmView.h"

namespace Engine {
class Button;
}

namespace Tidewell {

// A player written in code. He sees the farm as it is, but acts only as a person can: he pushes the joystick and taps.
// He pays attention, without reckoning: what lies nearest is done first, and what he can afford is bought.
class Farmer {
 public:
  explicit Farmer(Host& host) : _host(host) {}
  // From now on he often drops what he is about and runs off somewhere else.
  void LoseHisHead() { _isClumsy = true; }

  // One frame of thinking and steering.
  void Play();
  // What he is about, for whoever reads a failed run.
  std::string Tell() const;

 private:
  void Decide();
  bool RunOff();
  // Each finds a place to stand, or a button to tap, for one purpose.
  bool FinishPouring();
  bool UseWhatHeCarries();
  bool TakeRewards();
  bool Buy();
  bool Upgrade();
  bool CollectMoney();
  bool RestockShelves(int withAtMost);
  bool WorkOnTheFields();
  bool FetchWater();
  // While a window is open he buys there what he can, takes what is offered, and closes it.
  bool UseWindow();
  bool OpenWindow(const std::string& button);

  bool Stand(const Component& component, std::string plan);
  float DistanceTo(const Component& component) const;
  bool IsSaving() const;
  FarmGarden* NextGarden(std::initializer_list<std::string_view> phases) const;
  bool HasPlentyOf(const std::string& product) const;
  int ThirstyGardens() const;
  ProductsStorage* PileOf(const std::string& product, int atLeast = 1) const;
  MarketStorage* EmptiestShelfFor(const std::string& product) const;
  void TapOnce(glm::vec2 pixel, std::string plan);

  Host& _host;
  FarmView _view;
  Ref<ScriptedInput> _input = New<ScriptedInput>();
  std::string _plan;
  std::optional<glm::vec3> _place;
  FarmGarden* _watered = nullptr;
  bool _isClumsy = false;
  double _nextThought = 0;
  double _nextUpgrade = 0;
};

}  // namespace Tidewell
