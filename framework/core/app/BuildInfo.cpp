#include "framework/core/app/BuildInfo.h"

#include "engine/data/Assets.h"
#include "engine/data/JsonText.h"
#include "engine/host/Application.h"

namespace Zolt::Core {
namespace {

std::optional<BuildInfo> cached;
std::optional<std::string> textInstead;
constexpr const char* Resource = "BuildInfo.json";

}  // namespace

void BuildInfo::DescribeFields(FieldList<BuildInfo>& f) {
  FIELD(_version).Name("VERSION");
  FIELD(_versionCode).Name("VERSION_CODE");
  FIELD(_type).Name("BUILD_TYPE");
  FIELD(_environment).Name("ENVIRONMENT");
  FIELD(_distributor).Name("DISTRIBUTOR");
  FIELD(_branch).Name("BRANCH");
  FIELD(_commit).Name("COMMIT");
}

const BuildInfo& BuildInfo::Info() {
  // Only a valid result is cached: a packaging step may still complete the file.
  if (!cached || !cached->_isValid) cached = Read();
  return *cached;
}

BuildInfo BuildInfo::Read() {
  BuildInfo info;
  Problems problems;
  const auto text = textInstead ? textInstead : Assets::Read(Resource, problems);
  if (text) problems = ReadJson(*text, info, JsonMode::Authored, Resource);
  if (text && problems.empty()) {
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
