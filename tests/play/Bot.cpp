#include "tests/play/Bot.h"

#include "engine/core/Random.h"
#include "engine/input/EventSystem.h"
#include "engine/navigation/Navigation.h"
#include "engine/physics/Collider.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/ElementFinder.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/widgets/Button.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"
#include "game/characters/triggers/TriggerTransmitter.h"

namespace Tidewell {

void Bot::Control(const SceneObject* player) {
  constexpr double ReactionTime = 0.2;
  _player = player;
  if (!player) return Rest();
  if (Time::UnscaledNow() >= _nextDecision) {
    _nextDecision = Time::UnscaledNow() + ReactionTime;
    if (!Decide()) Rest();
  }
  if (_place) Steer(*_place);
}

void Bot::Rest() {
  _plan = "waits";
  _place.reset();
  _input->ReleaseStick();
}

void Bot::Steer(glm::vec3 place) {
  constexpr double Patience = 0.5;
  const bool hasArrived = _input->SteerTo(*_player, place);
  if (hasArrived || _player->Position() != std::exchange(_lastPosition, _player->Position()))
    _lastProgress = Time::UnscaledNow();
  if (Time::UnscaledNow() < _lastProgress + Patience) return;
  // A camera flight cancels the touch, and the joystick then needs a new one.
  _input->ReleaseStick();
  _lastProgress = Time::UnscaledNow();
}

float Bot::DistanceTo(const Component& component) const {
  return glm::distance(component.Owner().Position(), _player->Position());
}

const SceneObject* Bot::PlaceOf(const Component& component) {
  if (auto* zone = component.Owner().GetInChildren<CancellablePlayerTrigger>(false)) return &zone->Owner();
  if (auto* zone = component.Owner().GetInChildren<TriggerTransmitter>(false)) return &zone->Owner();
  return nullptr;
}

bool Bot::Stand(const Component& component, std::string plan) {
  const auto* place = PlaceOf(component);
  if (!place) return false;
  // As people do, who see the mark under his body and not under his feet.
  const glm::vec3 belowMark(0, 0, -0.5f);
  const auto* zone = place->Get<Collider>();
  return StandAt((zone ? zone->Center() : place->Position()) + belowMark, std::move(plan));
}

bool Bot::StandAt(glm::vec3 place, std::string plan) {
  // Many zones surround an obstacle, so take the nearest walkable point.
  _place = _host.GetWorld().GetNavigation().NearestPoint(place, 2).value_or(place);
  _plan = std::move(plan);
  return true;
}

// ---- taps

void Bot::TapOnce(glm::vec2 pixel, std::string plan) {
  constexpr double BetweenTaps = 0.8;
  _place.reset();
  _plan = std::move(plan);
  _nextDecision = Time::UnscaledNow() + BetweenTaps;
  _input->TapPoint(pixel).Forget();
}

bool Bot::TapElement(const std::string& nameOrPath) {
  const auto element = FindElement(nameOrPath);
  const auto* button = element ? element.Object->Get<Button>() : nullptr;
  if (!element.CanBeTapped || (button && !button->CanBePressed())) return false;
  TapOnce(element.Center, "taps " + nameOrPath);
  return true;
}

bool Bot::PutBack() {
  // Where he has put products back he doesn't take them up again before he has moved.
  const glm::vec3 here = _player->Position();
  return glm::distance(here, std::exchange(_putBackPlace, here)) > 0.1f ? TapElement("PutBack") : StepAside();
}

bool Bot::StepAside() {
  _nextDecision += 0.5;
  return StandAt(_player->Position() + glm::vec3(Random::Range(-2.0f, 2.0f), 0, -2), "steps aside");
}

bool Bot::TapButton(const std::string& name) {
  for (auto& scene : _host.GetWorld().Scenes()) {
    for (auto* button : scene->FindAll<Button>(false)) {
      if (button->Owner().Name() != name || !button->CanBePressed()) continue;
      auto* rect = button->Owner().Get<RectTransform>();
      const glm::vec2 pixel = rect->GetCanvas()->ToScreen(rect->WorldCenter());
      Graphic* touched = EventSystem::Raycast(pixel);
      if (!touched || EventSystem::ClickedBy(&touched->Owner()) != &button->Owner()) continue;
      TapOnce(pixel, "taps " + name);
      return true;
    }
  }
  return false;
}

std::optional<glm::vec2> Bot::TutorialPointer() {
  const FoundElement hand = FindElement("Pointer/Hand");
  if (!hand) return std::nullopt;
  const auto& pointer = *hand.Object->Parent()->Get<RectTransform>();
  return pointer.GetCanvas()->ToScreen(pointer.WorldCenter());
}

bool Bot::FollowPointer() {
  const auto pixel = TutorialPointer();
  if (pixel) TapOnce(*pixel, "taps where the tutorial points");
  return pixel.has_value();
}

}  // namespace Tidewell
