#pragma once
#include "framework/core/saves/CommonProfile.h"
#include "framework/ui/Popup.h"

namespace Zolt::Core {

// STAND-IN: the consent popup has no behaviour and is never shown.
class GdprPanel : public PopupOf<GdprState> {};

}  // namespace Zolt::Core
