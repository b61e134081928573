#pragma once
#include <algorithm>
#include <array>
#include <cmath>
#include <vector>

#include <glm/vec2.hpp>

namespace Engine {

class Collider;

// Finds what may lie near a place, without asking everything there is. The squares repeat every 256 units, so the world
// has no edge here; whoever asks looks at the exact place anyway.
class ColliderGrid {
 public:
  struct Squares {
    int left = 0, right = -1, near = 0, far = -1;
    bool operator==(const Squares&) const = default;
  };
  static Squares Around(glm::vec2 center, glm::vec2 reach) {
    Squares around{Index(center.x - reach.x), Index(center.x + reach.x), Index(center.y - reach.y),
                   Index(center.y + reach.y)};
    // Once around is everywhere.
    around.right = std::min(around.right, around.left + Count - 1);
    around.far = std::min(around.far, around.near + Count - 1);
    return around;
  }

  void Add(Collider& collider, const Squares& squares) {
    ForEachSquare(squares, [&](auto& square) { square.push_back(&collider); });
  }
  void Remove(Collider& collider, const Squares& squares) {
    ForEachSquare(squares, [&](auto& square) { std::erase(square, &collider); });
  }
  // Names a collider once for each square that it shares with the place.
  template <class Visit>
  void ForEach(const Squares& squares, Visit visit) {
    ForEachSquare(squares, [&](auto& square) {
      for (Collider* collider : square) visit(*collider);
    });
  }

 private:
  static constexpr int Count = 64;
  static constexpr float Size = 4;
  static int Index(float place) { return static_cast<int>(std::floor(std::clamp(place, -1e6f, 1e6f) / Size)); }

  template <class Visit>
  void ForEachSquare(const Squares& squares, Visit visit) {
    for (int z = squares.near; z <= squares.far; ++z)
      for (int x = squares.left; x <= squares.right; ++x) visit(_squares[(z & (Count - 1)) * Count + (x & (Count - 1))]);
  }

  std::array<std::vector<Collider*>, Count * Count> _squares;
};

}  // namespace Engine
