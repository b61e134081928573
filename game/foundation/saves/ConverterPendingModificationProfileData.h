#pragma once
#include "game/Game.h"

namespace Tidewell {

// When a converter began the piece it works on; nothing while it stands still.
struct ConverterPendingModificationProfileData {
  FIELDS(ConverterPendingModificationProfileData);
  std::optional<DateTime> ModificationTime;
};

}  // namespace Tidewell
