#pragma once
#include "game/ui/hud/BottomBarButtonController.h"

namespace Zolt::Core {
class AnalyticsService;
class CommonProfile;
}  // namespace Zolt::Core

namespace Tidewell {

struct ILazyPlayerInstanceProvider;

// Lets the player put back what he carries. Only seen while that is possible.
class DropItemHudButtonController : public BottomBarButtonController {
 public:
  FIELDS(DropItemHudButtonController) { f.Base<BottomBarButtonController>(); }
  void Construct(ILazyPlayerInstanceProvider& player, AnalyticsService& analyticsService, CommonProfile& commonProfile);

 protected:
  void InitializeInternal() override;
  void DeInitializeInternal() override;
  void OnButtonClickedInternal() override;

 private:
  ILazyPlayerInstanceProvider* _player = nullptr;
  AnalyticsService* _analyticsService = nullptr;
  CommonProfile* _commonProfile = nullptr;
  CancellationSource _lifetimeCancellationTokenSource;
  Subscription _observeReturnDisposable;
};

}  // namespace Tidewell
