#pragma once
#include <string>
#include <vector>

namespace Engine {

// Something wrong in a file that a person wrote, said so that the person finds it.
struct Problem {
  std::string file;
  int line = 0;       // 0 where no line is to blame
  std::string where;  // the way to the value: "_speed[1]._price"
  std::string what;

  // "upgrades.json:4: _speed[1]._price: expected a whole number, found "much""
  std::string ToText() const;
};

using Problems = std::vector<Problem>;

}  // namespace Engine
