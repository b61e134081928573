#pragma once
#include "framework/Framework.h"

namespace Zolt::Core {

enum class RuntimePlatform { Android, IPhonePlayer, Other };
ENUM_NAMES(RuntimePlatform, Android, IPhonePlayer, Other)

// The device as it is described to outside services.
struct PlatformInfo {
  // A desktop build reports Android, because its local advertisement and store implementations follow that platform.
  RuntimePlatform Platform = RuntimePlatform::Android;
  std::string DeviceModel;                 // "Brand Model"
  std::string OsVersion;                   // dotted numbers
  std::string CultureLanguage = "en";      // ISO 639-1
  std::string SystemLanguage = "English";  // "Unknown" for a language without a name here

  static const PlatformInfo& Current();
  // For tests: Current() returns `info` until the result is disposed.
  [[nodiscard]] static Subscription Override(PlatformInfo info);
};

}  // namespace Zolt::Core
