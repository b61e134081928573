/*
 * Passes on the default provider's views, except that the view of the home's level is a copy with
 * the room counts as its values.
 */
#include "game/farm/hotel/HotelHomeUpgradeElementViewProvider.h"

#include "game/farm/hotel/HotelGalleryConfig.h"

namespace Tidewell {

HotelHomeUpgradeElementViewProvider::HotelHomeUpgradeElementViewProvider(
    const IGalleryUpgradeElementViewProvider& defaultProvider, const HotelHomeConfigData& home)
    : _defaultProvider(defaultProvider), _home(home) {}

const GalleryUpgradeTypeViewData* HotelHomeUpgradeElementViewProvider::GetViewDataFor(GalleryUpgradeType type) const {
  const GalleryUpgradeTypeViewData* view = _defaultProvider.GetViewDataFor(type);
  if (!view || type != GalleryUpgradeType::HotelHomeLevelIndex) return view;
  std::vector<float> rooms;
  // Keeps the order of the levels: homes with 1, 2 and 4 rooms give the values 1, 2 and 4.
  for (const auto& level : _home.HomeUpgradeLevelsByIndex) rooms.push_back(static_cast<float>(level.CountRooms));
  // Copying leaves the default view unchanged. The next call for this type overwrites the copy
  // that the returned pointer refers to.
  _levelView = *view;
  _levelView->SetValuesByIndex(std::move(rooms));
  return &*_levelView;
}

}  // namespace Tidewell
