/*
 * Evaluates the mall's conditions against the player's saved progress. Each class turns its data
 * into a stream of numbers taken from reactive profile sections, and the base class carries that
 * stream to progress and completion. Conditions tied to a mall go through BaseMallCondition, which
 * calls InitializeInternal only in the target mall. Since a shop or manager may not have a save
 * entry yet, the helpers first wait for the entry and then watch its levels. Subscriptions are
 * kept in LifecycleSubscriptions, and the profiles they refer to must outlive them.
 * MallConditionKinds::AddTo ties each data type to its class.
 */
#include "game/mall/conditions/MallConditionKinds.h"

#include "game/conditions/kinds/ConditionData.h"
#include "game/mall/conditions/BaseMallCondition.h"
#include "game/mall/conditions/ConditionDescriptionsConfig.h"
#include "game/mall/conditions/MallConditionData.h"
#include "game/mall/config/MallShopsConfig.h"
#include "game/mall/config/ManagerCardsConfig.h"
#include "game/mall/config/OldMallConfigsProviderService.h"
#include "game/mall/saves/CurrentShopProgressProfile.h"
#include "game/mall/saves/OldPlayerProgressProfile.h"
#include "game/mall/saves/StockProfile.h"

namespace Tidewell {
namespace {

using ManagerLevels = ReactiveMap<BaseCardType, std::shared_ptr<Property<int>>>;
using Levels = std::array<const Property<int>*, 3>;

// The warehouse is addressed by a shop type too, but its progress lives in StockProfile, so the
// conditions must branch on this before they search the shop sections.
bool IsStock(ShopTypes shopType) { return shopType == OldMallConfigsProviderService::CurrentMallStockType(); }

// Calls `action` with the entry of `key`: at once if there is one, otherwise when it is added.
template <class K, class V, class Action>
Subscription WhenAdded(const ReactiveMap<K, V>& map, K key, Action action) {
  // The entry holds a pointer, hence the double dereference. An existing entry is handled inside
  // this call, and the empty subscription returned has nothing left to wait for.
  if (const V* value = map.Find(key)) {
    action(**value);
    return {};
  }
  // First ends the wait after one match, so an entry that is later added again under the same key
  // is not picked up.
  return map.Added()
      .AsStream()
      .Where([key](const EntryChange<K, V>& added) { return added.Key == key; })
      .First()
      .Subscribe([action](const EntryChange<K, V>& added) { action(*added.Value); });
}

// Calls `action` once, as soon as the list has an item that `fits`.
template <class T, class Fits>
Subscription WhenListed(const ReactiveList<T>& list, Fits fits, std::function<void()> action) {
  // The check runs on the current content and again when the count changes. An item replaced in
  // place leaves the count as it is and is not noticed. The list is held by reference and must
  // outlive the subscription.
  return list.CountProperty()
      .AsStream()
      .Where([&list, fits](std::size_t) { return std::ranges::any_of(list, fits); })
      .First()
      .Subscribe([action](std::size_t) { action(); });
}

template <class T>
Subscription WhenContains(const ReactiveList<T>& list, T item, std::function<void()> action) {
  return WhenListed(list, [item](const T& listed) { return listed == item; }, std::move(action));
}

// Emits `combine` of the three levels, at once and whenever one changes.
Stream<int> Combine(Levels levels, int (*combine)(int, int, int)) {
  // Only the first level emits its current value; the others add just their changes, so there is
  // one value at the start instead of three. The emitted number is ignored and all three levels
  // are read afresh: 2, 1 and 3 give 6 as a sum and 3 as the highest.
  return levels[0]->AsStream().Merge(levels[1]->Changes()).Merge(levels[2]->Changes()).Select([=](int) {
    return combine(*levels[0], *levels[1], *levels[2]);
  });
}
Stream<int> SumOf(Levels levels) {
  return Combine(levels, [](int a, int b, int c) { return a + b + c; });
}
Stream<int> HighestOf(Levels levels) {
  return Combine(levels, [](int a, int b, int c) { return std::max({a, b, c}); });
}
// 1 from `target` on, 0 below it.
Stream<int> Reaches(Stream<int> value, int target) {
  // Turns a level into yes or no for conditions whose target progress is 1: with a target of 5,
  // level 4 gives 0, and 5 or 6 gives 1.
  return value.Select([target](int now) { return now >= target ? 1 : 0; });
}

// ---- managers

class AnyManagersLevelCondition : public ProgressCondition<AnyManagersLevelConditionData> {
 public:
  void Construct(OldPlayerProgressProfile& profile, StockProfile& stockProfile) {
    // Managers are saved in two places, the player's progress and the warehouse's tables, and one
    // from either can satisfy the condition.
    _managers = {&profile.ManagersLevelProgress, &stockProfile.TableManagersLevelProgress};
  }
  int TargetProgress() const override { return 1; }

