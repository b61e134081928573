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

  // Whether the asset exists. Templates are named without their file extension.
  static bool IsValidReference(const AssetRef& reference) {
    return !reference.IsEmpty() && (Assets::Exists(reference.Id()) || Template::Exists(reference.Id()));
  }
  template <class T>
  static bool IsValidReference(const TemplateRef<T>& reference) {
    return !reference.IsEmpty() && Template::Exists(reference.Address());
  }
  // Completes synchronously, because all assets are local. Callers should not rely on that.
  static Task<bool> IsValidReferenceAsync(AssetRef reference) { return Completed({}, IsValidReference(reference)); }

 private:
  static Task<bool> Completed(InCallerScope, bool result) { co_return result; }
};

}  // namespace Zolt::Core
