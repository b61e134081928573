#pragma once
#include "engine/core/OrderedMap.h"
#include "framework/core/saves/ProfileSection.h"
#include "game/Game.h"
#include "game/economy/boosts/BuffType.h"
#include "game/economy/stats/PlayerUpgradesSaveData.h"
#include "game/farm/purchase/PurchaseAreaProfileData.h"
#include "game/farm/states/StateMachineProfileData.h"
#include "game/farm/upgrades/GalleryProgressModel.h"
#include "game/foundation/saves/ILevelDataProfile.h"
#include "game/foundation/saves/PlayedTimeInfo.h"
#include "game/interactive/converters/ConverterPendingModificationProfileData.h"

namespace Tidewell {

// All that a farm remembers. Whoever owns an id makes its entry when it is first needed.
class PlayerProgressProfile : public ProfileSection, public ILevelDataProfile {
 public:
  PlayerProgressProfile();
  PROFILE_SECTION(PlayerProgressProfile);
  void ClearLevelData() override;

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
