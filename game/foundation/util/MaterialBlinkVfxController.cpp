/*
 * Drives one back-and-forth colour tween whose values go to the model views collected from the
 * targets at construction. Disposal stops the tween and clears the tint.
 */
#include "game/foundation/util/MaterialBlinkVfxController.h"

#include "engine/motion/ModelView.h"

namespace Tidewell {

MaterialBlinkVfxController::MaterialBlinkVfxController(const MaterialBlinkVfxData& data,
                                                       const std::vector<SceneObject*>& targetObjects) {
  for (SceneObject* object : targetObjects) {
    for (ModelView* view : object->GetAllInChildren<ModelView>()) _targetRenderers.emplace_back(view);
  }
  Show(data.StartColor);
  // Half the time per direction: 1 second gives 0.5 out and 0.5 back.
  _tween = Tween::Value<Color>(*this, data.StartColor, data.EndColor, data.SingleBlinkTime / 2,
                               [this](Color color) { Show(color); })
               .SetEase(data.BlinkEase)
               .SetYoyo();
}

void MaterialBlinkVfxController::Dispose() {
  // Killed first, so no later step overwrites the cleared colour.
  _tween.Kill();
  Show(Color::Clear());
  _targetRenderers.clear();
}

void MaterialBlinkVfxController::Show(Color color) {
  for (auto& view : _targetRenderers) {
    if (view) view->SetBlink(color);
  }
}

}  // namespace Tidewell
