/*
 * Joins key and message into one line and passes it to the engine log by level.
 */
#include "framework/core/util/CoreLogger.h"

#include "engine/data/JsonValue.h"

namespace Zolt::Core {

void CoreLogger::Write([[maybe_unused]] LogLevel level, [[maybe_unused]] const std::string& key,
                       [[maybe_unused]] const std::string& message) {
#ifdef ENABLE_LOGS
  const std::string line = "[" + key + "] " + message;
  // Before "::" the compiler ignores functions, so Log isn't the member function here.
  if (level == LogLevel::Info)
    Log::Info(line);
  else if (level == LogLevel::Warning)
    Log::Warning(line);
  else
    Log::Error(line);
#endif
}

std::string CoreLogger::ToJson(const std::string& text) {
  // Adds quotes and escapes.
  return JsonValue::Of(std::string_view(text)).ToText(JsonLayout::Compact);
}

}  // namespace Zolt::Core
