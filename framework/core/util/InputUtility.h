#pragma once
#include "framework/Framework.h"

namespace Engine {
class GraphicRaycaster;
}

namespace Zolt::Core {

// Keeps the player from touching the interface for a while. Several may want that at a time: each keeps what it was
// given, and the input comes back when the last one lets go.
class InputUtility {
 public:
  // No touch reaches anything.
  [[nodiscard]] static Subscription DisableEventSystem();
  // The interface is not touched; the rest of the world may be.
  [[nodiscard]] static Subscription DisableUiInput();
  static void SetUiGraphicRaycaster(GraphicRaycaster* raycaster);

  // Each takes one hold away from whoever has it.
  static void ForceDebugDisposeEventSystem();
  static void ForceDebugUiRaycastingDispose();
};

// Adds one to somebody's counter for as long as it is held.
class DisposableCounter {
 public:
  explicit DisposableCounter(Property<int>& counter);
  DisposableCounter(const DisposableCounter&) = delete;
  ~DisposableCounter() { Dispose(); }
  void Dispose();

 private:
  Property<int>& _counter;
  bool _disposed = false;
};

}  // namespace Zolt::Core
