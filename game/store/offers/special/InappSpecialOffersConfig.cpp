#include "game/store/offers/special/InappSpecialOffersConfig.h"

namespace Tidewell {

void InappSpecialOfferConfigData::DescribeFields(FieldList<InappSpecialOfferConfigData>& f) {
  constexpr const char* BoxStyle = "a box style of data/ui/styles.json";
  FIELD(ProductName).Name("_productName").Required().Tip("a ProductName of Configs/InAppConfig.json");
  FIELD(Condition).Name("_condition").Required();
  FIELD(LifeTimeHours).Name("_lifeTimeHours").Range(0.001, 10000);
  FIELD(CooldownHours).Name("_cooldownHours").Range(0.001, 10000).Tip("the pause after this offer");
  FIELD(LayoutId).Name("_layoutId");
  FIELD(PopupTitle).Name("_popupTitle");
  FIELD(PopupBonusPercent).Name("_popupBonusPercent").Range(0, 10000).Tip("only shown");
  FIELD(HudButtonBackground).Name("_hudButtonBackground").Tip(BoxStyle);
  FIELD(HudButtonIcon).Name("_hudButtonIcon").Model();
  FIELD(BackgroundImage).Name("_backgroundImage").Tip(BoxStyle);
  FIELD(MainImage).Name("_mainImage").Model();
  FIELD(RaysImage).Name("_raysImage").Tip("the box style of the light from which the rays start");
  FIELD(RaysColor).Name("_raysColor");
  FIELD(BackgroundTopPatternColor).Name("_backgroundTopPatternColor");
  FIELD(BackgroundBottomPatternColor).Name("_backgroundBottomPatternColor");
}

void InappSpecialOffersConfig::DescribeFields(FieldList<InappSpecialOffersConfig>& f) {
  FIELD(SpecialOffersData).Name("_specialOffersData");
}

}  // namespace Tidewell
