#pragma once
#include <deque>

#include "framework/services/ads/AdsService.h"

namespace Zolt::Core {

// Replaces AdsService in tests of game code: `container.Bind<TestAdsService>()`. Each show takes the next of `Results`,
// or fails if there is none, after `ShowSeconds`.
class TestAdsService : public AdsService {
 public:
  void Construct() {}  // needs none of the real service's dependencies

  const Property<bool>& IsRewardReady() const override { return IsReady; }
  const Property<bool>& IsInterReady() const override { return IsReady; }
  Task<AdsResult> ShowRewarded(AdPlacementInfo placementInfo, CancellationToken = {}) override {
    Placements.push_back(std::move(placementInfo));
    if (ShowSeconds > 0) co_await Seconds(ShowSeconds);
    if (Results.empty()) co_return AdsResult::Failed;
    const AdsResult result = Results.front();
    Results.pop_front();
    co_return result;
  }
  Task<AdsResult> ShowInterstitial(AdPlacementInfo placementInfo, CancellationToken = {}) override {
    return ShowRewarded(std::move(placementInfo));
  }

  Property<bool> IsReady;
  std::deque<AdsResult> Results;
  double ShowSeconds = 0;
  std::vector<AdPlacementInfo> Placements;  // of every show so far
};

}  // namespace Zolt::Core
