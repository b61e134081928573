#pragma once
#include "game/Game.h"

namespace Tidewell {

class CustomRectZone;
class VisitorCharacter;

// Who visits at the moment, in the order of arrival.
class VisitorCharacterPositionManager : public Object {
 public:
  void RegisterCharacter(VisitorCharacter& character) { _characters.push_back(&character); }
  void UnregisterCharacter(VisitorCharacter& character) { std::erase(_characters, &character); }
  // The first one there who fits; null if there is nobody.
  VisitorCharacter* TryGetFirstCharacterInZone(const CustomRectZone& customRectZone,
                                               const std::function<bool(const VisitorCharacter&)>& predicate) const;

 private:
  std::vector<VisitorCharacter*> _characters;
};

}  // namespace Tidewell
