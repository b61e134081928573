#include "game/store/bundles/InAppBundlesConfig.h"

#include "framework/core/util/CoreLogger.h"

namespace Tidewell {

void InAppBundleConfigModel::ShopNameModel::DescribeFields(FieldList<ShopNameModel>& f) {
  CONFIG_FIELD(LevelNumber).Range(1, 1000);
  CONFIG_FIELD(ShopName);
  CONFIG_FIELD(IsShowRibbon);
  CONFIG_FIELD(Color).Tip("of the ribbon");
}

void InAppBundleConfigModel::DescribeFields(FieldList<InAppBundleConfigModel>& f) {
  CONFIG_FIELD(ProductName).Required().Tip("a ProductName of Configs/InAppConfig.json");
  CONFIG_FIELD(BundleUiName);
  CONFIG_FIELD(PercentUiBonus).Range(0, 10000).Tip("only shown");
  CONFIG_FIELD(BackgroundSprite).Tip("a box style of data/ui/styles.json");
  CONFIG_FIELD(ShopNames).Tip("one for each mall");
  CONFIG_FIELD(ManagerIconType).Required().Tip("whose portrait the card shows");
  FIELD(ConditionData).Name("_condition");
}

const InAppBundleConfigModel::ShopNameModel* InAppBundleConfigModel::GetShopNameModelByLevelNumber(
    int levelNumber) const {
  const auto found = std::ranges::find(ShopNames, levelNumber, &ShopNameModel::LevelNumber);
  if (found != ShopNames.end()) return &*found;
  CoreLogger::LogError("InAppBundleConfigModel", Format("Level {0} not configured in config", levelNumber));
  return nullptr;
}

}  // namespace Tidewell
