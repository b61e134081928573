/*
 * Moves saved progress between the game's profile sections and one flat model that is described
 * field by field. Two lists, ForEachValue and ForEachShared, pair each model member with its place
 * in a section; the direction comes from the function passed to them. SendValues and
 * ShareCollections copy from the sections into the model, and ReceiveValues copies both lists
 * back. The Copy overloads hide the differences in type between the two sides.
 */
#include "game/app/server/ProfileServerDataModel.h"

#include "engine/data/JsonText.h"
#include "game/foundation/saves/CurrencyProfile.h"
#include "game/mall/saves/CurrentShopProgressProfile.h"
#include "game/tutorials/StepsCompletedProfile.h"

namespace Tidewell {
namespace {

// Sections hold observables, which cannot be copy-assigned. Copying through JSON fills them in place, and skipping
// equal values keeps references into unchanged collections valid.
template <class From, class To>
void Copy(const From& from, To& to) {
  const std::string text = WriteJson(from, JsonMode::Fill);
  // Both sides are written out even if nothing has changed, so each call costs two serializations;
  // equal text leaves the target untouched.
  if (text != WriteJson(to, JsonMode::Fill)) ReadJson(text, to, JsonMode::Fill);
}
// For a pair of an observable and its plain value, this overload and the next are more specialized
// than the JSON one above, so the compiler prefers them and no text is produced.
template <class T>
void Copy(const Property<T>& from, T& to) {
  to = from.Get();
}
template <class T>
void Copy(const T& from, Property<T>& to) {
  to = from;
}
// Dates travel as plain numbers: one day after the start of the Unix epoch becomes 86400, and
// 86400 becomes that day again. These two are ordinary functions, so they win over the general
// template, which would match the same arguments.
void Copy(const Property<DateTime>& from, double& to) { to = from.Get().ToUnixSeconds(); }
void Copy(double from, Property<DateTime>& to) { to = DateTime::FromUnixSeconds(from); }

}  // namespace

// Lists the fields by which the model is written and read. A new member needs a line here and also
// a pair in ForEachValue or ForEachShared; with only one of the two it would be described but
// never filled, or filled but not described.
void ProfileServerDataModel::DescribeFields(FieldList<ProfileServerDataModel>& f) {
  f.Base<BaseProfileServerDataModel>();
  FIELD(StockLevelProgress);
  FIELD(StockStaffProgress);
  FIELD(BuiltFuelConverters);
  FIELD(BuiltPackingTables);
  FIELD(BuiltPackingTableCashiers);
  FIELD(BuiltHrRooms);
  FIELD(StockOrdersProgress);
  FIELD(OrderCompleteDate);
  FIELD(TableManagersLevelProgress);
  FIELD(DailyAdLootBoxOpenedCount);
  FIELD(DailyAdCoinsLootBoxOpenedCount);
  FIELD(FreeLootBoxLastOpenTime);
  FIELD(FreeCoinsLootBoxOpenTime);
  FIELD(FreeCrystalsLastCollectTime);
  FIELD(InappMonthlyCardProfileData);
  FIELD(SpecialOfferProfileData);
  FIELD(PiggyBankProfileData);
  FIELD(CurrentGoldValue);
  FIELD(CurrentHardCurrencyValue);
  FIELD(CurrentMetaCurrencyValue);
  FIELD(CurrentCoinsCurrencyValue);
  FIELD(RewardsProgress);
  FIELD(ManagerCardsInInventory);
  FIELD(BrokeObjectData);
  FIELD(SaveIdAndCompletedStepsLocale);
  FIELD(HexMapState);
  FIELD(StockHexesProgress);
  FIELD(MallHexesProgress);
  FIELD(ShopHexesProgress);
  FIELD(CurrentShopStaffProgress);
  FIELD(CurrentShopCashboxProgress);
  FIELD(CurrentShopGeneratorProgress);
  FIELD(CurrentShopContainersProgress);
  FIELD(CurrentShopIntermediateProgress);
}

void ProfileServerDataModel::Construct(StockProfile& stockProfile, InappShopProfile& inappShopProfile,
                                       CurrencyProfile& currencyProfile, ActivitiesProfile& activitiesProfile,
                                       StepsCompletedProfile& stepsCompletedProfile,
                                       MetaMapProgressProfile& metaMapProgressProfile,
                                       CurrentShopProgressProfile& currentShopProgressProfile) {
  // Only addresses are kept, so the sections must outlive this model. The lists below dereference
  // them without a null test.
  _stockProfile = &stockProfile;
  _inappShopProfile = &inappShopProfile;
  _currencyProfile = &currencyProfile;
  _activitiesProfile = &activitiesProfile;
  _stepsCompletedProfile = &stepsCompletedProfile;
  _metaMapProgressProfile = &metaMapProgressProfile;
  _currentShopProgressProfile = &currentShopProgressProfile;
}

// The model's member always comes first and the section's second. Callers rely on this order to
// choose the direction, so a swapped pair would copy the wrong way in both directions.
template <class Exchange>
void ProfileServerDataModel::ForEachValue(Exchange exchange) {
  exchange(BuiltFuelConverters, _stockProfile->BuiltFuelConverters);
  exchange(BuiltPackingTables, _stockProfile->BuiltPackingTables);
  exchange(BuiltPackingTableCashiers, _stockProfile->BuiltPackingTableCashiers);
  exchange(BuiltHrRooms, _stockProfile->BuiltHrRooms);
  exchange(DailyAdLootBoxOpenedCount, _inappShopProfile->DailyAdLootBoxOpenedCount);
  exchange(DailyAdCoinsLootBoxOpenedCount, _inappShopProfile->DailyAdCoinsLootBoxOpenedCount);
  // The model holds these three times as double; the DateTime overloads of Copy convert them in
  // either direction.
  exchange(FreeLootBoxLastOpenTime, _inappShopProfile->FreeLootBoxLastOpenTime);
  // The two names differ here: the section's field has Last in it, the model's does not.
  exchange(FreeCoinsLootBoxOpenTime, _inappShopProfile->FreeCoinsLootBoxLastOpenTime);
  exchange(FreeCrystalsLastCollectTime, _inappShopProfile->FreeCrystalsLastCollectTime);
  exchange(CurrentGoldValue, _currencyProfile->CurrentGoldValue);
  exchange(CurrentHardCurrencyValue, _currencyProfile->CurrentHardCurrencyValue);
  exchange(CurrentMetaCurrencyValue, _currencyProfile->CurrentMetaCurrencyValue);
  exchange(CurrentCoinsCurrencyValue, _currencyProfile->CurrentCoinsCurrencyValue);
  exchange(CurrentShopStaffProgress, _currentShopProgressProfile->CurrentShopStaffProgress);
  exchange(CurrentShopCashboxProgress, _currentShopProgressProfile->CurrentShopCashboxProgress);
  exchange(CurrentShopGeneratorProgress, _currentShopProgressProfile->CurrentShopGeneratorProgress);
  exchange(CurrentShopContainersProgress, _currentShopProgressProfile->CurrentShopContainersProgress);
  exchange(CurrentShopIntermediateProgress, _currentShopProgressProfile->CurrentShopIntermediateProgress);
}

// The pairs that ShareCollections fills, apart from those of SendValues. Both callers pass a
// function that copies, so the content is duplicated and a later change in a section reaches the
// model only with the next call.
template <class Exchange>
void ProfileServerDataModel::ForEachShared(Exchange exchange) {
  exchange(StockLevelProgress, _stockProfile->StockLevelProgress);
  exchange(StockStaffProgress, _stockProfile->StaffProgress);
  exchange(StockOrdersProgress, _stockProfile->StockOrdersProgress);
  exchange(OrderCompleteDate, _stockProfile->OrderCompleteDate);
  exchange(TableManagersLevelProgress, _stockProfile->TableManagersLevelProgress);
  exchange(InappMonthlyCardProfileData, _inappShopProfile->InappMonthlyCardProfileData);
  exchange(SpecialOfferProfileData, _inappShopProfile->SpecialOfferProfileData);
  exchange(PiggyBankProfileData, _inappShopProfile->PiggyBankProfileData);
  exchange(RewardsProgress, _currencyProfile->RewardsProgress);
  exchange(ManagerCardsInInventory, _currencyProfile->ManagerCardsInInventory);
  exchange(BrokeObjectData, _activitiesProfile->BrokeObjectData);
  exchange(SaveIdAndCompletedStepsLocale, _stepsCompletedProfile->SaveIdAndCompletedStepsLocale);
  exchange(HexMapState, _metaMapProgressProfile->HexMapState);
  // Pairs with the section's field ending in New, whereas the two lines after it use equal names
  // on both sides.
  exchange(StockHexesProgress, _metaMapProgressProfile->StockHexesProgressNew);
  exchange(MallHexesProgress, _metaMapProgressProfile->MallHexesProgress);
  exchange(ShopHexesProgress, _metaMapProgressProfile->ShopHexesProgress);
}

void ProfileServerDataModel::SendValues() {
  Super::SendValues();
  // Copy takes the source first, so the arguments are in the reverse order of the lambda's
  // parameters.
  ForEachValue([](auto& own, auto& theSections) { Copy(theSections, own); });
}

void ProfileServerDataModel::ShareCollections() {
  Super::ShareCollections();
  ForEachShared([](auto& own, auto& theSections) { Copy(theSections, own); });
}

// The way back needs no split: one function serves both lists. Whatever the model holds at this
// point overwrites the sections, so the model must be filled before this is called.
void ProfileServerDataModel::ReceiveValues() {
  Super::ReceiveValues();
  auto give = [](auto& own, auto& theSections) { Copy(own, theSections); };
  ForEachValue(give);
  ForEachShared(give);
}

}  // namespace Tidewell
