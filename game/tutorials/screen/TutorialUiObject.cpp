/*
 * Answers a tutorial's questions about one button: where to point, which area to leave clickable
 * and when it is clicked. Its id must be set, because the default "none" is refused by the
 * register with an error.
 */
#include "game/tutorials/screen/TutorialUiObject.h"

#include "engine/ui/RectTransform.h"
#include "engine/ui/widgets/Button.h"

namespace Tidewell {

void TutorialUiObject::DescribeFields(FieldList<TutorialUiObject>& f) {
  FIELD(_tutorialObjectId);
  FIELD(_pointerTransform);
  FIELD(_pointerOffset).Tip("canvas units");
  FIELD(_isReversePointerScaleByX);
  FIELD(_button);
}

void TutorialUiObject::Construct(WorldToUIConverter* worldToUIConverter, TutorialUIObjectsRegister* objectsRegister) {
  _worldToUIConverter = worldToUIConverter;
  _register = objectsRegister;
}

void TutorialUiObject::Started() {
  if (_register) _register->Register(*this);
}

void TutorialUiObject::Destroyed() {
  if (_register) _register->UnRegister(*this);
}

glm::vec3 TutorialUiObject::GetPointerScreenPosition() const {
  // The offset is in canvas units and the position is not, hence the factor: an offset of 40 at a
  // factor of 1.5 moves the pointer by 60.
  return _pointerTransform->Position() + _pointerOffset * _worldToUIConverter->UiCanvasScaleFactor();
}

ClickArea TutorialUiObject::GetScreenClickArea() const {
  const RectTransform& rect = _button->Owner().GetOrAdd<RectTransform>();
  return {rect.WorldCenter(), rect.Size()};
}

Task<> TutorialUiObject::WaitForClick(CancellationToken token) {
  co_await _button->Clicked().AsStream().WaitFirst(token);
}

}  // namespace Tidewell
