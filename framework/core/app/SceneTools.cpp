#include "framework/core/app/SceneTools.h"

namespace Zolt::Core {

void SceneTools::UnloadScene(Scene& scene) { World::Current().RemoveScene(scene); }

}  // namespace Zolt::Core
