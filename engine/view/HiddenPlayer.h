#pragma once
#include "engine/view/VisibleModels.h"

namespace Engine {

// How much of the player's figure is hidden from `eye`, from 0 to 1. Other characters don't count as hiding him.
// 0 without a player. `visible` has to be found in `list`.
float HiddenShareOfPlayer(const DrawList& list, const VisibleModels& visible, glm::vec3 eye);

}  // namespace Engine
