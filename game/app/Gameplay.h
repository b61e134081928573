#pragma once
#include "framework/core/app/IBeginable.h"
#include "game/Game.h"

namespace Zolt::Core {
class NotificationsService;
}  // namespace Zolt::Core

namespace Tidewell {

struct IGameHud;
class ProfilesMediator;

// Start-up of the gameplay module: shows the mode's HUD and starts the periodic save.
class Gameplay : public Object, public IBeginable {
 public:
  void Construct(IGameHud& hud, NotificationsService& notificationsService, ProfilesMediator& profilesMediator);
  void Begin() override;

 private:
  Task<> ShowGameScreen();

  IGameHud* _hud = nullptr;
  NotificationsService* _notificationsService = nullptr;
  ProfilesMediator* _profilesMediator = nullptr;
};

}  // namespace Tidewell
