#pragma once
#include "game/Game.h"

namespace Engine {
class Image;
}

namespace Tidewell {

struct IHexLevelStateProvider;

// One star for each completed level range of a hex, and an arrow in the next slot while an upgrade can be bought.
class HexLevelIndicatorView : public Component {
 public:
  DECLARE_FIELDS(HexLevelIndicatorView);
  // The provider must live until Dispose().
  void Initialize(IHexLevelStateProvider& levelStateProvider);
  void Dispose() { _levelStateDisposable.Clear(); }

 private:
  void UpdateSlots();

  std::string _starSprite, _arrowSprite;
  std::vector<Link<Image>> _starSlots;
  IHexLevelStateProvider* _levelStateProvider = nullptr;
  Subscriptions _levelStateDisposable;
};

}  // namespace Tidewell
