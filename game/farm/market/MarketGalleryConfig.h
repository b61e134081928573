#pragma once
#include "game/farm/upgrades/GalleryUpgradesConfigData.h"
#include "game/farm/visitors/VisitorConfigInfo.h"

namespace Tidewell {

// A cash desk of the market. It has the id under which it is bought.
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

// How many kinds of goods a customer wants, and how often that happens.
class MarketClientProductCountWeightModel {
 public:
  FIELDS(MarketClientProductCountWeightModel);
  int Count() const { return _count; }
  int Weight() const { return _weight; }

 private:
  int _count = 0;
  int _weight = 0;
};

// The market of one farm.
class MarketGalleryConfig {
 public:
  FIELDS(MarketGalleryConfig);
  // By chance, and no more than there are.
  int GetProductsCount(int maxProductsCount) const;
  // Null if there is none.
  const MarketCashBoxConfigData* GetCashBoxConfigById(const std::string& id) const;
  const GalleryUpgradesConfigData& UpgradesConfig() const { return _upgradesConfig; }

 private:
  std::string FindMistake() const;

  std::vector<MarketCashBoxConfigData> _marketCashBoxConfig;
  std::vector<MarketClientProductCountWeightModel> _marketProductCountWeight;
  GalleryUpgradesConfigData _upgradesConfig;
};

}  // namespace Tidewell
