/*
 * Groups six independent lists of ids into one save section, which a caller knowing only
 * ILevelDataProfile can empty with one call.
 */
#pragma once
#include "framework/core/saves/ProfileSection.h"
#include "game/Game.h"
#include "game/foundation/saves/ILevelDataProfile.h"

namespace Tidewell {

// Ids of the objects bought inside the mall's shops.
class CurrentShopProgressProfile : public ProfileSection, public ILevelDataProfile {
 public:
  PROFILE_SECTION(CurrentShopProgressProfile);
  void ClearLevelData() override;

  // As in the lists below, an entry is the id alone, with no level or count beside it.
  ReactiveList<std::string> CurrentShopCashboxProgress;
  ReactiveList<std::string> CurrentShopContainersProgress;
  ReactiveList<std::string> CurrentShopStaffProgress;
  ReactiveList<std::string> CurrentShopGeneratorProgress;
  ReactiveList<std::string> CurrentShopIntermediateProgress;
  ReactiveList<std::string> CurrentShopFoodTruckConverterProgress;
};

}  // namespace Tidewell
