#pragma once
#include "engine/core/Log.h"

namespace Engine {

// Calls a callback for every line logged on the thread that created it, for as long as it lives. Any number may exist
// beside the one Log::Listen() listener. The callback must not log, or create or destroy a LogReceiver.
class LogReceiver {
 public:
  explicit LogReceiver(Log::Listener callback);
  ~LogReceiver();
  LogReceiver(const LogReceiver&) = delete;
  LogReceiver& operator=(const LogReceiver&) = delete;

  // Called by Log.
  static void SendToAll(LogLevel level, const std::string& message);

 private:
  Log::Listener _callback;
};

}  // namespace Engine
