#pragma once
#include "game/Game.h"

namespace Tidewell {

// Reason and position of a currency change, passed along for analytics.
struct MoneyOperationMetaInfoModel {
  MoneyOperationMetaInfoModel(std::string operationType, std::string elementId,
                              std::optional<glm::vec3> position = std::nullopt);

  std::string OperationType;
  std::string ElementId;             // "NaN" if no object is involved
  std::optional<std::string> Coord;  // "12.5:-3": x and z
};

// Reason of a manager card change, for analytics.
struct SpecialItemMetaInfoModel {
  std::string Type;
  std::string Id;
};

}  // namespace Tidewell
