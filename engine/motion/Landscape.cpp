/*
 * Collects model instances once, in Created(), and passes them to the draw list in AddTo().
 * Obstacles are gathered in _standing before anything is sown, because IsFree() tests against
 * them, and each sowing then adds its own plants for the next ones. All sowings draw from one
 * generator with a fixed seed, so changing the Count of one also moves the plants of those after
 * it.
 */
#include "engine/motion/Landscape.h"

#include "engine/model/Models.h"
#include "engine/motion/ModelView.h"
#include "engine/motion/PoseSource.h"
#include "engine/motion/WorldView.h"
#include "engine/physics/Collider.h"
#include "engine/physics/WalkableGround.h"
#include "engine/view/Scenery.h"
#include "engine/world/World.h"

namespace Engine {
namespace {

glm::mat4 Standing(glm::vec2 point, float degrees, float scale = 1) {
  // The scale is applied first, then the turn, then the move. The y of a ground point is the
  // world's z.
  return glm::scale(glm::translate(glm::mat4(1), {point.x, 0, point.y}) * glm::mat4_cast(Turned(degrees)),
                    glm::vec3(scale));
}

float DistanceToLine(glm::vec2 point, glm::vec2 from, glm::vec2 to) {
  const glm::vec2 along = to - from, way = point - from;
  const float square = glm::dot(along, along);
  // The clamp keeps the nearest point on the segment: from (0,0) to (4,0), the point (6,0) gives
  // 1.5, clamped to 1, and so a distance of 2. If both ends coincide, it is the distance to that
  // point.
  return glm::length(way - along * (square > 0 ? glm::clamp(glm::dot(way, along) / square, 0.f, 1.f) : 0));
}

// The standard distributions give different values in different standard libraries.
float Pick(std::mt19937& chance, float from, float to) {
  // 24 bits fit a float exactly, so the fraction stays below 1.
  return from + (to - from) * float(chance() >> 8) / float(1 << 24);
}

// Uses the box around the outline along the x and z axes, so a slanted piece blocks more than its
// own area. The outline must not be empty.
Footprint FootprintOf(const GroundPlan::Piece& piece) {
  glm::vec2 low = piece.Outline.front(), high = low;
  for (const glm::vec2 corner : piece.Outline) low = glm::min(low, corner), high = glm::max(high, corner);
  Footprint made;
  made.Center = (low + high) / 2.f;
  made.Half = (high - low) / 2.f;
  return made;
}

}  // namespace

void Sowing::DescribeFields(FieldList<Sowing>& f) {
  FIELD(Models).Required().Tip("files in assets/models, used in rotation; repeat a name to make it more frequent");
  FIELD(From).Range(-1000, 1000).Tip("x and z of the area's corner at the lower left of the screen");
  FIELD(To).Range(-1000, 1000);
  FIELD(Count).Range(0, 5000).Tip("number of random positions to try; occupied ones are skipped");
  FIELD(Room).Range(-1, 20).Tip("clearance from objects and paths; a negative value allows overlapping their edges");
  FIELD(Distance).Range(0, 20).Tip("minimum distance between plants of this entry");
  FIELD(Scale).Tip("minimum and maximum");
  FIELD(Shade).Range(0, 20).Tip("width of the darkened grass around each plant");
}

void Landscape::DescribeFields(FieldList<Landscape>& f) {
  FIELD(_ground).Required().Tip("the GroundView whose paths are kept clear and whose grass is darkened under objects");
  FIELD(_sowings);
  FIELD(_fences);
}

void Landscape::Created() {
  TakeModelsBelow();
  ShadeWhatStands();
  for (const FenceLine& fence : _fences) Build(fence);
  std::mt19937 chance(1);
  for (const Sowing& sowing : _sowings) Sow(sowing, chance);
}

void Landscape::Enabled() { World::Current().System<WorldView>().Add(*this); }
void Landscape::Disabled() { World::Current().System<WorldView>().Remove(*this); }

void Landscape::TakeModelsBelow() {
  for (auto* view : Owner().GetAllInChildren<ModelView>(false)) {
    // Views with a pose source are animated and keep drawing themselves. The others are hidden
    // once copied, or they would be drawn twice; their objects' later movements have no effect on
    // the copy.
    if (!view->IsVisible() || view->Owner().Get<IPoseSource>()) continue;
    _things.push_back({view->ModelName(), view->Owner().WorldMatrix()});
    view->SetVisible(false);
  }
}

void Landscape::ShadeWhatStands() {
  // Starts at the topmost ancestor, so that obstacles outside this object's own branch count too.
  const SceneObject* root = &Owner();
  while (root->Parent()) root = root->Parent();
  const auto shade = [&](const Footprint& thing, float strength) {
    _ground->AddBlot({.Center = thing.Center,
                      .Size = glm::max(thing.Half * 2.f, glm::vec2(1.4f)),
                      .Turn = glm::degrees(std::atan2(thing.Right.y, thing.Right.x)),
                      .Strength = strength});
  };
  // Includes inactive objects, which are buildings that appear later.
  for (auto* collider : root->GetAllInChildren<Collider>()) {
    if (collider->IsMoving()) continue;
    // Colliders that aren't solid still keep plants away but don't darken the grass.
    _standing.push_back(collider->GetFootprint());
    if (collider->IsSolid()) shade(_standing.back(), 0.55f);
  }
  constexpr float Raised = 0.05f;
  for (auto* soil : root->GetAllInChildren<WalkableGround>()) {
    const auto piece = soil->GetPiece();
    // Ground lower than this neither blocks plants nor gets a shade.
    if (piece.Height < Raised) continue;
    _standing.push_back(FootprintOf(piece));
    shade(_standing.back(), 0.3f);
  }
}

void Landscape::Build(const FenceLine& fence) {
  constexpr float SectionLength = 1.1f;
  if (fence.Points.empty()) return;
  for (std::size_t i = 1; i < fence.Points.size(); ++i) {
    const glm::vec2 from = fence.Points[i - 1], way = fence.Points[i] - from;
    // Sections are stretched to fill the line exactly: a length of 5 gives 5 sections, each scaled
    // by 5 / 5.5, about 0.91. A very short line still gets one.
    const int count = std::max(1, int(std::lround(glm::length(way) / SectionLength)));
    const float stretch = glm::length(way) / (float(count) * SectionLength);
    const float degrees = glm::degrees(std::atan2(-way.y, way.x));
    for (int section = 0; section < count; ++section) {
      const glm::vec2 middle = from + way * ((float(section) + 0.5f) / float(count));
      // Scaling on the right acts along the section's own length, before it is turned.
      _things.push_back({"FenceSection", glm::scale(Standing(middle, degrees), {stretch, 1, 1})});
    }
  }
  _things.push_back({"FencePost", Standing(fence.Points.back(), 0)});
}

void Landscape::Sow(const Sowing& sowing, std::mt19937& chance) {
  if (sowing.Models.empty()) return;
  std::vector<glm::vec2> own;
  for (int i = 0; i < sowing.Count; ++i) {
    const glm::vec2 point(Pick(chance, sowing.From.x, sowing.To.x), Pick(chance, sowing.From.y, sowing.To.y));
    // All random values are drawn before the position is tested, so a rejected attempt uses up as
    // many as an accepted one and a different Room doesn't shift the later attempts.
    const float degrees = Pick(chance, 0, 360), scale = Pick(chance, sowing.Scale.x, sowing.Scale.y);
    const auto isClose = [&](glm::vec2 other) { return glm::distance(point, other) < sowing.Distance; };
    if (!IsFree(point, sowing.Room) || std::any_of(own.begin(), own.end(), isClose)) continue;
    // The rotation counts plants placed, not attempts: with two models, the third plant uses the
    // first model again.
    _things.push_back({sowing.Models[own.size() % sowing.Models.size()], Standing(point, degrees, scale)});
    own.push_back(point);
    if (sowing.Shade > 0)
      _ground->AddBlot({.Center = point, .Size = glm::vec2(sowing.Shade * scale), .Strength = 0.5f});
  }
  // Later sowings keep clear of these plants in proportion to their Shade.
  for (const glm::vec2 point : own) {
    Footprint plant;
    plant.Shape = ColliderShape::Circle;
    plant.Center = point;
    plant.Half = glm::vec2(sowing.Shade / 4);
    _standing.push_back(plant);
  }
}

bool Landscape::IsFree(glm::vec2 point, float room) const {
  const GroundDescription& ground = _ground->Description();
  for (const auto& path : ground.Paths)
    for (std::size_t i = 1; i < path.Points.size(); ++i)
      if (DistanceToLine(point, path.Points[i - 1], path.Points[i]) < path.Width / 2 + room) return false;
  for (const auto& area : ground.Areas) {
    // Expressed as a footprint so that turned areas are measured in the same way as the obstacles
    // below.
    Footprint place;
    place.Center = area.Center;
    place.Half = area.Size / 2.f;
    place.Right = {std::cos(glm::radians(area.Turn)), std::sin(glm::radians(area.Turn))};
    glm::vec2 away;
    if (place.Distance(point, away) < room) return false;
  }
  glm::vec2 away;
  return std::none_of(_standing.begin(), _standing.end(),
                      [&](const Footprint& thing) { return thing.Distance(point, away) < room; });
}

void Landscape::AddTo(DrawList& list) {
  // Filled once and matched to _things by index, so nothing may be added to _things after the
  // first call.
  if (_models.empty())
    for (const Thing& thing : _things) _models.push_back(Models::Get(thing.Model));
  const DrawStyle style{.Layer = std::uint8_t(Owner().Layer())};
  for (std::size_t i = 0; i < _things.size(); ++i) list.Add(*_models[i], _things[i].Place, style);
}

}  // namespace Engine
