#pragma once
#include "game/Game.h"

namespace Tidewell {

// A timestamp in both total play time and wall-clock time.
class PlayedTimeInfo {
 public:
  FIELDS(PlayedTimeInfo);
  PlayedTimeInfo() = default;  // for deserialization
  PlayedTimeInfo(std::int64_t gameTime, DateTime realTime) : _gameTime(gameTime), _realTime(realTime) {}

  std::int64_t GameTime() const { return _gameTime; }  // milliseconds
  DateTime RealTime() const { return _realTime; }

 private:
  std::int64_t _gameTime = 0;
  DateTime _realTime;
};

}  // namespace Tidewell
