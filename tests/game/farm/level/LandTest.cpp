#include "engine/model/Models.h"
#include "engine/motion/Landscape.h"
#include "engine/motion/ModelView.h"
#include "engine/physics/Collider.h"
#include "engine/physics/WalkableGround.h"
#include "engine/view/Scenery.h"
#include "engine/world/Template.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"
#include "game/farm/animals/AnimalContainer.h"
#include "game/farm/level/Level.h"
#include "game/farm/manufacture/ManufactureProductSource.h"
#include "game/farm/purchase/BasePurchaseArea.h"
#include "tests/framework/TestApplication.h"

#include <map>

namespace Tidewell {
namespace {

constexpr float Step = 0.25f, BodyRadius = 0.3f;
using Places = std::map<std::pair<int, int>, std::string>;  // grid cell -> the model that hides the player there

glm::vec2 PointOf(std::pair<int, int> place) { return glm::vec2(place.first, place.second) * Step; }

// The scenery of a vacant lot is gone once its building is for sale.
bool IsOnVacantLot(const Component& component) {
  return component.Owner().Path().find("/Vacant/") != std::string::npos;
}

// Flood-fills the cells reachable from the spawn point, with all objects bought.
Places WalkableFrom(const Level& farm) {
  GroundPlan ground;
  std::vector<GroundPlan::Piece> pieces;
  for (auto* piece : farm.Owner().GetAllInChildren<WalkableGround>()) pieces.push_back(piece->GetPiece());
  ground.SetPieces(pieces);
  std::vector<Footprint> solid;
  for (auto* collider : farm.Owner().GetAllInChildren<Collider>())
    if (collider->IsSolid() && !IsOnVacantLot(*collider)) solid.push_back(collider->GetFootprint());
  const auto canStand = [&](glm::vec2 point) {
    glm::vec2 away;
    return ground.Contains(point) && ground.Distance(point, away) > BodyRadius &&
           std::none_of(solid.begin(), solid.end(),
                        [&](auto& thing) { return thing.Distance(point, away) < BodyRadius; });
  };
  Places reached;
  const glm::vec3 start = farm.DefaultPlayerSpawnPos().Position();
  std::vector<std::pair<int, int>> open{{std::lround(start.x / Step), std::lround(start.z / Step)}};
  while (!open.empty()) {
    const auto place = open.back();
    open.pop_back();
    if (!canStand(PointOf(place)) || !reached.emplace(place, "").second) continue;
    for (auto [x, z] : {std::pair(1, 0), {-1, 0}, {0, 1}, {0, -1}})
      open.emplace_back(place.first + x, place.second + z);
  }
  return reached;
}

// Marks the cells at which the model is between the player's face and the camera.
void Hide(const std::string& name, const glm::mat4& matrix, Places& places) {
  const Model& model = *Models::Get(name);
  const float tilt = glm::radians(50.f), FaceHeight = 1.3f;
  const glm::vec3 towardsCamera(0, std::sin(tilt), -std::cos(tilt)), up(0, std::cos(tilt), std::sin(tilt));
  const auto seen = [&](glm::vec3 point) {
    return glm::vec3(point.x, glm::dot(point, up), glm::dot(point, towardsCamera));
  };
  const auto cross = [](glm::vec3 a, glm::vec3 b, glm::vec2 p) {
    return (b.x - a.x) * (p.y - a.y) - (b.y - a.y) * (p.x - a.x);
  };
  const auto& mesh = model.Shape();
  for (std::size_t i = 0; i + 2 < mesh.Indices.size(); i += 3) {
    glm::vec3 corners[3];
    for (int c = 0; c < 3; ++c) {
      const auto& vertex = mesh.Vertices[mesh.Indices[i + std::size_t(c)]];
      corners[c] = seen(matrix * model.RestParts()[vertex.Part] * glm::vec4(vertex.Position, 1));
    }
    const auto& [a, b, c] = corners;
    const float faceUp = FaceHeight * up.y, row = Step * up.z;
    const glm::vec3 low = glm::min(a, glm::min(b, c)), high = glm::max(a, glm::max(b, c));
    for (int x = int(std::ceil(low.x / Step)); float(x) * Step <= high.x; ++x)
      for (int z = int(std::ceil((low.y - faceUp) / row)); float(z) * row + faceUp <= high.y; ++z) {
        const auto place = places.find({x, z});
        if (place == places.end()) continue;
        const glm::vec3 face = seen({float(x) * Step, FaceHeight, float(z) * Step});
        const float ab = cross(a, b, face), bc = cross(b, c, face), ca = cross(c, a, face);
        const bool isInside = (ab >= 0 && bc >= 0 && ca >= 0) || (ab <= 0 && bc <= 0 && ca <= 0);
        const float area = ab + bc + ca;
        if (isInside && area != 0 && (bc * a.z + ca * b.z + ab * c.z) / area > face.z) place->second = name;
      }
  }
}

class Land : public Zolt::Core::TestApplication, public testing::WithParamInterface<const char*> {
 protected:
  ~Land() override { Template::ForgetAll(); }
};

TEST_P(Land, PlayerIsVisibleAndGroundEdgeIsNotFromEveryWalkableCell) {
  const auto* farm = Template::Find(GetParam())->Example<Level>();
  ASSERT_TRUE(farm);
  Places places = WalkableFrom(*farm);
  ASSERT_GT(places.size(), 3000u) << "room to walk";

  const auto& ground = farm->Owner().GetInChildren<GroundView>()->Description();
  for (auto& [place, hider] : places) {
    const glm::vec2 point = PointOf(place);
    ASSERT_TRUE(glm::all(glm::greaterThan(point - glm::vec2(6, 12), ground.Minimum)) &&
                glm::all(glm::lessThan(point + glm::vec2(7, 16), ground.Maximum)))
        << "the painted ground ends in sight of " << point.x << ", " << point.y;
  }

  auto& landscape = *farm->Owner().GetInChildren<Landscape>();
  landscape.Created();  // generates the scenery
  for (auto& thing : landscape.Things()) Hide(thing.Model, thing.Place, places);
  for (auto* view : farm->Owner().GetAllInChildren<ModelView>())
    if (!view->ModelName().empty() && !IsOnVacantLot(*view))
      Hide(view->ModelName(), view->Owner().WorldMatrix(), places);
  for (auto& [place, hider] : places)
    EXPECT_EQ(hider, "") << "hides his face at " << PointOf(place).x << ", " << PointOf(place).y;
}

// A price disappears when its building appears, and it doesn't matter which animal or which clay pit is the next.
bool MayOverlap(const SceneObject& a, const SceneObject& b) {
  const auto isPrice = [](const SceneObject& zone) { return zone.Parent()->Name() == "ForSale"; };
  const auto isAnimal = [](const SceneObject& zone) { return zone.Parent()->Get<AnimalContainer>() != nullptr; };
  const auto isSource = [](const SceneObject& zone) {
    return zone.Parent()->Get<ManufactureProductSource>() != nullptr;
  };
  return a.GetInParents<BasePurchaseArea>() == b.GetInParents<BasePurchaseArea>() &&
         (isPrice(a) || isPrice(b) || (isAnimal(a) && isAnimal(b)) || (isSource(a) && isSource(b)));
}

TEST_P(Land, NoTwoTriggerZonesOverlap) {
  const auto* farm = Template::Find(GetParam())->Example<Level>();
  ASSERT_TRUE(farm);
  const auto triggers = farm->Owner().GetAllInChildren<CancellablePlayerTrigger>();
  ASSERT_GT(triggers.size(), 30u);
  for (std::size_t i = 0; i < triggers.size(); ++i) {
    for (std::size_t j = 0; j < i; ++j) {
      const SceneObject &a = triggers[i]->Owner(), &b = triggers[j]->Owner();
      if (MayOverlap(a, b)) continue;
      EXPECT_FALSE(a.Get<Collider>()->GetFootprint().Overlaps(b.Get<Collider>()->GetFootprint()))
          << a.Path() << " and " << b.Path();
    }
  }
}

INSTANTIATE_TEST_SUITE_P(Farms, Land,
                         testing::Values("templates/farms/Farm1", "templates/farms/Farm2", "templates/farms/Farm3"));

}  // namespace
}  // namespace Tidewell
