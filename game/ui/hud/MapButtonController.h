#pragma once
#include "game/ui/hud/BottomBarButtonController.h"

namespace Zolt::Core {
class AnalyticsService;
}

namespace Tidewell {

class ActivitiesProfile;
class AppCommonConfig;
class GameConditionsController;
class GameplayToken;
struct MapHexBreakdownProfileData;

// The way to the map. A dot says that something there has broken down.
class MapButtonController : public BottomBarButtonController {
 public:
  FIELDS(MapButtonController) { f.Base<BottomBarButtonController>(); }
  void Construct(const AppCommonConfig& appCommonConfig, ActivitiesProfile& activitiesProfile,
                 GameConditionsController& gameConditionsController, GameplayToken& gameplayToken,
                 AnalyticsService& analyticsService);

 protected:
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
