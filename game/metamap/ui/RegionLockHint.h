#pragma once
#include "engine/motion/Sequence.h"
#include "game/Game.h"

namespace Tidewell {

// Says for a few seconds what opens a locked region.
class RegionLockHint : public Component {
 public:
  FIELDS(RegionLockHint) {
    FIELD(_sign).Required();
    FIELD(_shownSeconds).Range(0, 60);
  }
  void Show() {
    _sign->SetActive(true);
    _hiding.Kill();
    _hiding = Sequence(*this);
    _hiding.AppendInterval(_shownSeconds).AppendCallback([this] { _sign->SetActive(false); });
  }

 private:
  Link<SceneObject> _sign;
  float _shownSeconds = 3;
  Sequence _hiding;
};

}  // namespace Tidewell
