#include "engine/model/MeshSimplifier.h"
#include "engine/model/Shapes.h"

namespace Engine {
namespace {

size_t Triangles(const Model::Mesh& mesh) { return mesh.Indices.size() / 3; }

// A flat square of `cells` x `cells` quads; `color` gives the colour at each grid point.
Model::Mesh MakeGrid(int cells, const std::function<glm::vec3(int x, int z)>& color) {
  Model::Mesh mesh;
  for (int z = 0; z <= cells; ++z)
    for (int x = 0; x <= cells; ++x)
      mesh.Vertices.push_back(Model::MakeVertex(glm::vec3(x, 0, z) / float(cells), {0, 1, 0}, color(x, z)));
  for (int z = 0; z < cells; ++z)
    for (int x = 0; x < cells; ++x)
      for (const int offset : {0, cells + 1, 1, 1, cells + 1, cells + 2})
        mesh.Indices.push_back(uint32_t(z * (cells + 1) + x + offset));
  return mesh;
}

TEST(MeshSimplifierTest, BallLosesTrianglesButStaysNearItsSurfaceAndFacesOutwards) {
  const float tolerances[] = {0.005f, 0.02f, 0.05f};
  const Model::Mesh ball = MakeBall(1, {1, 1, 1}, 40);
  const auto levels = SimplifyMesh(ball, tolerances, SimplifyFor::Shadow);

  size_t before = Triangles(ball);
  for (size_t level = 0; level < levels.size(); ++level) {
    const Model::Mesh& mesh = levels[level];
    EXPECT_LT(Triangles(mesh), before * 3 / 4);
    before = Triangles(mesh);
    float volume = 0;
    for (size_t i = 0; i < mesh.Indices.size(); i += 3) {
      const auto corner = [&](size_t k) { return mesh.Vertices[mesh.Indices[i + k]].Position - glm::vec3(0, 1, 0); };
      EXPECT_GT(glm::length(corner(0) + corner(1) + corner(2)) / 3, 1 - 3 * tolerances[level]);
      volume += glm::dot(corner(0), glm::cross(corner(1), corner(2))) / 6;
    }
    EXPECT_NEAR(volume, 4.19f, 4.19f * 4 * tolerances[level]) << "no holes, and no triangle turned over";
  }
}

TEST(MeshSimplifierTest, PlainSquareBecomesTwoTrianglesWithItsCorners) {
  const float tolerance[] = {0.01f};
  const auto plain = SimplifyMesh(MakeGrid(8, [](int, int) { return glm::vec3(1); }), tolerance, SimplifyFor::Shading);

  EXPECT_EQ(Triangles(plain[0]), 2u);
  for (const Model::Vertex& vertex : plain[0].Vertices) EXPECT_EQ(glm::fract(vertex.Position), glm::vec3(0));
}

TEST(MeshSimplifierTest, PaintedSpotSurvivesForShadingButNotForShadows) {
  const float tolerance[] = {0.01f};
  const Model::Mesh spotted = MakeGrid(8, [](int x, int z) { return glm::vec3(x == 3 && z == 4 ? 0 : 1); });
  const auto isDark = [](const Model::Vertex& vertex) { return vertex.Color[0] == 0; };

  EXPECT_TRUE(std::ranges::any_of(SimplifyMesh(spotted, tolerance, SimplifyFor::Shading)[0].Vertices, isDark));
  EXPECT_EQ(Triangles(SimplifyMesh(spotted, tolerance, SimplifyFor::Shadow)[0]), 2u);
}

}  // namespace
}  // namespace Engine
