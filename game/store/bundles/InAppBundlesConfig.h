#pragma once
#include "game/mall/conditions/MallConditionData.h"

namespace Tidewell {

// How one bundle looks and when it is offered. Its rewards are the payouts of its product in InAppConfig.
struct InAppBundleConfigModel {
  // The caption under the portrait, for one mall.
  struct ShopNameModel {
    FIELDS(ShopNameModel) {
      CONFIG_FIELD(LevelNumber).Range(1, 1000);
      CONFIG_FIELD(ShopName);
      CONFIG_FIELD(IsShowRibbon);
      CONFIG_FIELD(Color).Tip("of the ribbon");
    }
    int LevelNumber = 1;
    std::string ShopName;
    bool IsShowRibbon = true;
    Engine::Color Color;
  };

  FIELDS(InAppBundleConfigModel) {
    CONFIG_FIELD(ProductName).Required().Tip("a ProductName of Configs/InAppConfig.json");
    CONFIG_FIELD(BundleUiName);
    CONFIG_FIELD(PercentUiBonus).Range(0, 10000).Tip("only shown");
    CONFIG_FIELD(BackgroundSprite).Tip("a box style of data/ui/styles.json");
    CONFIG_FIELD(ShopNames).Tip("one for each mall");
    CONFIG_FIELD(ManagerIconType).Required().Tip("whose portrait the card shows");
    FIELD(ConditionData).Name("_condition");
  }
  // Logs an error and returns null if that mall has none.
  const ShopNameModel* GetShopNameModelByLevelNumber(int levelNumber) const;

  std::string ProductName;
  std::string BundleUiName;
  int PercentUiBonus = 0;
  std::string BackgroundSprite;
  std::vector<ShopNameModel> ShopNames;
  BaseCardType ManagerIconType = BaseCardType::None;
  ShopObjectsCountByShopTypeConditionData ConditionData;
};

struct InAppBundlesConfig {
  FIELDS(InAppBundlesConfig) {
    FIELD(RewardStockPreviewIcon).Name("_stockPreviewIcon").Model();
    CONFIG_FIELD(Bundles);
  }
  std::string RewardStockPreviewIcon;
  std::vector<InAppBundleConfigModel> Bundles;
};

}  // namespace Tidewell
