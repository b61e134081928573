#pragma once
#include "framework/core/app/IBeginable.h"
#include "game/Game.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"

namespace Tidewell {

// Shows where one currency is earned.
class BaseShowMeCurrencyStrategy : public Object {
 public:
  virtual ConsumableCurrencyTypes Type() const = 0;
  virtual void Initialize() = 0;
  virtual void Dispose() = 0;
  // Returns normally on cancellation, with the camera on its way back to the player and the input restored.
  virtual Task<> Show(CancellationToken token) = 0;
};

// Sends the camera to where a currency is earned, holds it there and brings it back; the player's input is off
// meanwhile. It must begin after Mall::LevelDecorator.
class CurrencyShowMeManager : public Object, public IBeginable, public IDisposable {
 public:
  void Construct(Container& container);
  void Begin() override;
  // Cancels the running shows.
  void Dispose() override;

  // Logs an error and completes at once for any currency but Meta. Callers need not await it.
  Task<> Show(ConsumableCurrencyTypes type);

 private:
  std::vector<Ref<BaseShowMeCurrencyStrategy>> _strategies;
  CancellationSource _lifeCycleCts;
};

}  // namespace Tidewell
