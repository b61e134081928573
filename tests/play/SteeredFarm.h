#pragma once
#include "engine/host/ScriptedInput.h"
#include "engine/ui/ElementFinder.h"
#include "game/characters/player/PlayerCharacter.h"
#include "tests/play/PlayedFarm.h"

namespace Tidewell {

// A PlayedFarm that the test steers itself, by joystick and taps, in place of the Farmer. The farm is open after construction.
class SteeredFarm : public PlayedFarm {
 public:
  // `beforeStart` runs before the first frame, when loaded configuration can still be replaced.
  explicit SteeredFarm(const LaunchOptions& options, const std::function<void()>& beforeStart = {})
      : PlayedFarm(options) {
    if (beforeStart) beforeStart();
    Open();
  }
  // Saves, as when the player closes the game.
  ~SteeredFarm() { Host.GetApplication().SetFocus(false); }

  template <class T>
  T& Get() {
    return CurrentScene().GetContainer().Get<T>();
  }
  Scene& CurrentScene() { return *Host.GetWorld().Scenes().back(); }

  // Returns false on time-out.
  bool IdleUntil(const std::function<bool()>& isOver, double seconds) {
    constexpr float FrameSeconds = 1.0f / 60;
    for (const double end = Time::UnscaledNow() + seconds; !isOver(); Host.Frame(FrameSeconds))
      if (Time::UnscaledNow() >= end) return false;
    return true;
  }
  void Idle(double seconds) {
    IdleUntil([] { return false; }, seconds);
  }
  void WalkTo(glm::vec3 place) {
    EXPECT_TRUE(IdleUntil([&] { return _input->SteerTo(View.Player->Owner(), place); }, 30));
    _input->ReleaseStick();
  }
  // Waits up to three seconds for the element to be tappable.
  void Tap(const std::string& name) {
    ASSERT_TRUE(IdleUntil([&] { return FindElement(name).CanBeTapped; }, 3)) << name;
    Idle(0.5);  // until its panel has stopped moving
    _input->TapPoint(FindElement(name).Center).Forget();
    Idle(0.2);
  }

 private:
  Ref<ScriptedInput> _input = New<ScriptedInput>();
};

}  // namespace Tidewell
