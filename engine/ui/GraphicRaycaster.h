#pragma once
#include "engine/world/Component.h"

namespace Engine {

// Enables hit testing for a Canvas, which adds one by itself. While it is disabled, touches pass through the canvas.
class GraphicRaycaster : public Component {};

}  // namespace Engine
