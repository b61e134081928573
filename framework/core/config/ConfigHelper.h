#pragma once
#include <string>
#include <string_view>

namespace Zolt::Core {

class ConfigSection;

// Locates, reads and writes the files of ConfigSections.
class ConfigHelper {
 public:
  // Removes white space and the characters that are invalid in file names.
  static std::string FixName(std::string_view name);

  static std::string PathInPersistentData();
  // Reads the override file from the data folder. Returns false if it is missing or damaged.
  static bool TryPopulateFromPersistentDataTo(ConfigSection& section);
  static void SaveSectionToPersistentData(const ConfigSection& section);

  // Reads the shipped file. Errors are logged, and unreadable fields keep their values.
  static void PopulateFromAddressedAssetsTo(ConfigSection& section);
};

}  // namespace Zolt::Core
