#pragma once
#include "engine/host/Host.h"
#include "engine/host/ScriptedInput.h"
#include "engine/ui/ElementFinder.h"
#include "engine/ui/widgets/ScrollView.h"
#include "game/characters/player/PlayerCharacter.h"

namespace Tidewell {

// Runs a headless game frame by frame, and plays it by joystick and taps.
class Steering {
 public:
  explicit Steering(Host& host) : _host(host) {}

  // A service of the open module.
  template <class T>
  T& Get() {
    return CurrentScene().GetContainer().Get<T>();
  }
  Scene& CurrentScene() { return *_host.GetWorld().Scenes().back(); }

  // Returns false on time-out.
  bool IdleUntil(const std::function<bool()>& isOver, double seconds) {
    constexpr float FrameSeconds = 1.0f / 60;
    for (const double end = Time::UnscaledNow() + seconds; !isOver(); _host.Frame(FrameSeconds))
      if (Time::UnscaledNow() >= end) return false;
    return true;
  }
  void Idle(double seconds) {
    IdleUntil([] { return false; }, seconds);
  }
  // Stops early once `isOver` returns true.
  void WalkTo(glm::vec3 place, const std::function<bool()>& isOver = {}) {
    const SceneObject& player = CurrentScene().FindFirst<PlayerCharacter>(false)->Owner();
    EXPECT_TRUE(IdleUntil([&] { return (isOver && isOver()) || _input->SteerTo(player, place); }, 30));
    _input->ReleaseStick();
  }
  void ReleaseStick() { _input->ReleaseStick(); }
  // Like Tap(), but waits longer, and first scrolls to the element if it is in a scroll view.
  void ScrollAndTap(const std::string& name) {
    ASSERT_TRUE(IdleUntil([&] { return static_cast<bool>(FindElement(name)); }, 10)) << name;
    Idle(0.4);
    SceneObject& element = *FindElement(name).Object;
    if (auto* scroll = element.GetInParents<ScrollView>()) scroll->ShowItem(*element.Get<RectTransform>());
    Tap(name);
  }
  // Waits up to three seconds for the element to be tappable.
  void Tap(const std::string& name) {
    ASSERT_TRUE(IdleUntil([&] { return FindElement(name).CanBeTapped; }, 3)) << name;
    Idle(0.5);  // until its panel has stopped moving
    _input->TapPoint(FindElement(name).Center).Forget();
    Idle(0.2);
  }
  // Watches the advertisement that is about to be shown until its bar is full, and closes it.
  void WatchAd() {
    constexpr double BarSeconds = 3;
    const auto isShown = [] { return static_cast<bool>(FindElement("CloseAd")); };
    ASSERT_TRUE(IdleUntil(isShown, 3));
    Idle(BarSeconds);
    Tap("CloseAd");
    ASSERT_TRUE(IdleUntil([&] { return !isShown(); }, 3));
    Idle(0.3);
  }

 private:
  Host& _host;
  Ref<ScriptedInput> _input = New<ScriptedInput>();
};

}  // namespace Tidewell