 private:
  void Initialize() override {
    for (const ManagerLevels* managers : _managers) {
      // Added reports only later entries, so those already present are watched first.
      for (const auto& [cardType, level] : *managers) Watch(cardType, level.get());
      LifecycleSubscriptions +=
          managers->Added().Subscribe([this](const auto& added) { Watch(added.Key, added.Value.get()); });
    }
  }
  void Watch(BaseCardType cardType, const Property<int>* level) {
    // Each manager has a stream of its own, so the condition completes through whichever reaches
    // the level, not through a total.
    if (level) return FollowToTarget(Reaches(*level, Data().TargetLevel()));
    // A manager without a level is logged and passed over; the others are still watched.
    CoreLogger::LogError("AnyManagersLevelCondition",
                         Format("Cannot get manager level progress in profiles for {0} base card type", cardType));
  }

  std::array<const ManagerLevels*, 2> _managers{};
};

template <class TData>
class ManagerLevelCondition : public ProgressCondition<TData> {
 public:
  void Construct(OldPlayerProgressProfile& profile, OldMallConfigsProviderService& configs,
                 StockProfile& stockProfile) {
    _profile = &profile;
    _managerCardsConfig = &configs.ManagerCardsConfig();
    _stockProfile = &stockProfile;
  }
  // The target is the level itself, so progress can be shown as, for example, 3 of 5.
  int TargetProgress() const override { return this->Data().TargetLevel(); }

 private:
  std::string GetDescription() const override { return Format("Manager Lvl. {0} required", TargetProgress()); }
  void Initialize() override {
    const ManagerCardData* card = _managerCardsConfig->GetManagerCardDataByCardType(this->Data().TargetCardType());
    // A card unknown to the config leaves the condition without any watch.
    if (!card) return;
    // Table managers are saved with the warehouse; looking in the wrong section would mean waiting
    // for an entry that never comes.
    const ManagerLevels& managers = card->CardOwnerType == CardOwnerType::Table
                                        ? _stockProfile->TableManagersLevelProgress
                                        : _profile->ManagersLevelProgress;
    // The level is saved under the base card type, which only the card's config tells. A manager
    // not yet owned is followed from the moment its entry is added.
    this->LifecycleSubscriptions += WhenAdded(managers, card->BaseCardType, [this](const Property<int>& level) {
      // Progress and completion are watched separately: with a target of 5, levels 3 and 4 only
      // move the progress, and 5 completes the condition.
      this->LifecycleSubscriptions += level.Subscribe([this](int now) { this->_currentProgress = now; });
      this->CompleteAt(TargetProgress(), level);
    });
  }

  const OldPlayerProgressProfile* _profile = nullptr;
  const ManagerCardsConfig* _managerCardsConfig = nullptr;
  const StockProfile* _stockProfile = nullptr;
};

// ---- shops

// Gives the conditions about one shop, or the warehouse, the sections that they read.
template <class TData>
class ShopCondition : public BaseMallCondition<TData> {
 public:
  using Super = BaseMallCondition<TData>;
  // Hides the Construct of BaseMallCondition, which sets the current mall number. Both must have
  // run before initialization: without this one the profile pointers are null, and without the
  // other the mall number stays 0.
  void Construct(OldPlayerProgressProfile& progressProfile, CurrentShopProgressProfile& currentShopProfile,
                 StockProfile& stockProfile, OldMallConfigsProviderService& configs) {
    _progressProfile = &progressProfile;
    _currentShopProfile = &currentShopProfile;
    _stockProfile = &stockProfile;
    _shopsConfig = &configs.ShopsConfig();
  }

