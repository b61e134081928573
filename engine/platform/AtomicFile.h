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
  // Creates missing parent folders.
  static void Write(const std::string& path, std::string_view text);

  // Write in two steps, for callers that can't block. WriteBeside is fast and leaves the text in "<path>.newest", which
  // survives a killed process but not a power cut. MoveOver flushes that file and renames it to `path`. It takes
  // milliseconds and may run on another thread (SaveFolder); it skips a file that was rewritten during the flush.
  static void WriteBeside(const std::string& path, std::string_view text);
  static void MoveOver(const std::string& path);
  // Reads the "<path>.newest" that an interrupted run left behind. After a power cut it may be damaged.
  static std::optional<std::string> ReadBeside(const std::string& path);
  static void RemoveBeside(const std::string& path);

  // Returns nullopt if the file doesn't exist. Throws if it exists but can't be read, so that callers don't take it for
  // missing and overwrite it.
  static std::optional<std::string> Read(const std::string& path);

  // The sorted names (not paths) of the files in `folder` that end in `ending`, without temporary files. A missing
  // folder is empty.
  static std::vector<std::string> List(const std::string& folder, std::string_view ending = {});

  // Renames "a.json" to "a.json.damaged" (then ".damaged-2", ...) and returns the new path.
  static std::string KeepSideCopy(const std::string& path);

  static void Remove(const std::string& path);
};

}  // namespace Engine
