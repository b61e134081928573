#include "game/app/Gameplay.h"

#include "framework/services/notifications/NotificationsService.h"
#include "game/foundation/session/IGameHud.h"
#include "game/foundation/session/ProfilesMediator.h"

namespace Tidewell {

void Gameplay::Construct(IGameHud& hud, NotificationsService& notificationsService,
                         ProfilesMediator& profilesMediator) {
  _hud = &hud;
  _notificationsService = &notificationsService;
  _profilesMediator = &profilesMediator;
}

void Gameplay::Begin() {
  // A tutorial step that writes the profiles starts the timer too, but not every level has a tutorial.
  _profilesMediator->TryStartTimer();
  ShowGameScreen().Forget();
}

Task<> Gameplay::ShowGameScreen() {
  co_await _hud->LoadAndShow();
  _notificationsService->TryRequestNotificationsPermissionAsync().Forget();
}

}  // namespace Tidewell
