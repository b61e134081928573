#include "game/farm/hotel/HotelHomeUpgradeElementViewProvider.h"

#include "game/farm/hotel/HotelGalleryConfig.h"

namespace Tidewell {

HotelHomeUpgradeElementViewProvider::HotelHomeUpgradeElementViewProvider(
    const IGalleryUpgradeElementViewProvider& defaultProvider, const HotelHomeConfigData& home)
    : _defaultProvider(defaultProvider) {
  const GalleryUpgradeTypeViewData* view = defaultProvider.GetViewDataFor(GalleryUpgradeType::HotelHomeLevelIndex);
  if (!view) return;
  std::vector<float> rooms;
  for (const auto& level : home.HomeUpgradeLevelsByIndex()) rooms.push_back(static_cast<float>(level.CountRooms()));
  _levelView = *view;
  _levelView->SetValuesByIndex(std::move(rooms));
}

const GalleryUpgradeTypeViewData* HotelHomeUpgradeElementViewProvider::GetViewDataFor(GalleryUpgradeType type) const {
  if (type != GalleryUpgradeType::HotelHomeLevelIndex) return _defaultProvider.GetViewDataFor(type);
  return _levelView ? &*_levelView : nullptr;
}

}  // namespace Tidewell
