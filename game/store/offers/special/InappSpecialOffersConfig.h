#pragma once
#include "engine/core/Color.h"
#include "game/foundation/config/BaseStaticConditionData.h"

namespace Tidewell {

// Where the popup puts its crystals badge.
enum class InappSpecialOfferLayoutId { CrystalsTopLeft = 0, CrystalsTopRight = 1, CrystalsBottomLeft = 2 };
ENUM_NAMES(InappSpecialOfferLayoutId, CrystalsTopLeft, CrystalsTopRight, CrystalsBottomLeft)

// How one special offer looks and when it runs. Its rewards are the payouts of its product in InAppConfig.
struct InappSpecialOfferConfigData {
  DECLARE_FIELDS(InappSpecialOfferConfigData);
  std::string ProductName;
  std::unique_ptr<BaseStaticConditionData> Condition;
  float LifeTimeHours = 24;
  float CooldownHours = 24;
  InappSpecialOfferLayoutId LayoutId = InappSpecialOfferLayoutId::CrystalsTopLeft;
  std::string PopupTitle;
  int PopupBonusPercent = 0;
  std::string HudButtonBackground;
  std::string HudButtonIcon;
  std::string BackgroundImage;
  std::string MainImage;
  std::string RaysImage;
  Color RaysColor;
  Color BackgroundTopPatternColor;
  Color BackgroundBottomPatternColor;
};

struct InappSpecialOffersConfig {
  FIELDS(InappSpecialOffersConfig) { CONFIG_FIELD(SpecialOffersData); }
  // The save names an offer by its index, so add new ones at the end.
  std::vector<InappSpecialOfferConfigData> SpecialOffersData;
};

}  // namespace Tidewell
