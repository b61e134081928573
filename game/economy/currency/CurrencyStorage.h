#pragma once
#include "game/Game.h"
#include "game/economy/currency/ResourceChangeInfo.h"
#include "game/foundation/config/MoneyOperationMetaInfoModel.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"

namespace Zolt::Core {
class AnalyticsService;
class CommonProfile;
struct IModuleHistory;
}  // namespace Zolt::Core

namespace Tidewell {

class CurrencyProfile;
struct ICrystalsShop;

// The player's purse. Every reward and every payment goes through it.
class CurrencyStorage : public Object, public IInitializable, public IDisposable {
 public:
  void Construct(IModuleHistory& moduleHistory, CurrencyProfile& resourcesProfile, CommonProfile& commonProfile,
                 AnalyticsService& analyticsService);
  void Initialize() override;
  void Dispose() override;

  // Told inside the call that makes the change. The balance has changed by then.
  const Subject<ResourceChangeInfo>& RxCurrencyValueChanged() const { return _rxCurrencyChanged; }

  // Without any check. A silent change is in the balance at once, but nobody hears of it before
  // FireCachedCurrencyChanges.
  void AddCurrency(ConsumableCurrencyTypes type, int amount, const MoneyOperationMetaInfoModel& info,
                   bool isSilent = false);
  // Pays, if there is enough, before the call returns. If not, it offers the store where it can help, and the answer is
  // false whatever the player has bought there.
  Task<bool> RemoveCurrencyAsync(ConsumableCurrencyTypes type, int amount, MoneyOperationMetaInfoModel info);
  // Without any check: the balance may fall below zero.
  void RemoveCurrency(ConsumableCurrencyTypes type, int amount, const MoneyOperationMetaInfoModel& info);

  int GetCurrencyValue(ConsumableCurrencyTypes type) const;
  // The balance without what payments in progress have taken already (see CurrencyDrain).
  int GetSpendableValue(ConsumableCurrencyTypes type) const;
  bool HasEnoughCurrency(ConsumableCurrencyTypes type, int amount) const { return GetSpendableValue(type) >= amount; }

  // One change from the lowest to the highest balance that silent changes have seen.
  void FireCachedCurrencyChanges(ConsumableCurrencyTypes type);

  // Advertisements watched so far for something that costs several of them, by a name of the caller's choice.
  int AddRewardsProgress(const std::string& key, int amount);
  void RemoveRewardsProgress(const std::string& key);
  int GetRewardProgressValue(const std::string& key) const;

 private:
  friend class CurrencyDrain;
  // Taken out of the purse at once, like the price: whenever the game is saved, a coin is in one place. Negative gives it
  // back.
  void Drain(ConsumableCurrencyTypes type, int amount);
  // Null, with an error in the log, for what is no currency.
  int* FindBalance(ConsumableCurrencyTypes type) const;
  void AddCurrencyChangeInfoToCache(const ResourceChangeInfo& change);
  template <class TMoney, class TCrystals, class TMeta, class TCoins>
  void LogChange(ConsumableCurrencyTypes type, int amount, const MoneyOperationMetaInfoModel& info);
  Task<bool> TryOpenShopForBuyCurrency(ConsumableCurrencyTypes type);

  IModuleHistory* _moduleHistory = nullptr;
  CurrencyProfile* _resourcesProfile = nullptr;
  CommonProfile* _commonProfile = nullptr;
  AnalyticsService* _analyticsService = nullptr;
  Subject<ResourceChangeInfo> _rxCurrencyChanged;
  Weak<ICrystalsShop> _shopManager;  // of the module that was loaded last
  std::map<ConsumableCurrencyTypes, ResourceChangeInfo> _cachedChanges;
  std::map<ConsumableCurrencyTypes, int> _draining;  // taken by payments in progress; nobody has heard of it yet
  Subscription _moduleLoaded;
};

}  // namespace Tidewell
