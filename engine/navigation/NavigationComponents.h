#pragma once

namespace Engine {

void AddNavigationComponents();

}  // namespace Engine
