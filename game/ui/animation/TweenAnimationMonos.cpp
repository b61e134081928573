/*
 * Lists the wrapped animation as the one field of each wrapper, so that its settings are nested
 * under that name.
 */
#include "game/ui/animation/TweenAnimationMonos.h"

namespace Tidewell {

void FloatingAnimationMono::DescribeFields(FieldList<FloatingAnimationMono>& f) { FIELD(floatingAnimation); }

void PunchScaleAnimationMono::DescribeFields(FieldList<PunchScaleAnimationMono>& f) { FIELD(punchScaleAnimation); }

void ScaleAnimationMono::DescribeFields(FieldList<ScaleAnimationMono>& f) { FIELD(scaleAnimation); }

}  // namespace Tidewell
