/*
 * Describes the settings of a panel part's animation, with the ranges and tips that go with them.
 */
#include "framework/ui/AnimationConfig.h"

namespace Zolt::Core {

void AnimationConfig::DescribeFields(FieldList<AnimationConfig>& f) {
  FIELD(_delay).Range(0, 60).Tip("seconds from the start of the panel's animation");
  // Unlike the delay, the speed's range leaves out zero.
  FIELD(_speed).Range(0.01, 100);
  FIELD(_useScale).Tip("also animates the scale");
  FIELD(_instant);
  FIELD(_horizontalAlign).Tip("the edge from which it slides in");
  FIELD(_verticalAlign).Tip("the edge from which it slides in");
  FIELD(_overrideAnimatorController).Tip("address of a PanelMotionConfig to use instead of the default");
}

}  // namespace Zolt::Core
