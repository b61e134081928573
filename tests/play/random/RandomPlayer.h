#pragma once
#include <map>

#include "engine/host/Host.h"
#include "engine/host/ScriptedInput.h"
#include "engine/input/Touch.h"
#include "game/Game.h"
#include "tests/play/random/Dice.h"

namespace Tidewell {

// Gives random input to a running game: joystick, taps with one or two fingers, drags and Esc. Now and then it takes
// the focus or the network away, sets the clock, resizes the window, or ends the module.
class RandomPlayer {
 public:
  RandomPlayer(Host& host, Dice& dice) : _host(host), _dice(dice) {}

  // Call one of these two after each frame.
  void Play();
  // Restores focus and network, and closes whatever is open. Returns true once the game can be played: the joystick
  // moves the player, or the map's buttons can be tapped.
  bool Resume();

  // A network that is switched off returns after some seconds.
  void SetNetwork(bool isOn);
  // While this is true, the caller may let a bot use the joystick.
  bool YieldsToBot() const { return _mood == Mood::Bot && _hasFocus; }

 private:
  enum class Mood { Bot, Wander, Tap, Wait, Resume };

  void ChangeMood();
  void Walk();
  void ChooseDestination(const SceneObject& player);
  bool IsPlayable();

  void Gesture();
  void Tap(glm::vec2 point, double delay = 0, int finger = 0);
  void Drag(glm::vec2 from, glm::vec2 to, int finger = 0);
  void PressEscape();
  void FeedTouches();
  glm::vec2 AnyPoint();
  // The centre of something that answers a tap now; any point if there is nothing.
  glm::vec2 AnyButton();

  void Disturb();
  void SetFocus(bool hasFocus);
  void SetClock();

  Host& _host;
  Dice& _dice;
  Ref<ScriptedInput> _stick = New<ScriptedInput>();
  std::multimap<double, Touch> _touches;  // by the time at which they are due

  Mood _mood = Mood::Wait;
  glm::vec2 _direction{0};
  std::optional<glm::vec3> _destination;
  std::optional<glm::vec3> _pushedFrom;
  bool _hasFocus = true;
  // In unscaled seconds.
  double _nextMood = 0, _nextWalk = 0, _nextGesture = 0, _nextDisturbance = 0, _focusReturns = 0;
  std::optional<double> _networkReturns;
};

}  // namespace Tidewell
