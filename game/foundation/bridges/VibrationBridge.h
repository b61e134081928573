/*
 * Connects gameplay events with the vibration service through a config section that holds one
 * vibration type for each kind of event. A new event needs an enumerator, its name in ENUM_NAMES,
 * a config field and a case in PerformVibration().
 */
#pragma once
#include "framework/core/config/ConfigSection.h"
#include "framework/services/vibration/VibrationService.h"
#include "game/Game.h"

namespace Tidewell {

// The kinds of game event that trigger a vibration.
enum class VibrationPlacement {
  None = 0,
  TakeAndDropItem = 1,
  GrabAndSpendMoney = 2,
  UiClick = 3,
  Activities = 4,
  FlyAnimationFinished = 5,
};
ENUM_NAMES(VibrationPlacement, None, TakeAndDropItem, GrabAndSpendMoney, UiClick, Activities, FlyAnimationFinished)

// The vibration type for each VibrationPlacement.
class VibrationConfig : public ConfigSection {
 public:
  CONFIG_SECTION(VibrationConfig);
  VibrationType TakeAndDropItem = VibrationType::Default;
  // Used for GrabAndSpendMoney; the two names differ.
  VibrationType CollectAndSpendMoney = VibrationType::Default;
  VibrationType UIClick = VibrationType::Default;
  VibrationType ActivitiesInteraction = VibrationType::Default;
  VibrationType FlyAnimationFinished = VibrationType::Default;
};

class VibrationBridge : public Object {
 public:
  // Keeps plain pointers, so both objects must outlive the bridge, and this must run before the
  // first PerformVibration().
  void Construct(VibrationConfig& vibrationConfig, VibrationService& vibrationService) {
    _vibrationConfig = &vibrationConfig;
    _vibrationService = &vibrationService;
  }
  void PerformVibration(VibrationPlacement placement);

 private:
  VibrationConfig* _vibrationConfig = nullptr;
  VibrationService* _vibrationService = nullptr;
};

}  // namespace Tidewell
