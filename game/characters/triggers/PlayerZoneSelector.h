#pragma once
#include "game/Game.h"

namespace Tidewell {

class CancellablePlayerTrigger;

// Decides which one of the triggers that the player touches counts when he stops: the one whose middle is nearest to
// the ground behind the middle of his body, as the camera sees it. He touches a trigger with his feet, or with the line
// on the ground that his figure covers, because players place the figure on a mark, and not the feet. While he stands
// at goods that he can take, a trigger doesn't count that he only covers and that has nothing for him to do.
//
// The choice lasts until he no longer touches the trigger, or stops again where another one wins. A trigger that
// appears around a standing player counts at once if no other does.
class PlayerZoneSelector : public Component {
 public:
  void LateUpdate();

  // Called by the triggers when the player begins and ceases to touch them.
  void Add(CancellablePlayerTrigger& trigger);
  void Remove(const CancellablePlayerTrigger& trigger);

 private:
  static constexpr float HatHeight = 1.5f, BodyHeight = 0.7f;

  struct Touched {
    Weak<CancellablePlayerTrigger> Trigger;
    bool HasLost = false;  // to another one when the player stopped
  };
  // From the feet to the ground behind the hat, as the camera sees it; zero without a camera.
  glm::vec2 FindCoveredLine() const;
  bool IsUnderFeet(const CancellablePlayerTrigger& trigger) const;
  bool StandsAtGoods() const;
  bool HasNothingToDoAt(const CancellablePlayerTrigger& trigger) const;
  CancellablePlayerTrigger* FindNearest() const;

  std::vector<Touched> _touched;
  Weak<CancellablePlayerTrigger> _selected;
  bool _isStanding = false;
};

}  // namespace Tidewell
