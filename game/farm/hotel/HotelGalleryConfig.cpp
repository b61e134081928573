#include "game/farm/hotel/HotelGalleryConfig.h"

#include "framework/core/util/CoreLogger.h"

namespace Tidewell {

void HotelHomeConfigData::DescribeFields(FieldList<HotelHomeConfigData>& f) {
  CONFIG_FIELD(HomeId).Required();
  CONFIG_FIELD(MinDurationStayVisitorAfterCashBox).Range(0, 3600).Required().Tip("rest before the farm work");
  CONFIG_FIELD(MaxDurationStayVisitorAfterCashBox).Range(0, 3600).Required();
  CONFIG_FIELD(MinDurationStayVisitorAfterFarm).Range(0, 3600).Required().Tip("rest after the farm work");
  CONFIG_FIELD(MaxDurationStayVisitorAfterFarm).Range(0, 3600).Required();
  CONFIG_FIELD(HomeUpgradeLevelsByIndex);
  CONFIG_FIELD(UpgradesConfigData).Tip("HotelHomeLevelIndex, whose values are indices into the levels");
  f.Check(&HotelHomeConfigData::FindMistake);
}

std::string HotelHomeConfigData::FindMistake() const {
  const bool isOrdered = MinDurationStayVisitorAfterCashBox <= MaxDurationStayVisitorAfterCashBox &&
                         MinDurationStayVisitorAfterFarm <= MaxDurationStayVisitorAfterFarm;
  return isOrdered ? "" : HomeId + " has a minimum stay above its maximum";
}

const HotelHomeConfigData* HotelGalleryConfig::FindHome(const std::string& homeId) const {
  for (const auto& home : Homes)
    if (home.HomeId == homeId) return &home;
  return nullptr;
}

const HotelHomeConfigData* HotelGalleryConfig::GetHomeConfigById(const std::string& homeId) const {
  const HotelHomeConfigData* home = FindHome(homeId);
  if (!home) CoreLogger::LogError("HotelGalleryConfig", "Could not find home with id: " + homeId);
  return home;
}

}  // namespace Tidewell
