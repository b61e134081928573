#pragma once
#include "framework/Framework.h"

namespace Zolt::Core {

// Polls a target every frame and sends `Triggered` once when it is destroyed or, for a component, when its object
// becomes inactive.
class TargetListener {
 public:
  // Replaces the previous target.
  void SetTarget(Object* target);
  const Signal& Triggered() const { return _listeners; }

 private:
  void Check();

  Signal _listeners;
  Weak<Object> _target;
  Subscription _updateDisposable;
};

}  // namespace Zolt::Core
