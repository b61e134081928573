#pragma once
#include "game/Game.h"

namespace Tidewell {

// Configuration whose records others name by a key.
struct IKeysProviderConfig {
  virtual ~IKeysProviderConfig() = default;
  virtual std::vector<std::string> GetKeys() const = 0;
};

}  // namespace Tidewell
