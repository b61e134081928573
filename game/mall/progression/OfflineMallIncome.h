#pragma once
#include "framework/ui/Popup.h"
#include "game/Game.h"

// What a mall earns while nobody plays. The farm has none of this.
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
