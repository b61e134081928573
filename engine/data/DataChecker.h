#pragma once
#include "engine/data/Fields.h"
#include "engine/data/JsonValue.h"

#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// Reads all authored data as the game would, to find its mistakes before a player does. Each folder of the game tells
// it what its files are.
class DataChecker {
 public:
  using Check = std::function<void(const JsonValue& file, Problems& problems)>;

  // What lies at an address, or in a folder and the folders in it; the closest one counts.
  template <class T>
  void Expect(std::string address) {
    Expect(std::move(address), Fields::Of<T>());
  }
  void Expect(std::string address, const DataType& type);
  // For files that are more than one record: scenes, templates.
  void Expect(std::string address, Check check);
  // For files that say themselves what they are, with a "$type" at the top.
  template <class T>
  void Know() {
    _known.push_back(&Fields::Of<T>());
  }

  // Everything that is wrong in the files of that folder.
  Problems CheckAll(std::string_view folder = "data") const;

 private:
  struct Expected {
    std::string Address;
    Check Check;
  };
  void CheckFile(std::string_view address, Problems& problems) const;
  const Expected* Closest(std::string_view address) const;

  std::vector<Expected> _expected;
  std::vector<const DataType*> _known;
};

}  // namespace Engine
