#include "engine/motion/MotionComponents.h"

#include "engine/motion/Animator.h"
#include "engine/motion/ClipPlayer.h"
#include "engine/motion/FollowNode.h"
#include "engine/motion/ModelView.h"

namespace Engine {

void AddMotionComponents() { ComponentRegister::Add<Animator, ClipPlayer, FollowNode, ModelView>(); }

}  // namespace Engine
