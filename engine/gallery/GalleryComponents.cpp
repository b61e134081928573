#include "engine/gallery/GalleryComponents.h"

#include "engine/gallery/ClipShow.h"
#include "engine/gallery/FillShow.h"
#include "engine/gallery/FollowingCamera.h"
#include "engine/gallery/JoystickWalker.h"
#include "engine/gallery/LinkListener.h"
#include "engine/gallery/LiveNumbers.h"
#include "engine/gallery/ModelMuseum.h"
#include "engine/gallery/Pages.h"
#include "engine/gallery/SoundButton.h"
#include "engine/gallery/StepPlate.h"
#include "engine/gallery/Stroller.h"
#include "engine/gallery/Swinging.h"
#include "engine/gallery/WanderingWall.h"

namespace Engine {

void AddGalleryComponents() {
  ComponentRegister::Add<JoystickWalker, FollowingCamera, Stroller, WanderingWall, StepPlate>();
  ComponentRegister::Add<Swinging, ClipShow, ModelMuseum>();
  ComponentRegister::Add<Pages, FillShow, LinkListener, SoundButton, LiveNumbers>();
}

}  // namespace Engine
