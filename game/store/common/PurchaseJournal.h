#pragma once
#include "framework/core/app/Service.h"
#include "framework/services/purchases/PurchaseHandler.h"
#include "game/Game.h"

namespace Zolt::Core {
class ProfileService;
}

namespace Tidewell {

class InappShopProfile;

// Grants the products of one feature. Bind it in the framework container; PurchaseJournal finds and calls it.
struct IPurchaseGranter {
  virtual ~IPurchaseGranter() = default;
  virtual bool Grants(const std::string& productName) const = 0;
  // Changes the profile sections and nothing else. It must not wait, save, or notify anything that might save: a save
  // made inside this call would hold both the grant and the journal entry. An exception means that nothing has changed,
  // and the purchase is granted at the next start. After the first change, Attempt() whatever may fail.
  virtual void Grant(const PurchaseInfo& purchase) = 0;
  // Called after the grant is saved. Notify views and managers here.
  virtual void OnGranted(const PurchaseInfo& purchase) = 0;
};

// Makes sure that a paid purchase is granted exactly once, whenever the program ends. It is the game's
// IPurchaseHandler: a confirmed purchase goes into `InappShopProfile::NotHandledPurchases`, which PurchaseService saves
// before it completes the transaction. `GrantDelaySeconds` later the matching granters run, and one save holds both
// their changes and the removal of the entry. Entries found at start-up are granted the same way. An entry without a
// granter, or whose grant failed, stays until the next start.
class PurchaseJournal : public Service, public IPurchaseHandler {
 public:
  static constexpr double GrantDelaySeconds = 5;  // scaled time

  std::vector<RequireService> Requirements() const override;
  void Construct(InappShopProfile& shopProfile, ProfileService& profileService, All<IPurchaseGranter> granters);
  void ApplyPurchase(const PurchaseInfo& info) override;

  // True from the store's confirmation until the grant. A one-time product must not be sold again meanwhile.
  bool IsPendingFor(const IPurchaseGranter& granter) const;
  bool IsPending(const std::string& productName) const;
  // Sent after an entry was added, and after one was granted.
  const Signal& Changed() const { return _changed; }

 protected:
  Task<> InitializeAsync() override;

 private:
  Task<> GrantLater(PurchaseInfo purchase);

  InappShopProfile* _shopProfile = nullptr;
  ProfileService* _profileService = nullptr;
  All<IPurchaseGranter> _granters;
  Signal _changed;
};

}  // namespace Tidewell
