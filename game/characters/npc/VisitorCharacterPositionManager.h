#pragma once
#include "game/Game.h"

namespace Tidewell {

class CustomRectZone;
class VisitorCharacter;

// Non-owning registry of the spawned visitors, in spawn order.
class VisitorCharacterPositionManager : public Object {
 public:
  void RegisterCharacter(VisitorCharacter& character) { _characters.push_back(&character); }
  void UnregisterCharacter(VisitorCharacter& character) { std::erase(_characters, &character); }
  // The first visitor inside the zone that satisfies `predicate`, or null.
  VisitorCharacter* TryGetFirstCharacterInZone(const CustomRectZone& customRectZone,
                                               const std::function<bool(const VisitorCharacter&)>& predicate) const;

 private:
  std::vector<VisitorCharacter*> _characters;
};

}  // namespace Tidewell
