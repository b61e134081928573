#pragma once
#include "framework/core/Service.h"

namespace Zolt::Core {
class ScreenBlur : public Service {};
}  // namespace Zolt::Core