 protected:
  // For conditions that end with a single event and have no stream of numbers to bring the
  // progress to its target.
  void Complete() {
    this->_currentProgress = this->TargetProgress();
    this->IsCompletedInternal = true;
  }

  const OldPlayerProgressProfile* _progressProfile = nullptr;
  const CurrentShopProgressProfile* _currentShopProfile = nullptr;
  const StockProfile* _stockProfile = nullptr;
  const MallShopsConfig* _shopsConfig = nullptr;
};

class FullyBuildingShopObjectsCondition : public ShopCondition<FullyBuildingShopObjectsConditionData> {
 public:
  using Super = ShopCondition;
  // The pointer may be null, which GetDescription allows for; completion doesn't depend on it.
  void Construct(ConditionDescriptionsConfig* descriptions) { _conditionDescriptionsConfig = descriptions; }
  int TargetProgress() const override { return 1; }

 private:
  std::string GetDescription() const override {
    if (!_conditionDescriptionsConfig) return "None";  // on the map
    const auto& info = _conditionDescriptionsConfig->BuildingShopObjectsConditionDescriptionInfo;
    // A text of the shop's own is returned unformatted. Otherwise the title fills the format:
    // "Build {0}" and "Bakery" give "Build Bakery", and a shop without a preview is called "the
    // shop".
    if (const IndividualTextByShop* text = info.FindIndividualText(Data().ShopType())) return text->Description;
    const ShopBuyPreviewModel* preview = _shopsConfig->TryGetShopPreviewByType(Data().ShopType());
    return Format(info.Format, preview ? preview->Title : "the shop");
  }
  void InitializeInternal() override {
    // Covers both a shop that is already fully upgraded and one that gets there later.
    LifecycleSubscriptions +=
        WhenContains(_progressProfile->FullyUpgradedShops, Data().ShopType(), [this] { Complete(); });
  }

  const ConditionDescriptionsConfig* _conditionDescriptionsConfig = nullptr;
};

class ShopLevelRangeCondition : public ShopCondition<ShopLevelRangeConditionData> {
 public:
  // Progress counts ranges only. The level within the range matters to completion alone, which
  // Watch decides.
  int TargetProgress() const override { return Data().LevelRangeIndex(); }

 private:
  std::string GetDescription() const override {
    return Format("Achieve {0} level range index {1} and level {2}", Data().ShopType(), Data().LevelRangeIndex(),
                  Data().LevelIndex());
  }
  void InitializeInternal() override {
    // The warehouse has one level record that exists from the start, so there is no entry to wait
    // for.
    if (IsStock(Data().ShopType())) {
      const StockLevelSaveData& stock = _stockProfile->StockLevelProgress;
      return Watch(stock.CurrentRangeIndex, stock.CurrentLevelIndex);
    }
    LifecycleSubscriptions += WhenAdded(
        _progressProfile->ShopsLevelsProgressNew, Data().ShopType(), [this](const ShopLevelSaveDataNew& shop) {
          LifecycleSubscriptions += shop.CurrentRangeIndex.Subscribe([this](int range) { _currentProgress = range; });
          Watch(shop.CurrentRangeIndex, shop.CurrentLevelIndex);
        });
  }
  // Range and level are compared as a pair, range first: for a target of range 2, level 3, the
  // pair (2, 2) falls short, while (2, 3) and (3, 0) both pass. Either value can tip the result,
  // so changes of both are merged. The comparison yields 0 or 1, hence the target of 1 here,
  // whatever TargetProgress says.
  void Watch(const Property<int>& range, const Property<int>& level) {
    CompleteAt(1, range.AsStream().Merge(level.Changes()).Select([&range, &level, this](int) {
      return int{std::pair(range.Get(), level.Get()) >= std::pair(Data().LevelRangeIndex(), Data().LevelIndex())};
    }));
  }
};

class ShopObjectPurchasedCondition : public ShopCondition<ShopObjectPurchasedConditionData> {
 public:
  int TargetProgress() const override { return 1; }

