#include "game/farm/manufacture/ManufactureVfxPlayer.h"

namespace Tidewell {

void ManufactureVfxPlayer::DescribeFields(FieldList<ManufactureVfxPlayer>& f) { FIELD(_vfxObject).Required(); }

void ManufactureVfxPlayer::SpawnVfx() {
  _vfxObject->SetActive(false);
  _vfxObject->SetActive(true);
}

}  // namespace Tidewell
