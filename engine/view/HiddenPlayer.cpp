#include "engine/view/HiddenPlayer.h"

#include <algorithm>

namespace Engine {
namespace {

// Points spread over the front of a figure whose middle is at `middle`. All places are relative to the eye.
std::vector<glm::vec3> PointsOf(glm::vec3 middle, glm::vec3 size) {
  constexpr int Columns = 4, Rows = 8;
  constexpr float Inside = 0.8f;      // of the size, because the corners are empty
  constexpr float Thickness = 0.35f;  // world units from the middle to the front
  const glm::vec3 forward = glm::normalize(middle), right = glm::normalize(glm::cross({0, 1, 0}, forward));
  std::vector<glm::vec3> points;
  for (int row = 0; row < Rows; ++row)
    for (int column = 0; column < Columns; ++column) {
      const float x = (float(column) + 0.5f) / Columns - 0.5f, y = (float(row) + 0.5f) / Rows - 0.5f;
      points.push_back(middle - forward * Thickness + right * (x * size.x * Inside) +
                       glm::vec3(0, y * size.y * Inside, 0));
    }
  return points;
}

void EraseHidden(std::vector<glm::vec3>& points, glm::vec3 a, glm::vec3 b, glm::vec3 c) {
  // The normals of the planes through the eye and an edge. They point towards the lines of sight that meet the triangle.
  const glm::vec3 ab = glm::cross(b, a), bc = glm::cross(c, b), ca = glm::cross(a, c);
  const float inPlane = glm::dot(a, bc);
  if (inPlane <= 0) return;  // faces away
  std::erase_if(points, [&](glm::vec3 point) {
    const float x = glm::dot(ab, point), y = glm::dot(bc, point), z = glm::dot(ca, point);
    // The sum grows with the distance from the eye, and is `inPlane` for each point of the triangle.
    return x >= 0 && y >= 0 && z >= 0 && x + y + z > inPlane;
  });
}

}  // namespace

float HiddenShareOfPlayer(const DrawList& list, const VisibleModels& visible, glm::vec3 eye) {
  constexpr float Tolerance = 0.1f;  // world units
  const auto role = [](const VisibleModels::Batch& batch) { return batch.Group->Role; };
  const auto player = std::ranges::find(visible.Batches(), DrawRole::Player, role);
  if (player == visible.Batches().end()) return 0;
  const DrawList::Instance& body = player->Group->Instances.front();  // batches are sorted, the tallest first
  const Model& shape = *player->Group->Shape;
  const glm::vec3 toBody = body.Center - eye;
  std::vector<glm::vec3> points = PointsOf(toBody, (shape.Maximum() - shape.Minimum()) * player->Group->LargestScale);
  const auto all = float(points.size());

  thread_local std::vector<glm::vec3> corners;
  for (const VisibleModels::Batch& batch : visible.Batches()) {
    if (role(batch) >= DrawRole::Character) break;
    for (const DrawList::Instance& thing : batch.Group->Instances) {
      const float nearest = glm::clamp(glm::dot(thing.Center - eye, toBody) / glm::dot(toBody, toBody), 0.f, 1.f);
      if (glm::distance(thing.Center, eye + toBody * nearest) > thing.Radius + body.Radius) continue;
      const Model::Mesh& mesh = batch.Levels->Shadow(Tolerance / batch.Group->LargestScale);
      corners.clear();
      for (const Model::Vertex& vertex : mesh.Vertices) {
        const auto& rows = list.Parts()[thing.FirstPart + vertex.Part].Rows;
        const glm::vec4 place(vertex.Position, 1);
        corners.push_back(glm::vec3(glm::dot(rows[0], place), glm::dot(rows[1], place), glm::dot(rows[2], place)) -
                          eye);
      }
      for (size_t i = 0; i < mesh.Indices.size(); i += 3)
        EraseHidden(points, corners[mesh.Indices[i]], corners[mesh.Indices[i + 1]], corners[mesh.Indices[i + 2]]);
    }
  }
  return 1 - float(points.size()) / all;
}

}  // namespace Engine
