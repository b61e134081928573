#pragma once
#include "framework/Framework.h"

namespace Engine {
class GraphicRaycaster;
}

namespace Zolt::Core {

// Blocks input temporarily. Blocks are counted: input returns when the last returned Subscription is disposed.
class InputUtility {
 public:
  // Blocks all pointer input.
  [[nodiscard]] static Subscription DisableEventSystem();
  // Blocks pointer input to the UI only.
  [[nodiscard]] static Subscription DisableUiInput();
  static void SetUiGraphicRaycaster(GraphicRaycaster* raycaster);

  // For debugging: each releases one block, whoever holds it.
  static void ForceDebugDisposeEventSystem();
  static void ForceDebugUiRaycastingDispose();
};

// Increments a counter on construction and decrements it on Dispose or destruction.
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
