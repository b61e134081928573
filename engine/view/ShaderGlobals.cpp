/*
 * Holds the one shared ShaderGlobals, built on the first Get.
 */
#include "engine/view/ShaderGlobals.h"

namespace Engine {

ShaderGlobals& ShaderGlobals::Get() {
  static ShaderGlobals globals;
  return globals;
}

}  // namespace Engine
