#pragma once
#include "game/Game.h"

namespace Engine {
class Clip;
}

namespace Tidewell {

// Serializable reference to a model's animation clip, written as "PersonClips:Sow".
class ClipRef {
 public:
  ClipRef() = default;
  explicit ClipRef(std::string name) : _name(std::move(name)) {}
  static bool Parse(std::string_view text, ClipRef& into);
  const std::string& ToText() const { return _name; }

  // Null if the name is empty or the clip does not exist.
  std::shared_ptr<const Clip> Get() const;
  // In seconds; 0 without a clip.
  float Length() const;

 private:
  std::string _name;
  mutable std::shared_ptr<const Clip> _clip;
};

}  // namespace Tidewell

template <>
inline constexpr const char* Engine::WrittenName<Tidewell::ClipRef> = "clip of a model, like \"PersonClips:Sow\"";
