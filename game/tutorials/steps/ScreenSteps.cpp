/*
 * Tutorial steps that work through the shared TutorialScreen: messages, the joystick hint, and a
 * pointer that follows a UI element. A preparation step loads the screen through
 * LoadAndShowScreen; until then GetScreen gives null and the steps skip their drawing. Show steps
 * finish at once and leave the result up for a matching hide step, while the waiting steps keep a
 * subscription from PointAt, whose end takes the pointer away.
 */
#include "game/tutorials/steps/ScreenSteps.h"

#include "engine/core/FrameLoop.h"
#include "engine/world/Scene.h"
#include "framework/ui/PanelHelper.h"
#include "framework/ui/Popup.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/tutorials/screen/TutorialUIObjectsRegister.h"
#include "game/tutorials/steps/PlayerSteps.h"

namespace Tidewell {
namespace {

// True if `element` is hidden, or if the popup that opened last does not hold it.
bool IsOutOfReach(const ITutorialUIObject& element) {
  // An element that is not a Component has no owner to examine and counts as reachable. The helper
  // is then null as well, so the last line runs only with a valid component.
  const auto* component = dynamic_cast<const Component*>(&element);
  if (component && !component->Owner().IsActiveInHierarchy()) return true;
  Scene* scene = component ? component->Owner().GetScene() : nullptr;
  const PanelHelper* helper = scene ? scene->GetContainer().TryGet<PanelHelper>() : nullptr;
  if (!helper) return false;
  const Panel* popup = nullptr;
  // The loop runs to the end so that the last popup wins. With popup A opened before popup B, an
  // element in A is out of reach and one in B is not; with no popup, every visible element is
  // reachable.
  for (const Panel* panel : helper->Panels())
    if (dynamic_cast<const PopupBase*>(panel)) popup = panel;
  return popup && !component->Owner().IsUnder(popup->Owner());
}

}  // namespace

Task<> BaseScreenTutorialStep::LoadAndShowScreen() {
  const auto screen = co_await _tutorialScreenLoader->LoadPanel();
  co_await screen->ShowAsync();
}

Subscription BaseScreenTutorialStep::PointAt(const ITutorialUIObject& element, OtherTaps otherTaps) {
  const Weak<TutorialScreen> screen = GetScreen();
  // Holds the screen and the element weakly, because this runs again each frame and either may be
  // destroyed in between.
  const auto place = [screen, otherTaps, target = Weak<const ITutorialUIObject>(element)] {
    if (!screen) return;
    // A popup may lie under the mask, which would keep the player from closing it.
    if (!target || IsOutOfReach(*target)) return screen->HideUiPointer();
    if (otherTaps == OtherTaps::Allowed)
      return screen->ShowUiPointer(target->GetPointerScreenPosition(), target->IsReversePointerScaleByX());
    screen->ShowUiPointerWithClickLimitations(target->GetPointerScreenPosition(), target->GetScreenClickArea(),
                                              target->IsReversePointerScaleByX());
  };
  // Places the pointer now instead of leaving it out until the next late update.
  place();
  // The element may still be sliding in, and the window may be resized. A mask left behind would block it for good.
  const auto following = std::make_shared<Subscription>(FrameLoop::Get().EveryLateUpdate.Subscribe(place));
  // Following has to stop before the pointer is hidden, or a later update could show it again.
  return Subscription([screen, following] {
    following->Dispose();
    if (screen) screen->HideUiPointer();
  });
}

Task<> ShowTutorialMessageTutorialStep::DoAndWaitProtectedAsync(CancellationToken) {
  // With no screen loaded the message is dropped, not queued.
  if (TutorialScreen* screen = GetScreen()) screen->ShowMessage(_message);
  return {};
}

void HideTutorialMessageTutorialStep::OnCompletedTutorial(bool isAfterSavedCompleted) {
  if (TutorialScreen* screen = GetScreen()) screen->HideMessage();
  BaseTutorialStep::OnCompletedTutorial(isAfterSavedCompleted);
}

Task<> ShowTutorialJoystickTutorialStep::DoAndWaitProtectedAsync(CancellationToken) {
  if (TutorialScreen* screen = GetScreen()) screen->ShowTutorialJoystick();
  return {};
}

void HideTutorialJoystickTutorialStep::OnCompletedTutorial(bool isAfterSavedCompleted) {
  if (TutorialScreen* screen = GetScreen()) screen->HideTutorialJoystick();
  BaseTutorialStep::OnCompletedTutorial(isAfterSavedCompleted);
}

Task<> WaitClickByUiObject::DoAndWaitProtectedAsync(CancellationToken token) {
  const Ref<ITutorialUIObject> element = _tutorialUIObjectsRegister->TryGetTutorialObject(_tutorialObjectId);
  if (!element) co_return;
  // Declared outside the branch so that the pointer lasts through the wait for the click. Leaving
  // the coroutine, also by cancellation, removes it.
  Subscription pointer;
  if (_isShowPointer) {
    co_await NextFrame(token);
    pointer = PointAt(*element);
  }
  co_await element->WaitForClick(token);
}

void WaitPutBackTutorialStep::Construct(ILazyPlayerInstanceProvider& playerProvider,
                                        TutorialUIObjectsRegister& objectsRegister) {
  _playerProvider = &playerProvider;
  _tutorialUIObjectsRegister = &objectsRegister;
}

Task<> WaitPutBackTutorialStep::DoAndWaitProtectedAsync(CancellationToken token) {
  const auto player = co_await WaitForPlayer(_playerProvider, token);
  const ITutorialUIObject* button = _tutorialUIObjectsRegister->TryGetTutorialObject("put_back_button");
  // Other taps stay allowed, so the rest of the interface can be used while the pointer is up. If
  // the button is not registered, the step waits without a pointer.
  const Subscription pointer = button ? PointAt(*button, OtherTaps::Allowed) : Subscription();
  // The carried count decides, not the click: a tap that leaves one product in hand does not
  // complete the step.
  co_await player->ProductsHolder().ProductsCountObservable().WaitFor(std::size_t(0), token);
}

}  // namespace Tidewell
