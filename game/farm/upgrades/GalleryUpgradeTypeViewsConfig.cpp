#include "game/farm/upgrades/GalleryUpgradeTypeViewsConfig.h"

#include "framework/core/util/CoreLogger.h"

namespace Tidewell {

void GalleryUpgradeTypeViewData::DescribeFields(FieldList<GalleryUpgradeTypeViewData>& f) {
  FIELD(_upgradeType).Required();
  FIELD(_upgradeDisplayName).Required();
  FIELD(_upgradeIcon).Model();
  FIELD(_valueFormat).Tip("format of the stat's value");
}

std::string GalleryUpgradeTypeViewData::FormatValue(float statValue) const {
  if (_valuesByIndex.empty()) return Format(_valueFormat, statValue);
  const float index = std::clamp(statValue, 0.0f, static_cast<float>(_valuesByIndex.size() - 1));
  return Format(_valueFormat, _valuesByIndex[static_cast<std::size_t>(index)]);
}

void GalleryUpgradeTypeViewsConfig::DescribeFields(FieldList<GalleryUpgradeTypeViewsConfig>& f) {
  FIELD(_upgradeTypeViewsData).Required();
}

const GalleryUpgradeTypeViewData* GalleryUpgradeTypeViewsConfig::GetViewDataFor(GalleryUpgradeType type) const {
  for (auto& view : _upgradeTypeViewsData)
    if (view.UpgradeType() == type) return &view;
  CoreLogger::LogError("GalleryUpgradeTypeViewsConfig",
                       Format("Cannot get view data for {0} gallery upgrade type", type));
  return nullptr;
}

}  // namespace Tidewell
