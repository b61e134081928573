/*
 * Compares the hotel's configuration with itself and with the scene, and reports each mismatch as
 * text instead of stopping. CheckHotel goes through the homes first, then the visitors' queue,
 * then the staff upgrades. For each home it checks that the upgrade leads only to existing levels
 * and that there are enough room bubbles.
 */
#include "game/farm/hotel/HotelGallery.h"
#include "game/farm/hotel/HotelGalleryConfig.h"
#include "game/farm/hotel/HotelHomeVisitorsIndicatorView.h"
#include "game/farm/level/FarmCheck.h"

#include <algorithm>

namespace Tidewell {
namespace {

using enum GalleryUpgradeType;

void CheckLevelIndices(FarmCheck& check, const HotelHomeConfigData& home) {
  const IGalleryUpgradesConfigData& upgrades = home.UpgradesConfigData;
  std::vector<float> indices{0};  // a home that cannot be upgraded stays at its first level
  if (FarmCheck::Offers(upgrades, HotelHomeLevelIndex)) {
    // Replaces the default 0 with the start value, followed by the value of each step. These are
    // all the indices that the home can be asked for.
    indices = {upgrades.GetStartValueFor(HotelHomeLevelIndex)};
    for (const auto& level : upgrades.GetUpgradeDataFor(HotelHomeLevelIndex)) indices.push_back(level.UpgradeValue);
  }
  const int count = static_cast<int>(home.HomeUpgradeLevelsByIndex.size());
  for (const float value : indices)
    if (const int index = static_cast<int>(value); index < 0 || index >= count)
      check.Report(Format("{0} has {1} levels, counted from 0, and none with index {2}", home.HomeId, count, index));
}

void CheckHome(FarmCheck& check, const HotelGallery::HomeMapping& mapping) {
  const std::string& id = mapping.OrderId();
  const HotelHomeConfigData* home = check.Configs().HotelGalleryConfig->FindHome(id);
  // Without a description there is nothing to compare, so only this home's check ends.
  if (!home) return check.Report(id + " isn't described in the farm's hotel");
  check.AddGuestHome(id);
  check.AddUpgrades(id, home->UpgradesConfigData);
  CheckLevelIndices(check, *home);
  int rooms = 0;
  // Takes the maximum over all levels, not the last one, since nothing here requires the counts to
  // rise. A highest count of 4 with three bubbles is reported.
  for (const auto& level : home->HomeUpgradeLevelsByIndex) rooms = std::max(rooms, level.CountRooms);
  for (const auto* view : mapping.InteractObject().Owner().GetAllInChildren<HotelHomeVisitorsIndicatorView>())
    if (const int bubbles = static_cast<int>(view->BubblesCount()); rooms > bubbles)
      check.Report(Format("{0} has up to {1} rooms and {2} room bubbles", id, rooms, bubbles));
}

}  // namespace

void CheckHotel(FarmCheck& check) {
  const auto hotels = check.Components<HotelGallery>();
  // A farm may have no hotel. Past this line, front() has an element.
  if (hotels.empty()) return;
  if (hotels.size() > 1) check.Report("it has several hotels, which would share one saved record");
  // If there are several hotels, only the homes of the first are checked.
  for (const auto& home : hotels.front()->Homes()) CheckHome(check, home);

  const HotelGalleryConfig& config = *check.Configs().HotelGalleryConfig;
  if (config.VisitorsSpawnQueueInfo.empty()) check.Report("the hotel's queue has no step, so no guest ever comes");
  for (const VisitorConfigInfo& step : config.VisitorsSpawnQueueInfo)
    check.ExpectCondition(step.ConditionData.get(), "the queue at the hotel");

  const GalleryUpgradesConfigData& upgrades = config.UpgradesConfigData;
  check.AddUpgrades(HotelGallery::PROGRESS_ID, upgrades);
  check.CheckStartValues(upgrades, {WorkersCapacity, WorkersSpeed, HotelHomesWorkerDurationCleaning}, "the hotel");
  // The checks below concern workers only, so they are skipped when the hotel has nothing to
  // upgrade.
  if (upgrades.GetUpgradableTypes().empty()) return;  // a hotel without staff
  // The largest int means that the number of workers has no upper limit here.
  check.CheckCountUpgrade(upgrades, WorkersCount, std::numeric_limits<int>::max(), "the hotel", "workers");
  if (!FarmCheck::Offers(upgrades, HotelHomesWorkerDurationCleaning))
    check.Report("the hotel doesn't offer HotelHomesWorkerDurationCleaning, so its workers clean in no time");
}

}  // namespace Tidewell
