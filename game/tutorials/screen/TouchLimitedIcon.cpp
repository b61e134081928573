/*
 * Greys and fades the image on its object while touches are limited. Afterwards the tint becomes
 * the default Color, whatever it was before.
 */
#include "game/tutorials/screen/TouchLimitedIcon.h"

#include "engine/ui/widgets/Image.h"
#include "game/foundation/session/TutorialPlayStateProxy.h"

namespace Tidewell {

void TouchLimitedIcon::Started() {
  _touchLimitChanged = _playState->AreTouchesLimited.Subscribe([this](bool areLimited) {
    auto* image = Owner().Get<Image>();
    if (!image) return;  // a damaged template
    image->SetGrey(areLimited ? 1 : 0);
    image->SetTint(areLimited ? Color(0xFFFFFF, 0.63f) : Color());
  });
}

}  // namespace Tidewell
