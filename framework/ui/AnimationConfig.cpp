#include "framework/ui/AnimationConfig.h"

namespace Zolt::Core {

void AnimationConfig::DescribeFields(FieldList<AnimationConfig>& f) {
  FIELD(_delay).Range(0, 60).Tip("seconds after the panel has begun to move");
  FIELD(_speed).Range(0.01, 100);
  FIELD(_useScale).Tip("grows while it appears");
  FIELD(_instant);
  FIELD(_horizontalAlign).Tip("the edge from which it slides in");
  FIELD(_verticalAlign).Tip("the edge from which it slides in");
  FIELD(_overrideAnimatorController).Tip("another text like data/ui/PanelMotion.json");
}

}  // namespace Zolt::Core
