#pragma once
#include <cstdlib>
#include <filesystem>
#include <string>

namespace Tidewell {

// If QUILLMOOR_MILESTONES names a directory, copies the data folder to its subdirectory `name`, replacing an earlier
// copy. `quillmoor --data` continues from such a copy. Only what has been saved is copied.
inline void KeepMilestone(const std::string& name, const std::filesystem::path& dataFolder) {
  const char* directory = std::getenv("QUILLMOOR_MILESTONES");
  if (!directory || !*directory) return;
  const std::filesystem::path copy = std::filesystem::path(directory) / name;
  std::filesystem::remove_all(copy);
  std::filesystem::create_directories(copy);
  std::filesystem::copy(dataFolder, copy, std::filesystem::copy_options::recursive);
}

}  // namespace Tidewell
