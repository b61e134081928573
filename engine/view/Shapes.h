#pragma once
#include "engine/view/Model.h"

#include <glm/glm.hpp>

namespace Engine {

// Simple shapes made by code, standing on the ground. Colours are linear.
Model::Mesh MakeBox(glm::vec3 size, glm::vec3 color);
Model::Mesh MakeBall(float radius, glm::vec3 color, int rings = 8);

// The linear value of a colour as people write it: 0x98D257.
glm::vec3 LinearColor(uint32_t hex);

}  // namespace Engine
