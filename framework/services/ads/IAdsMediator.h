#pragma once
#include "engine/core/Color.h"
#include "framework/services/ads/AdPlacementInfo.h"
#include "framework/services/ads/AdResults.h"

namespace Zolt::Core {

// Loads and shows advertisements and controls the banner. Failures are results, never exceptions. Main thread only.
struct IAdsMediator {
  virtual ~IAdsMediator() = default;

  // Whether the game wants a banner, and whether one is on screen.
  virtual Property<bool>& IsBannerRequired() = 0;
  virtual const Property<bool>& IsBannerActive() const = 0;
  // One value for each banner load: `Showed` or `MediatorError`.
  virtual const Subject<AdShowResult>& OnBannerEvent() const = 0;
  virtual const Signal& RxBannerClicked() const = 0;
  // True while an advertisement is loaded and not yet shown.
  virtual Property<bool>& IsRewardedVideoReady() = 0;
  virtual Property<bool>& IsInterVideoReady() = 0;
  // In screen pixels.
  virtual int BannerHeight() const = 0;
  virtual Color BannerBackgroundColor() const = 0;
  virtual Color BannerCloseColor() const = 0;
  // Hides the banner until every returned hold is disposed.
  [[nodiscard]] virtual Subscription TemporaryDisableBanner() = 0;
  virtual void RefreshBanner() = 0;

  // One attempt, without a time-out (see AdsMediator). Concurrent callers share the pending load.
  virtual Task<AdLoadResult> LoadRewardVideoAsync() = 0;
  virtual Task<AdLoadResult> LoadInterVideoAsync() = 0;
  virtual Task<AdShowResult> ShowRewardedVideoAsync(AdPlacementInfo placementInfo) = 0;
  virtual Task<AdShowResult> ShowInterVideoAsync(AdPlacementInfo placementInfo) = 0;
};

}  // namespace Zolt::Core
