#pragma once
#include "game/Game.h"

namespace Tidewell {

// A config whose entries other data refers to by key.
struct IKeysProviderConfig {
  virtual ~IKeysProviderConfig() = default;
  virtual std::vector<std::string> GetKeys() const = 0;
};

}  // namespace Tidewell
