#pragma once
#include "framework/Framework.h"

namespace Zolt::Core {

void AddSdkComponents();
// Binds an implementation of each outside SDK's interface. A publisher replaces them here; see docs/services.md.
void InstallSdks(Container& container);

}  // namespace Zolt::Core
