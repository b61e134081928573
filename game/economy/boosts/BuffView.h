#pragma once
#include "game/Game.h"
#include "game/foundation/ids/BuffType.h"

namespace Tidewell {

class CancellablePlayerTrigger;

// The pickup of one boost type in the world. Its strategy positions, shows and hides it.
class BuffView : public Component {
 public:
  DECLARE_FIELDS(BuffView);

  BuffType Type() const { return _buffType; }
  // Calls back at each entry of the player. Entries in the first three frames are ignored, so a pickup that appears
  // under the player does not open its popup.
  void Show(std::function<void()> onBuffTriggered);
  void Hide();

 private:
  Task<> SubscribeToTrigger(CancellationToken token);

  Link<CancellablePlayerTrigger> _playerTrigger;
  BuffType _buffType = BuffType::None;
  Link<SceneObject> _modelRoot;

  std::function<void()> _onBuffTriggered;
  CancellationSource _showing;
  Subscription _playerEntered;
};

}  // namespace Tidewell
