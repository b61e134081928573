#pragma once
#include <string>
#include <vector>

namespace Engine {

// An error in a data file, with its location.
struct Problem {
  std::string File;
  int Line = 0;       // 0 if unknown
  std::string Where;  // path to the value: "_speed[1]._price"
  std::string What;

  // "upgrades.json:4: _speed[1]._price: expected a whole number, found "much""
  std::string ToText() const;
};

using Problems = std::vector<Problem>;

}  // namespace Engine
