/*
 * Declares a flat copy of the progress that is otherwise spread over seven profile sections. The
 * public members hold the data in plain or serializable form, and the private pointers lead to the
 * sections. The protected overrides move the data between the two, and two private templates
 * define which member belongs to which section field, so that both directions use the same pairs.
 */
#pragma once
#include "framework/core/server/ProfileServerDataModel.h"
#include "game/Game.h"
#include "game/foundation/saves/ActivitiesProfile.h"
#include "game/mall/saves/StockProfile.h"
#include "game/metamap/saves/MetaMapProgressProfile.h"
#include "game/store/common/InappShopProfile.h"

namespace Tidewell {

// Only pointers and references to these are used here, so declarations are enough. The members
// held by value need complete types, hence the headers above.
class CurrencyProfile;
class CurrentShopProgressProfile;
class StepsCompletedProfile;

// The part of the saved progress that is exchanged with a server.
class ProfileServerDataModel : public BaseProfileServerDataModel {
 public:
  using Super = BaseProfileServerDataModel;
  DECLARE_FIELDS(ProfileServerDataModel);
  // Virtual, so code that knows only the base class gets the description with the fields of this
  // class.
  const DataType& GetFields() const override { return Fields::Of<ProfileServerDataModel>(); }
  void Construct(StockProfile& stockProfile, InappShopProfile& inappShopProfile, CurrencyProfile& currencyProfile,
                 ActivitiesProfile& activitiesProfile, StepsCompletedProfile& stepsCompletedProfile,
                 MetaMapProgressProfile& metaMapProgressProfile,
                 CurrentShopProgressProfile& currentShopProgressProfile);

  // ---- the warehouse
  StockLevelSaveData StockLevelProgress;
  StaffProgressModel StockStaffProgress;
  std::vector<std::string> BuiltFuelConverters;
  std::vector<std::string> BuiltPackingTables;
  std::vector<std::string> BuiltPackingTableCashiers;
  std::vector<std::string> BuiltHrRooms;
  OrderedMap<std::string, std::deque<OrderProgressModel>> StockOrdersProgress;
  OrderedMap<std::string, DateTime> OrderCompleteDate;
  // The values are observables behind shared pointers, so copying the pointers would make two maps
  // share the same levels.
  ReactiveMap<BaseCardType, std::shared_ptr<Property<int>>> TableManagersLevelProgress;

  // ---- the store; times are Unix seconds
  int DailyAdLootBoxOpenedCount = 0;
  int DailyAdCoinsLootBoxOpenedCount = 0;
  // The default 0 stands for the start of the Unix epoch once it is converted to a date.
  double FreeLootBoxLastOpenTime = 0;
  double FreeCoinsLootBoxOpenTime = 0;
  double FreeCrystalsLastCollectTime = 0;
  // The type is qualified because the member has the same name; without the namespace the name
  // would change its meaning within the class.
  Tidewell::InappMonthlyCardProfileData InappMonthlyCardProfileData;
  InappSpecialOfferProfileData SpecialOfferProfileData;
  InappPiggyBankProfileData PiggyBankProfileData;

  // ---- currencies and cards
  int CurrentGoldValue = 0;
  int CurrentHardCurrencyValue = 0;
  int CurrentMetaCurrencyValue = 0;
  int CurrentCoinsCurrencyValue = 0;
  OrderedMap<std::string, int> RewardsProgress;
  OrderedMap<BaseCardType, int> ManagerCardsInInventory;

  // ---- activities, tutorials and the map
  BrokeObjectSaveData BrokeObjectData;
  OrderedMap<std::string, int> SaveIdAndCompletedStepsLocale;
  HexMapStateProfileData HexMapState;
  std::deque<StockHexProfileDataNew> StockHexesProgress;
  std::deque<CurrencyProducerHexProfileData> MallHexesProgress;
  std::deque<CurrencyProducerHexProfileData> ShopHexesProgress;

  // ---- the mall's shops
  std::vector<std::string> CurrentShopStaffProgress;
  std::vector<std::string> CurrentShopCashboxProgress;
  std::vector<std::string> CurrentShopGeneratorProgress;
  std::vector<std::string> CurrentShopContainersProgress;
  std::vector<std::string> CurrentShopIntermediateProgress;

 protected:
  // Fills the model's plain values from the sections, after the base class has done its part.
  void SendValues() override;
  // Fills the remaining members, mostly collections and structured data, also from the sections. A
  // complete model needs this call as well as SendValues.
  void ShareCollections() override;
  // Writes all pairs of both lists from the model into the sections.
  void ReceiveValues() override;

 private:
  // Both call `exchange(this model's member, the section's member)` for each pair.
  template <class Exchange>
  void ForEachValue(Exchange exchange);
  // Both templates are defined in the .cpp file, so they can be instantiated only there.
  template <class Exchange>
  void ForEachShared(Exchange exchange);

  // Not owned. Null until Construct, which must come before any exchange of values.
  StockProfile* _stockProfile = nullptr;
  InappShopProfile* _inappShopProfile = nullptr;
  CurrencyProfile* _currencyProfile = nullptr;
  ActivitiesProfile* _activitiesProfile = nullptr;
  StepsCompletedProfile* _stepsCompletedProfile = nullptr;
  MetaMapProgressProfile* _metaMapProgressProfile = nullptr;
  CurrentShopProgressProfile* _currentShopProgressProfile = nullptr;
};

}  // namespace Tidewell
