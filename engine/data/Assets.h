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

// Read access to the shipped files. An address is the path below the folder "assets": "data/BuffConfig.json". A ":Part"
// suffix ("models/Hen.glb:Wing") is ignored here. Addresses that would leave the folder are rejected.
class Assets {
 public:
  // Uses `known` if given. Otherwise searches the working directory, then the executable's folder and its parents.
  // Returns false if no assets folder is found.
  static bool FindFolder(const std::string& known = {});
  static const std::string& Folder();

  static bool Exists(std::string_view address);
  // In bytes; -1 if there is no such asset.
  static std::int64_t Size(std::string_view address);
  // The file system path, for libraries that open files themselves. Empty if there is no such asset.
  static std::string PathOf(std::string_view address);
  // Reads a text or binary file. On failure returns nullopt and appends the reason to `problems`.
  static std::optional<std::string> Read(std::string_view address, Problems& problems);
  // As above, but logs the reason.
  static std::optional<std::string> Read(std::string_view address);
  // The addresses of all files under `folder`, recursively, sorted.
  static std::vector<std::string> List(std::string_view folder, std::string_view ending = {});

  // Deserializes an authored record on first use and caches it; all callers share the instance. Fields that can't be
  // read keep their defaults, and the errors go to the log or to `problems`.
  template <class T>
  static T& Load(std::string_view address) {
    return *static_cast<T*>(LoadRecord(address, Fields::Of<T>(), nullptr));
  }
  template <class T>
  static T& Load(std::string_view address, Problems& problems) {
    return *static_cast<T*>(LoadRecord(address, Fields::Of<T>(), &problems));
  }
  // Empties the cache. Invalidates every reference returned by Load.
  static void Unload();

 private:
  static void* LoadRecord(std::string_view address, const DataType& type, Problems* problems);
};

}  // namespace Engine