 private:
  std::string GetDescription() const override {
    if (Data().ProvideCustomDescription()) return Data().ConditionDescription();
    return Format("Build {0} {1} in {2} shop", Data().OrderId(), Data().ObjectType(), Data().ShopType());
  }
  void InitializeInternal() override {
    const ShopTypes shopType = Data().ShopType();
    // A fully upgraded shop has all its objects, so its ids needn't be looked up in the current
    // shop's lists.
    if (_progressProfile->FullyUpgradedShops.Contains(shopType)) return Complete();
    // Chosen before any waiting, so an object type without a list throws at initialization and not
    // when the shop is built.
    const ReactiveList<std::string>& built = IsStock(shopType) ? BuiltInStock() : BuiltInShop();
    // Waits for the shop before looking for the id. The id lists don't say which shop an id
    // belongs to, so an equal id from another shop could otherwise complete the condition.
    LifecycleSubscriptions += WhenListed(
        _progressProfile->CurrentBuiltShops, [=](const ShopProgressModel& shop) { return shop.ShopType == shopType; },
        [&built, this] { LifecycleSubscriptions += WhenContains(built, Data().OrderId(), [this] { Complete(); }); });
  }
  // The object type decides the list; a type not named here has no list in the shop profile and
  // throws.
  const ReactiveList<std::string>& BuiltInShop() const {
    switch (Data().ObjectType()) {
      case ShopElementType::Generator: return _currentShopProfile->CurrentShopGeneratorProgress;
      case ShopElementType::Container: return _currentShopProfile->CurrentShopContainersProgress;
      case ShopElementType::Cashbox: return _currentShopProfile->CurrentShopCashboxProgress;
      case ShopElementType::ObjectWithIntermediateState: return _currentShopProfile->CurrentShopIntermediateProgress;
      case ShopElementType::StaffRoom: return _currentShopProfile->CurrentShopStaffProgress;
      default: throw std::out_of_range(Format("Shop profile does not have data for {0} objects.", Data().ObjectType()));
    }
  }
  // Shares only the staff room with the shop's lists. A generator, for instance, is known there
  // but throws here.
  const ReactiveList<std::string>& BuiltInStock() const {
    switch (Data().ObjectType()) {
      case ShopElementType::StaffRoom: return _stockProfile->BuiltHrRooms;
      case ShopElementType::FuelConverter: return _stockProfile->BuiltFuelConverters;
      case ShopElementType::PackingTable: return _stockProfile->BuiltPackingTables;
      case ShopElementType::PackingTableCashier: return _stockProfile->BuiltPackingTableCashiers;
      default:
        throw std::out_of_range(Format("Stock profile does not have data for {0} objects.", Data().ObjectType()));
    }
  }
};

// Counts the purchases made in one shop. The staff room, which appears by itself, is none.
template <class TData>
class ShopObjectsCountCondition : public ShopCondition<TData> {
 public:
  int TargetProgress() const override { return this->Data().TargetObjectsCount(); }

 private:
  // Picks the shop to count, by type or by zone; if several match, CountObjects takes the first.
  virtual bool IsTarget(const ShopProgressModel& shop) const = 0;

