#pragma once
#include "game/Game.h"

namespace Tidewell {

class GalleryUpgradesManager;

// A badge over a place of which something can be upgraded right now.
class GalleryUpgradesIndicatorView : public Component, public IDisposable {
 public:
  FIELDS(GalleryUpgradesIndicatorView);
  void Initialize(const GalleryUpgradesManager& upgradesManager);
  void Dispose() override;
  // Until it is called with false.
  void ForceHideNotification(bool hide);

 private:
  void UpdateNotification();

  Link<SceneObject> _notificationRoot;
  const GalleryUpgradesManager* _upgradesManager = nullptr;
  bool _isForceHidden = false;
  Subscriptions _hasUpgradeDisposables;
};

}  // namespace Tidewell
