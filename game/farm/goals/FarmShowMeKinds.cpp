/*
 * Finds the place on the farm that the camera should show for a goal. AddTo maps each condition
 * data type to a strategy, and each strategy lists its candidate places in FindTargets.
 * FarmPlaceShowMeStrategy does the rest: CanShowShowMe tells whether there is a candidate, and
 * ShowAsync flies to the nearest one. The candidates are searched anew on each call, so they
 * follow the current state of the farm. Construct has to run first, because the services are kept
 * as pointers that start as null.
 */
#include "game/farm/goals/FarmShowMeKinds.h"

#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/player/ILazyPlayerInstanceProvider.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"
#include "game/farm/gardens/FarmGarden.h"
#include "game/farm/goals/ClientsServedShowMeStrategy.h"
#include "game/farm/hotel/HotelGallery.h"
#include "game/farm/hotel/HotelHomeInteractObject.h"
#include "game/farm/level/FarmLevelsConfigProviderService.h"
#include "game/farm/level/LevelDecorator.h"
#include "game/farm/level/PlayerProgressProfile.h"
#include "game/farm/market/MarketStorage.h"
#include "game/farm/purchase/PurchasableObjectsConfig.h"
#include "game/farm/storage/ProductsStorage.h"
#include "game/farm/upgrades/GalleryUpgradesIndicatorView.h"
#include "game/farm/upgrades/GalleryUpgradesManager.h"
#include "game/farm/water/FarmWaterGenerator.h"
#include "game/foundation/saves/GoalsProfile.h"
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
  // Runs the full search, so FindTargets must stay free of side effects: it is called here and
  // again when the camera flies.
  bool CanShowShowMe() override { return !FindTargets().empty(); }
  Task<> ShowAsync(CancellationToken token) override {
    // The farm may have changed since CanShowShowMe, so there may be no target by now; the call
    // then ends without moving the camera.
    if (SceneObject* target = HighlightObjectShowMeFacade::FindNearest(FindTargets(), Player().CurrentPosition()))
      co_await _facade->ShowCameraWithVfx(target, GetConfig().VfxTemplate, GetConfig().CameraDistance,
                                          _showMeConfig->DurationHoldFollowCameras(), token);
  }

 protected:
  virtual Targets FindTargets() const = 0;

  const FarmPlaceShowMeConfig& GetConfig() const { return _showMeConfig->FarmPlaceShowMeConfig; }
  // Adds the price indicator of the place if it can be bought right now. A place that isn't on
  // sale adds nothing, which is how an empty target list comes about.
  void AddIfForSale(Targets& targets, const std::string& purchaseAreaId) const {
    // Find gives a pointer to the stored entry, so both the lookup and the entry itself are
    // checked.
    const auto* area = _purchaseAreasRegister->ActivatePurchasingPurchaseAreas().Find(purchaseAreaId);
    if (area && *area) targets.push_back(&(*area)->AreaIndicator());
  }
  // The components of the farm that are switched on.
  template <class T>
  std::vector<T*> FindAll() const {
    const Level* level = _levelDecorator->CurrentLevel();
    // Between levels there is nothing to search, and an empty list makes the strategies find no
    // target.
    return level ? level->Owner().template GetAllInChildren<T>(/*includeInactive=*/false) : std::vector<T*>();
  }
  // Requires that the player already exists, since the instance is followed without a check.
  const PlayerCharacter& Player() const { return *_playerProvider->PlayerInstance(); }
  // Where the player stands to use `place`.
  static SceneObject& MarkOf(const Component& place) {
    // A trigger that is switched off is passed over, and the place itself is shown instead.
    const auto* trigger = place.Owner().GetInChildren<CancellablePlayerTrigger>(/*includeInactive=*/false);
    return trigger ? trigger->Owner() : place.Owner();
  }

  const GoalsShowMeConfig* _showMeConfig = nullptr;

 private:
  const LevelDecorator* _levelDecorator = nullptr;
  const PurchaseAreasRegister* _purchaseAreasRegister = nullptr;
  const ILazyPlayerInstanceProvider* _playerProvider = nullptr;
  HighlightObjectShowMeFacade* _facade = nullptr;
};

// The usual base for a farm strategy. GuestsShowMeStrategy doesn't use it, because it builds on
// ClientsServedShowMeStrategy instead.
template <class TConditionData>
using FarmGoalShowMeStrategy = FarmPlaceShowMeStrategy<BaseGoalShowMeStrategy<TConditionData>>;

// These two overloads let one strategy template serve both purchase goals; a single place becomes
// a list of one.
std::vector<std::string> PlacesOf(const PurchaseAreaPurchasedConditionData& data) { return {data.PurchaseAreaId()}; }
std::vector<std::string> PlacesOf(const ManyPurchaseAreaPurchasedConditionData& data) { return data.PurchaseAreaIds(); }

