/*
 * Names a panel's four visibility states and groups each transition with its end state, so exactly
 * one test holds for each value.
 */
#pragma once
#include "engine/core/EnumNames.h"

namespace Zolt::Core {

enum class PanelState { Hide = 0, Show = 1, Hiding = 2, Showing = 3 };
ENUM_NAMES(PanelState, Hide, Show, Hiding, Showing)

inline bool IsShownOrShowing(PanelState state) { return state == PanelState::Show || state == PanelState::Showing; }
inline bool IsHiddenOrHiding(PanelState state) { return state == PanelState::Hide || state == PanelState::Hiding; }

}  // namespace Zolt::Core
