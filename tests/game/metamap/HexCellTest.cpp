/*
 * Checks the geometry that maps points to hexagonal cells and back, then the lookup and rounding
 * of the coefficients used for hex upgrades. The geometry tests go from cell to center and return
 * through CellAt.
 */
#include "game/metamap/grid/HexCell.h"

#include <gtest/gtest.h>

#include "game/metamap/grid/Coefficients.h"
#include "game/metamap/production/CurrenciesProducerHexUpgradesConfig.h"

namespace Tidewell {
namespace {

// The width is the height times half the square root of 3, as in a regular hexagon standing on its
// tip.
constexpr glm::vec2 CellSize{3.2909f, 3.8f};

TEST(HexCell, NeighboursAreSixDifferentCellsOneWidthAwayAndMeetHalfwayBetweenTheCenters) {
  for (const glm::ivec3 cell : {glm::ivec3(0, 0, 0), {2, 1, 0}, {-3, -1, 0}, {1, -2, 0}}) {
    SCOPED_TRACE(CellToText(cell));
    const glm::vec3 center = CellCenter(cell, CellSize);
    std::set<std::string> different;
    for (const glm::ivec3 neighbour : NeighbourCells(cell)) {
      const glm::vec3 other = CellCenter(neighbour, CellSize);
      different.insert(CellToText(neighbour));
      EXPECT_NEAR(glm::distance(center, other), CellSize.x, 0.01f);
      // Points just before and just after the midpoint must fall on different sides of the shared
      // edge.
      EXPECT_EQ(CellAt(glm::mix(center, other, 0.49f), CellSize), cell);
      EXPECT_EQ(CellAt(glm::mix(center, other, 0.51f), CellSize), neighbour);
    }
    EXPECT_EQ(different.size(), 6u);
  }
}

TEST(HexCell, ATipBelongsToItsOwnCellAlthoughItReachesIntoTheNextRow) {
  EXPECT_EQ(CellAt({0, 5, 0.48f * CellSize.y}, CellSize), glm::ivec3(0));
  // At this x the slanted edge is at 0.4 of the height, so 0.48 lies in the next row.
  EXPECT_EQ(CellAt({0.2f * CellSize.x, 0, 0.48f * CellSize.y}, CellSize), glm::ivec3(0, 1, 0));
}

TEST(CoefficientLookup, AListThatIsTooShortYieldsItsLastEntryAndOneError) {
  int errors = 0;
  Log::Listen([&](LogLevel level, const std::string&) { errors += level >= LogLevel::Error; });
  const std::vector<CoinsProducerHexCoefficientsConfigData> list{{1, 2}, {3, 4}};
  const CoefficientLookup lookup;
  EXPECT_EQ(lookup.At(list, 0).UpgradeCostCoefficient, 2);
  // Both indexes miss, but the same lookup object reports only once.
  for (const int index : {2, 9}) EXPECT_EQ(lookup.At(list, index).UpgradeCostCoefficient, 4);
  Log::Listen({});
  EXPECT_EQ(errors, 1);
}

// In single precision 25 * 0.1f is exactly 2.5 and goes to 2. Likewise 22.5 goes to 22 and 7.5 to
// 8.
TEST(ScaleByCoefficient, RoundsTheSinglePrecisionProductHalfToEven) {
  EXPECT_EQ(ScaleByCoefficient(25, 0.1f), 2);
  EXPECT_EQ(ScaleByCoefficient(15, 1.5f), 22);
  EXPECT_EQ(ScaleByCoefficient(5, 1.5f), 8);
}

}  // namespace
}  // namespace Tidewell
