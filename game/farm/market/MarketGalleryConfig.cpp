#include "game/farm/market/MarketGalleryConfig.h"

#include "game/foundation/util/EnumerableExtensions.h"

namespace Tidewell {

void MarketCashBoxConfigData::DescribeFields(FieldList<MarketCashBoxConfigData>& f) {
  FIELD(_id).Required();
  FIELD(_maxStorageCapacity).Range(1, 1000).Required().Tip("capacity of each MarketStorage");
  FIELD(_visitors).Tip("steps that raise the visitor limit, which starts at 0");
}

void MarketClientProductCountWeightModel::DescribeFields(FieldList<MarketClientProductCountWeightModel>& f) {
  FIELD(_count).Range(0, 100).Required();
  FIELD(_weight).Range(0, 1e6).Required();
}

void MarketGalleryConfig::DescribeFields(FieldList<MarketGalleryConfig>& f) {
  FIELD(_marketCashBoxConfig).Required();
  FIELD(_marketProductCountWeight).Required();
  FIELD(_upgradesConfig).Required();
  f.Check(&MarketGalleryConfig::FindMistake);
}

int MarketGalleryConfig::GetProductsCount(int maxProductsCount) const {
  std::vector<MarketClientProductCountWeightModel> possible;
  for (auto& entry : _marketProductCountWeight)
    if (entry.Count() <= maxProductsCount) possible.push_back(entry);
  return EnumerableExtensions::SelectWeightedRandom(possible, [](auto& entry) { return entry.Weight(); }).Count();
}

int MarketGalleryConfig::MaxProductsCount() const {
  int most = 0;
  for (const auto& entry : _marketProductCountWeight)
    if (entry.Weight() > 0) most = std::max(most, entry.Count());
  return most;
}

const MarketCashBoxConfigData* MarketGalleryConfig::GetCashBoxConfigById(const std::string& id) const {
  for (auto& config : _marketCashBoxConfig)
    if (config.Id() == id) return &config;
  return nullptr;
}

std::string MarketGalleryConfig::FindMistake() const {
  for (auto& config : _marketCashBoxConfig)
    if (GetCashBoxConfigById(config.Id()) != &config) return config.Id() + " is described twice";
  // GetProductsCount needs a candidate even when only one product is available.
  for (auto& entry : _marketProductCountWeight)
    if (entry.Count() <= 1 && entry.Weight() > 0) return {};
  return "no customer is content with one product";
}

}  // namespace Tidewell
