/*
 * Builds indexed triangle meshes from points around the origin, raised by one before scaling so
 * that the lowest lies at y = 0. Box faces have their own four vertices, because each corner needs
 * three normals.
 */
#include "engine/model/Shapes.h"

#include <glm/gtc/constants.hpp>

namespace Engine {

Model::Mesh MakeBox(glm::vec3 size, glm::vec3 color) {
  Model::Mesh mesh;
  for (int axis = 0; axis < 3; ++axis)
    for (float side : {-1.f, 1.f}) {
      glm::vec3 normal(0), u(0), v(0);
      normal[axis] = side;
      // With `side` in u, u cross v equals the normal on both sides, so opposite faces wind alike
      // seen from outside.
      u[(axis + 1) % 3] = side;
      v[(axis + 2) % 3] = 1;
      const uint32_t first = uint32_t(mesh.Vertices.size());
      for (glm::vec2 corner : {glm::vec2(-1, -1), glm::vec2(1, -1), glm::vec2(1, 1), glm::vec2(-1, 1)})
        mesh.Vertices.push_back(Model::MakeVertex(
            (normal + u * corner.x + v * corner.y + glm::vec3(0, 1, 0)) * size * 0.5f, normal, color));
      for (uint32_t corner : {0, 1, 2, 0, 2, 3}) mesh.Indices.push_back(first + corner);
    }
  return mesh;
}

Model::Mesh MakeBall(float radius, glm::vec3 color, int rings) {
  Model::Mesh mesh;
  const int around = rings * 2;
  // Both loops include their end. The last column repeats the first, so i + 1 needs no wrapping: 8
  // rings give 9 rows of 17 vertices.
  for (int ring = 0; ring <= rings; ++ring)
    for (int i = 0; i <= around; ++i) {
      const float down = glm::pi<float>() * float(ring) / float(rings);
      const float turn = glm::two_pi<float>() * float(i) / float(around);
      const glm::vec3 normal(std::sin(down) * std::cos(turn), std::cos(down), std::sin(down) * std::sin(turn));
      mesh.Vertices.push_back(Model::MakeVertex((normal + glm::vec3(0, 1, 0)) * radius, normal, color));
    }
  for (uint32_t ring = 0; ring < uint32_t(rings); ++ring)
    for (uint32_t i = 0; i < uint32_t(around); ++i) {
      // b lies one ring below a: with 8 rings, a = 0 gives b = 17.
      const uint32_t a = ring * uint32_t(around + 1) + i, b = a + uint32_t(around + 1);
      for (uint32_t corner : {a, a + 1, b, a + 1, b + 1, b}) mesh.Indices.push_back(corner);
    }
  return mesh;
}

}  // namespace Engine
