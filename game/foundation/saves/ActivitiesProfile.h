#pragma once
#include "framework/core/saves/ProfileSection.h"
#include "game/Game.h"
#include "game/foundation/ids/HexType.h"
#include "game/foundation/ids/ShopTypes.h"
#include "game/foundation/saves/ILevelDataProfile.h"

namespace Tidewell {

// The object of a mall that is out of order.
struct BrokeObjectSaveData {
  FIELDS(BrokeObjectSaveData);
  BuyShopZoneId ShopZoneId = BuyShopZoneId::None;
  ShopElementType ObjectType = ShopElementType::None;
  int ObjectIndex = -1;

  void Initialize(BuyShopZoneId shopZoneId, ShopElementType objectType, int objectIndex) {
    ShopZoneId = shopZoneId;
    ObjectType = objectType;
    ObjectIndex = objectIndex;
  }
  void Clear() { Initialize(BuyShopZoneId::None, ShopElementType::None, -1); }
  bool IsValid() const {
    return ShopZoneId != BuyShopZoneId::None && ObjectType != ShopElementType::None && ObjectIndex >= 0;
  }
};

// The hex of the map that is out of order.
struct MapHexBreakdownProfileData {
  FIELDS(MapHexBreakdownProfileData);
  Property<std::optional<Tidewell::HexType>> HexType;
  std::optional<glm::ivec3> HexGridCellPos;

  bool IsValidForActivityLoad(Tidewell::HexType activityHexType) const { return HexType.Get() == activityHexType; }
  void Clear() {
    HexType = std::nullopt;
    HexGridCellPos.reset();
  }
};

// What has broken down and waits for the player.
class ActivitiesProfile : public ProfileSection, public ILevelDataProfile {
 public:
  PROFILE_SECTION(ActivitiesProfile);
  // The map is the same from farm to farm, so its broken hex stays broken.
  void ClearLevelData() override { BrokeObjectData.Clear(); }

  BrokeObjectSaveData BrokeObjectData;
  MapHexBreakdownProfileData HexBreakdownProfileData;
};

}  // namespace Tidewell
