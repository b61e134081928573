#include "engine/EngineComponents.h"
#include "engine/motion/Landscape.h"
#include "engine/motion/ModelView.h"
#include "engine/world/Template.h"
#include "tests/engine/TestWorld.h"

namespace Engine {
namespace {

class LandscapeTest : public TestWorld {
 protected:
  LandscapeTest() { AddEngineComponents(); }

  Landscape& Make(const std::string& settings, const std::string& children) {
    Problems problems;
    land = Template::FromText(R"({
      "components": {
        "GroundView": { "_ground": { "Paths": [{ "Points": [[-10, 0], [10, 0]], "Width": 2 }] } },
        "Landscape": { "_ground": ".", )" +
                                  settings + R"( } },
      "children": { )" + children +
                                  " } }",
                              "land", problems);
    for (auto& problem : problems) ADD_FAILURE() << problem.ToText();
    return *land->Instantiate(scene->GetContainer())->Get<Landscape>();
  }
  static glm::vec2 PlaceOf(const Landscape::Thing& thing) { return {thing.Place[3].x, thing.Place[3].z}; }

  Ref<Template> land;
};

TEST_F(LandscapeTest, PlantsKeepClearOfPathsInactiveBuildingsAndEachOther) {
  auto& landscape = Make(R"("_sowings": [
      { "Models": ["GrassTuft"], "From": [-10, -10], "To": [10, 10], "Count": 2000, "Room": 0.5, "Distance": 0.4 }])",
                         R"("Shop": { "position": [5, 0, 5], "active": false,
      "children": { "House": { "components": { "Collider": { "_size": [4, 2, 4] } } } } })");
  ASSERT_GT(landscape.Things().size(), 300u);
  for (auto& plant : landscape.Things()) {
    const glm::vec2 place = PlaceOf(plant);
    EXPECT_GE(std::abs(place.y), 1.5f) << "on the way";
    EXPECT_GE(glm::length(glm::max(glm::abs(place - 5.f) - 2.f, 0.f)), 0.5f) << "where a house is to be built";
    for (auto& other : landscape.Things())
      if (&other != &plant) EXPECT_GE(glm::distance(place, PlaceOf(other)), 0.4f);
  }
}

TEST_F(LandscapeTest, StaticModelsAndFencesAreMergedButAnimatedModelsAreNot) {
  auto& landscape = Make(R"("_fences": [{ "Points": [[0, 5], [3.3, 5], [3.3, 7.2]] }])",
                         R"("Tree": { "position": [1, 0, 9], "components": { "ModelView": { "_model": "Tree" } } },
      "Flag": { "components": { "ModelView": { "_model": "PersonClips" }, "ClipPlayer": {} } })");
  std::map<std::string, int> counts;
  for (auto& thing : landscape.Things()) ++counts[thing.Model];
  EXPECT_EQ(counts, (std::map<std::string, int>{{"Tree", 1}, {"FenceSection", 5}, {"FencePost", 1}}));
  EXPECT_FALSE(landscape.Owner().Find("Tree")->Get<ModelView>()->IsVisible());
  EXPECT_TRUE(landscape.Owner().Find("Flag")->Get<ModelView>()->IsVisible()) << "it moves";
}

}  // namespace
}  // namespace Engine
