#pragma once
// What every file of the game may take for granted.
#include "framework/Framework.h"

namespace Tidewell {
using namespace Engine;
using namespace Zolt::Core;
using namespace Zolt::Utilities;
}  // namespace Tidewell
