#pragma once
#include "game/characters/animation/CharacterInteractionData.h"
#include "game/characters/npc/IVisitorQueueSupport.h"
#include "game/farm/galleries/BaseInteractObject.h"

namespace Tidewell {

class CurrencyStack;
class GoalsProfile;
struct IPlayerStatsInfoProvider;
class NearbySound;

// The hotel's reception: the visitor queue and the CurrencyStack that receives the payments. Serves the head of the
// queue, one visitor at a time.
class HotelCashBoxInteractObject : public BaseInteractObject, public IVisitorQueueSupport {
 public:
  enum class InteractState { None = 0, InteractWithVisitor = 1, ReadyToInteract = 2 };

  DECLARE_FIELDS(HotelCashBoxInteractObject);
  void Construct(GoalsProfile& goalsProfile, IPlayerStatsInfoProvider& playerStatsInfoProvider,
                 CancellationToken moduleLifetime);

  // Served visitors are counted under `galleryIdOwner`.
  void Initialize(std::string galleryIdOwner) { _galleryIdOwner = std::move(galleryIdOwner); }
  void InitializeAfterPurchased(const std::string& purchasableObjectId) override;
  void Dispose() override;
  const Property<bool>& IsInitialized() const { return _isInitialized; }

  const ICharacterFixedTimeInteractionData& VisitorInteractionData() const override { return _visitorInteractionData; }
  TimeSpan VisitorInteractionTime() const override { return _visitorInteractionTime; }
  ReactiveList<VisitorCharacter*>& RxVisitorsQueue() override { return _rxVisitorsQueue; }
  const std::vector<Link<SceneObject>>& QueuePositions() const override { return _queuePositions; }

  bool CanInteractWithVisitor(const VisitorCharacter& visitor) const;
  // The price of the next payment.
  void SetOrderCost(int orderCost) { _currentOrderCost = orderCost; }
  // Plays the payment, removes the visitor from the queue and credits the order cost. Cancelling, or leaving the farm,
  // only cuts the animation short: the price is credited and the task returns normally.
  Task<> InteractWithVisitor(Ref<VisitorCharacter> visitor, CancellationToken token);
  void SetIncomeModificator(Decimal modificator);

 private:
  SimpleCharacterFixedTimeInteractionData _visitorInteractionData;
  Link<CurrencyStack> _moneyStack;
  std::vector<Link<SceneObject>> _queuePositions;
  Link<NearbySound> _bell;

  Property<bool> _isInitialized;
  TimeSpan _visitorInteractionTime;
  InteractState _interactState = InteractState::None;
  int _currentOrderCost = 0;
  std::string _galleryIdOwner;
  ReactiveList<VisitorCharacter*> _rxVisitorsQueue;
  Subscription _listenerChangePlayerIncomeBuffDisposer;

  GoalsProfile* _goalsProfile = nullptr;
  IPlayerStatsInfoProvider* _playerStatsInfoProvider = nullptr;
  CancellationToken _moduleLifetime;
};

}  // namespace Tidewell
