#pragma once
#include "framework/ui/Popup.h"
#include "game/Game.h"

// STAND-IN: the mall's offline income is not implemented; these declare only what the planners call.
namespace Tidewell {

struct OfflineMallIncomeCounter {
  virtual ~OfflineMallIncomeCounter() = default;
  virtual bool HasOfflineIncomeCurrency() const = 0;
};

struct OfflineMallIncomePlayerActivityRegister {
  virtual ~OfflineMallIncomePlayerActivityRegister() = default;
  virtual void StartTrackingActivity() = 0;
};

class OfflineMallIncomePopup : public Popup {
 public:
  virtual void Setup(OfflineMallIncomeCounter& counter) = 0;
};

}  // namespace Tidewell
