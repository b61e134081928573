#pragma once
#include <string>

#include "framework/Framework.h"

namespace Zolt::Core {

enum class BuildType { Release = 0, Development = 1 };
ENUM_NAMES(BuildType, Release, Development)
enum class BuildEnvironment { None = 0, Testing = 1, Development = 2, Stage = 3, Release = 4 };
ENUM_NAMES(BuildEnvironment, None, Testing, Development, Stage, Release)

// Metadata of the running build, read from the text that the build generates (Engine::Build). If that text is
// malformed, it is a development build.
class BuildInfo {
 public:
  FIELDS(BuildInfo) {
    FIELD(_version).Name("VERSION");
    FIELD(_versionCode).Name("VERSION_CODE");
    FIELD(_type).Name("BUILD_TYPE");
    FIELD(_environment).Name("ENVIRONMENT");
    FIELD(_distributor).Name("DISTRIBUTOR");
    FIELD(_branch).Name("BRANCH");
    FIELD(_commit).Name("COMMIT");
  }

  static const BuildInfo& Info();
  static bool IsValid() { return Info()._isValid; }
  static const std::string& Version() { return Info()._version; }
  static int VersionCode() { return Info()._versionCode; }
  static BuildType Type() { return Info()._type; }
  static BuildEnvironment Environment() { return Info()._environment; }
  static const std::string& Distributor() { return Info()._distributor; }
  static const std::string& Branch() { return Info()._branch; }
  static const std::string& Commit() { return Info()._commit; }

  // For tests: reads `text` instead of the generated one; nullopt restores it.
  static void UseText(std::optional<std::string> text);

 private:
  static BuildInfo Read();

  bool _isValid = true;
  std::string _version;
  int _versionCode = 0;
  BuildType _type = BuildType::Release;
  BuildEnvironment _environment = BuildEnvironment::None;
  std::string _distributor;
  std::string _branch;
  std::string _commit;
};

}  // namespace Zolt::Core
