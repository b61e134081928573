/*
 * Registers the placement that InvokeVibration() hands to the VibrationBridge.
 */
#include "game/foundation/bridges/VibrationInvoker.h"

namespace Tidewell {

void VibrationInvoker::DescribeFields(FieldList<VibrationInvoker>& f) { FIELD(_placement); }

}  // namespace Tidewell
