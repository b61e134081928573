#include "engine/demo/DemoComponents.h"

#include "engine/demo/ClipShow.h"
#include "engine/demo/FillShow.h"
#include "engine/demo/FollowingCamera.h"
#include "engine/demo/JoystickWalker.h"
#include "engine/demo/LinkListener.h"
#include "engine/demo/LiveNumbers.h"
#include "engine/demo/ModelMuseum.h"
#include "engine/demo/Pages.h"
#include "engine/demo/SoundButton.h"
#include "engine/demo/StepPlate.h"
#include "engine/demo/Stroller.h"
#include "engine/demo/Swinging.h"
#include "engine/demo/WanderingWall.h"

namespace Engine {

void AddDemoComponents() {
  ComponentRegister::Add<JoystickWalker, FollowingCamera, Stroller, WanderingWall, StepPlate>();
  ComponentRegister::Add<Swinging, ClipShow, ModelMuseum>();
  ComponentRegister::Add<Pages, FillShow, LinkListener, SoundButton, LiveNumbers>();
}

}  // namespace Engine
