#pragma once
#include "game/Game.h"

namespace Engine {
class Clip;
}

namespace Tidewell {

// A field that names a clip of a model: "PersonClips:Sow".
class ClipRef {
 public:
  ClipRef() = default;
  explicit ClipRef(std::string name) : _name(std::move(name)) {}
  static bool Parse(std::string_view text, ClipRef& into);
  const std::string& ToText() const { return _name; }

  // Null if there is none.
  std::shared_ptr<const Clip> Get() const;
  // In seconds.
  float Length() const;

 private:
  std::string _name;
  mutable std::shared_ptr<const Clip> _clip;
};

}  // namespace Tidewell

template <>
inline constexpr const char* Engine::WrittenName<Tidewell::ClipRef> = "clip of a model, like \"PersonClips:Sow\"";
