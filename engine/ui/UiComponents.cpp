#include "engine/ui/UiComponents.h"

#include "engine/ui/Box.h"
#include "engine/ui/Button.h"
#include "engine/ui/CancelButton.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/ContentFitter.h"
#include "engine/ui/Image.h"
#include "engine/ui/Joystick.h"
#include "engine/ui/KeepInSight.h"
#include "engine/ui/Label.h"
#include "engine/ui/LayoutElement.h"
#include "engine/ui/LayoutGroup.h"
#include "engine/ui/Mask.h"
#include "engine/ui/ProgressBar.h"
#include "engine/ui/Ring.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Switch.h"
#include "engine/ui/Toggle.h"
#include "engine/ui/WorldBlur.h"

namespace Engine {

void AddUiComponents() {
  ComponentRegister::Add<RectTransform, Canvas, GraphicRaycaster, CanvasGroup, Mask, WorldBlur>();
  ComponentRegister::Add<HorizontalLayout, VerticalLayout, GridLayout, LayoutElement, ContentFitter>();
  ComponentRegister::Add<Box, Image, Ring, Label>();
  ComponentRegister::Add<Button, Toggle, ToggleGroup, Switch, ProgressBar, Slider, ScrollView, Joystick>();
  ComponentRegister::Add<CancelButton, KeepInSight>();
}

}  // namespace Engine
