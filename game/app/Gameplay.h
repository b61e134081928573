#pragma once
#include "framework/core/app/IBeginable.h"
#include "game/Game.h"

namespace Zolt::Core {
class NotificationsService;
template <class TPanel>
class PanelLoader;
}  // namespace Zolt::Core

namespace Tidewell {

class GameScreen;
class ProfilesMediator;

// What happens when a farm opens: its screen appears, and from now on progress is saved now and then.
class Gameplay : public Object, public IBeginable {
 public:
  void Construct(PanelLoader<GameScreen>& gameScreen, NotificationsService& notificationsService,
                 ProfilesMediator& profilesMediator);
  void Begin() override;

 private:
  Task<> ShowGameScreen();

  PanelLoader<GameScreen>* _gameScreen = nullptr;
  NotificationsService* _notificationsService = nullptr;
  ProfilesMediator* _profilesMediator = nullptr;
};

}  // namespace Tidewell
