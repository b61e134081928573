#include "engine/ui/UiComponents.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/ContentFitter.h"
#include "engine/ui/CoversSigns.h"
#include "engine/ui/KeepInSight.h"
#include "engine/ui/LayoutElement.h"
#include "engine/ui/LayoutGroup.h"
#include "engine/ui/Mask.h"
#include "engine/ui/WorldBlur.h"
#include "engine/ui/widgets/Box.h"
#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/CancelButton.h"
#include "engine/ui/widgets/DisabledButtonShake.h"
#include "engine/ui/widgets/Image.h"
#include "engine/ui/widgets/Joystick.h"
#include "engine/ui/widgets/Label.h"
#include "engine/ui/widgets/ProgressBar.h"
#include "engine/ui/widgets/Ring.h"
#include "engine/ui/widgets/ScrollView.h"
#include "engine/ui/widgets/Slider.h"
#include "engine/ui/widgets/Switch.h"
#include "engine/ui/widgets/Toggle.h"

namespace Engine {

void AddUiComponents() {
  ComponentRegister::Add<RectTransform, Canvas, GraphicRaycaster, CanvasGroup, Mask, WorldBlur>();
  ComponentRegister::Add<HorizontalLayout, VerticalLayout, GridLayout, LayoutElement, ContentFitter>();
  ComponentRegister::Add<Box, Image, Ring, Label>();
  ComponentRegister::Add<Button, Toggle, ToggleGroup, Switch, ProgressBar, Slider, ScrollView, Joystick>();
  ComponentRegister::Add<CancelButton, DisabledButtonShake, KeepInSight, CoversSigns>();
}

}  // namespace Engine
