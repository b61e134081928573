#pragma once
#include "game/mall/objects/BaseShopObject.h"

namespace Tidewell {

// Takes everything that the player or a worker carries, in one step. Visitors are refused.
class TrashCan : public BaseShopObject {
 public:
  DECLARE_FIELDS(TrashCan);
  void Initialize(IShopObjectParent& shopObjectParent, const std::string& progressId) override;

  const std::string& ProductId() const override { return NoProduct; }
  bool CanInteractWithVisitor(const VisitorCharacter&) const override { return false; }
  bool CanInteractWithWorker(const BaseCharacterWithProductHolder& character) const override;
  // Reports the number of products thrown in the last step, not `totalInteractions`.
  PlayerActionEvent GetPlayerInteractionEvent(int totalInteractions) const override;
  GameSounds InteractionSound() const override { return GameSounds::ThrowItem; }

 protected:
  const ICharacterFixedTimeInteractionData* VisitorInteractionData() const override { return nullptr; }
  Task<> InteractWithVisitorInternal(Ref<VisitorCharacter> visitor, CancellationToken token) override;
  Task<> InteractWithWorkerInternal(Ref<BaseCharacterWithProductHolder> character, CancellationToken token) override;

 private:
  Link<CancellablePlayerTrigger> _playerTrigger;
  TemplateRef<Particles> _trashParticles;
  Link<SceneObject> _trashParticlesPosition;

  int _lastThrownItemsCount = 0;
  Tween _bounceOnProductReceivedTween;
};

}  // namespace Tidewell
