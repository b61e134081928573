/*
 * Describes the fields of GameAdsConfig, giving each number a permitted range; the idle time, for
 * instance, may be at most 86400 seconds, which is one day.
 */
#include "game/ads/GameAdsConfig.h"

namespace Tidewell {

void GameAdsConfig::DescribeFields(FieldList<GameAdsConfig>& f) {
  FIELD(InterstitialActivationCondition);
  FIELD(SecondsWithoutTouch).Range(0, 86400).Tip("idle time after which an interstitial is shown");
  FIELD(CurrencyShowMeTimer).Range(0, 86400);
  FIELD(CrystalsReward).Range(0, 1e6).Tip("paid for each interstitial");
  FIELD(DelayToShowTimerBeforeInterstitial).Range(0, 60).Tip("length of the countdown in seconds");
}

}  // namespace Tidewell
