#pragma once
#include "game/Game.h"
#include "game/foundation/config/MoneyOperationMetaInfoModel.h"
#include "game/foundation/ids/CardTypes.h"

namespace Zolt::Core {
class AnalyticsService;
class CommonProfile;
}  // namespace Zolt::Core

namespace Tidewell {

class CurrencyProfile;
struct ManagerCardData;

struct ManagerCardChangeInfo {
  BaseCardType CardType = BaseCardType::None;
  int OldCount = 0;
  int NewCount = 0;
};

// Cards of one kind that the player has gained.
struct ManagerCardViewInfo {
  const ManagerCardData* ViewData = nullptr;
  int Count = 0;
};

// The player's manager cards, kept in CurrencyProfile. Changes are reported to analytics; nothing here saves.
class ManagerCardsStorage : public Object {
 public:
  void Construct(CurrencyProfile& currencyProfile, AnalyticsService& analyticsService, CommonProfile& commonProfile);

  const Subject<ManagerCardChangeInfo>& RxManagerCardsChanged() const { return _rxManagerCardsChanged; }
  // `metaInfo` names the source.
  void AddManagerCards(BaseCardType cardType, int amount, const SpecialItemMetaInfoModel& metaInfo);
  // `metaInfo` names what was bought. Check HasEnoughCards first. Logs an error for a type that was never held.
  void RemoveManagerCards(BaseCardType cardType, int amount, const SpecialItemMetaInfoModel& metaInfo);
  int GetCountManagerCards(BaseCardType cardType) const;
  int GetCountAllManagerCards() const;
  // Logs an error and returns false for a negative amount.
  bool HasEnoughCards(BaseCardType cardType, int amount) const;

 private:
  int SetCount(BaseCardType cardType, std::int64_t count);

  CurrencyProfile* _currencyProfile = nullptr;
  AnalyticsService* _analyticsService = nullptr;
  CommonProfile* _commonProfile = nullptr;
  Subject<ManagerCardChangeInfo> _rxManagerCardsChanged;
};

}  // namespace Tidewell
