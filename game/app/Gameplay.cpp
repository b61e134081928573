#include "game/app/Gameplay.h"

#include "framework/services/OutsideServices.h"
#include "framework/ui/PanelLoader.h"
#include "game/farm/hud/GameScreen.h"
#include "game/foundation/session/ProfilesMediator.h"

namespace Tidewell {

void Gameplay::Construct(PanelLoader<GameScreen>& gameScreen, NotificationsService& notificationsService,
                         ProfilesMediator& profilesMediator) {
  _gameScreen = &gameScreen;
  _notificationsService = &notificationsService;
  _profilesMediator = &profilesMediator;
}

void Gameplay::Begin() {
  // Tutorials will do this at their first step that is worth saving.
  _profilesMediator->TryStartTimer();
  ShowGameScreen().Forget();
}

Task<> Gameplay::ShowGameScreen() {
  const auto screen = co_await _gameScreen->LoadPanel();
  screen->Show();
  _notificationsService->TryRequestNotificationsPermissionAsync().Forget();
}

}  // namespace Tidewell
