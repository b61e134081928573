#pragma once
#include "engine/data/Fields.h"
#include "engine/data/JsonValue.h"

#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// Validates authored data by deserializing every file as the game would. Each feature registers the types of its files.
class DataChecker {
 public:
  using Check = std::function<void(const JsonValue& file, Problems& problems)>;

  // Registers the type of the file at `address`, or of all files under that folder. The longest match wins.
  template <class T>
  void Expect(std::string address) {
    Expect(std::move(address), Fields::Of<T>());
  }
  void Expect(std::string address, const DataType& type);
  // Registers a custom check, for files that are not one record.
  void Expect(std::string address, Check check);
  // Registers a type that files can name with a top-level "$type".
  template <class T>
  void Know() {
    _known.push_back(&Fields::Of<T>());
  }

  // Returns the problems of all .json files under `folder`. A file without a registered type is a problem too,
  // unless it is the "base" of another, with which it is checked.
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
