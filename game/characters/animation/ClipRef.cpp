/*
 * Looks a clip up by name on first use and keeps it; a failed lookup is not kept, so the next call
 * tries again.
 */
#include "game/characters/animation/ClipRef.h"

#include "engine/model/Models.h"

namespace Tidewell {

// Overwrites `into` even when it returns false. Empty text counts as valid.
bool ClipRef::Parse(std::string_view text, ClipRef& into) {
  into = ClipRef(std::string(text));
  return text.empty() || into.Get();
}

std::shared_ptr<const Clip> ClipRef::Get() const {
  if (!_clip && !_name.empty()) _clip = Models::GetClip(_name);
  return _clip;
}

float ClipRef::Length() const {
  const auto clip = Get();
  return clip ? clip->Length() : 0;
}

}  // namespace Tidewell
