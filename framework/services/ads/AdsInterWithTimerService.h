#pragma once
#include "framework/core/config/CommonConfig.h"
#include "framework/services/ads/AdsService.h"

namespace Zolt::Core {

// Paces interstitials in scaled game time: the first is allowed `InGameSecondsBeforeInterstitialOnStart` after
// StartLogic, and each later one `InGameSecondsBetweenInterstitial` after the last one shown. Nothing is saved.
class AdsInterWithTimerService : public Service {
 public:
  void Construct(CommonConfig& commonConfig, AdsService& adsService);
  void Terminate() override;

  // Both do nothing if the logic is already in that state.
  void StartLogic();
  void StopLogic();

  bool CanShowInterByTry() const { return _isCanShowInter && CanShowInterByForce(); }
  bool CanShowInterByForce() const { return _adsService->IsInterReady(); }
  // True if an interstitial was shown, which restarts the pacing. Forcing ignores the pacing.
  Task<bool> TryShowInterstitial(AdPlacementInfo placementInfo, CancellationToken token = {});
  Task<bool> ForceShowInterstitial(AdPlacementInfo placementInfo, CancellationToken token = {});

 private:
  void CountFrame();

  CommonConfig* _commonConfig = nullptr;
  AdsService* _adsService = nullptr;
  bool _isCanShowInter = false;
  float _timer = 0;
  int _targetTime = 0;
  Subscription _customUpdater;  // set while the logic runs
};

}  // namespace Zolt::Core
