#include "engine/demo/FillShow.h"

namespace Engine {

void FillShow::DescribeFields(FieldList<FillShow>& f) {
  FIELD(_slider).Required();
  FIELD(_bars);
  FIELD(_graphics).Tip("filled as much");
  FIELD(_number);
  FIELD(_format);
}

}  // namespace Engine
