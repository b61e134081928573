#pragma once
#include "framework/Framework.h"

namespace Zolt::Core {

void AddSdkComponents();
// Binds an implementation of each outside SDK's interface. A publisher replaces the local ones here; see docs/services.md.
void InstallSdks(Container& container);

}  // namespace Zolt::Core
