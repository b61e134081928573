#pragma once
#include "framework/core/Service.h"

namespace Zolt::Core {

// Will hand out blurred pictures of the screen. Popups don't need it: a WorldBlur in their template does that.
class ScreenBlur : public Service {};

}  // namespace Zolt::Core
