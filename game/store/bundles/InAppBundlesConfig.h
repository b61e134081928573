#pragma once
#include "game/mall/conditions/MallConditionData.h"

namespace Tidewell {

// How one bundle looks and when it is offered. Its rewards are the payouts of its product in InAppConfig.
struct InAppBundleConfigModel {
  // The caption under the portrait, for one mall.
  struct ShopNameModel {
    FIELDS(ShopNameModel);
    int LevelNumber = 1;
    std::string ShopName;
    bool IsShowRibbon = true;
    Engine::Color Color;
  };

  FIELDS(InAppBundleConfigModel);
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
