#pragma once
#include "game/Game.h"

#include <array>

namespace Tidewell {

// Geometry of the hexagonal grid. A cell is (column, row, 0). Rows run along the world's z axis, and odd rows are
// shifted half a cell towards +x. `cellSize` is a hex's width between opposite edges and its depth between tips.

// The six adjacent cells, in the order in which neighbours are reported.
std::array<glm::ivec3, 6> NeighbourCells(glm::ivec3 cell);
glm::vec3 CellCenter(glm::ivec3 cell, glm::vec2 cellSize);
// The cell that contains `position`; the height is ignored.
glm::ivec3 CellAt(glm::vec3 position, glm::vec2 cellSize);
// "(3, -2, 0)", as used in analytics and logs.
std::string CellToText(glm::ivec3 cell);

}  // namespace Tidewell
