/*
 * Holds the settings for interstitials, from which GameAdsBridge reads the idle time, the
 * countdown length and the reward.
 */
#pragma once
#include "framework/core/config/ConfigSection.h"
#include "game/Game.h"
#include "game/conditions/kinds/ConditionData.h"

namespace Tidewell {

class GameAdsConfig : public ConfigSection {
 public:
  CONFIG_SECTION(GameAdsConfig) {
    FIELD(InterstitialActivationCondition);
    FIELD(SecondsWithoutTouch).Range(0, 86400).Tip("idle time after which an interstitial is shown");
    FIELD(CurrencyShowMeTimer).Range(0, 86400);
    FIELD(CrystalsReward).Range(0, 1e6).Tip("paid for each interstitial");
    FIELD(DelayToShowTimerBeforeInterstitial).Range(0, 60).Tip("length of the countdown in seconds");
  }
  ShopObjectsCountByShopZoneIdConditionData InterstitialActivationCondition;
  // At 0, the first frame without a touch already counts as idle.
  int SecondsWithoutTouch = 0;
  int CurrencyShowMeTimer = 0;
  int CrystalsReward = 5;
  // Serves both as the popup's displayed time and as the bridge's wait.
  float DelayToShowTimerBeforeInterstitial = 0;
};

}  // namespace Tidewell
