/*
 * Merges polygons into one walkable area and answers questions about its height and edge.
 * SetPieces() replaces all data: it stores the pieces, then AddEdges() cuts each side where other
 * outlines meet it and keeps the stretches with no ground behind them. The pieces must be complete
 * before that, because each is compared with the others. HeightAt() tests the polygons, while
 * Distance() and HasEdgeIn() search the kept edges.
 */
#include "engine/physics/GroundPlan.h"

#include <algorithm>
#include <limits>

#include <glm/geometric.hpp>

namespace Engine {
namespace {

// Pieces closer than this count as joined, because authored edges rarely match exactly.
constexpr float Seam = 0.01f;

float Cross(glm::vec2 a, glm::vec2 b) { return a.x * b.y - a.y * b.x; }

// Even-odd rule: a ray from the point towards +x crosses an odd number of sides if the point is
// inside, whichever way round the corners run.
bool IsInside(const std::vector<glm::vec2>& outline, glm::vec2 point) {
  bool isInside = false;
  for (std::size_t i = 0, before = outline.size() - 1; i < outline.size(); before = i++) {
    const glm::vec2 a = outline[before], b = outline[i];
    // A horizontal side fails the first test, so the division is never by zero.
    if ((a.y > point.y) != (b.y > point.y) && point.x < a.x + (point.y - a.y) / (b.y - a.y) * (b.x - a.x))
      isInside = !isInside;
  }
  return isInside;
}

// Shoelace formula: the sum is twice the signed area, so {0, 0}, {1, 0}, {0, 1} gives 1 and is
// counter-clockwise.
bool IsCounterClockwise(const std::vector<glm::vec2>& outline) {
  float area = 0;
  for (std::size_t i = 0, before = outline.size() - 1; i < outline.size(); before = i++)
    area += Cross(outline[before], outline[i]);
  return area > 0;
}

}  // namespace

void GroundPlan::SetPieces(std::vector<Piece> pieces) {
  std::erase_if(pieces, [](const Piece& piece) { return piece.Outline.size() < 3; });
  _pieces = std::move(pieces);
  _edges.clear();
  ++_version;
  for (auto& piece : _pieces) AddEdges(piece);
}

// Adds the segments of the piece's outline that don't border on or lie inside another piece.
void GroundPlan::AddEdges(const Piece& piece) {
  const float side = IsCounterClockwise(piece.Outline) ? 1.f : -1.f;
  for (std::size_t i = 0, before = piece.Outline.size() - 1; i < piece.Outline.size(); before = i++) {
    const glm::vec2 from = piece.Outline[before], way = piece.Outline[i] - from;
    const float length = glm::length(way);
    if (length < 1e-4f) continue;
    // The inside lies to the left of a counter-clockwise side: way {2, 0} gives {0, 1}. For the
    // other winding, `side` flips it.
    const glm::vec2 inward = glm::vec2(-way.y, way.x) / length * side;

    std::vector<float> cuts{0, 1};
    for (auto& other : _pieces) {
      if (&other == &piece) continue;
      for (std::size_t j = 0, last = other.Outline.size() - 1; j < other.Outline.size(); last = j++) {
        // Solves way * t = start + line * s. For way {4, 0}, start {1, -1} and line {0, 2}, slant
        // is 8, s is 4 / 8 = 0.5, which is on the other side, and the cut t is 2 / 8 = 0.25.
        const glm::vec2 start = other.Outline[last] - from, line = other.Outline[j] - other.Outline[last];
        const float slant = Cross(way, line);
        // Collinear outlines have no intersection point; cut at the other outline's corners.
        if (std::abs(slant) < 1e-5f * length * glm::length(line))
          cuts.push_back(glm::dot(start, way) / (length * length));
        else if (const float at = Cross(start, way) / slant; at >= -1e-4f && at <= 1 + 1e-4f)
          cuts.push_back(Cross(start, line) / slant);
      }
    }
    std::sort(cuts.begin(), cuts.end());
    float start = 0;
    for (float end : cuts) {
      // Cuts may repeat, and those of collinear outlines may lie outside 0 to 1.
      if (end <= start || start >= 1) continue;
      end = std::min(end, 1.f);
      // One point decides for the whole stretch between two cuts. It lies Seam outside this piece,
      // so a gap of 0.005 to a neighbour is bridged.
      const glm::vec2 behind = from + way * ((start + end) / 2) - inward * Seam;
      const bool goesOn = std::any_of(_pieces.begin(), _pieces.end(), [&](const Piece& other) {
        return &other != &piece && IsInside(other.Outline, behind);
      });
      // Cuts that differ only by rounding give an edge without length, whose distance would be NaN.
      const Edge edge{from + way * start, from + way * end, inward};
      if (!goesOn && edge.From != edge.To) _edges.push_back(edge);
      start = end;
    }
  }
}

std::optional<float> GroundPlan::HeightAt(glm::vec2 point) const {
  std::optional<float> height;
  for (auto& piece : _pieces)
    if ((!height || piece.Height > *height) && IsInside(piece.Outline, point)) height = piece.Height;
  return height;
}

// A point in a narrow gap between joined pieces is in neither of them; without the extra tries
// Distance() would call it outside.
bool GroundPlan::ContainsNearly(glm::vec2 point) const {
  return Contains(point) || Contains(point + glm::vec2(Seam, 0)) || Contains(point - glm::vec2(Seam, 0)) ||
         Contains(point + glm::vec2(0, Seam)) || Contains(point - glm::vec2(0, Seam));
}

float GroundPlan::Distance(glm::vec2 point, glm::vec2& inward) const {
  // Without edges the result keeps this magnitude and `inward` stays zero.
  float nearest = std::numeric_limits<float>::max();
  const bool isInside = ContainsNearly(point);
  inward = {0, 0};
  for (auto& edge : _edges) {
    const glm::vec2 way = edge.To - edge.From;
    const float share = std::clamp(glm::dot(point - edge.From, way) / glm::dot(way, way), 0.f, 1.f);
    const glm::vec2 offset = point - (edge.From + way * share);
    const float distance = glm::length(offset);
    if (distance >= nearest) continue;
    nearest = distance;
    // The offset leads from the edge to the point, which is inward only if the point is inside. On
    // the edge it has no usable direction, so the edge's own normal is taken.
    inward = distance > 1e-5f ? offset / (isInside ? distance : -distance) : edge.Inward;
  }
  return isInside ? nearest : -nearest;
}

bool GroundPlan::HasEdgeIn(glm::vec2 low, glm::vec2 high) const {
  return std::any_of(_edges.begin(), _edges.end(), [&](const Edge& edge) {
    const glm::vec2 least = glm::min(edge.From, edge.To), most = glm::max(edge.From, edge.To);
    return least.x <= high.x && most.x >= low.x && least.y <= high.y && most.y >= low.y;
  });
}

}  // namespace Engine
