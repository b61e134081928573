#pragma once
#include "game/Game.h"

namespace Tidewell {

// Saved start time of a converter's current conversion; empty while it is idle.
struct ConverterPendingModificationProfileData {
  FIELDS(ConverterPendingModificationProfileData) { FIELD(ModificationTime); }
  std::optional<DateTime> ModificationTime;
};

}  // namespace Tidewell
