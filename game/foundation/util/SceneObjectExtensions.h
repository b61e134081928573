#pragma once
#include "game/Game.h"

namespace Tidewell {

struct SceneObjectExtensions {
  // For lists of pointers and of links; those without an object are passed over.
  template <class Objects>
  static void SetActive(const Objects& objects, bool isActive) {
    for (auto& object : objects) {
      if (object) object->SetActive(isActive);
    }
  }
};

}  // namespace Tidewell
