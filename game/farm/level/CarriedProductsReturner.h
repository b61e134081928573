#pragma once
#include "framework/core/app/IBeginable.h"
#include "game/Game.h"

namespace Zolt::Core {
class ProfileSaverService;
}

namespace Tidewell {

class LevelDecorator;

// What characters carry is not saved. When the farm is left or the application quits, this puts every carried product
// back into the storage it was taken from.
class CarriedProductsReturner : public Object, public IBeginable, public IDisposable {
 public:
  void Construct(LevelDecorator& levelDecorator, ProfileSaverService& profileSaver, CancellationToken moduleLifetime);
  void Begin() override;
  void Dispose() override;

 private:
  void ReturnAll();

  const LevelDecorator* _levelDecorator = nullptr;
  ProfileSaverService* _profileSaver = nullptr;
  CancellationToken _moduleLifetime;
  CancellationCallback _moduleEnded;
  Subscription _quitting;
};

}  // namespace Tidewell
