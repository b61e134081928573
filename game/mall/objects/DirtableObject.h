#pragma once
#include "game/interactive/cleaning/IReactionToVisitorInteractionStrategy.h"
#include "game/mall/objects/BaseShopObject.h"
#include "game/mall/objects/DirtyStrategies.h"

namespace Tidewell {

class BaseMonoPoolable;
class ShopVisitorModel;

// A cabin, table or machine that one visitor at a time uses. It gets dirty after a number of uses and then refuses
// visitors until the player or a worker has cleaned it, which gives the cleaner a trash product. Nothing is saved.
class DirtableObject : public BaseShopObject {
 public:
  using Super = BaseShopObject;
  DECLARE_FIELDS(DirtableObject);
  void Construct(Container& container) { _templatesContainer = &container; }
  void Initialize(IShopObjectParent& shopObjectParent, const std::string& progressId) override;
  void Dispose() override;

  const std::string& ProductId() const override { return _trashProductId; }
  // False while the object is dirty, reserved or in use.
  bool CanInteractWithVisitor(const VisitorCharacter& visitor) const override;
  bool CanInteractWithWorker(const BaseCharacterWithProductHolder& character) const override;
  PlayerActionEvent GetPlayerInteractionEvent(int totalInteractions) const override;
  SceneObject* FindRefusalSign(const BaseCharacterWithProductHolder& player) const override;
  const Property<bool>& RxIsDirty() const { return _rxIsDirty; }

  // Null before Initialize and without queue positions. Only the shop changes the queue.
  ReactiveList<Ref<ShopVisitorModel>>* RxVisitorsQueue() { return _rxVisitorsQueue ? &*_rxVisitorsQueue : nullptr; }
  const std::vector<Link<SceneObject>>& QueuePositions() const { return _queuePositions; }

 protected:
  const ICharacterFixedTimeInteractionData* VisitorInteractionData() const override { return &_visitorInteractionData; }
  Task<> InteractWithVisitorInternal(Ref<VisitorCharacter> visitor, CancellationToken token) override;
  Task<> InteractWithWorkerInternal(Ref<BaseCharacterWithProductHolder> character, CancellationToken token) override;
  void OnStateUpdated(ShopObjectState oldState, ShopObjectState newState) override;
  void HandleInteractionClipChange(CharacterInteractionType type, float totalTime, float cycleTime,
                                   CancellationToken token) override;

 private:
  glm::vec3 TrashPoint() const { return Owner().ToWorld(_trashLocalPoint); }
  void SetCleanView(DirtableObjectState previousState);
  void SetDirtyView(DirtableObjectState previousState);
  void ShowDirtyStatusBubble();
  void HideDirtyStatusBubble();

  std::string _trashProductId;
  glm::vec3 _trashLocalPoint{0};
  bool _shouldGiveTrashOnClean = true;
  int _usageBeforeDirty = 1;
  Link<CancellablePlayerTrigger> _playerTrigger;
  Link<SceneObject> _repairMark;
  std::vector<std::unique_ptr<IDirtyStrategy>> _dirtyStrategies;
  ComplexCharacterFixedTimeInteractionData _visitorInteractionData;
  std::vector<std::unique_ptr<IReactionToVisitorInteractionStrategy>> _reactionsToVisitorInteractions;
  std::vector<Link<SceneObject>> _queuePositions;

  Container* _templatesContainer = nullptr;
  Property<bool> _rxIsDirty;
  int _currentUsagesCount = 0;
  Weak<BaseMonoPoolable> _dirtyStatusBubble;
  std::optional<ReactiveList<Ref<ShopVisitorModel>>> _rxVisitorsQueue;
};

// A dirtable object that takes one of its input products from the visitor and gives a random output product. Without
// input products it serves any visitor.
class DirtableObjectConverter : public DirtableObject {
 public:
  FIELDS(DirtableObjectConverter) {
    f.Base<DirtableObject>();
    FIELD(_productsInput);
    FIELD(_productsOutput);
    f.Check(&DirtableObjectConverter::FindMistake);
  }
  bool CanInteractWithVisitor(const VisitorCharacter& visitor) const override;
  bool CanConvertProduct(const std::string& productId) const;
  bool HasOutcomeProduct(const std::string& productId) const;

 protected:
  Task<> InteractWithVisitorInternal(Ref<VisitorCharacter> visitor, CancellationToken token) override;

 private:
  std::string FindMistake() const;

  std::vector<std::string> _productsInput;
  std::vector<std::string> _productsOutput;
};

}  // namespace Tidewell