  void InitializeInternal() override {
    // The first stream emits at once, which gives the starting count. Fully upgraded shops are
    // merged in because joining them changes how CountObjects counts, even when no id is added.
    Stream<std::size_t> changes = this->_progressProfile->CurrentBuiltShops.CountProperty().AsStream().Merge(
        this->_progressProfile->FullyUpgradedShops.CountProperty().Changes());
    for (const ReactiveList<std::string>* ids : BoughtIds()) changes = changes.Merge(ids->CountProperty().Changes());
    this->FollowToTarget(changes.Select([this](std::size_t) { return CountObjects(); }));
  }
  // These lists describe the current shop, so CountObjects uses them only until the target shop is
  // fully upgraded.
  std::array<const ReactiveList<std::string>*, 5> BoughtIds() const {
    const CurrentShopProgressProfile& shop = *this->_currentShopProfile;
    return {&shop.CurrentShopCashboxProgress, &shop.CurrentShopContainersProgress, &shop.CurrentShopGeneratorProgress,
            &shop.CurrentShopIntermediateProgress, &shop.CurrentShopFoodTruckConverterProgress};
  }
  int CountObjects() const {
    const auto& built = this->_progressProfile->CurrentBuiltShops;
    const auto shop = std::ranges::find_if(built, [this](const ShopProgressModel& one) { return IsTarget(one); });
    // A shop that isn't built yet counts 0, and so does the warehouse, whose objects are not in
    // these lists.
    if (shop == built.end() || IsStock(shop->ShopType)) return 0;
    std::size_t count = 0;
    // While the shop is being built, the bought ids are added up: 2 cashboxes, 3 containers and 4
    // generators make 9. Once it is fully upgraded, everything its config offers for purchase
    // counts as bought.
    if (!this->_progressProfile->FullyUpgradedShops.Contains(shop->ShopType)) {
      for (const ReactiveList<std::string>* ids : BoughtIds()) count += ids->Count();
    } else if (const ShopConfigModel* config = this->_shopsConfig->TryGetShopByType(shop->ShopType)) {
      // The list is dereferenced unchecked, so TryGetListByType must know each type in
      // PurchasableTypes.
      for (const ShopElementType type : ShopConfigModel::PurchasableTypes)
        count += config->TryGetListByType(type)->size();
    }
    return static_cast<int>(count);
  }
};

class ShopObjectsCountByShopTypeCondition : public ShopObjectsCountCondition<ShopObjectsCountByShopTypeConditionData> {
  bool IsTarget(const ShopProgressModel& shop) const override { return shop.ShopType == Data().ShopType(); }
};

// Finds the shop by where it stands, so the count stays 0 until a shop is built in that zone,
// whatever its type.
class ShopObjectsCountByShopZoneIdCondition
    : public ShopObjectsCountCondition<ShopObjectsCountByShopZoneIdConditionData> {
  bool IsTarget(const ShopProgressModel& shop) const override { return shop.PointId == Data().ShopZoneId(); }
};

// ---- upgrades

template <class TData>
class StaffCondition : public ShopCondition<TData> {
  // Reduces the three staff levels to the number that is compared with TargetProgress.
  virtual Stream<int> ProgressOf(Levels levels) const = 0;

