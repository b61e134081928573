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

// Base class of human characters: adds a products holder, interaction animations and a hand-held instrument.
class BaseCharacterWithProductHolder : public BaseCharacter {
 public:
  DECLARE_FIELDS(BaseCharacterWithProductHolder);
  void Construct(Container& container, ILevelConfigs& configs);

  virtual BaseProductsHolder& ProductsHolder() const = 0;
  IInteractionsAnimationController& InteractionsAnimationController() const;
  IMovementAnimationController& MovementAnimationController() const override;

  // Replaces the current instrument. The effect is only instantiated; the caller plays it through VfxObject().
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
