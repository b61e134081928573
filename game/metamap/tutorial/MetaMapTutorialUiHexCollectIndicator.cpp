/*
 * Presents a collect indicator in the world to tutorials as if it were a screen element. It
 * registers itself when started and unregisters when destroyed, and in between converts world
 * positions to UI coordinates on request. Construct must come before Started, which needs the
 * register.
 */
#include "game/metamap/tutorial/MetaMapTutorialUiHexCollectIndicator.h"

#include "engine/ui/RectTransform.h"
#include "game/metamap/ui/HexIndicatorViews.h"

namespace Tidewell {

void MetaMapTutorialUiHexCollectIndicator::DescribeFields(FieldList<MetaMapTutorialUiHexCollectIndicator>& f) {
  FIELD(_tutorialObjectId);
  FIELD(_pointerTransform);
  FIELD(_pointerOffset).Tip("world units");
  FIELD(_isReversePointerScaleByX);
  FIELD(_hexCollectCurrencyIndicator).Required();
}

void MetaMapTutorialUiHexCollectIndicator::Construct(WorldToUIConverter& worldToUIConverter,
                                                     TutorialUIObjectsRegister* objectsRegister) {
  _worldToUIConverter = &worldToUIConverter;
  _tutorialUIObjectsRegister = objectsRegister;
}

void MetaMapTutorialUiHexCollectIndicator::Started() {
  if (_tutorialUIObjectsRegister) _tutorialUIObjectsRegister->Register(*this);
}

void MetaMapTutorialUiHexCollectIndicator::Destroyed() {
  // The register is held weakly and may be gone before this component is destroyed.
  if (_tutorialUIObjectsRegister) _tutorialUIObjectsRegister->UnRegister(*this);
}

glm::vec3 MetaMapTutorialUiHexCollectIndicator::GetPointerScreenPosition() const {
  // The offset is added before the conversion, so its size on the screen depends on the camera.
  return _worldToUIConverter->WorldToUIPosition(_pointerTransform->Position() + _pointerOffset);
}

ClickArea MetaMapTutorialUiHexCollectIndicator::GetScreenClickArea() const {
  // An indicator whose object has no RectTransform yet gets one here, despite the const method.
  return _worldToUIConverter->WorldToUiClickArea(_hexCollectCurrencyIndicator->Owner().GetOrAdd<RectTransform>());
}

Task<> MetaMapTutorialUiHexCollectIndicator::WaitForClick(CancellationToken token) {
  bool wasClicked = false;
  // The handler refers to the local flag. The subscription is declared after the flag and so is
  // destroyed before it.
  const Subscription click = _hexCollectCurrencyIndicator->OnClickedExternal().Subscribe([&] { wasClicked = true; });
  while (!wasClicked && _hexCollectCurrencyIndicator->IsVisible()) co_await NextFrame(token);
}

}  // namespace Tidewell