// Shows a price among the places that the goal names and those to be bought before them.
template <class TConditionData>
class PurchaseShowMeStrategy : public FarmGoalShowMeStrategy<TConditionData> {
 public:
  using Super = FarmGoalShowMeStrategy<TConditionData>;
  void Construct(GoalsShowMeConfig& config, LevelDecorator& levelDecorator,
                 PurchaseAreasRegister& purchaseAreasRegister, ILazyPlayerInstanceProvider& playerProvider,
                 HighlightObjectShowMeFacade& facade, const FarmLevelsConfigProviderService& farmConfigs,
                 const PlayerProgressProfile& progressProfile, GoalsProfile& goalsProfile) {
    // This Construct hides the one of the base, so the shared services have to be passed on
    // explicitly.
    Super::Construct(config, levelDecorator, purchaseAreasRegister, playerProvider, facade);
    _farmConfigs = &farmConfigs;
    _progressProfile = &progressProfile;
    _goalsProfile = &goalsProfile;
  }
  // Names the missing amount for the first listed place whose next purchase still waits for
  // earnings. If none does, the general text is used.
  std::string GetMessage() override {
    for (const std::string& id : PlacesOf(*this->Data()))
      if (const int missing = MissingEarnings(NextPurchase(id)); missing > 0)
        return Format(this->GetConfig().MessageWhenEarningsAreMissing, missing);
    return this->GetConfig().MessageWhenNotForSale;
  }

 private:
  Targets FindTargets() const override {
    Targets targets;
    // Looks at the next purchase rather than the place itself, since a blocked place has no price
    // to show yet. Two places waiting for the same blocker add the same indicator twice, which
    // doesn't change which one is nearest.
    for (const std::string& id : PlacesOf(*this->Data())) this->AddIfForSale(targets, NextPurchase(id));
    return targets;
  }

  bool IsBought(const std::string& id) const { return _progressProfile->RxBoughtObjects.Contains(id); }
  const PurchasableObjectConfigModel* FindObject(const std::string& id) const {
    return _farmConfigs->PurchasableObjectsConfig().GetPurchasableObjectData(id);
  }
  // The place itself once all that has to be bought before it is bought.
  const std::string& NextPurchase(const std::string& id) const {
    const auto* object = FindObject(id);
    // An id without a config entry has no known blockers, so it stands for itself.
    if (!object) return id;
    // Follows the first blocker not bought yet, down to one that waits for nothing. If C needs B
    // and B needs A, the result for C is A at first, B once A is bought, and C once B is bought.
    // The blockers must not form a circle, or the recursion wouldn't end. The result refers to
    // `id` or to the config, so the caller has to keep `id` alive.
    for (const std::string& blocker : object->BlockerByOtherPurchases)
      if (!IsBought(blocker)) return NextPurchase(blocker);
    return id;
  }
  // What the player has to earn until the place is for sale. 0 if that isn't what it waits for.
  int MissingEarnings(const std::string& id) const {
    const auto* object = FindObject(id);
    // A place already bought counts as 0, so in a goal with many places it can't supply the amount
    // for the message.
    return object && !IsBought(id) ? object->MissingEarnings(*_goalsProfile) : 0;
  }

  const FarmLevelsConfigProviderService* _farmConfigs = nullptr;
  const PlayerProgressProfile* _progressProfile = nullptr;
  GoalsProfile* _goalsProfile = nullptr;
};

// Shows where the upgrades of the gallery or zone are sold.
class GalleryUpgradesShowMeStrategy : public FarmGoalShowMeStrategy<GalleryAnyUpgradesConditionData> {
 public:
  std::string GetMessage() override { return GetConfig().MessageWhenNotBuilt; }

 private:
  // Matches the indicators by gallery id, the same id that the condition data holds. An indicator
  // without a manager is skipped.
  Targets FindTargets() const override {
    Targets spots;
    for (const GalleryUpgradesIndicatorView* spot : FindAll<GalleryUpgradesIndicatorView>())
      if (spot->UpgradesManager() && spot->UpgradesManager()->GalleryId() == Data()->ObjectId())
        spots.push_back(&spot->Owner());
    return spots;
  }
};

// Shows what makes room for guests, who check in by themselves: a dirty room, else a place that sells more rooms.
class GuestsShowMeStrategy : public FarmPlaceShowMeStrategy<ClientsServedShowMeStrategy> {
  // Cleaning comes first, because a dirty room can take guests again without a purchase.
  Targets FindTargets() const override {
    Targets dirty, more;
    for (const HotelHomeInteractObject* home : FindAll<HotelHomeInteractObject>())
      if (home->HasDirtyRooms()) dirty.push_back(&MarkOf(*home));
    // Returned alone: in a common list, a nearer upgrade spot could win over a dirty room.
    if (!dirty.empty()) return dirty;
    for (const GalleryUpgradesIndicatorView* spot : FindAll<GalleryUpgradesIndicatorView>())
      if (SellsRooms(spot->UpgradesManager())) more.push_back(&spot->Owner());
    // Homes for sale join the upgrade spots in one list, so of these two the nearer is shown.
    for (const HotelGallery* hotel : FindAll<HotelGallery>())
      for (const HotelGallery::HomeMapping& home : hotel->Homes()) AddIfForSale(more, home.OrderId());
    return more;
  }

