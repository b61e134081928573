#pragma once
#include "game/Game.h"

namespace Tidewell {

// A timestamp in both total play time and wall-clock time.
struct PlayedTimeInfo {
  FIELDS(PlayedTimeInfo) {
    CONFIG_FIELD(GameTime).Range(0, 1e15);
    CONFIG_FIELD(RealTime);
  }
  // milliseconds
  std::int64_t GameTime = 0;
  DateTime RealTime;

  PlayedTimeInfo() = default;  // for deserialization
  PlayedTimeInfo(std::int64_t gameTime, DateTime realTime) : GameTime(gameTime), RealTime(realTime) {}
};

}  // namespace Tidewell
