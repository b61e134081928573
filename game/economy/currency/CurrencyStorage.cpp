/*
 * Keeps the currency balances in the saved profile and reports their changes to subscribers and
 * analytics. Each currency has a spendable balance and an amount being drained by payments in
 * progress; their sum is the value that is reported, so a drain is invisible until it is
 * committed. Silent additions change the balance at once, but their notice waits in a cache until
 * FireCachedCurrencyChanges. Reward progress is kept in the same profile, apart from the
 * currencies.
 */
#include "game/economy/currency/CurrencyStorage.h"

#include "framework/core/app/ModuleHistory.h"
#include "framework/core/saves/CommonProfile.h"
#include "framework/core/util/CoreLogger.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "game/economy/currency/ICrystalsShop.h"
#include "game/foundation/analytics/AnalyticsEvents.h"
#include "game/foundation/saves/CurrencyProfile.h"

namespace Tidewell {
namespace {

// Saturating addition: an overflow must not turn a large balance negative.
int Sum(int balance, std::int64_t change) {
  // The sum is formed in 64 bits and then clamped: 2147483000 plus 1000 gives 2147483647.
  return static_cast<int>(std::clamp<std::int64_t>(balance + change, INT32_MIN, INT32_MAX));
}

}  // namespace

void CurrencyStorage::Construct(IModuleHistory& moduleHistory, CurrencyProfile& resourcesProfile,
                                CommonProfile& commonProfile, AnalyticsService& analyticsService) {
  _moduleHistory = &moduleHistory;
  _resourcesProfile = &resourcesProfile;
  _commonProfile = &commonProfile;
  _analyticsService = &analyticsService;
}

void CurrencyStorage::Initialize() {
  // The shop comes from the container of the module loaded last, so the pointer is replaced at
  // every load and is null when that module has none.
  _moduleLoaded = _moduleHistory->OnModuleLoaded().Subscribe(
      [this](Container* module) { _crystalsShop = module->TryGet<ICrystalsShop>(); });
}

void CurrencyStorage::Dispose() {
  _moduleLoaded.Dispose();
  _rxCurrencyChanged.Dispose();
}

// The caller chooses the event classes for adding or removing, and the type picks one of them. It
// must run after the balance has been written, because the event carries the new balance.
template <class TMoney, class TCrystals, class TMeta, class TCoins>
void CurrencyStorage::LogChange(ConsumableCurrencyTypes type, int amount, const MoneyOperationMetaInfoModel& info) {
  const std::string& operation = info.OperationType;
  const std::string& element = info.ElementId;
  const int balance = GetCurrencyValue(type);
  const int location = _commonProfile->LevelNumber();
  switch (type) {
    case ConsumableCurrencyTypes::Money:
      return _analyticsService->LogEvent(TMoney(operation, element, amount, balance, location));
    case ConsumableCurrencyTypes::Crystals:
      return _analyticsService->LogEvent(TCrystals(operation, element, amount, balance, location));
    case ConsumableCurrencyTypes::Meta:
      return _analyticsService->LogEvent(TMeta(operation, element, amount, balance, location));
    case ConsumableCurrencyTypes::Coins:
      return _analyticsService->LogEvent(TCoins(operation, element, amount, balance, info.Coord, location));
    default: break;
  }
}

void CurrencyStorage::AddCurrency(ConsumableCurrencyTypes type, int amount, const MoneyOperationMetaInfoModel& info,
                                  bool isSilent) {
  int* balance = FindBalance(type);
  if (!balance) return;
  // With 70 spendable and 30 draining, adding 50 reports a change from 100 to 150, while the
  // stored balance goes from 70 to 120.
  const int before = GetCurrencyValue(type);
  const ResourceChangeInfo change(type, before, Sum(before, amount));
  *balance = Sum(*balance, amount);
  // The balance is already written here, so a subscriber that reads it sees the new value. A
  // silent change is still logged below.
  if (isSilent)
    AddCurrencyChangeInfoToCache(change);
  else
    _rxCurrencyChanged.Send(change);
  LogChange<MoneyAddedEvent, HardCurrencyAddEvent, MetaCurrencyAddEvent, CoinsCurrencyAddEvent>(type, amount, info);
}

Task<bool> CurrencyStorage::RemoveCurrencyAsync(ConsumableCurrencyTypes type, int amount,
                                                MoneyOperationMetaInfoModel info) {
  if (HasEnoughCurrency(type, amount)) {
    RemoveCurrency(type, amount, info);
    co_return true;
  }
  // The result stays false even if the player bought enough in the shop; the caller has to try
  // again.
  co_await TryOpenShopForBuyCurrency(type);
  co_return false;
}

// Does not check the funds, so a balance can go below zero. Callers that must not overspend check
// first, as RemoveCurrencyAsync does.
void CurrencyStorage::RemoveCurrency(ConsumableCurrencyTypes type, int amount,
                                     const MoneyOperationMetaInfoModel& info) {
  int* balance = FindBalance(type);
  if (!balance) return;
  const int before = GetCurrencyValue(type);
  // Widening before the negation matters, since the lowest int has no positive counterpart in 32
  // bits.
  const ResourceChangeInfo change(type, before, Sum(before, -std::int64_t(amount)));
  *balance = Sum(*balance, -std::int64_t(amount));
  _rxCurrencyChanged.Send(change);
  LogChange<MoneyRemoveEvent, HardCurrencyRemoveEvent, MetaCurrencyRemoveEvent, CoinsCurrencyRemoveEvent>(type, amount,
                                                                                                          info);
}

// The value to display: it includes what payments in progress have drained but not yet committed.
int CurrencyStorage::GetCurrencyValue(ConsumableCurrencyTypes type) const {
  const auto draining = _draining.find(type);
  return Sum(GetSpendableValue(type), draining == _draining.end() ? 0 : draining->second);
}

// What a new payment may use; an unknown type is logged and counts as 0.
int CurrencyStorage::GetSpendableValue(ConsumableCurrencyTypes type) const {
  const int* balance = FindBalance(type);
  return balance ? *balance : 0;
}

// Moves an amount from the spendable balance to the draining one, and a negative amount moves it
// back. No notice is sent and nothing is logged, as the total stays the same. Whoever drains must
// return the amount before removing it, as CurrencyDrain::Finish does.
void CurrencyStorage::Drain(ConsumableCurrencyTypes type, int amount) {
  int* balance = FindBalance(type);
  if (!balance) return;
  *balance = Sum(*balance, -std::int64_t(amount));  // what a drain returns may come on top of an income
  _draining[type] += amount;
}

void CurrencyStorage::FireCachedCurrencyChanges(ConsumableCurrencyTypes type) {
  // Extracting takes the entry out before anything is sent, so a second call sends nothing.
  const auto cached = _cachedChanges.extract(type);
  if (!cached) return;
  // The balance may have moved on while the change was held back; subscribers must not be left with the old one.
  const ResourceChangeInfo& change = cached.mapped();
  const int balance = GetCurrencyValue(type);
  // Keeps the size of the cached change but ends it at the present balance: a cached change from
  // 100 to 150 with a balance of 130 is sent as 80 to 130.
  _rxCurrencyChanged.Send({type, Sum(balance, std::int64_t(change.OldValue()) - change.NewValue()), balance});
}

// Returns the progress after the addition.
int CurrencyStorage::AddRewardsProgress(const std::string& key, int amount) {
  return _resourcesProfile->RewardsProgress[key] += amount;
}

void CurrencyStorage::RemoveRewardsProgress(const std::string& key) { _resourcesProfile->RewardsProgress.Remove(key); }

int CurrencyStorage::GetRewardProgressValue(const std::string& key) const {
  const int* progress = _resourcesProfile->RewardsProgress.Find(key);
  return progress ? *progress : 0;
}

// Returns a pointer into the profile, so writing through it changes the saved balance directly. A
// new currency needs a case here and one in LogChange.
int* CurrencyStorage::FindBalance(ConsumableCurrencyTypes type) const {
  switch (type) {
    case ConsumableCurrencyTypes::Money: return &_resourcesProfile->CurrentGoldValue;
    case ConsumableCurrencyTypes::Crystals: return &_resourcesProfile->CurrentHardCurrencyValue;
    case ConsumableCurrencyTypes::Meta: return &_resourcesProfile->CurrentMetaCurrencyValue;
    case ConsumableCurrencyTypes::Coins: return &_resourcesProfile->CurrentCoinsCurrencyValue;
    default: break;
  }
  CoreLogger::LogError(Format("Such type not presented in switch case {0}", type));
  return nullptr;
}

void CurrencyStorage::AddCurrencyChangeInfoToCache(const ResourceChangeInfo& change) {
  const auto [cached, isNew] = _cachedChanges.try_emplace(change.Type(), change);
  if (isNew) return;
  // Several silent additions merge into one span: 100 to 150 and then 150 to 180 become 100 to
  // 180.
  cached->second = ResourceChangeInfo(change.Type(), std::min(cached->second.OldValue(), change.OldValue()),
                                      std::max(cached->second.NewValue(), change.NewValue()));
}

// Only Crystals have a shop to open. True means that it was opened and closed again, not that
// anything was bought.
Task<bool> CurrencyStorage::TryOpenShopForBuyCurrency(ConsumableCurrencyTypes type) {
  constexpr const char* Key = "TryOpenShopForBuyCurrency";
  if (!_crystalsShop) {
    CoreLogger::Warning(Key, "There is no store manager: the container of the module has none");
    co_return false;
  }
  if (type != ConsumableCurrencyTypes::Crystals) {
    CoreLogger::Warning(Key, Format("No type {0} presented in switch case.", type));
    co_return false;
  }
  co_await _crystalsShop->OpenCrystalsShopAndWaitForClose();
  co_return true;
}

}  // namespace Tidewell
