/*
 * Keeps the count of manager cards per base type in the currency profile. Adding and removing both
 * go through SetCount, which limits the number, stores it and notifies observers; the analytics
 * event follows with the resulting count. Affordability is a separate question, answered by
 * HasEnoughCards before a removal.
 */
#include "game/mall/managers/ManagerCardsStorage.h"

#include "framework/core/saves/CommonProfile.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "game/foundation/analytics/AnalyticsEvents.h"
#include "game/foundation/analytics/AnalyticsWords.h"
#include "game/foundation/saves/CurrencyProfile.h"

namespace Tidewell {

void ManagerCardsStorage::Construct(CurrencyProfile& currencyProfile, AnalyticsService& analyticsService,
                                    CommonProfile& commonProfile) {
  _currencyProfile = &currencyProfile;
  _analyticsService = &analyticsService;
  _commonProfile = &commonProfile;
}

void ManagerCardsStorage::AddManagerCards(BaseCardType cardType, int amount, const SpecialItemMetaInfoModel& metaInfo) {
  // Widened to 64 bits before adding, so the sum cannot overflow: 2147483640 plus 10 ends at
  // 2147483647 once SetCount limits it.
  const int count = SetCount(cardType, std::int64_t{GetCountManagerCards(cardType)} + amount);
  _analyticsService->LogEvent(SpecialItemAddEvent(SpecialItemsTypes::MANAGER_CARD, EnumName(cardType), metaInfo.Type,
                                                  metaInfo.Id, amount, count, _commonProfile->LevelNumber()));
}

// A type without an entry is only logged: nothing is stored, sent or reported. The amount is not
// compared with the count here, so callers check first, as TryBuyLevelUp does through
// IsCanLevelUp.
void ManagerCardsStorage::RemoveManagerCards(BaseCardType cardType, int amount,
                                             const SpecialItemMetaInfoModel& metaInfo) {
  if (!_currencyProfile->ManagerCardsInInventory.Contains(cardType))
    return Log::Error("No manager cards available in inventory for shopId: " + EnumName(cardType));
  const int count = SetCount(cardType, std::int64_t{GetCountManagerCards(cardType)} - amount);
  _analyticsService->LogEvent(SpecialItemRemoveEvent(SpecialItemsTypes::MANAGER_CARD, EnumName(cardType), metaInfo.Type,
                                                     metaInfo.Id, amount, count, _commonProfile->LevelNumber()));
}

// The old count is read before it is overwritten, and the change is sent after storing, so an
// observer that asks for the count gets the new one. It is sent even if the number stays the same.
int ManagerCardsStorage::SetCount(BaseCardType cardType, std::int64_t count) {
  const int oldCount = GetCountManagerCards(cardType);
  const int newCount = static_cast<int>(std::clamp<std::int64_t>(count, INT32_MIN, INT32_MAX));
  _currencyProfile->ManagerCardsInInventory.Set(cardType, newCount);
  _rxManagerCardsChanged.Send({cardType, oldCount, newCount});
  return newCount;
}

int ManagerCardsStorage::GetCountManagerCards(BaseCardType cardType) const {
  const int* count = _currencyProfile->ManagerCardsInInventory.Find(cardType);
  return count ? *count : 0;
}

// Summed in 64 bits, since counts that each fit an int may not fit one together; the total is then
// limited to the int range.
int ManagerCardsStorage::GetCountAllManagerCards() const {
  std::int64_t total = 0;
  for (const auto& [type, count] : _currencyProfile->ManagerCardsInInventory) total += count;
  return static_cast<int>(std::clamp<std::int64_t>(total, INT32_MIN, INT32_MAX));
}

// A negative amount is logged and refused. Zero is enough for any type, even one without an entry,
// and otherwise an equal count suffices: 5 cards cover a price of 5.
bool ManagerCardsStorage::HasEnoughCards(BaseCardType cardType, int amount) const {
  if (amount < 0) {
    Log::Error(Format("Amounts must be great that 0, now it = {0}", amount));
    return false;
  }
  return amount == 0 || GetCountManagerCards(cardType) >= amount;
}

}  // namespace Tidewell
