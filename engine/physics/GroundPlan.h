#pragma once
#include <optional>
#include <vector>

#include <glm/vec2.hpp>

namespace Engine {

// The walkable area in world (x, z): the union of flat polygons, with the outer edge of that union.
class GroundPlan {
 public:
  struct Piece {
    std::vector<glm::vec2> Outline;
    float Height = 0;
    bool operator==(const Piece&) const = default;
  };

  void SetPieces(std::vector<Piece> pieces);
  const std::vector<Piece>& Pieces() const { return _pieces; }
  // Incremented by every SetPieces().
  int Version() const { return _version; }
  // CharacterController treats an empty plan as unbounded ground.
  bool IsEmpty() const { return _pieces.empty(); }

  bool Contains(glm::vec2 point) const { return HeightAt(point).has_value(); }
  // Height of the highest piece at `point`; empty outside the ground.
  std::optional<float> HeightAt(glm::vec2 point) const;
  // Signed distance to the edge, negative outside. Sets `inward` to the unit direction into the ground.
  float Distance(glm::vec2 point, glm::vec2& inward) const;
  // Conservative: true if the bounding box of any edge segment intersects the rectangle.
  bool HasEdgeIn(glm::vec2 low, glm::vec2 high) const;

 private:
  struct Edge {
    glm::vec2 From, To, Inward;
  };
  void AddEdges(const Piece& piece);
  bool ContainsNearly(glm::vec2 point) const;

  std::vector<Piece> _pieces;
  std::vector<Edge> _edges;
  int _version = 0;
};

}  // namespace Engine
