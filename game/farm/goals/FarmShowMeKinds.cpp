#include "game/farm/goals/FarmShowMeKinds.h"

#include "game/characters/player/ILazyPlayerInstanceProvider.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/farm/goals/ClientsServedShowMeStrategy.h"
#include "game/farm/hotel/HotelCashBoxInteractObject.h"
#include "game/farm/level/LevelDecorator.h"
#include "game/farm/upgrades/GalleryUpgradesIndicatorView.h"
#include "game/farm/upgrades/GalleryUpgradesManager.h"
#include "game/goals/showme/HighlightObjectShowMeFacade.h"
#include "game/interactive/objects/CurrencyStack.h"
#include "game/interactive/purchase/PurchaseAreasRegister.h"

namespace Tidewell {
namespace {

using Targets = std::vector<SceneObject*>;

// Flies the camera to the one of FindTargets() that is nearest to the player.
template <class TStrategy>
class FarmPlaceShowMeStrategy : public TStrategy {
 public:
  using Super = TStrategy;
  void Construct(GoalsShowMeConfig& config, LevelDecorator& levelDecorator,
                 PurchaseAreasRegister& purchaseAreasRegister, ILazyPlayerInstanceProvider& playerProvider,
                 HighlightObjectShowMeFacade& facade) {
    _showMeConfig = &config;
    _levelDecorator = &levelDecorator;
    _purchaseAreasRegister = &purchaseAreasRegister;
    _playerProvider = &playerProvider;
    _facade = &facade;
  }
  bool CanShowShowMe() override { return !FindTargets().empty(); }
  Task<> ShowAsync(CancellationToken token) override {
    const glm::vec3 player = _playerProvider->PlayerInstance()->CurrentPosition();
    if (SceneObject* target = HighlightObjectShowMeFacade::FindNearest(FindTargets(), player))
      co_await _facade->ShowCameraWithVfx(target, GetConfig().VfxTemplate, GetConfig().CameraDistance,
                                          _showMeConfig->DurationHoldFollowCameras(), token);
  }

 protected:
  virtual Targets FindTargets() const = 0;

  const FarmPlaceShowMeConfig& GetConfig() const { return _showMeConfig->FarmPlaceShowMeConfig; }
  void AddIfForSale(Targets& targets, const std::string& purchaseAreaId) const {
    const auto* area = _purchaseAreasRegister->ActivatePurchasingPurchaseAreas().Find(purchaseAreaId);
    if (area && *area) targets.push_back(&(*area)->AreaIndicator());
  }
  // The components of the farm that are switched on.
  template <class T>
  std::vector<T*> FindAll() const {
    const Level* level = _levelDecorator->CurrentLevel();
    return level ? level->Owner().template GetAllInChildren<T>(/*includeInactive=*/false) : std::vector<T*>();
  }

  const GoalsShowMeConfig* _showMeConfig = nullptr;

 private:
  const LevelDecorator* _levelDecorator = nullptr;
  const PurchaseAreasRegister* _purchaseAreasRegister = nullptr;
  const ILazyPlayerInstanceProvider* _playerProvider = nullptr;
  HighlightObjectShowMeFacade* _facade = nullptr;
};

template <class TConditionData>
using FarmGoalShowMeStrategy = FarmPlaceShowMeStrategy<BaseGoalShowMeStrategy<TConditionData>>;

class PurchaseAreaShowMeStrategy : public FarmGoalShowMeStrategy<PurchaseAreaPurchasedConditionData> {
 public:
  std::string GetMessage() override { return GetConfig().MessageWhenNotForSale; }

 private:
  Targets FindTargets() const override {
    Targets targets;
    AddIfForSale(targets, Data()->PurchaseAreaId());
    return targets;
  }
};

class ManyPurchaseAreasShowMeStrategy : public FarmGoalShowMeStrategy<ManyPurchaseAreaPurchasedConditionData> {
 public:
  std::string GetMessage() override { return GetConfig().MessageWhenNotForSale; }

 private:
  Targets FindTargets() const override {
    Targets targets;
    for (const std::string& id : Data()->PurchaseAreaIds()) AddIfForSale(targets, id);
    return targets;
  }
};

// Shows where the upgrades of the gallery or zone are sold.
class GalleryUpgradesShowMeStrategy : public FarmGoalShowMeStrategy<GalleryAnyUpgradesConditionData> {
 public:
  std::string GetMessage() override { return GetConfig().MessageWhenNotBuilt; }

 private:
  Targets FindTargets() const override {
    Targets spots;
    for (const GalleryUpgradesIndicatorView* spot : FindAll<GalleryUpgradesIndicatorView>())
      if (spot->UpgradesManager() && spot->UpgradesManager()->GalleryId() == Data()->ObjectId())
        spots.push_back(&spot->Owner());
    return spots;
  }
};

class ReceptionShowMeStrategy : public FarmPlaceShowMeStrategy<ClientsServedShowMeStrategy> {
  Targets FindTargets() const override {
    Targets receptions;
    for (const HotelCashBoxInteractObject* reception : FindAll<HotelCashBoxInteractObject>())
      if (reception->IsInitialized()) receptions.push_back(&reception->Owner());
    return receptions;
  }
};

// Shows the nearest pile in which the currency is earned.
class EarningsShowMeStrategy : public FarmGoalShowMeStrategy<CurrencyAccumulatedConditionData> {
 public:
  std::string GetMessage() override { return GetConfig().MessageWhenNotBuilt; }

 private:
  Targets FindTargets() const override {
    Targets piles;
    for (const CurrencyStack* pile : FindAll<CurrencyStack>())
      if (pile->CurrencyType() == Data()->TypeCurrency()) piles.push_back(&pile->Owner());
    return piles;
  }
};

}  // namespace

void FarmShowMeKinds::AddTo(GoalsShowMeFactory& factory) const {
  factory.Map<PurchaseAreaPurchasedConditionData, PurchaseAreaShowMeStrategy>();
  factory.Map<ManyPurchaseAreaPurchasedConditionData, ManyPurchaseAreasShowMeStrategy>();
  factory.Map<GalleryAnyUpgradesConditionData, GalleryUpgradesShowMeStrategy>();
  factory.Map<HotelClientsServedConditionData, ReceptionShowMeStrategy>();
  factory.Map<CurrencyAccumulatedConditionData, EarningsShowMeStrategy>();
}

}  // namespace Tidewell
