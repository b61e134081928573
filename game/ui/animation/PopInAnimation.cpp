/*
 * Starts the scale tween from 0 on each enabling, with an ease that overshoots 1 before settling.
 */
#include "game/ui/animation/PopInAnimation.h"

#include "engine/motion/Easing.h"

namespace Tidewell {

void PopInAnimation::Enabled() { _tween = Tween::Scale(Owner(), 1.0f, _duration).From(0.0f).SetEase(Ease::OutBack); }

}  // namespace Tidewell
