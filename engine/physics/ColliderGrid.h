#pragma once
#include <algorithm>
#include <array>
#include <cmath>
#include <vector>

#include <glm/vec2.hpp>

namespace Engine {

class Collider;

// Finds what may lie near a place, without asking everything there is. The squares repeat every 256 units, so the world
// has no edge here.
class ColliderGrid {
 public:
  struct Box {
    glm::vec2 low{0}, high{0};
    static Box Around(glm::vec2 center, glm::vec2 reach) { return {center - reach, center + reach}; }
    bool Touches(const Box& other) const {
      return low.x <= other.high.x && high.x >= other.low.x && low.y <= other.high.y && high.y >= other.low.y;
    }
  };

  void Add(Collider& collider, const Box& box) {
    ForEachSquare(box, [&](auto& square) { square.push_back({box, &collider}); });
  }
  // The box must be the one with which it was added.
  void Remove(Collider& collider, const Box& box) {
    ForEachSquare(box, [&](auto& square) {
      std::erase_if(square, [&](const Entry& entry) { return entry.collider == &collider; });
    });
  }
  // Names a collider once for each square that it shares with the place.
  template <class Visit>
  void ForEach(const Box& place, Visit visit) {
    ForEachSquare(place, [&](auto& square) {
      for (const Entry& entry : square)
        if (entry.box.Touches(place)) visit(*entry.collider);
    });
  }

 private:
  struct Entry {
    Box box;
    Collider* collider;
  };
  static constexpr int Count = 64;
  static constexpr float Size = 4;
  static int Index(float place) { return static_cast<int>(std::floor(std::clamp(place, -1e6f, 1e6f) / Size)); }

  template <class Visit>
  void ForEachSquare(const Box& box, Visit visit) {
    const int left = Index(box.low.x), near = Index(box.low.y);
    // Once around is everywhere.
    const int right = std::min(Index(box.high.x), left + Count - 1);
    const int far = std::min(Index(box.high.y), near + Count - 1);
    for (int z = near; z <= far; ++z)
      for (int x = left; x <= right; ++x) visit(_squares[(z & (Count - 1)) * Count + (x & (Count - 1))]);
  }

  std::array<std::vector<Entry>, Count * Count> _squares;
};

}  // namespace Engine
