#pragma once
#include "engine/motion/NameId.h"
#include "game/Game.h"

namespace Tidewell {

// Serializable name of an animator parameter, state or clip, with its precomputed NameId.
class AnimatorName {
 public:
  AnimatorName() = default;
  AnimatorName(const char* name) : _name(name), _id(name) {}
  static bool Parse(std::string_view text, AnimatorName& into) {
    into._name = text;
    into._id = NameId(text);
    return true;
  }
  const std::string& ToText() const { return _name; }
  operator NameId() const { return _id; }

 private:
  std::string _name;
  NameId _id;
};

}  // namespace Tidewell
