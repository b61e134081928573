#pragma once
#include "framework/core/app/IBeginable.h"
#include "game/Game.h"

namespace Zolt::Core {
class ProfileSaverService;
}

namespace Tidewell {

struct ILazyPlayerInstanceProvider;

// What characters carry is not saved. When the level is left or the application quits, this does at once what "Put
// back" does for every character. As there, a product is lost if its source takes nothing back, or refills for free
// and is full. After a kill, loading puts back what TakenProducts counts.
class CarriedProductsReturner : public Object, public IBeginable, public IDisposable {
 public:
  void Construct(ILazyPlayerInstanceProvider& playerProvider, ProfileSaverService& profileSaver,
                 CancellationToken moduleLifetime);
  void Begin() override;
  void Dispose() override;

 private:
  void ReturnAll();

  const ILazyPlayerInstanceProvider* _playerProvider = nullptr;
  ProfileSaverService* _profileSaver = nullptr;
  CancellationToken _moduleLifetime;
  CancellationCallback _moduleEnded;
  Subscription _quitting;
};

}  // namespace Tidewell
