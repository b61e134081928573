#pragma once
#include "framework/Framework.h"

namespace Zolt::Core {

// Start-up of a module: every InitializeAsync runs concurrently; when all are done, every Begin is called in turn.
struct IInitializeAsync {
  virtual ~IInitializeAsync() = default;
  virtual Task<> InitializeAsync() = 0;
};
struct IBeginable {
  virtual ~IBeginable() = default;
  virtual void Begin() = 0;
};

}  // namespace Zolt::Core
