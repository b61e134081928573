#pragma once
#include "engine/ui/widgets/Label.h"
#include "framework/core/util/CoreLogger.h"
#include "game/Game.h"

namespace Tidewell {

// A fixed-size pool of objects authored in a template. An element is active while in use.
template <class T>
class SimpleObjectPool : public Component {
 public:
  FIELDS(SimpleObjectPool) { FIELD(_poolElements).Required(); }

  void Initialize() { SwitchAllOff(); }
  void Dispose() { SwitchAllOff(); }

  // Logs a warning and returns null if all elements are in use.
  T* TryGetPoolElement() {
    for (const Link<T>& element : _poolElements) {
      if (!element || element->Owner().IsActive()) continue;
      element->Owner().SetActive(true);
      return element.Get();
    }
    CoreLogger::Warning(GetType().Name + " cannot get free pool element!");
    return nullptr;
  }
  void ReturnToPool(T& element) { element.Owner().SetActive(false); }

 private:
  void SwitchAllOff() {
    for (const Link<T>& element : _poolElements) {
      if (element) element->Owner().SetActive(false);
    }
  }
  std::vector<Link<T>> _poolElements;
};

class TextLabelSimplePool : public SimpleObjectPool<Label> {
 public:
  FIELDS(TextLabelSimplePool) { f.Base<SimpleObjectPool<Label>>(); }
};

}  // namespace Tidewell
