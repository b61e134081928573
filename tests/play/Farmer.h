#pragma once
#include "engine/host/Host.h"
#include "engine/host/ScriptedInput.h"
#include "tests/play/FarmView.h"

namespace Engine {
class Button;
}

namespace Tidewell {

// A bot that plays the farm. It reads the game state directly but acts only through the joystick and taps. It is
// greedy: it does the nearest job first and buys whatever it can afford.
class Farmer {
 public:
  explicit Farmer(Host& host) : _host(host) {}
  // From now on the bot often abandons its job and walks to a random place.
  void LoseHisHead() { _isClumsy = true; }

  // Call once per frame.
  void Play();
  // The current plan and the farm's state, for diagnosing a failed run.
  std::string Tell() const;

 private:
  void Decide();
  bool RunOff();
  // Each returns true if it chose a place to stand or a button to tap.
  bool FinishPouring();
  bool UseWhatHeCarries();
  bool TakeRewards();
  bool Buy();
  bool Upgrade();
  bool CollectMoney();
  bool RestockShelves(int withAtMost);
  bool WorkOnTheFields();
  bool FetchWater();
  // In an open popup: buys what is affordable, claims rewards, then closes it.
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
