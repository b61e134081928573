#pragma once
#include "engine/motion/Tween.h"
#include "game/characters/player/IPlayerInteractObject.h"
#include "game/farm/galleries/OccupancyLock.h"
#include "game/interactive/cleaning/IReactionToVisitorInteractionStrategy.h"

namespace Engine {
class ModelView;
class Particles;
}  // namespace Engine

namespace Zolt::Core {
class CommonProfile;
}

namespace Tidewell {

class CancellablePlayerTrigger;
class ManufactureConverterProductRecipe;
struct ManufactureProductSourceConfigData;
class NearbySound;
class ProductsStorage;

struct InteractionClipChange;

// A source of a manufacture's raw product, such as a tree. A character with empty hands takes one product per step,
// which goes straight into the connected storage. An emptied source hides and refills. Its fill is not saved.
class ManufactureProductSource : public Component, public IPlayerInteractObject, public IDisposable {
 public:
  DECLARE_FIELDS(ManufactureProductSource);

  // `lifecycleToken` cancels a pending refill.
  void Initialize(const ManufactureConverterProductRecipe& recipe, const ManufactureProductSourceConfigData& config,
                  ProductsStorage& connectedStorage, CancellationToken lifecycleToken,
                  const CommonProfile& commonProfile);
  void Dispose() override { _playerEntered.Dispose(); }

  // The number of products left.
  const Property<int>& CurrentCapacity() const { return _currentCapacity; }
  void MarkAsBusy(BaseCharacterWithProductHolder& character) { _occupied.MarkAsBusy(character, Owner()); }
  void MarkAsFree(const BaseCharacterWithProductHolder& character) { _occupied.MarkAsFree(character, Owner()); }

  bool CanInteractWithWorker(const BaseCharacterWithProductHolder& character) const override;
  SceneObject* FindRefusalSign(const BaseCharacterWithProductHolder& player) const override;
  // The product is taken when the animation ends; cancelling before that takes nothing.
  Task<> InteractWithWorker(Ref<BaseCharacterWithProductHolder> character, CancellationToken token) override;
  Transform& GetWorkerInteractionPoint() const override { return *_interactionPoint; }
  PlayerActionEvent GetPlayerInteractionEvent(int totalInteractions) const override;
  TemplateRef<SceneObject> InstrumentTemplate() const override;
  TemplateRef<VfxPlaytimeModifier> VfxTemplate() const override;

 private:
  Task<> PlayInteraction(BaseCharacterWithProductHolder* character, CancellationToken token);
  void HandleInteractionClipChange(const InteractionClipChange& clip);
  void ShowStrike(const BaseCharacterWithProductHolder& character);
  void ShowFill(int fill);
  Task<> HideOnEmptyAndWaitToRefill();

  Link<SceneObject> _modelRootObject;
  Link<SceneObject> _interactionPoint;
  Link<ModelView> _meshFilter;
  Link<CancellablePlayerTrigger> _playerTrigger;
  Link<Particles> _productionParticles;
  std::vector<std::unique_ptr<IReactionToVisitorInteractionStrategy>> _reactionsToVisitorInteractions;
  Link<NearbySound> _strikeSound;

  std::string _productId;
  const ManufactureProductSourceConfigData* _config = nullptr;
  ProductsStorage* _connectedStorage = nullptr;
  CancellationToken _lifecycleToken;
  const CommonProfile* _commonProfile = nullptr;
  glm::vec3 _initialPos{0};
  Tween _bounceTween;
  OccupancyLock _occupied;
  Property<int> _currentCapacity;
  Subscription _playerEntered;
};

}  // namespace Tidewell
