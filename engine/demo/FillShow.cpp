/*
 * Describes the component's settings; only the slider is required, so outputs may be left out.
 */
#include "engine/demo/FillShow.h"

namespace Engine {

void FillShow::DescribeFields(FieldList<FillShow>& f) {
  FIELD(_slider).Required();
  FIELD(_bars);
  FIELD(_graphics).Tip("their fill amount follows the slider");
  FIELD(_number);
  FIELD(_format);
}

}  // namespace Engine
