#include "game/characters/player/PauseInWalking.h"

#include "framework/ui/PanelHelper.h"
#include "game/characters/player/PlayerCharacter.h"

namespace Tidewell {

Task<> WaitForPauseInWalking(Ref<PlayerCharacter> player, Ref<const PanelHelper> panels, CancellationToken token) {
  constexpr double EnoughSeconds = 2, LongestWait = 10;
  if (!player->RxIsMove() && !panels->IsAnyPopupShown()) co_return;
  double standing = 0;
  for (double waited = 0; standing < EnoughSeconds && waited < LongestWait;) {
    co_await NextFrame(token);
    const bool isPopupShown = panels->IsAnyPopupShown();
    standing = isPopupShown || player->RxIsMove() ? 0 : standing + Time::Delta();
    if (!isPopupShown) waited += Time::Delta();
  }
}

}  // namespace Tidewell
