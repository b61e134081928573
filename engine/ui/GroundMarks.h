#pragma once
#include <vector>

#include "engine/draw/Rect.h"

#include <glm/vec3.hpp>

namespace Engine {

// The bounds on the screen, in pixels with y up, of the marks within `radius` of a place. Signs and pointers keep off
// them.
std::vector<Rect> GroundMarksAround(glm::vec3 place, float radius);

}  // namespace Engine
