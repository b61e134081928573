/*
 * Holds the one set of globals, created on first use.
 */
#include "engine/gpu/ShaderGlobals.h"

namespace Engine {

ShaderGlobals& ShaderGlobals::Get() {
  static ShaderGlobals globals;
  return globals;
}

}  // namespace Engine
