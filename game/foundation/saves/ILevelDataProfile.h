#pragma once

namespace Tidewell {

// A save section with per-farm data, which is cleared when the player moves to the next farm.
struct ILevelDataProfile {
  virtual ~ILevelDataProfile() = default;
  virtual void ClearLevelData() = 0;
};

}  // namespace Tidewell
