#pragma once
#include "game/farm/upgrades/GalleryUpgradesConfigData.h"
#include "game/farm/visitors/VisitorConfigInfo.h"

namespace Tidewell {

// Configuration of one MarketCashBox. Its id is the cash box's purchasable object id.
struct MarketCashBoxConfigData {
  FIELDS(MarketCashBoxConfigData) {
    CONFIG_FIELD(Id).Required();
    CONFIG_FIELD(MaxStorageCapacity).Range(1, 1000).Required().Tip("capacity of each MarketStorage");
    CONFIG_FIELD(Visitors).Tip("steps that raise the visitor limit, which starts at 0");
  }
  std::string Id;
  int MaxStorageCapacity = 0;
  std::vector<VisitorConfigInfo> Visitors;
};

// Random weight of a visitor wanting Count different products.
struct MarketClientProductCountWeightModel {
  FIELDS(MarketClientProductCountWeightModel) {
    CONFIG_FIELD(Count).Range(0, 100).Required();
    CONFIG_FIELD(Weight).Range(0, 1e6).Required();
  }
  int Count = 0;
  int Weight = 0;
};

// Configuration of one farm's MarketGallery.
struct MarketGalleryConfig {
  FIELDS(MarketGalleryConfig) {
    CONFIG_FIELD(MarketCashBoxConfig).Required();
    CONFIG_FIELD(MarketProductCountWeight).Required();
    CONFIG_FIELD(UpgradesConfig).Required();
    f.Check(&MarketGalleryConfig::FindMistake);
  }
  std::vector<MarketCashBoxConfigData> MarketCashBoxConfig;
  std::vector<MarketClientProductCountWeightModel> MarketProductCountWeight;
  GalleryUpgradesConfigData UpgradesConfig;

  // Weighted random number of products for a visitor, at most `maxProductsCount`.
  int GetProductsCount(int maxProductsCount) const;
  // The most that GetProductsCount can return.
  int MaxProductsCount() const;
  // Null for an unknown id.
  const MarketCashBoxConfigData* GetCashBoxConfigById(const std::string& id) const;
  std::string FindMistake() const;
};

}  // namespace Tidewell
