#include "game/farm/hotel/HotelCashBoxInteractObject.h"

#include "game/characters/npc/VisitorCharacter.h"
#include "game/characters/player/IPlayerStatsInfoProvider.h"
#include "game/farm/level/NearbySound.h"
#include "game/foundation/saves/GoalsProfile.h"
#include "game/interactive/objects/CurrencyStack.h"

namespace Tidewell {

void HotelCashBoxInteractObject::DescribeFields(FieldList<HotelCashBoxInteractObject>& f) {
  f.Base<BaseInteractObject>();
  FIELD(_visitorInteractionData).Tip("the visitor's payment animation");
  FIELD(_moneyStack).Required();
  FIELD(_queuePositions).Required().Tip("from the head of the queue to its tail");
  FIELD(_bell).Tip("played when a visitor checks in");
}

void HotelCashBoxInteractObject::Construct(GoalsProfile& goalsProfile,
                                           IPlayerStatsInfoProvider& playerStatsInfoProvider,
                                           CancellationToken moduleLifetime) {
  _goalsProfile = &goalsProfile;
  _playerStatsInfoProvider = &playerStatsInfoProvider;
  _moduleLifetime = std::move(moduleLifetime);
}

void HotelCashBoxInteractObject::InitializeAfterPurchased(const std::string& purchasableObjectId) {
  _interactState = InteractState::ReadyToInteract;
  _visitorInteractionTime = TimeSpan::FromSeconds(_visitorInteractionData.GetTotalInteractionTimeSeconds());
  _moneyStack->Initialize(purchasableObjectId, "collect revenue", 0);
  _isInitialized = true;
  _listenerChangePlayerIncomeBuffDisposer = _playerStatsInfoProvider->RxCurrentIncomeBonusPercent().Subscribe(
      [this](const Decimal& bonus) { SetIncomeModificator(Decimal(1) + bonus); });
}

void HotelCashBoxInteractObject::Dispose() {
  _listenerChangePlayerIncomeBuffDisposer.Dispose();
  _moneyStack->Dispose();
}

void HotelCashBoxInteractObject::SetIncomeModificator(Decimal modificator) {
  _moneyStack->SetExternalIncomeModificator(modificator);
}

bool HotelCashBoxInteractObject::CanInteractWithVisitor(const VisitorCharacter& visitor) const {
  return _interactState == InteractState::ReadyToInteract && !_moduleLifetime.IsCancelled() &&
         !_rxVisitorsQueue.IsEmpty() && _rxVisitorsQueue[0] == &visitor;
}

Task<> HotelCashBoxInteractObject::InteractWithVisitor(Ref<VisitorCharacter> visitor, CancellationToken token) {
  // Read now: removing the visitor from the queue may let the next one set its own price.
  const int orderCost = _currentOrderCost;
  _interactState = InteractState::InteractWithVisitor;
  if (_bell) _bell->Play();
  // The module's lifetime ends before the farm is saved for the last time; `token` only after that.
  const CancellationSource either(token, _moduleLifetime);
  co_await InteractWithVisitorInternal(visitor, either);
  _interactState = InteractState::ReadyToInteract;
  _rxVisitorsQueue.Remove(visitor.Get());
  if (!_moneyStack) co_return;  // the farm was destroyed meanwhile
  _moneyStack->AddRawIncome(orderCost);
  Property<int>& served = _goalsProfile->GetClientServedRx(_galleryIdOwner);
  served = served + 1;
}

}  // namespace Tidewell
