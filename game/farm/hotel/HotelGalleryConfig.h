#pragma once
#include "game/farm/upgrades/GalleryUpgradesConfigData.h"
#include "game/farm/visitors/VisitorConfigInfo.h"

namespace Tidewell {

// Configuration of one hotel home. Its id is the home's purchasable object id. Durations are in seconds.
class HotelHomeConfigData {
 public:
  // One level of the home.
  class HomeUpgradeModel {
   public:
    FIELDS(HomeUpgradeModel);
    const std::string& HomeMesh() const { return _homeMesh; }
    glm::vec3 ColliderSize() const { return _colliderSize; }
    int CountRooms() const { return _countRooms; }
    int PricePerRoomForVisitor() const { return _pricePerRoomForVisitor; }

   private:
    std::string _homeMesh;
    glm::vec3 _colliderSize{1};
    int _countRooms = 0;
    int _pricePerRoomForVisitor = 0;
  };

  FIELDS(HotelHomeConfigData);
  const std::string& HomeId() const { return _homeId; }
  float MinDurationStayVisitorAfterCashBox() const { return _minDurationStayVisitorAfterCashBox; }
  float MaxDurationStayVisitorAfterCashBox() const { return _maxDurationStayVisitorAfterCashBox; }
  float MinDurationStayVisitorAfterFarm() const { return _minDurationStayVisitorAfterFarm; }
  float MaxDurationStayVisitorAfterFarm() const { return _maxDurationStayVisitorAfterFarm; }
  // Indexed by the value of the HotelHomeLevelIndex stat.
  const std::vector<HomeUpgradeModel>& HomeUpgradeLevelsByIndex() const { return _homeUpgradeLevelsByIndex; }
  const GalleryUpgradesConfigData& UpgradesConfigData() const { return _upgradesConfigData; }

 private:
  std::string FindMistake() const;

  std::string _homeId;
  float _minDurationStayVisitorAfterCashBox = 0;
  float _maxDurationStayVisitorAfterCashBox = 0;
  float _minDurationStayVisitorAfterFarm = 0;
  float _maxDurationStayVisitorAfterFarm = 0;
  std::vector<HomeUpgradeModel> _homeUpgradeLevelsByIndex;
  GalleryUpgradesConfigData _upgradesConfigData;
};

// Configuration of one farm's HotelGallery. Empty for a farm without a hotel.
struct HotelGalleryConfig {
  FIELDS(HotelGalleryConfig) {
    CONFIG_FIELD(VisitorsSpawnQueueInfo).Tip("steps that raise the queue's visitor limit, which starts at 0");
    CONFIG_FIELD(UpgradesConfigData);
    CONFIG_FIELD(Homes);
  }
  std::vector<VisitorConfigInfo> VisitorsSpawnQueueInfo;
  GalleryUpgradesConfigData UpgradesConfigData;
  std::vector<HotelHomeConfigData> Homes;

  // Null for an unknown id. GetHomeConfigById also logs an error.
  const HotelHomeConfigData* FindHome(const std::string& homeId) const;
  const HotelHomeConfigData* GetHomeConfigById(const std::string& homeId) const;
};

}  // namespace Tidewell
