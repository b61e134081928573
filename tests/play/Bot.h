#pragma once
#include "engine/host/Host.h"
#include "engine/host/ScriptedInput.h"

namespace Tidewell {

// Base of the bots that play a level. A bot reads the game's state directly, but acts only by joystick and taps.
class Bot {
 public:
  virtual ~Bot() = default;

  // Lets go of the joystick until the next decision.
  void Rest();
  const std::string& Plan() const { return _plan; }
  float DistanceTo(const Component& component) const;
  // These choose a place to stand, and return false if there is none. Stand() walks to the component's trigger zone.
  bool Stand(const Component& component, std::string plan);
  bool StandAt(glm::vec3 place, std::string plan);

  // The object with the component's trigger zone; null if it has no active one.
  static const SceneObject* PlaceOf(const Component& component);
  // The pixel at which the tutorial's hand points.
  static std::optional<glm::vec2> TutorialPointer();

 protected:
  explicit Bot(Host& host) : _host(host) {}

  // Call once per frame, with null while no level is open. Calls Decide() five times a second.
  void Control(const SceneObject* player);
  // Returns true if it chose a place to stand or a button to tap.
  virtual bool Decide() = 0;

  // These return true if they tapped.
  bool FollowPointer();
  bool TapElement(const std::string& nameOrPath);
  // Taps the first button of that name that can be pressed now.
  bool TapButton(const std::string& name);
  // Returns what he carries, or first steps aside if that did not help the last time.
  bool PutBack();
  // Leaves a mark that answers only to whoever comes anew.
  bool StepAside();

  Host& _host;
  double _nextDecision = 0;

 private:
  void Steer(glm::vec3 place);
  void TapOnce(glm::vec2 pixel, std::string plan);

  Ref<ScriptedInput> _input = New<ScriptedInput>();
  const SceneObject* _player = nullptr;
  std::string _plan;
  std::optional<glm::vec3> _place;
  glm::vec3 _lastPosition{0};
  glm::vec3 _putBackPlace{0};
  double _lastProgress = 0;
};

}  // namespace Tidewell
