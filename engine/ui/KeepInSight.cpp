#include "engine/ui/KeepInSight.h"

#include "engine/core/Time.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/GroundMarks.h"
#include "engine/ui/Overlap.h"
#include "engine/ui/Screen.h"

namespace Engine {
namespace {

constexpr float SettleSeconds = 0.12f;  // signs stay where they are while the player only walks past
constexpr float StillSpeed = 0.6f;      // units a second
constexpr float SlideSeconds = 0.07f;   // time constant of the exponential approach
constexpr float CoveredShare = 0.15f;   // of a sign's area, from which it moves
constexpr float FreeShare = 0.08f;      // of a sign's area, which may lie over something else where it moves to
constexpr float GapShare = 0.06f;       // of the height of one of the player's signs, to the next one
constexpr float MarksRadius = 6;        // around the player; no sign moves further

std::vector<KeepInSight*> enabled;

// All rectangles are in screen pixels with y up, so Rect::Bottom() is the upper edge.
struct Sign {
  Canvas* Shown;
  Rect Place;
};

// What a sign at `to` would cover of `others`, beyond what it covers at its own place.
float NewlyCovered(const Rect& from, const Rect& to, const std::vector<Rect>& others) {
  float area = 0;
  for (const Rect& other : others) area += std::max(0.f, OverlapArea(to, other) - OverlapArea(from, other));
  return area;
}

// The shortest shift by which `body` covers no more than CoveredShare of `sign`, and which covers none of `others`; none
// if there is no such shift. Any further, the sign would seem to belong to something else.
glm::vec2 WayOut(const Sign& sign, const Rect& body, const std::vector<Rect>& others) {
  const Rect& place = sign.Place;
  const glm::vec2 covered = glm::min(glm::vec2(place.Right(), place.Bottom()), glm::vec2(body.Right(), body.Bottom())) -
                            glm::max(place.Position(), body.Position());
  // How deep the body may still reach into the sign from the side, and from above or below.
  const glm::vec2 rest = CoveredShare * place.Width * place.Height / glm::vec2(covered.y, covered.x);
  const std::pair<glm::vec2, float> ways[] = {
      {{0, body.Bottom() - place.Y - rest.y}, 0.6f},  // over the head reads best
      {{body.X - place.Right() + rest.x, 0}, 1},
      {{body.Right() - place.X - rest.x, 0}, 1},
      {{0, body.Y - place.Bottom() + rest.y}, 1.2f}};
  glm::vec2 best{0};
  float lowestCost = std::numeric_limits<float>::max();
  for (const auto& [shift, weight] : ways) {
    float cost = glm::length(shift) * weight;
    // A sign that bobs must not alternate between two equally good sides.
    if (glm::dot(shift, sign.Shown->Shift) > 0.7f * glm::length(shift) * glm::length(sign.Shown->Shift)) cost *= 0.6f;
    const bool isFree = glm::length(shift) <= body.Height &&
                        NewlyCovered(place, place.Moved(shift), others) <= FreeShare * place.Width * place.Height;
    if (isFree && cost < lowestCost) lowestCost = cost, best = shift;
  }
  return best;
}

// The player's own signs stay above him. They leave what is drawn in front free, downwards, and are stacked beyond
// `others`, his own signs that have their place already.
glm::vec2 WayOfOwnSign(const Rect& place, const std::vector<Rect>& inFront, const std::vector<Rect>& others) {
  glm::vec2 shift{0};
  for (const Rect& front : inFront)
    if (OverlapArea(place.Moved(shift), front) > 0) shift.y = front.Y - place.Bottom();
  const bool isBelow = shift.y < 0;
  const float gap = GapShare * place.Height;
  for (const Rect& other : others)
    if (OverlapArea(place.Moved(shift), other) > 0)
      shift.y = isBelow ? other.Y - place.Bottom() - gap : other.Bottom() - place.Y + gap;
  // Their ends stay on the screen while he is on it, as at the border of a level, where the camera doesn't follow him.
  const float width = Screen::Size().x, middle = place.X + place.Width / 2;
  if (middle > 0 && middle < width) shift.x = std::max(-place.X, 0.f) - std::max(place.Right() - width, 0.f);
  return shift;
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

void KeepInSight::MoveSignsAside(float seconds) {
  const KeepInSight* player = Current();
  const bool isStanding = player && player->_secondsStill >= SettleSeconds;
  std::vector<Sign> signs;
  std::vector<Rect> inFront;
  std::vector<Rect> others;  // whatever a sign must not move onto
  for (Canvas* canvas : Canvas::InOrder()) {
    if (canvas->Kind() != CanvasKind::World) continue;
    const bool isOwn = player && canvas->Owner().IsUnder(player->Owner());
    const Rect place = isStanding || isOwn ? canvas->ContentOnScreen() : Rect();
    if (canvas->Pass() == CanvasPass::Signs && !canvas->IsInFront())
      signs.push_back({canvas, place});
    else
      others.push_back(place);
    if (canvas->IsInFront()) inFront.push_back(place);
  }

  Rect body;
  if (isStanding) {
    const glm::vec3 feet = player->Owner().Position();
    const glm::vec2 low = Canvas::WorldToScreen(feet);
    const glm::vec2 high = Canvas::WorldToScreen(feet + glm::vec3(0, player->_height, 0));
    const float radius = glm::distance(low, Canvas::WorldToScreen(feet + glm::vec3(player->_radius, 0, 0)));
    body = {std::min(low.x, high.x) - radius, low.y - radius / 2, std::abs(high.x - low.x) + 2 * radius,
            high.y - low.y + radius};
    const std::vector<Rect> marks = GroundMarksAround(feet, MarksRadius);
    others.insert(others.end(), marks.begin(), marks.end());
  }
  std::vector<Rect> own;
  for (const Sign& sign : signs) others.push_back(sign.Place);
  const std::size_t firstSign = others.size() - signs.size();
  for (std::size_t i = 0; i < signs.size(); ++i) {
    Sign& sign = signs[i];
    others[firstSign + i] = {};
    glm::vec2 wanted{0};
    if (player && sign.Shown->Owner().IsUnder(player->Owner()))
      own.push_back(sign.Place.Moved(wanted = WayOfOwnSign(sign.Place, inFront, own)));
    else if (isStanding && OverlapArea(sign.Place, body) > CoveredShare * sign.Place.Width * sign.Place.Height)
      wanted = WayOut(sign, body, others);
    others[firstSign + i] = sign.Place.Moved(wanted);
    glm::vec2& shift = sign.Shown->Shift;
    shift = glm::distance(shift, wanted) < 0.1f ? wanted : glm::mix(wanted, shift, std::exp(-seconds / SlideSeconds));
  }
}

}  // namespace Engine
