/*
 * Evaluates a configured comparison with the count on the left and the target on the right, so
 * count 3 with LessThan and target 5 passes.
 */
#include "game/foundation/util/CheckType.h"

namespace Tidewell {

bool PassesCheck(int count, CheckType check, int target) {
  switch (check) {
    case CheckType::GreaterThan: return count > target;
    case CheckType::LessThan: return count < target;
    case CheckType::EqualTo: return count == target;
    case CheckType::GreaterThanOrEqualTo: return count >= target;
    case CheckType::LessThanOrEqualTo: return count <= target;
    case CheckType::NotEqualTo: return count != target;
  }
  // Reached only when an integer that matches no enumerator was cast to CheckType.
  return false;
}

}  // namespace Tidewell
