#pragma once
#include <algorithm>
#include <array>
#include <cmath>
#include <vector>

#include <glm/vec2.hpp>

namespace Engine {

class Collider;

// Spatial hash for broad-phase queries; it doesn't own the colliders. Cell coordinates wrap every 256 units, so the
// world is unbounded.
class ColliderGrid {
 public:
  struct Box {
    glm::vec2 Low{0}, High{0};
    static Box Around(glm::vec2 center, glm::vec2 reach) { return {center - reach, center + reach}; }
    bool Touches(const Box& other) const {
      return Low.x <= other.High.x && High.x >= other.Low.x && Low.y <= other.High.y && High.y >= other.Low.y;
    }
  };

  void Add(Collider& collider, const Box& box) {
    ForEachSquare(box, [&](auto& square) { square.push_back({box, &collider}); });
  }
  // `box` must equal the one passed to Add().
  void Remove(Collider& collider, const Box& box) {
    ForEachSquare(box, [&](auto& square) {
      std::erase_if(square, [&](const Entry& entry) { return entry.Collider == &collider; });
    });
  }
  // Visits a collider once per cell that it shares with `place`, so callers must skip duplicates.
  template <class Visit>
  void ForEach(const Box& place, Visit visit) {
    ForEachSquare(place, [&](auto& square) {
      for (const Entry& entry : square)
        if (entry.Box.Touches(place)) visit(*entry.Collider);
    });
  }

 private:
  struct Entry {
    Box Box;
    Collider* Collider;
  };
  static constexpr int Count = 64;
  static constexpr float Size = 4;
  static int Index(float place) { return static_cast<int>(std::floor(std::clamp(place, -1e6f, 1e6f) / Size)); }

  template <class Visit>
  void ForEachSquare(const Box& box, Visit visit) {
    const int left = Index(box.Low.x), near = Index(box.Low.y);
    // Cells wrap around, so Count of them cover a whole axis.
    const int right = std::min(Index(box.High.x), left + Count - 1);
    const int far = std::min(Index(box.High.y), near + Count - 1);
    for (int z = near; z <= far; ++z)
      for (int x = left; x <= right; ++x) visit(_squares[(z & (Count - 1)) * Count + (x & (Count - 1))]);
  }

  std::array<std::vector<Entry>, Count * Count> _squares;
};

}  // namespace Engine
