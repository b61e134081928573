#include "game/ads/GameAdsConfig.h"

namespace Tidewell {

void GameAdsConfig::DescribeFields(FieldList<GameAdsConfig>& f) {
  FIELD(InterstitialActivationCondition);
  FIELD(SecondsWithoutTouch).Range(0, 86400).Tip("of an idle player, who is then shown an advertisement");
  FIELD(CurrencyShowMeTimer).Range(0, 86400);
  FIELD(CrystalsReward).Range(0, 1e6).Tip("for each interstitial");
  FIELD(DelayToShowTimerBeforeInterstitial).Range(0, 60).Tip("seconds of warning before it");
}

}  // namespace Tidewell
