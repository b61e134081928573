/*
 * Finds hexes by cell, by world position and by adjacency. All lookups end in
 * TryGetHexByCellPos(), which uses a map from column and row to the position in the hex list.
 */
#include "game/metamap/grid/HexMapGrid.h"

#include "game/metamap/grid/HexCell.h"
#include "game/metamap/hexes/BaseHex.h"

namespace Tidewell {

void HexMapGrid::DescribeFields(FieldList<HexMapGrid>& f) {
  FIELD(_cellSize).Range(0.1, 100).Tip("width and depth of a hex");
  FIELD(_gridHexes);
}

BaseHex* HexMapGrid::TryGetHexByCellPos(glm::ivec3 cellPos) const {
  // Built once, so hexes whose cell changes later are still found at the old one. If two hexes
  // share a cell, the later in the list wins.
  if (_indexByCell.empty()) {
    for (std::size_t i = 0; i < _gridHexes.size(); ++i) {
      const glm::ivec3 cell = _gridHexes[i]->GridCellPos();
      _indexByCell[{cell.x, cell.y}] = i;
    }
  }
  const auto found = _indexByCell.find({cellPos.x, cellPos.y});
  // The key leaves out z, so a cell off the grid's plane is rejected here.
  return found == _indexByCell.end() || cellPos.z != 0 ? nullptr : _gridHexes[found->second].Get();
}

BaseHex* HexMapGrid::TryGetHexByWorldPos(glm::vec3 worldPos) const {
  return TryGetHexByCellPos(CellAt(worldPos, _cellSize));
}

std::vector<BaseHex*> HexMapGrid::GetNeighbourHexes(const BaseHex& targetHex) const {
  std::vector<BaseHex*> neighbours;
  GetNeighbourHexesNonAlloc(targetHex, neighbours);
  return neighbours;
}

void HexMapGrid::GetNeighbourHexesNonAlloc(const BaseHex& targetHex, std::vector<BaseHex*>& neighbours) const {
  neighbours.clear();
  // Cells without a hex are skipped, so a position in the result does not tell the direction.
  for (const glm::ivec3 cell : NeighbourCells(targetHex.GridCellPos()))
    if (BaseHex* hex = TryGetHexByCellPos(cell)) neighbours.push_back(hex);
}

Bounds HexMapGrid::GetHexesBounds(std::span<const Link<BaseHex>> hexes) const {
  if (hexes.empty()) return {};
  const auto cellBounds = [this](const Link<BaseHex>& hex) {
    return Bounds{CellCenter(hex->GridCellPos(), _cellSize), {_cellSize.x, 0, _cellSize.y}};
  };
  // Starting from a real cell keeps the world's origin out of the box.
  Bounds bounds = cellBounds(hexes.front());
  for (const Link<BaseHex>& hex : hexes) bounds.Encapsulate(cellBounds(hex));
  return bounds;
}

}  // namespace Tidewell
