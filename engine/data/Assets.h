#pragma once
#include "engine/data/DataType.h"
#include "engine/data/Fields.h"
#include "engine/data/Problem.h"

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// Everything that ships with the game, by its address: the path below the folder "assets", "data/farm/crops.json".
// An address may go on to name a part inside the file, "models/Hen.glb:Wing"; here only the file counts.
// No address leads out of the folder.
class Assets {
 public:
  // The folder itself, if it is known: an option of the program's start. Otherwise it is looked for in the working
  // folder, then beside the program and in the folders above it. False if there is none.
  static bool FindFolder(const std::string& known = {});
  static const std::string& Folder();

  static bool Exists(std::string_view address);
  // In bytes; -1 if there is no such asset.
  static std::int64_t Size(std::string_view address);
  // Where the file lies, for libraries that open files themselves. Empty if there is no such asset.
  static std::string PathOf(std::string_view address);
  // Texts and bytes alike. Nothing if it can't be read, and the reason in problems.
  static std::optional<std::string> Read(std::string_view address, Problems& problems);
  // The same; the reason goes to the log.
  static std::optional<std::string> Read(std::string_view address);
  // The addresses of all files in a folder and the folders in it, sorted.
  static std::vector<std::string> List(std::string_view folder, std::string_view ending = {});

  // A record of configuration, read on first use and the same for everybody. What can't be read keeps the values of the
  // constructor, so the game goes on without it; the log, or problems, tells.
  template <class T>
  static T& Load(std::string_view address) {
    return *static_cast<T*>(LoadRecord(address, Fields::Of<T>(), nullptr));
  }
  template <class T>
  static T& Load(std::string_view address, Problems& problems) {
    return *static_cast<T*>(LoadRecord(address, Fields::Of<T>(), &problems));
  }
  // Forgets all loaded records. Nobody may hold one any more.
  static void Unload();

 private:
  static void* LoadRecord(std::string_view address, const DataType& type, Problems* problems);
};

}  // namespace Engine
