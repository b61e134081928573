#include "game/interactive/zones/OpenPopupZone.h"

#include "game/characters/player/PlayerCharacter.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"

namespace Tidewell {

void OpenPopupZone::DescribeFields(FieldList<OpenPopupZone>& f) { FIELD(_trigger).Required(); }

void OpenPopupZone::Initialize() {
  _playerEntered = _trigger->PlayerEnteredTrigger().Subscribe(
      [this](const PlayerVisit& visit) { StartTask(RequestOnceHeStands(visit)); });
}

Task<> OpenPopupZone::RequestOnceHeStands(PlayerVisit visit) {
  co_await visit.Player->WaitUntilHeStands(visit.Token);
  _rxOpenPopup.Send();
}

void OpenPopupZone::Dispose() { _playerEntered.Dispose(); }

}  // namespace Tidewell
