#pragma once
#include "engine/core/DateTime.h"
#include "engine/core/OrderedMap.h"
#include "framework/core/saves/ProfileSection.h"
#include "game/Game.h"
#include "game/farm/purchase/PurchaseAreaProfileData.h"
#include "game/farm/upgrades/GalleryProgressModel.h"
#include "game/foundation/ids/BuffType.h"
#include "game/foundation/saves/ConverterPendingModificationProfileData.h"
#include "game/foundation/saves/ILevelDataProfile.h"
#include "game/foundation/saves/ILevelProgress.h"
#include "game/foundation/saves/PlayedTimeInfo.h"
#include "game/foundation/saves/PlayerUpgradesSaveData.h"
#include "game/foundation/saves/TakenProduct.h"

namespace Tidewell {

// Saved position of a StateMachine.
struct StateMachineProfileData {
  FIELDS(StateMachineProfileData) {
    FIELD(LastActiveStateIndex).NonNegative();
    FIELD(LastStateChangeDate);
  }
  int LastActiveStateIndex = 0;
  std::optional<DateTime> LastStateChangeDate;
};

// Save section with the farm's progress. Map entries are keyed by object id and created by their owner on first use.
class PlayerProgressProfile : public ProfileSection, public ILevelDataProfile, public ILevelProgress {
 public:
  PlayerProgressProfile();
  PROFILE_SECTION(PlayerProgressProfile);
  void ClearLevelData() override;

  OrderedMap<std::string, int>& GetMoneyStackProgress() override { return MoneyStackProgress; }
  OrderedMap<BuffType, DateTime>& GetBuffTimers() override { return BuffTimers; }
  Tidewell::PlayerUpgradesSaveData& GetPlayerUpgradesSaveData() override { return PlayerUpgradesSaveData; }
  std::optional<glm::vec3>& GetLastPlayerPosition() override { return LastPlayerPosition; }
  OrderedMap<std::string, DateTime>& GetPurchaseAreaOpeningTimes() override {
    return TimeActivatePurchasingNotBoughtPurchaseArea;
  }
  PlayedTimeInfo& GetLocationPlayedTimeInfo() override { return LocationPlayedTimeInfo; }
  bool IsLevelFinished() const override { return GoToNextLevel; }
  void SetLevelFinished(bool isFinished) override { GoToNextLevel = isFinished; }

  // ---- reset by ClearLevelData
  OrderedMap<std::string, DateTime> TimeActivatePurchasingNotBoughtPurchaseArea;
  OrderedMap<std::string, Property<int>> InteractiveObjectsFillStates;  // product count by storage id
  Tidewell::TakenProducts TakenProducts;
  OrderedMap<std::string, PurchaseAreaProfileData> ObjectsPurchaseProgress;
  ReactiveMap<std::string, std::shared_ptr<GalleryProgressModel>> GalleriesProgress;
  ReactiveList<std::string> RxBoughtObjects;

  // ---- kept when the next farm starts
  OrderedMap<std::string, ConverterPendingModificationProfileData> ConvertersPendingModifications;
  OrderedMap<std::string, StateMachineProfileData> FarmObjectsStateData;
  OrderedMap<BuffType, DateTime> BuffTimers;  // start time of each active buff
  Tidewell::PlayerUpgradesSaveData PlayerUpgradesSaveData;
  OrderedMap<std::string, int> MoneyStackProgress;  // the reception's pile has the same id on every farm
  std::optional<glm::vec3> LastPlayerPosition;

  bool GoToNextLevel = false;             // this farm is finished and the next has not started
  PlayedTimeInfo LocationPlayedTimeInfo;  // start and played time of this farm

 protected:
  void SectionLoaded() override;
};

}  // namespace Tidewell
