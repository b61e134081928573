/*
 * Keeps delivered purchases in the saved profile until a granter has handed out their reward. A
 * purchase is first recorded, then granted after a delay, then removed and saved, and last
 * announced. Entries left from an earlier session are scheduled again at initialization, so an
 * interrupted or failed grant gets another try.
 */
#include "game/store/common/PurchaseJournal.h"

#include "engine/core/Failure.h"
#include "framework/core/saves/ProfileService.h"
#include "game/store/common/InappShopProfile.h"

namespace Tidewell {

std::vector<RequireService> PurchaseJournal::Requirements() const { return {RequireService::Of<ProfileService>()}; }

void PurchaseJournal::Construct(InappShopProfile& shopProfile, ProfileService& profileService,
                                All<IPurchaseGranter> granters) {
  _shopProfile = &shopProfile;
  _profileService = &profileService;
  _granters = std::move(granters);
}

Task<> PurchaseJournal::InitializeAsync() {
  for (const PurchaseInfo& purchase : _shopProfile->NotHandledPurchases) GrantLater(purchase).Forget();
  return {};
}

void PurchaseJournal::ApplyPurchase(const PurchaseInfo& info) {
  // The entry must be in the list before its grant runs, because GrantLater drops a purchase that
  // it does not find there.
  _shopProfile->NotHandledPurchases.push_back(info);
  GrantLater(info).Forget();
  _changed.Send();
}

bool PurchaseJournal::IsPendingFor(const IPurchaseGranter& granter) const {
  return std::ranges::any_of(_shopProfile->NotHandledPurchases,
                             [&](const PurchaseInfo& purchase) { return granter.Grants(purchase.ProductName); });
}

bool PurchaseJournal::IsPending(const std::string& productName) const {
  return std::ranges::count(_shopProfile->NotHandledPurchases, productName, &PurchaseInfo::ProductName) > 0;
}

// Takes the purchase by value: the list may change during the delay, and a reference into it could
// dangle.
Task<> PurchaseJournal::GrantLater(PurchaseInfo purchase) {
  co_await Seconds(GrantDelaySeconds);
  std::vector<PurchaseInfo>& entries = _shopProfile->NotHandledPurchases;
  // A purchase that the store delivered before InitializeAsync is scheduled twice.
  if (std::ranges::find(entries, purchase) == entries.end()) co_return;
  // A copy, because the list is narrowed twice below: to the granters that accept the product,
  // then to those whose grant succeeded.
  std::vector<IPurchaseGranter*> granters = _granters;
  std::erase_if(granters, [&](const IPurchaseGranter* granter) { return !granter->Grants(purchase.ProductName); });
  if (granters.empty()) co_return LogWarning("Nothing grants " + purchase.ProductName + "; it stays in the journal");

  std::erase_if(granters, [&](IPurchaseGranter* granter) {
    bool isGranted = false;
    Attempt("the grant of a purchase", [&] {
      granter->Grant(purchase);
      isGranted = true;
    });
    // Still false if Grant threw, which removes the granter, so it does not announce the purchase
    // either.
    return !isGranted;
  });
  if (granters.empty()) co_return LogError(purchase.ProductName + " is not granted yet; it stays in the journal");

  entries.erase(std::ranges::find(entries, purchase));  // a grant may have added entries
  // Saves before the announcements, so a failure in one cannot keep the removal from being saved.
  _profileService->Save();
  Log("Granted " + purchase.ProductName);
  for (IPurchaseGranter* granter : granters)
    Attempt("the announcement of a purchase", [&] { granter->OnGranted(purchase); });
  _changed.Send();
}

}  // namespace Tidewell
