/*
 * The scale is the wanted height over the current one; the destructor sets 1, not an earlier
 * scale.
 */
#include "engine/gui/GuiFontSize.h"

#include <algorithm>

#include "engine/gui/GuiState.h"

namespace Engine {

GuiFontSize::GuiFontSize(int pixels) {
  ImGui::SetWindowFontScale(static_cast<float>(std::max(pixels, 1)) / ImGui::GetFontSize());
}

GuiFontSize::~GuiFontSize() { ImGui::SetWindowFontScale(1); }

}  // namespace Engine
