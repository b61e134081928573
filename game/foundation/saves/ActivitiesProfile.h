/*
 * Remembers what is broken, in one record for the mall and one for the map, each of which can be
 * emptied by itself. The mall's record is usable only when zone, element type and index are all
 * set; the map's is matched by hex type.
 */
#pragma once
#include "framework/core/saves/ProfileSection.h"
#include "game/Game.h"
#include "game/foundation/ids/HexType.h"
#include "game/foundation/ids/ShopTypes.h"
#include "game/foundation/saves/ILevelDataProfile.h"

namespace Tidewell {

// Identifies the mall's broken object.
struct BrokeObjectSaveData {
  FIELDS(BrokeObjectSaveData) {
    FIELD(ShopZoneId);
    FIELD(ObjectType);
    // The range starts at -1 because that index is saved while nothing is broken.
    FIELD(ObjectIndex).Range(-1, Field::LargeNumber);
  }
  BuyShopZoneId ShopZoneId = BuyShopZoneId::None;
  ShopElementType ObjectType = ShopElementType::None;
  int ObjectIndex = -1;

  void Initialize(BuyShopZoneId shopZoneId, ShopElementType objectType, int objectIndex) {
    ShopZoneId = shopZoneId;
    ObjectType = objectType;
    ObjectIndex = objectIndex;
  }
  // Sets the same values as a new record, each of which is enough to make IsValid return false.
  void Clear() { Initialize(BuyShopZoneId::None, ShopElementType::None, -1); }
  bool IsValid() const {
    // Index 0 is a real object: First, Cashbox and 0 are valid together, while First, Cashbox and
    // -1 are not.
    return ShopZoneId != BuyShopZoneId::None && ObjectType != ShopElementType::None && ObjectIndex >= 0;
  }
};

// Identifies the map's broken hex.
struct MapHexBreakdownProfileData {
  FIELDS(MapHexBreakdownProfileData) {
    FIELD(HexType);
    FIELD(HexGridCellPos).Range(-1e6, 1e6);
  }
  // The enum needs its namespace here because the member of the same name hides it inside this
  // struct.
  Property<std::optional<Tidewell::HexType>> HexType;
  std::optional<glm::ivec3> HexGridCellPos;

  // An empty type equals no hex type, so a cleared record never matches; a saved Road matches only
  // Road.
  bool IsValidForActivityLoad(Tidewell::HexType activityHexType) const { return HexType.Get() == activityHexType; }
  void Clear() {
    HexType = std::nullopt;
    HexGridCellPos.reset();
  }
};

// Saved breakdowns that the player has not repaired yet.
class ActivitiesProfile : public ProfileSection, public ILevelDataProfile {
 public:
  PROFILE_SECTION(ActivitiesProfile) {
    FIELD(BrokeObjectData);
    FIELD(HexBreakdownProfileData);
  }
  // The map persists across farms, so its broken hex is kept.
  void ClearLevelData() override { BrokeObjectData.Clear(); }

  BrokeObjectSaveData BrokeObjectData;
  MapHexBreakdownProfileData HexBreakdownProfileData;
};

}  // namespace Tidewell
