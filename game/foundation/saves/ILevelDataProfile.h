#pragma once

namespace Tidewell {

// A saved section of which a part belongs to one farm, and is forgotten when the player moves on to the next.
struct ILevelDataProfile {
  virtual ~ILevelDataProfile() = default;
  virtual void ClearLevelData() = 0;
};

}  // namespace Tidewell
