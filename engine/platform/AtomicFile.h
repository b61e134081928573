#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// Atomic file replacement: whenever a write is interrupted, the path holds either the old text or the new one. Failures
// throw std::runtime_error with the file name and the reason.
class AtomicFile {
 public:
  // Creates missing parent folders. Waits for the disk, which takes milliseconds. Two threads must not write the same
  // path at a time.
  static void Write(const std::string& path, std::string_view text);
  // Doesn't wait for the disk: the new text survives a killed process, but a power cut may damage the file.
  static void WriteUnflushed(const std::string& path, std::string_view text);

  // Returns nullopt if the file doesn't exist. Throws if it exists but can't be read, so that callers don't take it for
  // missing and overwrite it. Reads regular files only.
  static std::optional<std::string> Read(const std::string& path);

  // The sorted names (not paths) of the files in `folder` that end in `ending`, without temporary files. A missing
  // folder is empty.
  static std::vector<std::string> List(const std::string& folder, std::string_view ending = {});

  // Renames "a.json" to "a.json.damaged" (then ".damaged-2", ...) and returns the new path.
  static std::string KeepSideCopy(const std::string& path);

  static void Remove(const std::string& path);
};

}  // namespace Engine
