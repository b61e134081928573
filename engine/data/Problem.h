#pragma once
#include <string>
#include <vector>

namespace Engine {

// Something wrong in a file that a person wrote, said so that the person finds it.
struct Problem {
  std::string File;
  int Line = 0;       // 0 where no line is to blame
  std::string Where;  // the way to the value: "_speed[1]._price"
  std::string What;

  // "upgrades.json:4: _speed[1]._price: expected a whole number, found "much""
  std::string ToText() const;
};

using Problems = std::vector<Problem>;

}  // namespace Engine
