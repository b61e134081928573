#pragma once
#include "game/tutorials/steps/ScreenSteps.h"

namespace Tidewell {

class CameraFocusController;
class DragGestureDetector;
class HexMapGrid;

// Moves the map's camera to an object, with input blocked. Ignores cancellation.
class MetaMapMoveCameraToObjectTutorialStep : public BaseTutorialStep {
 public:
  using Super = BaseTutorialStep;
  FIELDS(MetaMapMoveCameraToObjectTutorialStep) {
    f.Base<BaseTutorialStep>();
    FIELD(_focusObject);
    FIELD(_focusOffset);
  }
  void Construct(CameraFocusController& focusController) { _cameraFocusController = &focusController; }

 protected:
  Task<> DoAndWaitProtectedAsync(CancellationToken token) override;

 private:
  Link<SceneObject> _focusObject{"."};
  glm::vec3 _focusOffset{0};
  CameraFocusController* _cameraFocusController = nullptr;
};

// Waits until a hex is bought, with dragging switched off. Taps are not limited, so the player can buy other hexes
// first. Logs an error and completes if the cell has no hex.
class MetaMapWaitBuyHexTutorialStep : public BaseScreenTutorialStep {
 public:
  using Super = BaseScreenTutorialStep;
  FIELDS(MetaMapWaitBuyHexTutorialStep) {
    f.Base<BaseTutorialStep>();
    FIELD(_hex).Required().Tip("column, row and 0");
    FIELD(_isShowPointer).Tip("Warning. Player can buy other hex. We not blocking other hex and other ui elements");
    FIELD(_pointerOffsetByHex);
    FIELD(_isReversePointerScaleByX);
  }
  void Construct(HexMapGrid& hexMapGrid, WorldToUIConverter& worldToUIConverter,
                 DragGestureDetector& dragGestureDetector);

 protected:
  Task<> DoAndWaitProtectedAsync(CancellationToken token) override;

 private:
  void PlacePointer(glm::vec3 hexPosition);

  glm::ivec3 _hex{0};  // a cell, because the hexes are generated from the layout
  bool _isShowPointer = false;
  glm::vec3 _pointerOffsetByHex{0};
  bool _isReversePointerScaleByX = false;
  HexMapGrid* _hexMapGrid = nullptr;
  WorldToUIConverter* _worldToUIConverter = nullptr;
  DragGestureDetector* _dragGestureDetector = nullptr;
};

// Like WaitClickByUiObject, but shows the pointer at once and switches dragging off while it waits.
class MetaMapWaitClickByWorldUiObject : public WaitClickByUiObject {
 public:
  using Super = WaitClickByUiObject;
  void Construct(DragGestureDetector& dragGestureDetector) { _dragGestureDetector = &dragGestureDetector; }

 protected:
  Task<> DoAndWaitProtectedAsync(CancellationToken token) override;

 private:
  DragGestureDetector* _dragGestureDetector = nullptr;
};

}  // namespace Tidewell
