#include "game/farm/hotel/HotelGalleryConfig.h"

#include "framework/core/util/CoreLogger.h"

namespace Tidewell {

void HotelHomeConfigData::HomeUpgradeModel::DescribeFields(FieldList<HomeUpgradeModel>& f) {
  FIELD(_homeMesh).Model().Required();
  FIELD(_colliderSize).Required().Tip("also sizes the navigation obstacle; the room bubbles float at its height");
  FIELD(_countRooms).Range(1, 100).Required();
  FIELD(_pricePerRoomForVisitor).Range(0, 1e9).Required();
}

void HotelHomeConfigData::DescribeFields(FieldList<HotelHomeConfigData>& f) {
  FIELD(_homeId).Required();
  FIELD(_minDurationStayVisitorAfterCashBox).Range(0, 3600).Required().Tip("rest before the farm work");
  FIELD(_maxDurationStayVisitorAfterCashBox).Range(0, 3600).Required();
  FIELD(_minDurationStayVisitorAfterFarm).Range(0, 3600).Required().Tip("rest after the farm work");
  FIELD(_maxDurationStayVisitorAfterFarm).Range(0, 3600).Required();
  FIELD(_homeUpgradeLevelsByIndex);
  FIELD(_upgradesConfigData).Tip("HotelHomeLevelIndex, whose values are indices into the levels");
  f.Check(&HotelHomeConfigData::FindMistake);
}

std::string HotelHomeConfigData::FindMistake() const {
  const bool isOrdered = _minDurationStayVisitorAfterCashBox <= _maxDurationStayVisitorAfterCashBox &&
                         _minDurationStayVisitorAfterFarm <= _maxDurationStayVisitorAfterFarm;
  return isOrdered ? "" : _homeId + " has a minimum stay above its maximum";
}

const HotelHomeConfigData* HotelGalleryConfig::FindHome(const std::string& homeId) const {
  for (const auto& home : Homes)
    if (home.HomeId() == homeId) return &home;
  return nullptr;
}

const HotelHomeConfigData* HotelGalleryConfig::GetHomeConfigById(const std::string& homeId) const {
  const HotelHomeConfigData* home = FindHome(homeId);
  if (!home) CoreLogger::LogError("HotelGalleryConfig", "Could not find home with id: " + homeId);
  return home;
}

}  // namespace Tidewell
