#pragma once
#include "engine/input/PointerHandlers.h"
#include "game/Game.h"

namespace Engine {
class Label;
}

namespace Zolt::Core {
class AudioInvoker;
}

namespace Tidewell {

struct InappMonthlyCardConfig;
class InappMonthlyCardManager;
class VibrationInvoker;

// The card's button on a HUD screen. It is visible while the card is bought or available, and opens the popup. It works
// while the Panel above it is shown, so a screen needs only its template.
class InappMonthlyCardHudButtonController : public Component, public IClickHandler {
 public:
  DECLARE_FIELDS(InappMonthlyCardHudButtonController);
  void Construct(InappMonthlyCardConfig& config, InappMonthlyCardManager& monthlyCardManager);
  void Created() override;
  void Destroyed() override;
  void PointerClicked(const PointerEvent& event) override;

 private:
  void Initialize();
  void Dispose();
  void OnMonthlyCardStateChanged();
  void OMonthlyCardDiscountStateChanged(bool isActive);

  Link<SceneObject> _notificationIcon;
  Link<AudioInvoker> _audioInvoker;
  Link<VibrationInvoker> _vibrationInvoker;
  Link<SceneObject> _discountLabel;
  Link<Label> _discountPercentText;
  Link<Label> _discountTimerText;

  InappMonthlyCardConfig* _config = nullptr;
  InappMonthlyCardManager* _monthlyCardManager = nullptr;
  Subscription _screenState;
  Subscriptions _rxDisposables;
};

}  // namespace Tidewell
