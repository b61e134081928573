/*
 * Derives the number of running limited offers from the saved shop profile afresh on each call, so
 * it holds no counter to keep in step.
 */
#include "game/store/common/InappLimitedOffersCountTracker.h"

namespace Tidewell {

int InappLimitedOffersCountTracker::GetActiveLimitedOffersCount() const {
  const auto& specialOffer = _profile->SpecialOfferProfileData;
  const auto& piggyBank = _profile->PiggyBankProfileData;
  const bool hasMonthlyCard = _profile->InappMonthlyCardProfileData.LastCardStartTime.has_value();
  const bool hasSpecialOffer = specialOffer.LastActiveSpecialOfferIndex && !specialOffer.IsCoolDownInProcess;
  const bool hasPiggyBank = piggyBank.ActivatedDate && !piggyBank.IsCompleted;
  // Each bool adds 0 or 1, giving 0 to 3.
  return hasMonthlyCard + hasSpecialOffer + hasPiggyBank;
}

}  // namespace Tidewell