  static bool SellsRooms(const GalleryUpgradesManager* upgrades) {
    constexpr auto Rooms = GalleryUpgradeType::HotelHomeLevelIndex;
    // The manager may be null, and its state is asked for only after the type is found among its
    // upgrades. Once the rooms are fully upgraded, the spot has nothing left to offer.
    return upgrades && std::ranges::count(upgrades->GalleryUpgradeTypes(), Rooms) > 0 &&
           !upgrades->GetStateInfo(Rooms).IsMaxUpgraded;
  }
};

// Shows where the currency lies, else what the player can do now that brings money soonest.
class EarningsShowMeStrategy : public FarmGoalShowMeStrategy<CurrencyAccumulatedConditionData> {
 public:
  std::string GetMessage() override { return GetConfig().MessageWhenNothingCanBeEarned; }

 private:
  // Tries one kind of place after another and returns the first list that isn't empty, so distance
  // decides only within a kind.
  Targets FindTargets() const override {
    Targets piles;
    for (const CurrencyStack* pile : FindAll<CurrencyStack>())
      if (pile->CurrencyType() == Data()->TypeCurrency() && pile->RxCurrentFinalIncome() > 0)
        piles.push_back(&pile->Owner());
    // The steps below lead to money only. For another currency the search ends with the piles,
    // even if there are none.
    if (!piles.empty() || Data()->TypeCurrency() != ConsumableCurrencyTypes::Money) return piles;

    // Taking a product from a pile helps only if some shelf sells that product and the player
    // could fill it now.
    const auto isSold = [this](const ProductsStorage& pile) {
      return std::ranges::any_of(FindAll<MarketStorage>(), [&](const MarketStorage* shelf) {
        return shelf->ProductId() == pile.ProductId() && shelf->CanBeFilledByWorker(Player());
      });
    };
    // The same test for water: some plot must need this product and accept it from the player now.
    const auto isForPlots = [this](const ProductsStorage& pile) {
      return std::ranges::any_of(FindAll<FarmGarden>(), [&](const FarmGarden* plot) {
        return plot->WaterProductId() == pile.ProductId() && plot->CanBeFilledWithWater(Player());
      });
    };
    // Places that hand out a product are left to the two pile searches, which also check that the
    // product has a use.
    const auto isNoPile = [](const IPlayerInteractObject& place) { return place.GivenProductId().empty(); };
    // The order is the priority: shelves to fill, products that can be sold, other places to work
    // at, then water for the plots. All four lists are built before the loop starts, so an early
    // match doesn't save the later searches.
    for (const Targets& places : {FindUsable<MarketStorage>(), FindUsable<ProductsStorage>(isSold),
                                  FindUsable<IPlayerInteractObject>(isNoPile), FindUsable<ProductsStorage>(isForPlots)})
      if (!places.empty()) return places;
    return FindWells();
  }

  // The marks of the places that would serve the player as he is now.
  template <class T>
  Targets FindUsable(const std::function<bool(const T&)>& isWanted = {}) const {
    Targets marks;
    // Without a filter, each place that the player can use now is taken. The cast reaches the
    // component behind an interface such as IPlayerInteractObject, which MarkOf needs to find the
    // mark.
    for (const T* place : FindAll<T>())
      if (place->CanInteractWithWorker(Player()) && (!isWanted || isWanted(*place)))
        marks.push_back(&MarkOf(dynamic_cast<const Component&>(*place)));
    return marks;
  }

  // The last resort, when nothing else can be done right now.
  Targets FindWells() const {
    Targets marks;
    // A player who carries something isn't sent to a well, so the result may be empty.
    if (Player().ProductsHolder().ProductsCount() > 0) return marks;
    for (const FarmWaterGenerator* well : FindAll<FarmWaterGenerator>())
      if (well->PlayerTrigger().Owner().IsActiveInHierarchy()) marks.push_back(&well->PlayerTrigger().Owner());
    return marks;
  }
};

}  // namespace

// The strategy chosen for a type must read the same data type, since it gets at the goal through
// Data(). Both purchase goals share one template.
void FarmShowMeKinds::AddTo(GoalsShowMeFactory& factory) const {
  factory.Map<PurchaseAreaPurchasedConditionData, PurchaseShowMeStrategy<PurchaseAreaPurchasedConditionData>>();
  factory.Map<ManyPurchaseAreaPurchasedConditionData, PurchaseShowMeStrategy<ManyPurchaseAreaPurchasedConditionData>>();
  factory.Map<GalleryAnyUpgradesConditionData, GalleryUpgradesShowMeStrategy>();
  factory.Map<HotelClientsServedConditionData, GuestsShowMeStrategy>();
  factory.Map<CurrencyAccumulatedConditionData, EarningsShowMeStrategy>();
}

}  // namespace Tidewell
