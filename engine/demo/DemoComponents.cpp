/*
 * Adds the demo's component classes to ComponentRegister, in three calls whose grouping has no
 * effect on which classes are added. A new demo component needs its header included above and its
 * class named in one of these lists, in addition to its own files.
 */
#include "engine/demo/DemoComponents.h"

#include "engine/demo/ClipShow.h"
#include "engine/demo/EasingShow.h"
#include "engine/demo/FillShow.h"
#include "engine/demo/FollowingCamera.h"
#include "engine/demo/JoystickWalker.h"
#include "engine/demo/LinkListener.h"
#include "engine/demo/LiveNumbers.h"
#include "engine/demo/ModelGrid.h"
#include "engine/demo/MovingObstacle.h"
#include "engine/demo/Pages.h"
#include "engine/demo/PathWalker.h"
#include "engine/demo/SoundButton.h"
#include "engine/demo/StepPlate.h"

namespace Engine {

void AddDemoComponents() {
  ComponentRegister::Add<JoystickWalker, FollowingCamera, PathWalker, MovingObstacle, StepPlate>();
  ComponentRegister::Add<EasingShow, ClipShow, ModelGrid>();
  ComponentRegister::Add<Pages, FillShow, LinkListener, SoundButton, LiveNumbers>();
}

}  // namespace Engine
