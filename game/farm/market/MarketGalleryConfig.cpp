#include "game/farm/market/MarketGalleryConfig.h"

#include "game/foundation/util/EnumerableExtensions.h"

namespace Tidewell {

int MarketGalleryConfig::GetProductsCount(int maxProductsCount) const {
  std::vector<MarketClientProductCountWeightModel> possible;
  for (auto& entry : MarketProductCountWeight)
    if (entry.Count <= maxProductsCount) possible.push_back(entry);
  return EnumerableExtensions::SelectWeightedRandom(possible, [](auto& entry) { return entry.Weight; }).Count;
}

int MarketGalleryConfig::MaxProductsCount() const {
  int most = 0;
  for (const auto& entry : MarketProductCountWeight)
    if (entry.Weight > 0) most = std::max(most, entry.Count);
  return most;
}

const MarketCashBoxConfigData* MarketGalleryConfig::GetCashBoxConfigById(const std::string& id) const {
  for (auto& config : MarketCashBoxConfig)
    if (config.Id == id) return &config;
  return nullptr;
}

std::string MarketGalleryConfig::FindMistake() const {
  for (auto& config : MarketCashBoxConfig)
    if (GetCashBoxConfigById(config.Id) != &config) return config.Id + " is described twice";
  // GetProductsCount needs a candidate even when only one product is available.
  for (auto& entry : MarketProductCountWeight)
    if (entry.Count <= 1 && entry.Weight > 0) return {};
  return "no customer is content with one product";
}

}  // namespace Tidewell
