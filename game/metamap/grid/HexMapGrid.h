#pragma once
#include "game/foundation/util/Bounds.h"

#include <span>

namespace Tidewell {

class BaseHex;

// Spatial index of the map's hexes. The grid's object must stand unrotated at the world's origin.
class HexMapGrid : public Component {
 public:
  DECLARE_FIELDS(HexMapGrid);

  glm::vec2 CellSize() const { return _cellSize; }
  const std::vector<Link<BaseHex>>& Hexes() const { return _gridHexes; }
  int TotalHexesCount() const { return static_cast<int>(_gridHexes.size()); }

  // Both return null where no hex stands.
  BaseHex* TryGetHexByCellPos(glm::ivec3 cellPos) const;
  BaseHex* TryGetHexByWorldPos(glm::vec3 worldPos) const;

  std::vector<BaseHex*> GetNeighbourHexes(const BaseHex& targetHex) const;
  // Clears and refills `neighbours`.
  void GetNeighbourHexesNonAlloc(const BaseHex& targetHex, std::vector<BaseHex*>& neighbours) const;
  // The box around the hexes' cells; it has no height. An empty list gives an empty box at the origin.
  Bounds GetHexesBounds(std::span<const Link<BaseHex>> hexes) const;

 private:
  glm::vec2 _cellSize{3.29f, 3.8f};
  std::vector<Link<BaseHex>> _gridHexes;
  mutable std::map<std::pair<int, int>, std::size_t> _indexByCell;  // built on first use, when the links are connected
};

}  // namespace Tidewell
