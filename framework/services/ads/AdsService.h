#pragma once
#include <string>

#include "framework/core/app/Service.h"
#include "framework/core/config/CommonConfig.h"
#include "framework/services/ads/AdPlacementInfo.h"

namespace Zolt::Core {

enum class AdsResult { None = 0, Success = 1, Aborted = 2, Canceled = 3, NoInternet = 4, Failed = 5 };
ENUM_NAMES(AdsResult, None, Success, Aborted, Canceled, NoInternet, Failed)

// Advertisements for the game. There is no network of them behind it yet: none is ever ready.
class AdsService : public Service {
 public:
  std::vector<RequireService> Requirements() const override;
  virtual const Property<bool>& IsRewardReady() const { return _isRewardReady; }
  virtual const Property<bool>& IsInterReady() const { return _isRewardReady; }
  // Only Success means that the reward was earned.
  virtual Task<AdsResult> ShowRewarded(AdPlacementInfo info, CancellationToken token = {});
  virtual Task<AdsResult> ShowInterstitial(AdPlacementInfo info, CancellationToken token = {});

 private:
  Property<bool> _isRewardReady{false};
};

// Spaces interstitials: one is allowed after so many seconds in the game.
class AdsInterWithTimerService : public Service {
 public:
  void Construct(CommonConfig& config, AdsService& ads) {
    _commonConfig = &config;
    _adsService = &ads;
  }
  void Terminate() override;

  void StartLogic();
  void StopLogic();
  bool CanShowInterByTry() const { return _isAllowed && _adsService->IsInterReady(); }
  bool CanShowInterByForce() const { return _adsService->IsInterReady(); }
  Task<bool> TryShowInterstitial(AdPlacementInfo info, CancellationToken token = {});
  Task<bool> ForceShowInterstitial(AdPlacementInfo info, CancellationToken token = {});

 private:
  void Count();
  Task<bool> Show(AdPlacementInfo info, CancellationToken token);

  CommonConfig* _commonConfig = nullptr;
  AdsService* _adsService = nullptr;
  Subscription _counting;
  double _counted = 0;
  double _target = 0;
  bool _isAllowed = false;
};

struct IAdsMediator {
  virtual ~IAdsMediator() = default;
  // Whether the game wants the banner at all.
  virtual Property<bool>& IsBannerRequired() = 0;
  // Hides the banner for as long as the handle lives.
  virtual Subscription TemporaryDisableBanner() = 0;
};

// Decides when the banner is seen. Loading and showing advertisements through a mediation network is still missing.
class MaxMediator : public Service, public IAdsMediator {
 public:
  std::vector<RequireService> Requirements() const override;
  Property<bool>& IsBannerRequired() override { return _isBannerRequired; }
  Subscription TemporaryDisableBanner() override;
  bool IsBannerVisible() const { return _isBannerRequired.Get() && *_suppressions == 0; }

 private:
  Property<bool> _isBannerRequired{false};
  std::shared_ptr<int> _suppressions = std::make_shared<int>(0);
};

}  // namespace Zolt::Core
