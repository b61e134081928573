#pragma once
#include "engine/world/Template.h"
#include "game/goals/showme/CollectBuffsShowMeStrategy.h"

namespace Tidewell {

// The settings of the modes' strategies. Each strategy knows its own as `Config`.

// For the strategies that show a staff room.
struct StaffShowMeConfig {
  FIELDS(StaffShowMeConfig) {
    CONFIG_FIELD(CameraDistance).Range(1, 1000);
    CONFIG_FIELD(StaffAreaHighlightVfxTemplate).Required();
    CONFIG_FIELD(MessageWhenShowMeUnavailable).Required();
  }
  float CameraDistance = 34;
  TemplateRef<SceneObject> StaffAreaHighlightVfxTemplate;
  std::string MessageWhenShowMeUnavailable;
};

// The effect is an interface template.
struct UpgradePlayerCharacterShowMeConfig {
  FIELDS(UpgradePlayerCharacterShowMeConfig) {
    CONFIG_FIELD(MessageWhenShowMeUnavailable).Required();
    CONFIG_FIELD(DurationShowHighlight).Range(0, 60).Tip("seconds");
    CONFIG_FIELD(VfxTemplate).Required();
  }
  std::string MessageWhenShowMeUnavailable;
  float DurationShowHighlight = 2;
  TemplateRef<SceneObject> VfxTemplate;
};

// One message for Money, one for Meta.
struct CurrencyAccumulatedShowMeConfig {
  FIELDS(CurrencyAccumulatedShowMeConfig) {
    CONFIG_FIELD(CameraDistance).Range(1, 1000);
    CONFIG_FIELD(SoftCurrencyMessageWhenShowMeUnavailable).Required();
    CONFIG_FIELD(MetaCurrencyMessageWhenShowMeUnavailable).Required();
    CONFIG_FIELD(CashboxAreaHighlightVfxTemplate).Required();
  }
  float CameraDistance = 34;
  std::string SoftCurrencyMessageWhenShowMeUnavailable;
  std::string MetaCurrencyMessageWhenShowMeUnavailable;
  TemplateRef<SceneObject> CashboxAreaHighlightVfxTemplate;
};

// Only its message is used.
struct ClientsServedShowMeConfig {
  FIELDS(ClientsServedShowMeConfig) {
    CONFIG_FIELD(MessageWhenShowMeUnavailable).Required();
    CONFIG_FIELD(CameraDistance).Range(1, 1000);
    CONFIG_FIELD(VfxTemplate).Required();
    CONFIG_FIELD(VfxOffset);
  }
  std::string MessageWhenShowMeUnavailable;
  float CameraDistance = 34;
  TemplateRef<SceneObject> VfxTemplate;
  glm::vec3 VfxOffset{0};
};

// The message is for a shop that is not built yet.
struct FullyBuildingShopShowMeConfig {
  FIELDS(FullyBuildingShopShowMeConfig) {
    CONFIG_FIELD(MessageWhenShowMeUnavailable).Required();
    CONFIG_FIELD(CameraDistance).Range(1, 1000);
    CONFIG_FIELD(VfxTemplate).Required();
  }
  std::string MessageWhenShowMeUnavailable;
  float CameraDistance = 34;
  TemplateRef<SceneObject> VfxTemplate;
};

// One message for a shop that is not built, one for a shop that is not complete.
struct ShopLevelRangeShowMeConfig {
  FIELDS(ShopLevelRangeShowMeConfig) {
    CONFIG_FIELD(CameraDistance).Range(1, 1000);
    CONFIG_FIELD(StaffAreaHighlightVfxTemplate).Required();
    CONFIG_FIELD(MessageWhenShopDontBuild).Required();
    CONFIG_FIELD(MessageWhenShopDontFullCompleted).Required();
  }
  float CameraDistance = 34;
  TemplateRef<SceneObject> StaffAreaHighlightVfxTemplate;
  std::string MessageWhenShopDontBuild;
  std::string MessageWhenShopDontFullCompleted;
};

// Settings of the show-me feature and of its strategies.
struct GoalsShowMeConfig {
  DECLARE_FIELDS(GoalsShowMeConfig);
  float DurationHoldFollowCamerasInSeconds = 1.5f;
  float DurationShowMessageInSeconds = 3;
  Tidewell::StaffShowMeConfig UpgradeStaffConfig;
  Tidewell::UpgradePlayerCharacterShowMeConfig UpgradePlayerCharacterConfig;
  Tidewell::CurrencyAccumulatedShowMeConfig CurrencyAccumulatedShowMeConfig;
  CollectBuffsShowMeStrategy::Config CollectBuffsShowMeConfig;
  Tidewell::ClientsServedShowMeConfig ClientsServedShowMeConfig;
  Tidewell::StaffShowMeConfig AnyManagersLevelStaffShowMeConfig;
  Tidewell::FullyBuildingShopShowMeConfig FullyBuildingShopShowMeConfig;
  Tidewell::ShopLevelRangeShowMeConfig ShopLevelRangeShowMeConfig;

  // How long the camera stays on the target.
  TimeSpan DurationHoldFollowCameras() const { return TimeSpan::FromSeconds(DurationHoldFollowCamerasInSeconds); }
  // Not applied by the popups: ShowMeMessageView hides at the next touch.
  TimeSpan DurationShowMessage() const { return TimeSpan::FromSeconds(DurationShowMessageInSeconds); }
};

}  // namespace Tidewell
