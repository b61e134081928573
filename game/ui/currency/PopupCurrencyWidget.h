#pragma once
#include "game/Game.h"

namespace Tidewell {

// Registers the DefaultCurrencyWidget on the same object while the parent popup is shown. Popups that change a balance
// need their own widget, because the HUD's is dimmed behind them.
class PopupCurrencyWidget : public Component {
 public:
  void Created() override;

 private:
  Subscription _popupState;
};

}  // namespace Tidewell
