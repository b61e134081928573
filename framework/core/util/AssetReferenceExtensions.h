#pragma once
#include <string_view>

#include "engine/data/AssetRef.h"
#include "engine/data/Assets.h"
#include "engine/world/Template.h"
#include "framework/Framework.h"

namespace Zolt::Core {

class AssetReferenceExtensions {
 public:
  // From "models/Hen.glb" or "models/Hen.glb:Wing". An empty text gives an empty reference.
  static AssetRef CreateAssetReference(std::string_view text) {
    AssetRef reference;
    AssetRef::Parse(text, reference);
    return reference;
  }

  // Whether there is such an asset. Templates are named without the ending of their file.
  static bool IsValidReference(const AssetRef& reference) {
    return !reference.IsEmpty() && (Assets::Exists(reference.Id()) || Template::Exists(reference.Id()));
  }
  template <class T>
  static bool IsValidReference(const TemplateRef<T>& reference) {
    return !reference.IsEmpty() && Template::Exists(reference.Address());
  }
  // All assets lie on the device, so the answer is there at once. Callers needn't rely on that.
  static Task<bool> IsValidReferenceAsync(AssetRef reference) { co_return IsValidReference(reference); }
};

}  // namespace Zolt::Core
