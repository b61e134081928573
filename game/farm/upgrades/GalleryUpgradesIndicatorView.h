#pragma once
#include "game/Game.h"

namespace Tidewell {

class GalleryUpgradesManager;

// Shows a badge while any upgrade of a GalleryUpgradesManager can be bought.
class GalleryUpgradesIndicatorView : public Component, public IDisposable {
 public:
  FIELDS(GalleryUpgradesIndicatorView) { FIELD(_notificationRoot).Required(); }
  void Initialize(const GalleryUpgradesManager& upgradesManager);
  void Dispose() override;
  // Keeps the badge hidden until called with false.
  void ForceHideNotification(bool hide);

 private:
  void TryChangeStateUpgradeIndication();

  Link<SceneObject> _notificationRoot;
  const GalleryUpgradesManager* _upgradesManager = nullptr;
  bool _isForceHidden = false;
  Subscriptions _hasUpgradeSubscriptions;
};

}  // namespace Tidewell
