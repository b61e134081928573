#pragma once
#include "game/characters/animation/CharacterInteractionData.h"
#include "game/characters/npc/IVisitorQueueSupport.h"
#include "game/farm/galleries/BaseInteractObject.h"

namespace Tidewell {

class BuffSpawnPoint;
class CurrencyStack;
class FarmLevelsConfigProviderService;
class GameConditionsController;
struct MarketCashBoxConfigData;
class MarketStorage;
class PlayerProgressProfile;

// One market stall: its MarketStorages, its visitor queue, and the CurrencyStack that receives the payments.
class MarketCashBox : public BaseInteractObject, public IVisitorQueueSupport {
 public:
  DECLARE_FIELDS(MarketCashBox);
  void Construct(PlayerProgressProfile& playerProgressProfile, FarmLevelsConfigProviderService& configProviderService,
                 GameConditionsController& gameConditionsController);
  void InitializeAfterPurchased(const std::string& purchasableObjectId) override;
  void Dispose() override;
  // True between InitializeAfterPurchased and Dispose.
  bool Initialized() const { return _initialized; }

  std::vector<MarketStorage*> Storages() const;
  std::vector<BuffSpawnPoint*> BuffSpawnPoints() const;
  // Null if the product is not sold here.
  MarketStorage* FindStorage(const std::string& productId) const;
  // Appends those of `productIds` that are sold here, without duplicates. False if none is sold here.
  bool FilterPossibleProductIds(const std::vector<std::string>& productIds,
                                std::vector<std::string>& filteredProductIds) const;

  // ---- visitors
  ReactiveList<VisitorCharacter*>& RxVisitorsQueue() override { return _rxVisitorsQueue; }
  const std::vector<Link<SceneObject>>& QueuePositions() const override { return _queuePositions; }
  bool HasFreeQueuePosition() const { return _rxVisitorsQueue.Count() < _queuePositions.size(); }
  // True if the queue is shorter than both the unlocked visitor limit and the number of positions.
  bool CanSpawnVisitor() const;
  const ICharacterFixedTimeInteractionData& VisitorInteractionData() const override { return _visitorInteractionData; }
  TimeSpan VisitorInteractionTime() const override { return _visitorInteractionTime; }
  // Plays the payment and adds the cost of the visitor's needed products. Returns normally if cancelled.
  Task<> InteractWithVisitor(Ref<VisitorCharacter> visitor, CancellationToken token);
  Task<> InteractWithVisitorInternal(Ref<VisitorCharacter> visitor, CancellationToken token) override;

 private:
  void SetUpVisitorLimit();
  void AddVisitors(int increment);

  std::vector<Link<MarketStorage>> _storages;
  std::vector<Link<SceneObject>> _queuePositions;
  SimpleCharacterFixedTimeInteractionData _visitorInteractionData;
  Link<CurrencyStack> _moneyStack;
  std::vector<Link<BuffSpawnPoint>> _buffSpawnPoints;

  std::string _id;
  const MarketCashBoxConfigData* _config = nullptr;
  ReactiveList<VisitorCharacter*> _rxVisitorsQueue;  // index 0 is being served
  TimeSpan _visitorInteractionTime;
  bool _initialized = false;
  int _currentMaxVisitorsCount = 0;
  Subscriptions _conditionsDisposable;
  PlayerProgressProfile* _playerProgressProfile = nullptr;
  FarmLevelsConfigProviderService* _configProviderService = nullptr;
  GameConditionsController* _gameConditionsController = nullptr;
};

}  // namespace Tidewell
