#pragma once
#include "framework/core/saves/CommonProfile.h"
#include "framework/ui/Popup.h"

namespace Zolt::Core {

// Will ask for the player's consent. Nobody shows it yet.
class GdprPanel : public PopupOf<GdprState> {};

}  // namespace Zolt::Core
