/*
 * Adds the navigation obstacle to the register of component types.
 */
#include "engine/navigation/NavigationComponents.h"

#include "engine/navigation/NavigationObstacle.h"

namespace Engine {

void AddNavigationComponents() { ComponentRegister::Add<NavigationObstacle>(); }

}  // namespace Engine
