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

// Holds the player's currency balances. All rewards and payments go through it and are logged to analytics.
class CurrencyStorage : public Object, public IInitializable, public IDisposable {
 public:
  void Construct(IModuleHistory& moduleHistory, CurrencyProfile& resourcesProfile, CommonProfile& commonProfile,
                 AnalyticsService& analyticsService);
  void Initialize() override;
  void Dispose() override;

  // Sent synchronously, after the balance has changed.
  const Subject<ResourceChangeInfo>& RxCurrencyValueChanged() const { return _rxCurrencyChanged; }

  // Does not validate `amount`. A silent change updates the balance at once, but subscribers are notified only by
  // FireCachedCurrencyChanges.
  void AddCurrency(ConsumableCurrencyTypes type, int amount, const MoneyOperationMetaInfoModel& info,
                   bool isSilent = false);
  // If the balance suffices, pays synchronously and returns true. Otherwise opens the store (for crystals only) and
  // returns false when it closes, even if the player bought enough there.
  Task<bool> RemoveCurrencyAsync(ConsumableCurrencyTypes type, int amount, MoneyOperationMetaInfoModel info);
  // Does not check the balance, which may become negative.
  void RemoveCurrency(ConsumableCurrencyTypes type, int amount, const MoneyOperationMetaInfoModel& info);

  int GetCurrencyValue(ConsumableCurrencyTypes type) const;
  // The balance minus the amounts held by running CurrencyDrains.
  int GetSpendableValue(ConsumableCurrencyTypes type) const;
  bool HasEnoughCurrency(ConsumableCurrencyTypes type, int amount) const { return GetSpendableValue(type) >= amount; }

  // Sends the cached silent changes as one change that ends at the current balance.
  void FireCachedCurrencyChanges(ConsumableCurrencyTypes type);

  // Counters of rewarded advertisements watched for items that cost several, under a key chosen by the caller.
  int AddRewardsProgress(const std::string& key, int amount);
  void RemoveRewardsProgress(const std::string& key);
  int GetRewardProgressValue(const std::string& key) const;

 private:
  friend class CurrencyDrain;
  // Lowers the saved balance without notifying subscribers, so that a save during a CurrencyDrain matches the lowered
  // price. A negative amount undoes it.
  void Drain(ConsumableCurrencyTypes type, int amount);
  // Logs an error and returns null for a type without a balance.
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
  Weak<ICrystalsShop> _crystalsShop;  // from the module loaded last
  std::map<ConsumableCurrencyTypes, ResourceChangeInfo> _cachedChanges;
  std::map<ConsumableCurrencyTypes, int> _draining;  // held by running CurrencyDrains
  Subscription _moduleLoaded;
};

}  // namespace Tidewell
