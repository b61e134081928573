#pragma once
#include "game/farm/upgrades/GalleryUpgradeTypeViewsConfig.h"
#include "game/farm/upgrades/IGalleryUpgradeElementViewProvider.h"

namespace Tidewell {

struct AnimalCountUpgradeTypeViewsConfig;

// Names the AnimalYardAnimalsCount upgrade after the yard's animal and takes all other views from `defaultProvider`.
// Both references must outlive this object.
class AnimalYardUpgradeElementViewProvider : public IGalleryUpgradeElementViewProvider {
 public:
  AnimalYardUpgradeElementViewProvider(const IGalleryUpgradeElementViewProvider& defaultProvider,
                                       const AnimalCountUpgradeTypeViewsConfig& animalViews,
                                       const std::string& animalId);

  const GalleryUpgradeTypeViewData* GetViewDataFor(GalleryUpgradeType type) const override;

 private:
  const IGalleryUpgradeElementViewProvider& _defaultProvider;
  std::optional<GalleryUpgradeTypeViewData> _animalsCountView;
};

}  // namespace Tidewell
