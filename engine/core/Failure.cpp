#include "engine/core/Failure.h"

#include <set>
#include <stdexcept>

#include "engine/core/Cancellation.h"
#include "engine/core/Log.h"

namespace Engine {

void LogFailureOnce(const std::string& message) {
  constexpr std::size_t Memory = 1000;
  static std::set<std::string> told;
  if (told.size() < Memory && !told.insert(message).second) return;
  Log::Exception(message);
}

void ReportFailure(const std::function<std::string()>& where) {
  std::string what = "Unknown failure";
  try {
    throw;
  } catch (const Cancelled&) {
    return;
  } catch (const std::exception& exception) {
    what = exception.what();
  } catch (...) {
  }
  LogFailureOnce(what + " (in " + where() + ")");
}

}  // namespace Engine
