#pragma once
#include "engine/world/Component.h"

namespace Engine {

// Finds what a finger touches on the canvas of its object. Every canvas has one; disabled, the canvas lets touches through.
class GraphicRaycaster : public Component {};

}  // namespace Engine
