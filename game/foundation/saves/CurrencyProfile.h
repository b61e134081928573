#pragma once
#include "framework/core/saves/ProfileSection.h"
#include "game/Game.h"
#include "game/foundation/ids/CardTypes.h"
#include "game/foundation/saves/ILevelDataProfile.h"

namespace Tidewell {

// What the player owns. CurrencyStorage is the one who changes it.
class CurrencyProfile : public ProfileSection, public ILevelDataProfile {
 public:
  PROFILE_SECTION(CurrencyProfile);
  // Money stays on its farm; everything else comes along.
  void ClearLevelData() override { CurrentGoldValue = 0; }

  int CurrentGoldValue = 0;          // Money
  int CurrentHardCurrencyValue = 0;  // Crystals
  int CurrentMetaCurrencyValue = 0;
  int CurrentCoinsCurrencyValue = 0;
  OrderedMap<std::string, int> RewardsProgress;
  OrderedMap<BaseCardType, int> ManagerCardsInInventory;
};

}  // namespace Tidewell
