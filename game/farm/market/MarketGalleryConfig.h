#pragma once
#include "game/farm/upgrades/GalleryUpgradesConfigData.h"
#include "game/farm/visitors/VisitorConfigInfo.h"

namespace Tidewell {

// Configuration of one MarketCashBox. Its id is the cash box's purchasable object id.
class MarketCashBoxConfigData {
 public:
  FIELDS(MarketCashBoxConfigData);
  const std::string& Id() const { return _id; }
  int MaxStorageCapacity() const { return _maxStorageCapacity; }
  const std::vector<VisitorConfigInfo>& Visitors() const { return _visitors; }

 private:
  std::string _id;
  int _maxStorageCapacity = 0;
  std::vector<VisitorConfigInfo> _visitors;
};

// Random weight of a visitor wanting Count() different products.
class MarketClientProductCountWeightModel {
 public:
  FIELDS(MarketClientProductCountWeightModel);
  int Count() const { return _count; }
  int Weight() const { return _weight; }

 private:
  int _count = 0;
  int _weight = 0;
};

// Configuration of one farm's MarketGallery.
class MarketGalleryConfig {
 public:
  FIELDS(MarketGalleryConfig);
  // Weighted random number of products for a visitor, at most `maxProductsCount`.
  int GetProductsCount(int maxProductsCount) const;
  // The most that GetProductsCount can return.
  int MaxProductsCount() const;
  // Null for an unknown id.
  const MarketCashBoxConfigData* GetCashBoxConfigById(const std::string& id) const;
  const GalleryUpgradesConfigData& UpgradesConfig() const { return _upgradesConfig; }

 private:
  std::string FindMistake() const;

  std::vector<MarketCashBoxConfigData> _marketCashBoxConfig;
  std::vector<MarketClientProductCountWeightModel> _marketProductCountWeight;
  GalleryUpgradesConfigData _upgradesConfig;
};

}  // namespace Tidewell
