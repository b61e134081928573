#pragma once
#include "framework/Framework.h"

namespace Zolt::Core {

// Tells once when something is gone; a component also when its object is switched off.
class TargetListener {
 public:
  // Replaces the one before.
  void SetTarget(Object* target);
  const Signal& Triggered() const { return _listeners; }

 private:
  void Check();

  Signal _listeners;
  Weak<Object> _target;
  Subscription _updateDisposable;
};

}  // namespace Zolt::Core
