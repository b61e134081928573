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

class CancellablePlayerTrigger;
class ContainersCounter;
class PlayerProgressProfile;
class ProductsConfig;

// A cash box's shelf for one product, with a capacity and a saved fill state. The player and market workers fill it;
// visitors take from it. The count changes when a transfer starts, not when its animation ends.
class MarketStorage : public Component, public IPlayerInteractObject, public IDisposable {
 public:
  DECLARE_FIELDS(MarketStorage);
  void Construct(CommonProfile& commonProfile) { _commonProfile = &commonProfile; }
  void Initialize(const std::string& progressId, int maxCapacity, PlayerProgressProfile& progressProfile,
                  const ProductsConfig& productsConfig);
  void Dispose() override;

  const std::string& ProductId() const { return _productId; }
  int MaxCapacity() const { return _maxCapacity; }
  bool IsInitialized() const { return _fillState != nullptr; }
  // Requires IsInitialized().
  const Property<int>& FillState() const { return *_fillState; }

  // ---- filling
  bool CanInteractWithWorker(const BaseCharacterWithProductHolder& character) const override;
  SceneObject* FindRefusalSign(const BaseCharacterWithProductHolder& player) const override;
  std::string RefusalText(const BaseCharacterWithProductHolder& player) const override;
  Task<> InteractWithWorker(Ref<BaseCharacterWithProductHolder> character, CancellationToken token) override;
  Transform& GetWorkerInteractionPoint() const override { return *_interactionPoint; }
  PlayerActionEvent GetPlayerInteractionEvent(int totalInteractions) const override;
  // True if there is space and no other character has reserved it, regardless of what `character` carries.
  bool CanBeFilledByWorker(const BaseCharacterWithProductHolder& character) const;
  void MarkAsBusy(BaseCharacterWithProductHolder& character) { _occupied.MarkAsBusy(character, Owner()); }
  void MarkAsFree(const BaseCharacterWithProductHolder& character) { _occupied.MarkAsFree(character, Owner()); }

  // ---- selling: moves one product to `character`; does nothing if empty
  Task<> InteractWithVisitor(Ref<BaseCharacterWithProductHolder> character, CancellationToken token);

 private:
  bool HasRoom() const;
  void SetFill(int fill);

  std::string _productId;
  Link<SceneObject> _modelRootObject;
  Link<SceneObject> _interactionPoint;
  Link<CancellablePlayerTrigger> _playerTrigger;
  Link<ContainersCounter> _capacityCounter;
  Link<Image> _productIcon;
  std::vector<Link<ModelView>> _productObjects;
  ConfigRef<LookAtCameraConfig> _cameraRotationConfig;

  int _maxCapacity = 0;
  Property<int>* _fillState = nullptr;  // owned by PlayerProgressProfile
  OccupancyLock _occupied;
  glm::vec3 _initialPos{0};
  Tween _bounceOnProductTakenTween;
  Subscription _playerEntered;
  const CommonProfile* _commonProfile = nullptr;
};

}  // namespace Tidewell
