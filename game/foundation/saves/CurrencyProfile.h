#pragma once
#include "framework/core/saves/ProfileSection.h"
#include "game/Game.h"
#include "game/foundation/ids/CardTypes.h"
#include "game/foundation/saves/ILevelDataProfile.h"

namespace Tidewell {

// Saved balances. Change them only through CurrencyStorage.
class CurrencyProfile : public ProfileSection, public ILevelDataProfile {
 public:
  PROFILE_SECTION(CurrencyProfile) {
    FIELD(CurrentGoldValue).Range(INT32_MIN, INT32_MAX);
    FIELD(CurrentHardCurrencyValue).Range(INT32_MIN, INT32_MAX);
    FIELD(CurrentMetaCurrencyValue).Range(INT32_MIN, INT32_MAX);
    FIELD(CurrentCoinsCurrencyValue).Range(INT32_MIN, INT32_MAX);
    FIELD(RewardsProgress).NonNegative();
    FIELD(ManagerCardsInInventory).NonNegative();
  }
  // Money is reset for each farm; everything else carries over.
  void ClearLevelData() override { CurrentGoldValue = 0; }

  int CurrentGoldValue = 0;          // Money
  int CurrentHardCurrencyValue = 0;  // Crystals
  int CurrentMetaCurrencyValue = 0;
  int CurrentCoinsCurrencyValue = 0;
  OrderedMap<std::string, int> RewardsProgress;
  OrderedMap<BaseCardType, int> ManagerCardsInInventory;
};

}  // namespace Tidewell
