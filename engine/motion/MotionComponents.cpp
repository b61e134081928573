/*
 * Hands six component types to ComponentRegister in a single call; a new one has to be added to
 * this template list.
 */
#include "engine/motion/MotionComponents.h"

#include "engine/motion/Animator.h"
#include "engine/motion/ClipPlayer.h"
#include "engine/motion/FollowNode.h"
#include "engine/motion/Landscape.h"
#include "engine/motion/ModelView.h"
#include "engine/motion/Particles.h"

namespace Engine {

void AddMotionComponents() {
  ComponentRegister::Add<Animator, ClipPlayer, FollowNode, Landscape, ModelView, Particles>();
}

}  // namespace Engine
