#pragma once
#include "engine/motion/Tween.h"
#include "game/ui/hud/BottomBarButtonController.h"

namespace Zolt::Core {
class AnalyticsService;
class CommonProfile;
}  // namespace Zolt::Core

namespace Tidewell {

struct ILazyPlayerInstanceProvider;

// HUD button that returns the player's carried products to their storages. Active only while they are returnable.
// Pulses when they keep the player from working.
class DropItemHudButtonController : public BottomBarButtonController {
 public:
  FIELDS(DropItemHudButtonController) { f.Base<BottomBarButtonController>(); }
  void Construct(ILazyPlayerInstanceProvider& player, AnalyticsService& analyticsService, CommonProfile& commonProfile,
                 CancellationToken moduleLifetime);

 protected:
  void InitializeInternal() override;
  void DeInitializeInternal() override;
  void OnButtonClickedInternal() override;

 private:
  void Pulse();

  ILazyPlayerInstanceProvider* _player = nullptr;
  AnalyticsService* _analyticsService = nullptr;
  CommonProfile* _commonProfile = nullptr;
  CancellationToken _moduleLifetime;
  CancellationSource _lifetimeCancellationTokenSource;
  Subscription _observeReturnDisposable;
  Subscription _refusals;
  Tween _pulseTween;
};

}  // namespace Tidewell
