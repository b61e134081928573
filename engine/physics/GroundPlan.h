#pragma once
#include <optional>
#include <vector>

#include <glm/vec2.hpp>

namespace Engine {

// Where one can walk at all, seen from above: pieces that overlap or lie side by side are one ground with one edge.
class GroundPlan {
 public:
  struct Piece {
    std::vector<glm::vec2> Outline;
    float Height = 0;
    bool operator==(const Piece&) const = default;
  };

  void SetPieces(std::vector<Piece> pieces);
  const std::vector<Piece>& Pieces() const { return _pieces; }
  // Another one after every change.
  int Version() const { return _version; }
  // No ground at all means that nobody drew an edge, not that there is no place to stand.
  bool IsEmpty() const { return _pieces.empty(); }

  bool Contains(glm::vec2 point) const { return HeightAt(point).has_value(); }
  // Of the highest piece there.
  std::optional<float> HeightAt(glm::vec2 point) const;
  // To the edge, less than 0 outside of it. `inward` is the direction that leads away from the edge, or back.
  float Distance(glm::vec2 point, glm::vec2& inward) const;
  // Whether the edge comes so close to a rectangle.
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
