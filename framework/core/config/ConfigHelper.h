#pragma once
#include <string>
#include <string_view>

namespace Zolt::Core {

class ConfigSection;

// Where the texts of configuration sections lie, and how they are read.
class ConfigHelper {
 public:
  // Without the characters that a file can't have in its name.
  static std::string FixName(std::string_view name);

  static std::string PathInPersistentData();
  // False if there is no such text, or a damaged one.
  static bool TryPopulateFromPersistentDataTo(ConfigSection& section);
  static void SaveSectionToPersistentData(const ConfigSection& section);

  // Never fails: what can't be read keeps the values it had.
  static void PopulateFromAddressedAssetsTo(ConfigSection& section);
};

}  // namespace Zolt::Core
