#pragma once
#include "engine/world/Template.h"
#include "game/Game.h"

// The settings of the modes' show-me strategies, each known to its strategy as `Config`.
namespace Tidewell {

// For the strategies that show a staff room.
class StaffShowMeConfig {
 public:
  FIELDS(StaffShowMeConfig);
  float CameraDistance() const { return _cameraDistance; }
  const TemplateRef<SceneObject>& StaffAreaHighlightVfxTemplate() const { return _staffAreaHighlightVfxTemplate; }
  const std::string& MessageWhenShowMeUnavailable() const { return _messageWhenShowMeUnavailable; }

 private:
  float _cameraDistance = 34;
  TemplateRef<SceneObject> _staffAreaHighlightVfxTemplate;
  std::string _messageWhenShowMeUnavailable;
};

// The effect is an interface template.
class UpgradePlayerCharacterShowMeConfig {
 public:
  FIELDS(UpgradePlayerCharacterShowMeConfig);
  const std::string& MessageWhenShowMeUnavailable() const { return _messageWhenShowMeUnavailable; }
  float DurationShowHighlight() const { return _durationShowHighlight; }
  const TemplateRef<SceneObject>& VfxTemplate() const { return _vfxTemplate; }

 private:
  std::string _messageWhenShowMeUnavailable;
  float _durationShowHighlight = 2;
  TemplateRef<SceneObject> _vfxTemplate;
};

// One message for Money, one for Meta.
class CurrencyAccumulatedShowMeConfig {
 public:
  FIELDS(CurrencyAccumulatedShowMeConfig);
  float CameraDistance() const { return _cameraDistance; }
  const std::string& SoftCurrencyMessageWhenShowMeUnavailable() const {
    return _softCurrencyMessageWhenShowMeUnavailable;
  }
  const std::string& MetaCurrencyMessageWhenShowMeUnavailable() const {
    return _metaCurrencyMessageWhenShowMeUnavailable;
  }
  const TemplateRef<SceneObject>& CashboxAreaHighlightVfxTemplate() const { return _cashboxAreaHighlightVfxTemplate; }

 private:
  float _cameraDistance = 34;
  std::string _softCurrencyMessageWhenShowMeUnavailable;
  std::string _metaCurrencyMessageWhenShowMeUnavailable;
  TemplateRef<SceneObject> _cashboxAreaHighlightVfxTemplate;
};

// Only its message is used.
class ClientsServedShowMeConfig {
 public:
  FIELDS(ClientsServedShowMeConfig);
  const std::string& MessageWhenShowMeUnavailable() const { return _messageWhenShowMeUnavailable; }
  float CameraDistance() const { return _cameraDistance; }
  const TemplateRef<SceneObject>& VfxTemplate() const { return _vfxTemplate; }
  glm::vec3 VfxOffset() const { return _vfxOffset; }

 private:
  std::string _messageWhenShowMeUnavailable;
  float _cameraDistance = 34;
  TemplateRef<SceneObject> _vfxTemplate;
  glm::vec3 _vfxOffset{0};
};

// The message is for a shop that is not built yet.
class FullyBuildingShopShowMeConfig {
 public:
  FIELDS(FullyBuildingShopShowMeConfig);
  const std::string& MessageWhenShowMeUnavailable() const { return _messageWhenShowMeUnavailable; }
  float CameraDistance() const { return _cameraDistance; }
  const TemplateRef<SceneObject>& VfxTemplate() const { return _vfxTemplate; }

 private:
  std::string _messageWhenShowMeUnavailable;
  float _cameraDistance = 34;
  TemplateRef<SceneObject> _vfxTemplate;
};

// One message for a shop that is not built, one for a shop that is not complete.
class ShopLevelRangeShowMeConfig {
 public:
  FIELDS(ShopLevelRangeShowMeConfig);
  float CameraDistance() const { return _cameraDistance; }
  const TemplateRef<SceneObject>& StaffAreaHighlightVfxTemplate() const { return _staffAreaHighlightVfxTemplate; }
  const std::string& MessageWhenShopDontBuild() const { return _messageWhenShopDontBuild; }
  const std::string& MessageWhenShopDontFullCompleted() const { return _messageWhenShopDontFullCompleted; }

 private:
  float _cameraDistance = 34;
  TemplateRef<SceneObject> _staffAreaHighlightVfxTemplate;
  std::string _messageWhenShopDontBuild;
  std::string _messageWhenShopDontFullCompleted;
};

}  // namespace Tidewell
