#include "game/store/bundles/InAppBundlesConfig.h"

#include "framework/core/util/CoreLogger.h"

namespace Tidewell {

void InAppBundleConfigModel::ShopNameModel::DescribeFields(FieldList<ShopNameModel>& f) {
  FIELD(LevelNumber).Name("_levelNumber").Range(1, 1000);
  FIELD(ShopName).Name("_shopName");
  FIELD(IsShowRibbon).Name("_isShowRibbon");
  FIELD(Color).Name("_color").Tip("of the ribbon");
}

void InAppBundleConfigModel::DescribeFields(FieldList<InAppBundleConfigModel>& f) {
  FIELD(ProductName).Name("_productName").Required().Tip("a ProductName of Configs/InAppConfig.json");
  FIELD(BundleUiName).Name("_bundleUiName");
  FIELD(PercentUiBonus).Name("_percentUiBonus").Range(0, 10000).Tip("only shown");
  FIELD(BackgroundSprite).Name("_backgroundSprite").Tip("a box style of data/ui/styles.json");
  FIELD(ShopNames).Name("_shopNames").Tip("one for each mall");
  FIELD(ManagerIconType).Name("_managerIconType").Required().Tip("whose portrait the card shows");
  FIELD(ConditionData).Name("_condition");
}

const InAppBundleConfigModel::ShopNameModel* InAppBundleConfigModel::GetShopNameModelByLevelNumber(
    int levelNumber) const {
  const auto found = std::ranges::find(ShopNames, levelNumber, &ShopNameModel::LevelNumber);
  if (found != ShopNames.end()) return &*found;
  CoreLogger::LogError("InAppBundleConfigModel", Format("Level {0} not configured in config", levelNumber));
  return nullptr;
}

void InAppBundlesConfig::DescribeFields(FieldList<InAppBundlesConfig>& f) {
  FIELD(RewardStockPreviewIcon).Name("_stockPreviewIcon").Model();
  FIELD(Bundles).Name("_bundles");
}

}  // namespace Tidewell
