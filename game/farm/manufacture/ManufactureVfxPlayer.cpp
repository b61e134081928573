/*
 * Switches the effect's object off and on to replay it.
 */
#include "game/farm/manufacture/ManufactureVfxPlayer.h"

namespace Tidewell {

void ManufactureVfxPlayer::SpawnVfx() {
  _vfxObject->SetActive(false);
  _vfxObject->SetActive(true);
}

}  // namespace Tidewell
