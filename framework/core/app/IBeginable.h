#pragma once
#include "framework/Framework.h"

namespace Zolt::Core {

// How objects of a module start: first what takes time, all at once, then Begin, one after another.
struct IInitializeAsync {
  virtual ~IInitializeAsync() = default;
  virtual Task<> InitializeAsync() = 0;
};
struct IBeginable {
  virtual ~IBeginable() = default;
  virtual void Begin() = 0;
};

}  // namespace Zolt::Core
