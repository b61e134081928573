/*
 * Maps a game event to a configured vibration type and hands that to the VibrationService.
 * VibrationInvoker calls PerformVibration() with its placement; the switch picks the matching
 * VibrationConfig value, and an unmatched placement only logs an error.
 */
#include "game/foundation/bridges/VibrationBridge.h"

#include "framework/core/util/CoreLogger.h"

namespace Tidewell {

void VibrationConfig::DescribeFields(FieldList<VibrationConfig>& f) {
  FIELD(TakeAndDropItem);
  FIELD(CollectAndSpendMoney);
  FIELD(UIClick);
  FIELD(ActivitiesInteraction);
  FIELD(FlyAnimationFinished);
}

void VibrationBridge::PerformVibration(VibrationPlacement placement) {
  switch (placement) {
    case VibrationPlacement::TakeAndDropItem: return _vibrationService->Vibrate(_vibrationConfig->TakeAndDropItem);
    case VibrationPlacement::GrabAndSpendMoney:
      return _vibrationService->Vibrate(_vibrationConfig->CollectAndSpendMoney);
    case VibrationPlacement::UiClick: return _vibrationService->Vibrate(_vibrationConfig->UIClick);
    case VibrationPlacement::Activities: return _vibrationService->Vibrate(_vibrationConfig->ActivitiesInteraction);
    case VibrationPlacement::FlyAnimationFinished:
      return _vibrationService->Vibrate(_vibrationConfig->FlyAnimationFinished);
    // None has no case, so a VibrationInvoker left at its default placement ends here and nothing
    // vibrates.
    default: CoreLogger::LogError("VibrationBridge", Format("Type {0} not presented in switch case", placement));
  }
}

}  // namespace Tidewell
