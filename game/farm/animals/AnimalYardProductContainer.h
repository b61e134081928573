#pragma once
#include "engine/data/ConfigRef.h"
#include "engine/motion/Tween.h"
#include "game/characters/player/IPlayerInteractObject.h"
#include "game/farm/galleries/OccupancyLock.h"
#include "game/foundation/cameras/LookAtCameraConfig.h"

namespace Engine {
class Image;
class ModelView;
}  // namespace Engine

namespace Zolt::Core {
class CommonProfile;
}

namespace Tidewell {

class BaseCharacter;
class CancellablePlayerTrigger;
class ContainersCounter;
class PlayerProgressProfile;
class ProductsConfig;

// A food or water trough with a capacity and a saved fill. Characters fill it and animals eat from it. It has two
// independent reservations: one keeps other workers away, the other keeps other animals away. Misusing either logs an
// error and changes nothing.
class AnimalYardProductContainer : public Component, public IPlayerInteractObject, public IDisposable {
 public:
  DECLARE_FIELDS(AnimalYardProductContainer);
  void Construct(CommonProfile& commonProfile) { _commonProfile = &commonProfile; }

  // The fill is saved under `containerId`. `filledMesh` is the model shown while the trough is not empty.
  void Initialize(const std::string& containerId, const std::string& productId, int maxCapacity,
                  const std::string& filledMesh, PlayerProgressProfile& progress, const ProductsConfig& productsConfig);
  void Dispose() override;

  const Property<int>& RxFillState() const { return *_fillState; }
  const std::string& ProductId() const { return _productId; }
  const std::string& ProductIcon() const;
  int MaxCapacity() const { return _maxCapacity; }
  void UpdateMaxCapacity(int maxCapacity);

  // ---- filling
  PlayerActionEvent GetPlayerInteractionEvent(int totalInteractions) const override;
  bool CanInteractWithWorker(const BaseCharacterWithProductHolder& character) const override;
  SceneObject* FindRefusalSign(const BaseCharacterWithProductHolder& player) const override;
  std::string RefusalText(const BaseCharacterWithProductHolder& player) const override;
  // Moves one product in. It counts on arrival: if `token` is cancelled during the flight, the product is lost and the
  // task returns normally.
  Task<> InteractWithWorker(Ref<BaseCharacterWithProductHolder> character, CancellationToken token) override;
  Transform& GetWorkerInteractionPoint() const override { return *_workerInteractionPoint; }
  GameSounds InteractionSound() const override { return GameSounds::ThrowItem; }
  // True if there is space and no other character has reserved it, regardless of what `character` carries.
  bool CanBeFilledWithProduct(const BaseCharacterWithProductHolder& character) const;
  void MarkAsBusyByWorker(BaseCharacterWithProductHolder& character) { _occupied.MarkAsBusy(character, Owner()); }
  void MarkAsFreeFromWorker(const BaseCharacterWithProductHolder& character) {
    _occupied.MarkAsFree(character, Owner());
  }

  // ---- eating
  SceneObject& GetAnimalInteractionPoint() const { return *_animalInteractionPoint; }
  // The animal that has reserved the trough, or null: the current value, then each change.
  Stream<const BaseCharacter*> OccupiedByAnimalObservable() const { return _occupiedByAnimal.AsStream(); }
  // Reserving it again for the same animal is allowed.
  void MarkAsBusyByAnimal(const BaseCharacter& animal);
  void MarkAsFreeFromAnimal(const BaseCharacter& animal);
  bool CanRemoveProductByAnimal(const BaseCharacter& animal, const std::string& productId, int count) const;
  void RemoveProductByAnimal(const BaseCharacter& animal, const std::string& productId, int count);

 private:
  bool HasSpace() const;
  bool IsFreeFor(const BaseCharacter& animal) const;
  void SetFill(int fill);

  ConfigRef<LookAtCameraConfig> _cameraRotationConfig;
  Link<SceneObject> _modelRootObject;
  Link<SceneObject> _workerInteractionPoint;
  Link<SceneObject> _animalInteractionPoint;
  Link<CancellablePlayerTrigger> _playerTrigger;
  Link<ContainersCounter> _capacityCounter;
  Link<SceneObject> _emptyBubble;
  Link<Image> _productIcon;
  Link<ModelView> _meshFilter;

  std::string _productId;
  int _maxCapacity = 0;
  Property<int>* _fillState = nullptr;  // owned by PlayerProgressProfile
  glm::vec3 _initialPos{0};
  OccupancyLock _occupied;
  Property<const BaseCharacter*> _occupiedByAnimal{nullptr};
  Tween _bounceTween;
  Subscription _playerEntered;
  const CommonProfile* _commonProfile = nullptr;
};

}  // namespace Tidewell
