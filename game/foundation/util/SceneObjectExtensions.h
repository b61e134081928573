#pragma once
#include "game/Game.h"

namespace Tidewell {

struct SceneObjectExtensions {
  // Accepts containers of pointers or links; null entries are skipped.
  template <class Objects>
  static void SetActive(const Objects& objects, bool isActive) {
    for (auto& object : objects) {
      if (object) object->SetActive(isActive);
    }
  }
  // At once, from the last to the first.
  static void DestroyChildren(SceneObject& parent) {
    while (!parent.Children().empty()) Ref<SceneObject>(parent.Children().back())->DestroyNow();
  }
};

}  // namespace Tidewell
