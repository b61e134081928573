#include "engine/core/LogReceiver.h"

#include <vector>

namespace Engine {
namespace {

// A pointer, so that a line logged while static objects are destroyed does not touch a destroyed vector.
thread_local std::vector<LogReceiver*>* receivers = nullptr;

}  // namespace

LogReceiver::LogReceiver(Log::Listener callback) : _callback(std::move(callback)) {
  if (!receivers) receivers = new std::vector<LogReceiver*>;
  receivers->push_back(this);
}

LogReceiver::~LogReceiver() {
  std::erase(*receivers, this);
  if (receivers->empty()) delete std::exchange(receivers, nullptr);
}

void LogReceiver::SendToAll(LogLevel level, const std::string& message) {
  if (!receivers) return;
  for (LogReceiver* receiver : *receivers) receiver->_callback(level, message);
}

}  // namespace Engine
