#pragma once
#include "engine/host/Host.h"
#include "engine/host/ScriptedInput.h"
#include "tests/play/farm/FarmView.h"

namespace Tidewell {

// A bot that does nothing but what the tutorial shows: it drags at the joystick hint, stands in the ring, taps at the
// pointer and obeys the message. It never looks at the state of a building.
class TutorialFollower {
 public:
  explicit TutorialFollower(Host& host) : _host(host) {}

  // Call once per frame.
  void Play();
  // The tutorial's message; empty if none is shown.
  static std::string Message();
  // The place that the tutorial's arrow and ring mark.
  std::optional<glm::vec3> Target() const;

 private:
  void Decide();
  // Return true if they have acted.
  bool ObeyMessage();
  bool Tap(const std::string& element);
  void TapPoint(glm::vec2 pixel);
  void GoTo(glm::vec3 place);

  Host& _host;
  FarmView _view;
  Ref<ScriptedInput> _input = New<ScriptedInput>();
  std::optional<glm::vec3> _place;
  double _nextDecision = 0;
};

}  // namespace Tidewell
