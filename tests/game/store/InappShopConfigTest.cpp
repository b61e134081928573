#include "game/store/shop/InappShopConfig.h"

namespace Tidewell {
namespace {

TEST(InappShopConfigTest, RisingPriceComesFromTheFirstRangeThatCoversTheCount) {
  struct Case {
    int BasePrice;
    std::vector<LootBoxWithProgressionCostModel::RangeModel> Ranges;
    int BuyCount, Expected;
  };
  const std::vector<LootBoxWithProgressionCostModel::RangeModel> ranges{{2, 1}, {5, 1.5f}, {10, 2.25f}};
  for (const Case& test : std::vector<Case>{
           {100, ranges, 2, 100},
           {100, ranges, 3, 150},
           {100, ranges, 11, 225},           // beyond the last range
           {99, ranges, 5, 148},             // truncated
           {100, {{9, 2}, {1, 3}}, 0, 200},  // an earlier, wider range hides the later one
           {100, {{0, 1.15f}}, 0, 115},      // 114 in double precision
           {10, {{0, 0.7f}}, 0, 7},          // 6 in double precision
           {100, {}, 4, 100},
       }) {
    LootBoxWithProgressionCostModel box;
    box.Price = test.BasePrice;
    box.CostProgression = test.Ranges;
    EXPECT_EQ(box.GetPrice(test.BuyCount), test.Expected) << test.BasePrice << " after " << test.BuyCount;
  }
}

}  // namespace
}  // namespace Tidewell
