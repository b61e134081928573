#pragma once
#include "engine/core/OrderedMap.h"
#include "framework/core/saves/ProfileSection.h"
#include "game/Game.h"
#include "game/farm/purchase/PurchaseAreaProfileData.h"
#include "game/farm/states/StateMachineProfileData.h"
#include "game/farm/upgrades/GalleryProgressModel.h"
#include "game/foundation/ids/BuffType.h"
#include "game/foundation/saves/ConverterPendingModificationProfileData.h"
#include "game/foundation/saves/ILevelDataProfile.h"
#include "game/foundation/saves/ILevelProgress.h"
#include "game/foundation/saves/PlayedTimeInfo.h"
#include "game/foundation/saves/PlayerUpgradesSaveData.h"

namespace Tidewell {

// All that a farm remembers. Whoever owns an id makes its entry when it is first needed.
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
  OrderedMap<std::string, ConverterPendingModificationProfileData>& GetConvertersPendingModifications() override {
    return ConvertersPendingModifications;
  }
  PlayedTimeInfo& GetLocationPlayedTimeInfo() override { return LocationPlayedTimeInfo; }
  bool IsLevelFinished() const override { return GoToNextLevel; }
  void SetLevelFinished(bool isFinished) override { GoToNextLevel = isFinished; }

  // ---- of this farm
  OrderedMap<std::string, DateTime> TimeActivatePurchasingNotBoughtPurchaseArea;
  OrderedMap<std::string, Property<int>> InteractiveObjectsFillStates;  // how many goods are in it
  OrderedMap<std::string, PurchaseAreaProfileData> ObjectsPurchaseProgress;
  ReactiveMap<std::string, std::shared_ptr<GalleryProgressModel>> GalleriesProgress;
  ReactiveList<std::string> RxBoughtObjects;

  // ---- these come along to the next one
  OrderedMap<std::string, ConverterPendingModificationProfileData> ConvertersPendingModifications;
  OrderedMap<std::string, StateMachineProfileData> FarmObjectsStateData;
  OrderedMap<BuffType, DateTime> BuffTimers;  // since when a boost works
  Tidewell::PlayerUpgradesSaveData PlayerUpgradesSaveData;
  OrderedMap<std::string, int> MoneyStackProgress;
  std::optional<glm::vec3> LastPlayerPosition;

  bool GoToNextLevel = false;             // this farm is finished, and the next one hasn't begun
  PlayedTimeInfo LocationPlayedTimeInfo;  // when this farm was opened
};

}  // namespace Tidewell
