#pragma once
#include "game/Game.h"
#include "game/foundation/ids/BuffType.h"

namespace Tidewell {

class CancellablePlayerTrigger;
struct PlayerVisit;

// The pickup of one boost type in the world. Its strategy positions, shows and hides it.
class BuffView : public Component {
 public:
  DECLARE_FIELDS(BuffView);

  BuffType Type() const { return _buffType; }
  // Calls back at each entry of the player. A pickup that appears under a standing player does not call back until he
  // has moved. It shrinks towards the end of `seconds`; the caller hides it.
  void Show(float seconds, std::function<void()> onBuffTriggered);
  void Hide();

 private:
  Task<> SubscribeToTrigger(CancellationToken token);
  Task<> TriggerOnceHeStands(PlayerVisit visit);

  Link<CancellablePlayerTrigger> _playerTrigger;
  BuffType _buffType = BuffType::None;
  Link<SceneObject> _modelRoot;

  std::function<void()> _onBuffTriggered;
  CancellationSource _showing;
  Subscription _playerEntered;
};

}  // namespace Tidewell
