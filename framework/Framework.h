#pragma once
// Common includes and namespace imports of the framework and the game.
#include "engine/container/Container.h"
#include "engine/core/Core.h"
#include "engine/core/EnumNames.h"
#include "engine/core/Format.h"
#include "engine/data/Fields.h"
#include "engine/world/SceneObject.h"

namespace Zolt::Core {
using namespace Engine;
}
namespace Zolt::Utilities {
using namespace Engine;
}
