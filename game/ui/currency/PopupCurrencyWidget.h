#pragma once
#include "game/Game.h"

namespace Tidewell {

// Lets the counter beside it work for as long as its popup is shown. Popups that take or give money have one, as that
// of the heads-up screen lies in the dark behind them.
class PopupCurrencyWidget : public Component {
 public:
  void Created() override;

 private:
  Subscription _popupState;
};

}  // namespace Tidewell
