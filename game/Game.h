#pragma once
// Included by every game source: imports the engine and framework namespaces.
#include "framework/Framework.h"

namespace Tidewell {
using namespace Engine;
using namespace Zolt::Core;
using namespace Zolt::Utilities;
}  // namespace Tidewell
