#pragma once
#include "game/Game.h"

namespace Tidewell {

class HotelHomeInteractObject;
class VisitorCharacter;

// A hotel visitor during one farm visit, with the home in which it has booked a room.
class VisitorHomeModel : public Object {
 public:
  VisitorHomeModel(VisitorCharacter& visitor, HotelHomeInteractObject& home, bool isAtHome);
  ~VisitorHomeModel() override;

  const Ref<VisitorCharacter> Visitor;
  const Ref<HotelHomeInteractObject> Home;
  bool IsAtHome;  // the visitor's object is inactive while this is true
};

}  // namespace Tidewell
