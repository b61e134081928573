/*
 * Keeps a label in step with the current way to earn Meta, choosing among three authored texts
 * each time the broken hex in the profile changes.
 */
#include "game/metamap/ui/StarSourceHint.h"

#include "engine/ui/widgets/Label.h"
#include "framework/core/saves/CommonProfile.h"
#include "game/foundation/saves/ActivitiesProfile.h"
#include "game/metamap/activities/MapActivitiesConfig.h"

namespace Tidewell {

void StarSourceHint::DescribeFields(FieldList<StarSourceHint>& f) {
  FIELD(_label).Required();
  FIELD(_repairText).Tip("while a hex is broken whose repair earns Meta");
  FIELD(_finishedFarmsText);
  FIELD(_laterRepairsText).Tip("before the first farm is finished");
}

void StarSourceHint::Construct(const MapActivitiesConfig& config, const CommonProfile& commonProfile,
                               const ActivitiesProfile& activitiesProfile) {
  _config = &config;
  _commonProfile = &commonProfile;
  _activitiesProfile = &activitiesProfile;
}

void StarSourceHint::Started() {
  // The new value is ignored because CurrentText() reads the profile itself. A change in the
  // number of passed levels alone doesn't refresh the label.
  _breakdownChanged = _activitiesProfile->HexBreakdownProfileData.HexType.Subscribe(
      [this](const auto&) { _label->SetText(CurrentText()); });
}

const std::string& StarSourceHint::CurrentText() const {
  if (const auto& broken = _activitiesProfile->HexBreakdownProfileData.HexType.Get()) {
    // A broken hex without settings, or one that pays another currency, falls through to the texts
    // below. There, 0 passed levels gives the later-repairs text and 1 or more the finished-farms
    // text.
    const auto* settings = _config->TryGetBreakDownSettings(*broken);
    if (settings && settings->RewardCurrencyType == ConsumableCurrencyTypes::Meta) return _repairText;
  }
  return _commonProfile->LevelsPassedCount > 0 ? _finishedFarmsText : _laterRepairsText;
}

}  // namespace Tidewell
