#include "engine/ui/KeepInSight.h"

#include "engine/core/Time.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Overlap.h"

namespace Engine {
namespace {

constexpr float SettleSeconds = 0.12f;  // signs stay where they are while the player only walks past
constexpr float StillSpeed = 0.6f;      // units a second
constexpr float SlideSeconds = 0.07f;   // time constant of the exponential approach
constexpr float CoveredShare = 0.15f;   // of a sign's area, from which it moves

std::vector<KeepInSight*> enabled;

// All rectangles are in screen pixels with y up, so Rect::Bottom() is the upper edge.
struct Sign {
  Canvas* Shown;
  Rect Place;
};

// The shift that takes `sign` off `body` by the shortest way that is free of other signs.
glm::vec2 WayOut(const Sign& sign, const Rect& body, const std::vector<Sign>& signs) {
  const Rect& place = sign.Place;
  const std::pair<glm::vec2, float> ways[] = {{{0, body.Bottom() - place.Y}, 0.6f},  // over the head reads best
                                              {{body.X - place.Right(), 0}, 1},
                                              {{body.Right() - place.X, 0}, 1},
                                              {{0, body.Y - place.Bottom()}, 1.2f}};
  glm::vec2 best{0};
  float lowestCost = std::numeric_limits<float>::max();
  for (const auto& [shift, weight] : ways) {
    float cost = glm::length(shift) * weight;
    // A sign that bobs must not alternate between two equally good sides.
    if (glm::dot(shift, sign.Shown->Shift) > 0.7f * glm::length(shift) * glm::length(sign.Shown->Shift)) cost *= 0.6f;
    for (const Sign& other : signs)
      if (&other != &sign) cost += 3 * OverlapArea(place.Moved(shift), other.Place) / place.Height;
    if (cost < lowestCost) lowestCost = cost, best = shift;
  }
  return best;
}

}  // namespace

void KeepInSight::DescribeFields(FieldList<KeepInSight>& f) {
  FIELD(_radius).Range(0, 100).Tip("of the body that signs move away from");
  FIELD(_height).Range(0, 100);
}

KeepInSight* KeepInSight::Current() { return enabled.empty() ? nullptr : enabled.back(); }
void KeepInSight::Enabled() { enabled.push_back(this); }
void KeepInSight::Disabled() { std::erase(enabled, this); }

void KeepInSight::Update() {
  const glm::vec3 position = Owner().Position();
  const bool isStill = glm::distance(position, std::exchange(_lastPosition, position)) <= StillSpeed * Time::Delta();
  _secondsStill = isStill ? _secondsStill + Time::Delta() : 0;
}

void KeepInSight::MoveSignsAside(float seconds) {
  const KeepInSight* player = Current();
  const bool isStanding = player && player->_secondsStill >= SettleSeconds;
  std::vector<Sign> signs;
  for (Canvas* canvas : Canvas::InOrder())
    if (canvas->Pass() == CanvasPass::Signs) signs.push_back({canvas, isStanding ? canvas->ContentOnScreen() : Rect()});

  Rect body;
  if (isStanding) {
    const glm::vec3 feet = player->Owner().Position();
    const glm::vec2 low = Canvas::WorldToScreen(feet);
    const glm::vec2 high = Canvas::WorldToScreen(feet + glm::vec3(0, player->_height, 0));
    const float radius = glm::distance(low, Canvas::WorldToScreen(feet + glm::vec3(player->_radius, 0, 0)));
    body = {std::min(low.x, high.x) - radius, low.y - radius / 2, std::abs(high.x - low.x) + 2 * radius,
            high.y - low.y + radius};
  }
  for (Sign& sign : signs) {
    const bool isCovered = isStanding && !sign.Shown->Owner().IsUnder(player->Owner()) &&
                           OverlapArea(sign.Place, body) > CoveredShare * sign.Place.Width * sign.Place.Height;
    const glm::vec2 wanted = isCovered ? WayOut(sign, body, signs) : glm::vec2(0);
    sign.Place = sign.Place.Moved(wanted);
    glm::vec2& shift = sign.Shown->Shift;
    shift = glm::distance(shift, wanted) < 0.1f ? wanted : glm::mix(wanted, shift, std::exp(-seconds / SlideSeconds));
  }
}

}  // namespace Engine
