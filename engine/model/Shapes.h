#pragma once
#include "engine/model/Model.h"

#include <glm/glm.hpp>

namespace Engine {

// Generated meshes that rest on y = 0. Colours are linear.
Model::Mesh MakeBox(glm::vec3 size, glm::vec3 color);
Model::Mesh MakeBall(float radius, glm::vec3 color, int rings = 8);

}  // namespace Engine
