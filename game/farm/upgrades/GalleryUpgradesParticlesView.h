#pragma once
#include "game/Game.h"
#include "game/farm/upgrades/GalleryUpgradeType.h"

namespace Engine {
class Particles;
}

namespace Tidewell {

class GalleryUpgradesManager;

// Plays particles when one of the gallery's own (non-staff) upgrades changes level, and again when the
// popup that hid them has closed.
class GalleryUpgradesParticlesView : public Component, public IDisposable {
 public:
  DECLARE_FIELDS(GalleryUpgradesParticlesView);
  void Initialize(const GalleryUpgradesManager& upgradesManager);
  void Dispose() override;

 protected:
  virtual std::vector<GalleryUpgradeType> GetUpgradeTypes() const;
  const GalleryUpgradesManager* _galleryUpgradesManager = nullptr;

 private:
  Task<> ReplayWhenVisible();

  Link<Particles> _upgradesParticleSystem;
  bool _isReplayPending = false;
  Subscriptions _lifecycleDisposables;
};

}  // namespace Tidewell
