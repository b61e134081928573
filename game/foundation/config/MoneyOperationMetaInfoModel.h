#pragma once
#include "game/Game.h"

namespace Tidewell {

// What a change of money is about, and where it happens. Goes with every change, for analytics.
struct MoneyOperationMetaInfoModel {
  MoneyOperationMetaInfoModel(std::string operationType, std::string elementId,
                              std::optional<glm::vec3> position = std::nullopt);

  std::string OperationType;
  std::string ElementId;             // "NaN" where there is no object
  std::optional<std::string> Coord;  // "12.5:-3": x and z
};

// The same for manager cards.
struct SpecialItemMetaInfoModel {
  std::string Type;
  std::string id;
};

}  // namespace Tidewell
