/*
 * Answers view requests for a yard's upgrades, replacing the view of the animal count and
 * forwarding other types to the default provider.
 */
#include "game/farm/animals/AnimalYardUpgradeElementViewProvider.h"

#include "game/farm/animals/AnimalCountUpgradeTypeViewsConfig.h"

namespace Tidewell {

AnimalYardUpgradeElementViewProvider::AnimalYardUpgradeElementViewProvider(
    const IGalleryUpgradeElementViewProvider& defaultProvider, const AnimalCountUpgradeTypeViewsConfig& animalViews,
    const std::string& animalId)
    : _defaultProvider(defaultProvider), _animalsCountView(animalViews.GetViewDataFor(animalId)) {}

const GalleryUpgradeTypeViewData* AnimalYardUpgradeElementViewProvider::GetViewDataFor(GalleryUpgradeType type) const {
  if (type != GalleryUpgradeType::AnimalYardAnimalsCount) return _defaultProvider.GetViewDataFor(type);
  // Without a view for this animal the result is null, not the default view. The pointer refers to
  // this object's own copy and is valid only as long as it.
  return _animalsCountView ? &*_animalsCountView : nullptr;
}

}  // namespace Tidewell
