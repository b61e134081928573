/*
 * Runs the tutorial steps that take place on the map: moving the camera, waiting for a purchase
 * and waiting for a click on an element. The two waiting steps first look up their subject and
 * complete at once if it is not found. They then show a pointer if asked to, and hold a
 * subscription that keeps dragging off during the wait.
 */
#include "game/metamap/tutorial/MapTutorialSteps.h"

#include "engine/core/FrameLoop.h"
#include "framework/core/util/CoreLogger.h"
#include "game/metamap/camera/CameraFocusController.h"
#include "game/metamap/camera/DragGestureDetector.h"
#include "game/metamap/grid/HexCell.h"
#include "game/metamap/grid/HexMapGrid.h"
#include "game/metamap/hexes/BaseHex.h"
#include "game/tutorials/screen/TutorialUIObjectsRegister.h"

namespace Tidewell {

Task<> MetaMapMoveCameraToObjectTutorialStep::DoAndWaitProtectedAsync(CancellationToken) {
  // The destination is computed once, so the camera does not follow an object that moves later.
  return _cameraFocusController->FocusToObjectAsync(_focusObject->Position() + _focusOffset, false);
}

void MetaMapWaitBuyHexTutorialStep::Construct(HexMapGrid& hexMapGrid, WorldToUIConverter& worldToUIConverter,
                                              DragGestureDetector& dragGestureDetector) {
  _hexMapGrid = &hexMapGrid;
  _worldToUIConverter = &worldToUIConverter;
  _dragGestureDetector = &dragGestureDetector;
}

Task<> MetaMapWaitBuyHexTutorialStep::DoAndWaitProtectedAsync(CancellationToken token) {
  const BaseHex* hex = _hexMapGrid->TryGetHexByCellPos(_hex);
  if (!hex) CoreLogger::LogError("MetaMapWaitBuyHexTutorialStep", "There is no hex at " + CellToText(_hex));
  // A hex that is already bought ends the step before a pointer appears or dragging is switched
  // off.
  if (!hex || hex->State().Get() == HexState::Bought) co_return;

  // Declared outside the block below, because the pointer has to be followed until the step ends.
  Subscription following;
  if (_isShowPointer) {
    // The hex's world position is read once, while its place on the screen is worked out again at
    // each call.
    const auto place = [this, position = hex->Owner().Position()] { PlacePointer(position); };
    place();
    // A tap on a stopped hex moves the camera, and the window may be resized.
    following = FrameLoop::Get().EveryLateUpdate.Subscribe(place);
  }
  const Subscription noDragging = _dragGestureDetector->DisableGestureDetection();
  co_await hex->State().WaitFor([](HexState state) { return state == HexState::Bought; }, token);
  // The screen is asked for again, since it may have gone during the wait.
  if (TutorialScreen* screen = GetScreen()) screen->HideUiPointer();
}

void MetaMapWaitBuyHexTutorialStep::PlacePointer(glm::vec3 hexPosition) {
  if (TutorialScreen* screen = GetScreen())
    screen->ShowUiPointer(_worldToUIConverter->WorldToUIPosition(hexPosition + _pointerOffsetByHex),
                          _isReversePointerScaleByX);
}

Task<> MetaMapWaitClickByWorldUiObject::DoAndWaitProtectedAsync(CancellationToken token) {
  const Ref<ITutorialUIObject> element = _tutorialUIObjectsRegister->TryGetTutorialObject(_tutorialObjectId);
  // Without the element no click could come, so the step completes instead of waiting.
  if (!element) co_return;
  const Subscription pointer = _isShowPointer ? PointAt(*element) : Subscription();
  const Subscription noDragging = _dragGestureDetector->DisableGestureDetection();
  co_await element->WaitForClick(token);
}

}  // namespace Tidewell
