/*
 * Redraws a row of slots from the level provider whenever the hex is upgraded or its ability to
 * upgrade changes.
 */
#include "game/metamap/ui/HexLevelIndicatorView.h"

#include "engine/ui/widgets/Image.h"
#include "game/metamap/hexes/IHexLevelStateProvider.h"

namespace Tidewell {

void HexLevelIndicatorView::DescribeFields(FieldList<HexLevelIndicatorView>& f) {
  FIELD(_starSprite).Model();
  FIELD(_arrowSprite).Model();
  FIELD(_starSlots).Required().Tip("one for each level range");
}

void HexLevelIndicatorView::Initialize(IHexLevelStateProvider& levelStateProvider) {
  _levelStateProvider = &levelStateProvider;
  _levelStateDisposable += levelStateProvider.ObsUpgraded().Subscribe([this] { UpdateSlots(); });
  _levelStateDisposable += levelStateProvider.RxCanUpgrade().Subscribe([this](bool) { UpdateSlots(); });
}

void HexLevelIndicatorView::UpdateSlots() {
  const int stars = _levelStateProvider->CurrentRangeIndex();
  for (int index = 0; const auto& slot : _starSlots) {
    slot->SetIcon(index < stars ? _starSprite : _arrowSprite);
    // With a range index of 2 and four slots, slots 0 and 1 are stars, slot 2 is an arrow if an
    // upgrade is possible, and slot 3 is hidden. Once the index reaches the slot count no arrow is
    // left.
    slot->Owner().SetActive(index < stars || (index == stars && _levelStateProvider->RxCanUpgrade()));
    ++index;
  }
}

}  // namespace Tidewell
