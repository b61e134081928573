/*
 * Reads the build's description from JSON and keeps it once it is valid; UseText() replaces the
 * source text and drops the kept result.
 */
#include "framework/core/app/BuildInfo.h"

#include "engine/data/JsonText.h"
#include "engine/host/Application.h"
#include "engine/host/Build.h"

namespace Zolt::Core {
namespace {

std::optional<BuildInfo> cached;
std::optional<std::string> textInstead;

}  // namespace

const BuildInfo& BuildInfo::Info() {
  // An invalid result is read again on the next call. The returned reference points into cached,
  // so UseText() ends its life.
  if (!cached || !cached->_isValid) cached = Read();
  return *cached;
}

BuildInfo BuildInfo::Read() {
  BuildInfo info;
  if (ReadJson(textInstead.value_or(Build::InfoText()), info, JsonMode::Authored).empty()) {
    // Text that parses but lacks one of these three is returned as read, marked invalid; the
    // development fallback below is for text that fails to parse.
    info._isValid = !info._branch.empty() && !info._commit.empty() && !info._distributor.empty();
    return info;
  }
  BuildInfo fallback;
  fallback._isValid = false;
  fallback._version = Application::Get().Version();
  fallback._type = BuildType::Development;
  fallback._environment = BuildEnvironment::Development;
  return fallback;
}

void BuildInfo::UseText(std::optional<std::string> text) {
  textInstead = std::move(text);
  cached.reset();
}

}  // namespace Zolt::Core
