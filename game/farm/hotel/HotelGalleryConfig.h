#pragma once
#include "game/farm/upgrades/GalleryUpgradesConfigData.h"
#include "game/farm/visitors/VisitorConfigInfo.h"

namespace Tidewell {

// Configuration of one hotel home. Its id is the home's purchasable object id. Durations are in seconds.
struct HotelHomeConfigData {
  // One level of the home.
  struct HomeUpgradeModel {
    FIELDS(HomeUpgradeModel) {
      CONFIG_FIELD(HomeMesh).Model().Required();
      CONFIG_FIELD(ColliderSize)
          .Required()
          .Tip("also sizes the navigation obstacle; the room bubbles float at its height");
      CONFIG_FIELD(CountRooms).Range(1, 100).Required();
      CONFIG_FIELD(PricePerRoomForVisitor).Range(0, 1e9).Required();
    }
    std::string HomeMesh;
    glm::vec3 ColliderSize{1};
    int CountRooms = 0;
    int PricePerRoomForVisitor = 0;
  };

  DECLARE_FIELDS(HotelHomeConfigData);
  std::string HomeId;
  float MinDurationStayVisitorAfterCashBox = 0;
  float MaxDurationStayVisitorAfterCashBox = 0;
  float MinDurationStayVisitorAfterFarm = 0;
  float MaxDurationStayVisitorAfterFarm = 0;
  // Indexed by the value of the HotelHomeLevelIndex stat.
  std::vector<HomeUpgradeModel> HomeUpgradeLevelsByIndex;
  GalleryUpgradesConfigData UpgradesConfigData;

  std::string FindMistake() const;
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
