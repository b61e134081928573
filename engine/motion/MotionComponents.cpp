#include "engine/motion/MotionComponents.h"

#include "engine/motion/FollowNode.h"
#include "engine/motion/ModelView.h"

namespace Engine {

void AddMotionComponents() { ComponentRegister::Add<FollowNode, ModelView>(); }

}  // namespace Engine
