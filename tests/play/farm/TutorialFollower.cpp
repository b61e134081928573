#include "tests/play/farm/TutorialFollower.h"

#include "engine/core/Time.h"
#include "engine/navigation/Navigation.h"
#include "engine/ui/ElementFinder.h"
#include "engine/ui/widgets/Label.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/tutorials/steps/PointingSteps.h"

namespace Tidewell {
namespace {

// Slower than the Farmer, because he has to read.
constexpr double ReactionTime = 0.7;

}  // namespace

std::string TutorialFollower::Message() {
  const FoundElement message = FindElement("Tutorial/Message");
  return message ? message.Object->Get<Label>()->Text() : "";
}

std::optional<glm::vec3> TutorialFollower::Target() const {
  if (!_view.Player) return std::nullopt;
  for (auto* preparation : _view.All<PrepareTutorialStepsTutorialStep>())
    if (const SceneObject* ring = preparation->Owner().Find("Ring"); ring->IsActive()) return ring->Position();
  return std::nullopt;
}

void TutorialFollower::Play() {
  if (!_view.Look(_host.GetWorld())) return;
  if (Time::UnscaledNow() >= _nextDecision) {
    _nextDecision = Time::UnscaledNow() + ReactionTime;
    Decide();
  }
  if (_place)
    _input->SteerTo(_view.Player->Owner(), *_place);
  else
    _input->ReleaseStick();
}

void TutorialFollower::Decide() {
  _place.reset();
  if (Tap("Take") || Tap("Close")) return;
  if (const auto pointer = Bot::TutorialPointer()) return TapPoint(*pointer);
  if (ObeyMessage()) return;
  if (const auto target = Target()) return GoTo(*target);
  // Without any instruction he strolls, which is also what the joystick hint asks for.
  if (Message().empty() || FindElement("Tutorial/JoystickHint"))
    GoTo(_view.Player->Owner().Position() + glm::vec3(0, 0, 3));
}

bool TutorialFollower::ObeyMessage() {
  const std::string message = Message();
  const auto says = [&](const char* words) { return message.find(words) != message.npos; };
  const bool isCarrying = _view.Hands().ProductsCount() > 0;
  if (isCarrying && (says("Put back") || says("empty hands"))) return Tap("PutBack");
  return false;
}

bool TutorialFollower::Tap(const std::string& element) {
  const FoundElement found = FindElement(element);
  if (found.CanBeTapped) TapPoint(found.Center);
  return found.CanBeTapped;
}

void TutorialFollower::TapPoint(glm::vec2 pixel) { _input->TapPoint(pixel).Forget(); }

void TutorialFollower::GoTo(glm::vec3 place) {
  _place = _host.GetWorld().GetNavigation().NearestPoint(place, 2).value_or(place);
}

}  // namespace Tidewell
