#pragma once
#include "game/characters/animation/CharacterInteractionData.h"
#include "game/characters/npc/IVisitorQueueSupport.h"
#include "game/interactive/objects/BaseInteractObject.h"

namespace Tidewell {

class BuffSpawnPoint;
class CurrencyStack;
class FarmLevelsConfigProviderService;
class GameConditionsController;
class MarketCashBoxConfigData;
class MarketStorage;
class PlayerProgressProfile;

// A stall: its shelves, the desk where customers queue and pay, and the pile of what they have paid.
class MarketCashBox : public BaseInteractObject, public IVisitorQueueSupport {
 public:
  FIELDS(MarketCashBox);
  void Construct(PlayerProgressProfile& playerProgressProfile, FarmLevelsConfigProviderService& configProviderService,
                 GameConditionsController& gameConditionsController);
  void InitializeAfterPurchased(const std::string& purchasableObjectId) override;
  void Dispose() override;
  // Between the two.
  bool Initialized() const { return _initialized; }

  std::vector<MarketStorage*> Storages() const;
  std::vector<BuffSpawnPoint*> BuffSpawnPoints() const;
  // Null if it doesn't sell that.
  MarketStorage* FindStorage(const std::string& productId) const;
  // Adds what of these is sold here; false if nothing is.
  bool FilterPossibleProductIds(const std::vector<std::string>& productIds,
                                std::vector<std::string>& filteredProductIds) const;

  // ---- customers
  ReactiveList<VisitorCharacter*>& RxVisitorsQueue() override { return _rxVisitorsQueue; }
  const std::vector<Link<SceneObject>>& QueuePositions() const override { return _queuePositions; }
  bool HasFreeQueuePosition() const { return _rxVisitorsQueue.Count() < _queuePositions.size(); }
  // One more may come.
  bool CanSpawnVisitor() const;
  const ICharacterFixedTimeInteractionData& VisitorInteractionData() const override { return _visitorInteractionData; }
  TimeSpan VisitorInteractionTime() const override { return _visitorInteractionTime; }
  // He pays for what he wanted.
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
  ReactiveList<VisitorCharacter*> _rxVisitorsQueue;  // the first one is served
  TimeSpan _visitorInteractionTime;
  bool _initialized = false;
  int _currentMaxVisitorsCount = 0;
  Subscriptions _conditionsDisposable;
  PlayerProgressProfile* _playerProgressProfile = nullptr;
  FarmLevelsConfigProviderService* _configProviderService = nullptr;
  GameConditionsController* _gameConditionsController = nullptr;
};

}  // namespace Tidewell
