/*
 * Plays a particle effect when the level of a watched upgrade changes. If the world is blurred at
 * that moment, the effect also plays again once the blur has gone. Derived classes choose the
 * watched upgrades by overriding GetUpgradeTypes.
 */
#include "game/farm/upgrades/GalleryUpgradesParticlesView.h"

#include "engine/motion/Particles.h"
#include "engine/ui/WorldBlur.h"
#include "game/farm/upgrades/GalleryUpgradeTypeExtensions.h"
#include "game/farm/upgrades/GalleryUpgradesManager.h"

namespace Tidewell {

void GalleryUpgradesParticlesView::DescribeFields(FieldList<GalleryUpgradesParticlesView>& f) {
  FIELD(_upgradesParticleSystem).Required();
}

void GalleryUpgradesParticlesView::Initialize(const GalleryUpgradesManager& upgradesManager) {
  // Set before GetUpgradeTypes is called, because that method reads it.
  _galleryUpgradesManager = &upgradesManager;
  _lifecycleDisposables.Clear();
  for (const GalleryUpgradeType type : GetUpgradeTypes()) {
    const Property<int>* level = upgradesManager.TryGetRxProgressValueFor(type);
    if (!level) continue;
    _lifecycleDisposables += level->SubscribeToChanges([this](int) {
      _upgradesParticleSystem->Owner().SetActive(true);
      _upgradesParticleSystem->Play();
      // The exchange sets the flag and returns its old value, so only the first change under the
      // blur starts a task. Three upgrades bought in one popup give a single replay.
      if (WorldBlur::Amount() > 0 && !std::exchange(_isReplayPending, true)) StartTask(ReplayWhenVisible());
    });
  }
}

Task<> GalleryUpgradesParticlesView::ReplayWhenVisible() {
  co_await WaitWhile([] { return WorldBlur::Amount() > 0; });
  // Cleared once the wait is over, so that a later change under a new blur can schedule its own
  // replay.
  _isReplayPending = false;
  _upgradesParticleSystem->Play();
}

void GalleryUpgradesParticlesView::Dispose() { _lifecycleDisposables.Clear(); }

std::vector<GalleryUpgradeType> GalleryUpgradesParticlesView::GetUpgradeTypes() const {
  return GalleryUpgradeTypeExtensions::GetGalleryUpgradeTypes(_galleryUpgradesManager->GalleryUpgradeTypes());
}

}  // namespace Tidewell
