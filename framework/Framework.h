#pragma once
// What every file of the framework and the game may take for granted.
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
