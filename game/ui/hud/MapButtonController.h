#pragma once
#include "game/ui/hud/BottomBarButtonController.h"

namespace Zolt::Core {
class AnalyticsService;
}

namespace Tidewell {

class ActivitiesProfile;
struct AppCommonConfig;
class GameConditionsController;
class GameplayToken;
struct MapHexBreakdownProfileData;

// Bottom bar button that opens the map. Its notification dot shows that a hex has broken down.
class MapButtonController : public BottomBarButtonController {
 public:
  FIELDS(MapButtonController) { f.Base<BottomBarButtonController>(); }
  void Construct(const AppCommonConfig& appCommonConfig, ActivitiesProfile& activitiesProfile,
                 GameConditionsController& gameConditionsController, GameplayToken& gameplayToken,
                 AnalyticsService& analyticsService);

 protected:
  const BaseStaticConditionData* UnlockCondition() const override;
  void InitializeInternal() override;
  void DeInitializeInternal() override { _canShowButton.Dispose(); }
  void OnButtonClickedInternal() override;

 private:
  void FollowBreakdown();

  const AppCommonConfig* _appCommonConfig = nullptr;
  MapHexBreakdownProfileData* _profileData = nullptr;
  GameConditionsController* _gameConditionsController = nullptr;
  GameplayToken* _gameplayToken = nullptr;
  AnalyticsService* _analyticsService = nullptr;
  Subscription _canShowButton;
};

}  // namespace Tidewell
