#include "game/farm/visitors/VisitorHomeModel.h"

#include "game/characters/npc/VisitorCharacter.h"
#include "game/farm/hotel/HotelHomeInteractObject.h"

namespace Tidewell {

VisitorHomeModel::VisitorHomeModel(VisitorCharacter& visitor, HotelHomeInteractObject& home, bool isAtHome)
    : Visitor(&visitor), Home(&home), IsAtHome(isAtHome) {}

VisitorHomeModel::~VisitorHomeModel() = default;

}  // namespace Tidewell
