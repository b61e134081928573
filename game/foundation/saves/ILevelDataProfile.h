#pragma once

namespace Tidewell {

// A save section with data of one farm or mall, which is cleared when the player moves to the next one.
struct ILevelDataProfile {
  virtual ~ILevelDataProfile() = default;
  virtual void ClearLevelData() = 0;
};

}  // namespace Tidewell
