/*
 * Splits a reference at its colons into id and inner object, skipping empty parts and ignoring
 * whatever follows the second non-empty one.
 */
#include "engine/data/AssetRef.h"

#include "engine/core/Text.h"

namespace Engine {

bool AssetRef::Parse(std::string_view text, AssetRef& reference) {
  reference = {};
  for (std::string_view part : SplitText(text, ':')) {
    if (part.empty()) continue;
    if (reference._id.empty()) {
      reference._id = part;
    } else {
      reference._subObject = part;
      break;
    }
  }
  return true;
}

}  // namespace Engine
