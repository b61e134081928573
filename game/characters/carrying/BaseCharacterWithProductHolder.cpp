/*
 * Gives a character its animation controller and manages the instrument in its hand together with
 * the optional effect. Construct has to run before an instrument is put in hand, because the
 * container it stores is needed to instantiate the templates.
 */
#include "game/characters/carrying/BaseCharacterWithProductHolder.h"

#include "game/characters/animation/CharacterInteractionAnimationController.h"
#include "game/characters/animation/VfxPlaytimeModifier.h"
#include "game/foundation/config/ILevelConfigs.h"

namespace Tidewell {

void BaseCharacterWithProductHolder::DescribeFields(FieldList<BaseCharacterWithProductHolder>& f) {
  f.Base<BaseCharacter>();
  FIELD(_animationController).Required();
  FIELD(_instrumentRoot).Tip("parent of the hand-held instrument");
  FIELD(_vfxRoot).Tip("parent of the instrument's effect");
}

void BaseCharacterWithProductHolder::Construct(Container& container, ILevelConfigs& configs) {
  // Only pointers are kept, so the container and the configs must outlive the character.
  _container = &container;
  _productsConfig = &configs.ProductsConfig();
}

IInteractionsAnimationController& BaseCharacterWithProductHolder::InteractionsAnimationController() const {
  return *_animationController;
}

// The same object as InteractionsAnimationController, seen through its movement interface.
IMovementAnimationController& BaseCharacterWithProductHolder::MovementAnimationController() const {
  return *_animationController;
}

void BaseCharacterWithProductHolder::PutInstrumentInHand(const TemplateRef<SceneObject>& instrument,
                                                         const TemplateRef<VfxPlaytimeModifier>& vfx) {
  // Comes first because the links are overwritten below, and the old objects would otherwise stay
  // in the scene.
  RemoveInstrumentFromHand();
  _instrumentInHand = instrument.Instantiate(*_container, _instrumentRoot.Get());
  if (!vfx.IsEmpty()) _vfxObject = vfx.Instantiate(*_container, _vfxRoot.Get());
}

void BaseCharacterWithProductHolder::RemoveInstrumentFromHand() {
  if (_instrumentInHand) _instrumentInHand->Destroy();
  // Destroys the whole scene object that owns the effect, not just the component.
  if (_vfxObject) _vfxObject->Owner().Destroy();
  _instrumentInHand = nullptr;
  _vfxObject = nullptr;
}

}  // namespace Tidewell
