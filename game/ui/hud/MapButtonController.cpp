#include "game/ui/hud/MapButtonController.h"

#include "framework/services/analytics/AnalyticsService.h"
#include "game/conditions/GameConditionsController.h"
#include "game/foundation/analytics/AnalyticsEvents.h"
#include "game/foundation/config/AppCommonConfig.h"
#include "game/foundation/saves/ActivitiesProfile.h"
#include "game/foundation/session/GameModules.h"
#include "game/foundation/util/WhenTrue.h"

namespace Tidewell {

void MapButtonController::Construct(const AppCommonConfig& appCommonConfig, ActivitiesProfile& activitiesProfile,
                                    GameConditionsController& gameConditionsController, GameplayToken& gameplayToken,
                                    AnalyticsService& analyticsService) {
  _appCommonConfig = &appCommonConfig;
  _profileData = &activitiesProfile.HexBreakdownProfileData;
  _gameConditionsController = &gameConditionsController;
  _gameplayToken = &gameplayToken;
  _analyticsService = &analyticsService;
}

const BaseStaticConditionData* MapButtonController::UnlockCondition() const {
  return _appCommonConfig->MapButtonActivationCondition.get();
}

void MapButtonController::InitializeInternal() {
  const auto* condition = UnlockCondition();
  const bool isUnlocked = !condition || _gameConditionsController->ObserveCondition(*condition);
  UpdateUnlockedState(isUnlocked);
  if (isUnlocked) return FollowBreakdown();
  _canShowButton = WhenTrue(_gameConditionsController->ObserveCondition(*condition), [this] {
    UpdateUnlockedState(true);
    _analyticsService->LogEvent(LocationUnlockEvent("global_map"));
    FollowBreakdown();
  });
}

void MapButtonController::FollowBreakdown() {
  _canShowButton =
      _profileData->HexType.Subscribe([this](const auto& hexType) { ShowNotification(hexType.has_value()); });
}

void MapButtonController::OnButtonClickedInternal() { _gameplayToken->Finish(GameplayResult::GoToMap); }

}  // namespace Tidewell
