#include "engine/ui/KeepInSight.h"

#include "engine/core/Time.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Overlap.h"
#include "engine/ui/Screen.h"

namespace Engine {
namespace {

constexpr float SettleSeconds = 0.12f;  // signs stay where they are while the player only walks past
constexpr float StillSpeed = 0.6f;      // units a second
constexpr float SlideSeconds = 0.07f;   // time constant of the exponential approach
constexpr float CoveredShare = 0.25f;   // of a sign's area, from which it moves

std::vector<KeepInSight*> enabled;

// At the border of a level the camera doesn't follow the player, and his signs would end outside the screen.
float ShiftOntoScreen(const Rect& sign) {
  const float width = Screen::Size().x, middle = sign.Center().x;
  if (middle < 0 || middle > width) return 0;  // the player is off the screen, too
  return std::max(-sign.X, 0.f) - std::max(sign.Right() - width, 0.f);
}

// Moves the sign up until it covers none of the others.
Rect RaisedOver(std::vector<Rect> others, Rect sign) {
  std::ranges::sort(others, {}, &Rect::Y);
  for (const Rect& below : others)
    if (OverlapArea(sign, below) > 0) sign.Y = Top(below);
  return sign;
}

}  // namespace

KeepInSight* KeepInSight::Current() { return enabled.empty() ? nullptr : enabled.back(); }
void KeepInSight::Enabled() { enabled.push_back(this); }
void KeepInSight::Disabled() { std::erase(enabled, this); }

void KeepInSight::Update() {
  const glm::vec3 position = Owner().Position();
  const bool isStill = glm::distance(position, std::exchange(_lastPosition, position)) <= StillSpeed * Time::Delta();
  _secondsStill = isStill ? _secondsStill + Time::Delta() : 0;
}

Rect KeepInSight::BodyOnScreen() const {
  constexpr float Radius = 0.5f, Height = 2;  // units
  const glm::vec3 feet = Owner().Position();
  const glm::vec2 low = Canvas::WorldToScreen(feet), high = Canvas::WorldToScreen(feet + glm::vec3(0, Height, 0));
  const float radius = glm::distance(low, Canvas::WorldToScreen(feet + glm::vec3(Radius, 0, 0)));
  return {low.x - radius, low.y - radius / 2, 2 * radius, high.y - low.y + radius};
}

void KeepInSight::LiftSigns(float seconds) {
  KeepInSight* player = Current();
  const Rect body = player && player->_secondsStill >= SettleSeconds ? player->BodyOnScreen() : Rect();
  const auto isOwn = [&](const Canvas* sign) { return player && sign->Owner().IsUnder(player->Owner()); };
  std::vector<std::pair<Canvas*, Rect>> signs;
  std::vector<Rect> stack;  // what lies over his head, and what is drawn in front
  std::set<const Canvas*> lifted;
  for (Canvas* canvas : Canvas::InOrder()) {
    if (canvas->Kind() != CanvasKind::World || canvas->Pass() != CanvasPass::Signs) continue;
    signs.emplace_back(canvas, canvas->ContentOnScreen());
    if (canvas->IsInFront()) stack.push_back(signs.back().second);
  }
  for (const auto& [sign, place] : signs) {
    Rect wanted = place;
    const float covered = OverlapArea(place, body);
    if (isOwn(sign)) {
      wanted = RaisedOver(stack, place.Moved({ShiftOntoScreen(place), 0}));
      stack.push_back(wanted);
    } else if (covered > 0 && !sign->IsInFront()) {
      const Rect overHead = place.Moved({0, Top(body) - place.Y});
      const Rect path{place.X, place.Y, place.Width, Top(overHead) - place.Y};
      // Past another sign it would seem to belong there: the next plot of a field would ask for what this one needs.
      const bool isBlocked = std::ranges::any_of(signs, [&, sign = sign](const auto& other) {
        return other.first != sign && !isOwn(other.first) && OverlapArea(path, other.second) > 0;
      });
      // A sign that begins below his feet belongs to something in front of him. Over his head it would seem to be his.
      const bool isBehind = place.Y >= body.Y && covered > CoveredShare * place.Width * place.Height;
      // Signs bob. One that has gone up stays there while he stands over it, or it would go up and down.
      if (player->_lifted.contains(sign) || (isBehind && !isBlocked)) {
        lifted.insert(sign);
        stack.push_back(wanted = overHead);
      }
    }
    const glm::vec2 target = wanted.Position() - place.Position();
    glm::vec2& shift = sign->Shift;
    shift = glm::distance(shift, target) < 0.1f ? target : glm::mix(target, shift, std::exp(-seconds / SlideSeconds));
  }
  if (player) player->_lifted = std::move(lifted);
}

}  // namespace Engine