  void InitializeInternal() override {
    const ShopTypes shopType = this->Data().ShopType();
    // The warehouse's staff record always exists and can be watched straight away.
    if (IsStock(shopType)) return Watch(this->_stockProfile->StaffProgress);
    // A shop adds its staff entry, which can't be observed, before its level entry.
    this->LifecycleSubscriptions +=
        WhenAdded(this->_progressProfile->ShopsLevelsProgressNew, shopType, [shopType, this](const auto&) {
          // Relies on the order described above: when the level entry arrives, the staff entry is
          // already there to be found. If it isn't, nothing is watched.
          if (const StaffProgressModel* staff = this->_progressProfile->StaffProgress.Find(shopType)) Watch(*staff);
        });
  }
  void Watch(const StaffProgressModel& staff) {
    // The order of the three levels doesn't matter, as both the sum and the highest treat them
    // alike.
    this->FollowToTarget(ProgressOf({&staff.CapacityProgress, &staff.EmployeeProgress, &staff.SpeedProgress}));
  }
};

// Progress is the total of the levels, so upgrades of different parameters add up: levels 2, 1 and
// 3 show 6.
class SumUpgradeStaffCondition : public StaffCondition<SumUpgradeStaffConditionData> {
  int TargetProgress() const override { return Data().SumUpgradeAnyParameter(); }
  Stream<int> ProgressOf(Levels levels) const override { return SumOf(levels); }
};

// One parameter has to reach the target alone. With a target of 4, levels 2, 1 and 3 give 0,
// though their sum is 6; raising the 3 to 4 completes it.
class UpgradeStaffCondition : public StaffCondition<UpgradeStaffConditionData> {
  int TargetProgress() const override { return 1; }
  Stream<int> ProgressOf(Levels levels) const override {
    return Reaches(HighestOf(levels), Data().CountUpgradeAnyParameter());
  }
};

class UpgradePlayerCharacterCondition : public ProgressCondition<UpgradePlayerCharacterConditionData> {
 public:
  void Construct(OldPlayerProgressProfile& profile) { _upgrades = &profile.PlayerUpgradesSaveData; }
  // Must match the streams below: for Any, Reaches emits only 0 or 1, while the others emit levels
  // or their sum.
  int TargetProgress() const override { return Data().TypeParameter() == Parameter::Any ? 1 : Data().TargetLevel(); }

 private:
  using Parameter = UpgradePlayerCharacterConditionData::ParameterUpgrade;

  void Initialize() override {
    constexpr const char* Tag = "UpgradePlayerCharacterCondition";
    // The player's upgrades are not kept per shop or mall, so all three levels exist at once and
    // need no waiting.
    const Levels all{&_upgrades->MovementSpeedProgress, &_upgrades->ProductsCapacityProgress,
                     &_upgrades->BanknotePackCostProgress};
    switch (Data().TypeParameter()) {
      case Parameter::None: return CoreLogger::LogError(Tag, "Any parameter don't selected");
      case Parameter::Any: return FollowToTarget(Reaches(HighestOf(all), Data().TargetLevel()));
      case Parameter::AnySum: return FollowToTarget(SumOf(all));
      case Parameter::Capacity: return FollowToTarget(_upgrades->ProductsCapacityProgress);
      case Parameter::Speed: return FollowToTarget(_upgrades->MovementSpeedProgress);
      case Parameter::Profit: return FollowToTarget(_upgrades->BanknotePackCostProgress);
    }
    // Reached only by a value outside the enum, since each named case returns.
    CoreLogger::LogError(Tag, Format("Type {0} is not supported", Data().TypeParameter()));
  }

  const PlayerUpgradesSaveData* _upgrades = nullptr;
};

}  // namespace

// A new condition needs a line here that pairs its data type with the class that evaluates it. The
// two manager data types share one template, so a change to ManagerLevelCondition affects both.
void MallConditionKinds::AddTo(ConditionsFactory& factory) const {
  factory.Map<AnyManagersLevelConditionData, AnyManagersLevelCondition>();
  factory.Map<FullyBuildingShopObjectsConditionData, FullyBuildingShopObjectsCondition>();
  factory.Map<ManagerLevelStaticConditionData, ManagerLevelCondition<ManagerLevelStaticConditionData>>();
  factory.Map<ManagerLevelDynamicConditionData, ManagerLevelCondition<ManagerLevelDynamicConditionData>>();
  factory.Map<ShopLevelRangeConditionData, ShopLevelRangeCondition>();
  factory.Map<ShopObjectPurchasedConditionData, ShopObjectPurchasedCondition>();
  factory.Map<ShopObjectsCountByShopTypeConditionData, ShopObjectsCountByShopTypeCondition>();
  factory.Map<ShopObjectsCountByShopZoneIdConditionData, ShopObjectsCountByShopZoneIdCondition>();
  factory.Map<SumUpgradeStaffConditionData, SumUpgradeStaffCondition>();
  factory.Map<UpgradeStaffConditionData, UpgradeStaffCondition>();
  factory.Map<UpgradePlayerCharacterConditionData, UpgradePlayerCharacterCondition>();
}

}  // namespace Tidewell
