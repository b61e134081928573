#pragma once
#include "engine/world/Template.h"
#include "game/characters/BaseCharacter.h"

namespace Tidewell {

class BaseProductsHolder;
class CharacterInteractionAnimationController;
struct ILevelConfigs;
struct IInteractionsAnimationController;
class ProductsConfig;
class VfxPlaytimeModifier;

// A person: walks, carries things and works with its hands.
class BaseCharacterWithProductHolder : public BaseCharacter {
 public:
  FIELDS(BaseCharacterWithProductHolder);
  void Construct(Container& container, ILevelConfigs& configs);

  virtual BaseProductsHolder& ProductsHolder() const = 0;
  IInteractionsAnimationController& InteractionsAnimationController() const;
  IMovementAnimationController& MovementAnimationController() const override;

  // The effect is played by whoever knows the work.
  void PutInstrumentInHand(const TemplateRef<SceneObject>& instrument,
                           const TemplateRef<VfxPlaytimeModifier>& vfx = {});
  void RemoveInstrumentFromHand();
  VfxPlaytimeModifier* VfxObject() const { return _vfxObject.Get(); }

 protected:
  const Tidewell::ProductsConfig& ProductsConfig() const { return *_productsConfig; }

 private:
  Link<CharacterInteractionAnimationController> _animationController;
  Link<SceneObject> _instrumentRoot;
  Link<SceneObject> _vfxRoot;

  Weak<SceneObject> _instrumentInHand;
  Weak<VfxPlaytimeModifier> _vfxObject;
  const Tidewell::ProductsConfig* _productsConfig = nullptr;
  Container* _container = nullptr;
};

}  // namespace Tidewell
