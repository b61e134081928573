/*
 * Builds the analytics details of a currency change from its reason and an optional world
 * position.
 */
#include "game/foundation/config/MoneyOperationMetaInfoModel.h"

#include "game/foundation/analytics/AnalyticsWords.h"

namespace Tidewell {

MoneyOperationMetaInfoModel::MoneyOperationMetaInfoModel(std::string operation, std::string element,
                                                         std::optional<glm::vec3> position)
    : OperationType(std::move(operation)), ElementId(std::move(element)) {
  // The height y is dropped. Without a position, Coord stays unset.
  if (position) Coord = Coordinates(position->x, position->z);
}

}  // namespace Tidewell
