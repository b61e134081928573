/*
 * Lists the config fields of one special offer with their limits and hints.
 */
#include "game/store/offers/special/InappSpecialOffersConfig.h"

namespace Tidewell {

void InappSpecialOfferConfigData::DescribeFields(FieldList<InappSpecialOfferConfigData>& f) {
  constexpr const char* BoxStyle = "a box style of data/ui/styles.json";
  CONFIG_FIELD(ProductName).Required().Tip("a ProductName of Configs/InAppConfig.json");
  CONFIG_FIELD(Condition).Required();
  // The lower bound of 0.001 hours is 3.6 seconds. Zero has to stay out here and for the cooldown:
  // the scheduler ends a wait with no time left at once, so with both at zero it would run from
  // offer to offer without returning.
  CONFIG_FIELD(LifeTimeHours).Range(0.001, 10000);
  CONFIG_FIELD(CooldownHours).Range(0.001, 10000).Tip("the pause after this offer");
  CONFIG_FIELD(LayoutId);
  CONFIG_FIELD(PopupTitle);
  CONFIG_FIELD(PopupBonusPercent).Range(0, 10000).Tip("only shown");
  CONFIG_FIELD(HudButtonBackground).Tip(BoxStyle);
  CONFIG_FIELD(HudButtonIcon).Model();
  CONFIG_FIELD(BackgroundImage).Tip(BoxStyle);
  CONFIG_FIELD(MainImage).Model();
  CONFIG_FIELD(RaysImage).Tip("the box style of the light from which the rays start");
  CONFIG_FIELD(RaysColor);
  CONFIG_FIELD(BackgroundTopPatternColor);
  CONFIG_FIELD(BackgroundBottomPatternColor);
}

}  // namespace Tidewell
