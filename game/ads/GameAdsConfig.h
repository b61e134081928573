#pragma once
#include "framework/core/config/ConfigSection.h"
#include "game/Game.h"
#include "game/mall/conditions/MallConditionData.h"

namespace Tidewell {

class GameAdsConfig : public ConfigSection {
 public:
  CONFIG_SECTION(GameAdsConfig) {
    FIELD(InterstitialActivationCondition);
    FIELD(SecondsWithoutTouch).Range(0, 86400).Tip("of an idle player, who is then shown an advertisement");
    FIELD(CurrencyShowMeTimer).Range(0, 86400);
    FIELD(CrystalsReward).Range(0, 1e6).Tip("for each interstitial");
    FIELD(DelayToShowTimerBeforeInterstitial).Range(0, 60).Tip("seconds of warning before it");
  }
  ShopObjectsCountByShopZoneIdConditionData InterstitialActivationCondition;
  int SecondsWithoutTouch = 0;
  int CurrencyShowMeTimer = 0;
  int CrystalsReward = 5;
  float DelayToShowTimerBeforeInterstitial = 0;
};

}  // namespace Tidewell
