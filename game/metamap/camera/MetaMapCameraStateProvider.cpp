#include "game/metamap/camera/MetaMapCameraStateProvider.h"

namespace Tidewell {

void MetaMapCameraStateProvider::DescribeFields(FieldList<MetaMapCameraStateProvider>& f) {
  FIELD(_worldCamera).Required();
}

}  // namespace Tidewell
