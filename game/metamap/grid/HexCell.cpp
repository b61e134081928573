/*
 * Converts between cells of the hex grid and world positions, and lists adjacent cells. CellAt
 * inverts CellCenter, and both take the half-cell shift of odd rows from RowShift, so they must
 * keep using the same shift.
 */
#include "game/metamap/grid/HexCell.h"

#include "engine/core/Rounding.h"

namespace Tidewell {

namespace {

using Offsets = std::array<glm::ivec3, 6>;
const Offsets EvenRowNeighbourOffsetIndexes{{{0, -1, 0}, {0, 1, 0}, {-1, 0, 0}, {1, 0, 0}, {-1, -1, 0}, {-1, 1, 0}}};
const Offsets OddRowNeighbourOffsetIndexes{{{1, -1, 0}, {1, 1, 0}, {-1, 0, 0}, {1, 0, 0}, {0, -1, 0}, {0, 1, 0}}};

constexpr float RowPitch = 0.75f;  // of a hex's depth

// Not `row % 2`, which is -1 for negative odd rows.
bool IsOdd(int row) { return (row & 1) != 0; }
float RowShift(int row) { return IsOdd(row) ? 0.5f : 0; }

}  // namespace

std::array<glm::ivec3, 6> NeighbourCells(glm::ivec3 cell) {
  // Parity picks the table because odd rows sit half a cell further right: cell (2, 1, 0) touches
  // columns 2 and 3 in rows 0 and 2.
  Offsets cells = IsOdd(cell.y) ? OddRowNeighbourOffsetIndexes : EvenRowNeighbourOffsetIndexes;
  for (glm::ivec3& offset : cells) offset += cell;
  return cells;
}

glm::vec3 CellCenter(glm::ivec3 cell, glm::vec2 cellSize) {
  return {(static_cast<float>(cell.x) + RowShift(cell.y)) * cellSize.x, 0,
          static_cast<float>(cell.y) * RowPitch * cellSize.y};
}

glm::ivec3 CellAt(glm::vec3 position, glm::vec2 cellSize) {
  position.y = 0;
  const auto closestInRow = [&](int row) {
    return glm::ivec3(Round::HalfAwayFromZero(position.x / cellSize.x - RowShift(row)), row, 0);
  };
  // The point lies between the centre lines of two rows, so its hex is in one of them. With cells
  // of 3.29 by 3.8, rows are 2.85 apart: for x 1.6, z 2 the candidates are (0, 0, 0), about 2.56
  // away, and (0, 1, 0), about 0.85 away, which wins.
  const int rowBelow = Round::Floor(position.z / (RowPitch * cellSize.y));
  const glm::ivec3 below = closestInRow(rowBelow), above = closestInRow(rowBelow + 1);
  const auto distance = [&](glm::ivec3 cell) { return glm::distance(CellCenter(cell, cellSize), position); };
  return distance(below) <= distance(above) ? below : above;
}

std::string CellToText(glm::ivec3 cell) { return Format("({0}, {1}, {2})", cell.x, cell.y, cell.z); }

}  // namespace Tidewell
