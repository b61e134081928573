#pragma once
#include "framework/core/config/ConfigSection.h"
#include "game/Game.h"
#include "game/conditions/kinds/ConditionData.h"

namespace Tidewell {

class GameAdsConfig : public ConfigSection {
 public:
  CONFIG_SECTION(GameAdsConfig);
  ShopObjectsCountByShopZoneIdConditionData InterstitialActivationCondition;
  int SecondsWithoutTouch = 0;
  int CurrencyShowMeTimer = 0;
  int CrystalsReward = 5;
  float DelayToShowTimerBeforeInterstitial = 0;
};

}  // namespace Tidewell
