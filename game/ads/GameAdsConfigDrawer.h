#pragma once
#include "framework/debug/pages/ConfigSectionDrawer.h"
#include "game/ads/GameAdsConfig.h"

namespace Tidewell {

// The debug menu's editor for GameAdsConfig, including the condition that activates interstitials.
class GameAdsConfigDrawer : public ConfigSectionDrawerOf<GameAdsConfig> {
 protected:
  void Draw(Prefs& prefs, GameAdsConfig& config, const ConfigSections& configs) override;
};

}  // namespace Tidewell
