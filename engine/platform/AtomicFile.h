#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// Text files that are always whole: whatever happens during a write, the path holds the old text or the new one.
// Failures throw std::runtime_error with a line that names the file and the reason.
class AtomicFile {
 public:
  // Missing folders on the way are made.
  static void Write(const std::string& path, std::string_view text);

  // The same in two steps, for those who can't wait for the disk. The first is quick and leaves the text beside the old
  // file, where it outlasts the program, but not a power cut. The second takes some milliseconds, and another thread
  // may do it (DiskQueue); it leaves a text alone that has been replaced meanwhile, for that one's turn comes, too.
  static void WriteBeside(const std::string& path, std::string_view text);
  static void MoveOver(const std::string& path);
  // What a program left there that ended between the two. After a power cut it may be damaged.
  static std::optional<std::string> ReadBeside(const std::string& path);
  static void RemoveBeside(const std::string& path);

  // Nothing if there is no such file. A file that is there but can't be read throws, so that nobody takes it for a
  // missing one and writes over it.
  static std::optional<std::string> Read(const std::string& path);

  // The names (not paths) of the files in a folder, sorted; with an ending such as ".json", only those. Unfinished
  // writes don't count. A missing folder is an empty one.
  static std::vector<std::string> List(const std::string& folder, std::string_view ending = {});

  // Moves a file out of the way to a name of its own beside it ("a.json" to "a.json.damaged", then ".damaged-2") and
  // returns the new path.
  static std::string KeepSideCopy(const std::string& path);

  static void Remove(const std::string& path);
};

}  // namespace Engine
