#pragma once
#include "engine/world/Template.h"
#include "game/Game.h"

namespace Engine {
class Image;
}

namespace Tidewell {

struct ManagerCardData;
class ShopManager;
class StaffManagementUpgrader;

// The figure of a hired manager.
class ShopManagerCharacter : public Component {
 public:
  void ShowPersonOf(const ManagerCardData& card);
};

// The bubble of a shop or of the warehouse that shows which staff or manager upgrade can be bought. It also places the
// manager's figure once the manager is hired.
class StaffUpgradeIndicatorView : public Component, public IDisposable {
 public:
  DECLARE_FIELDS(StaffUpgradeIndicatorView);
  void Construct(Container& container) { _container = &container; }

  // Both must stay alive until Dispose.
  void Initialize(ShopManager& shopManager, StaffManagementUpgrader& staffManagementUpgrader);
  void Dispose() override { _lifeCycleDisposable.Dispose(); }
  // Keeps the bubble hidden until it is called with false.
  void ForceHideNotification(bool isForceHide);

 private:
  void TryChangeStateShopManagerUpgradeIndication();
  void ShowManagerOnChangedParametersAffectedOnUpgrade();
  // Null if nothing can be bought.
  const std::string* ChooseIcon() const;

  Link<SceneObject> _notificationRoot;
  Link<Image> _notificationIcon;
  std::string _shopWorkerUpgradeIndication;
  std::string _shopWorkerAvailableAdditionWorkerIndication;
  std::string _shopManagerUpgradeIndication;
  std::string _shopManagerAvailableApplyCardIndication;
  TemplateRef<ShopManagerCharacter> _shopManagerCharacterPrefab;
  Link<SceneObject> _localShopManagerCharacterSpawnParent;
  Link<SceneObject> _localShopManagerCharacterPositionAndRotationRelativeParent;
  glm::vec3 _localShopManagerCharacterRotation{0};
  glm::vec3 _shopManagerCharacterLocalePosition{0};

  Container* _container = nullptr;
  Subscriptions _lifeCycleDisposable;
  ShopManager* _shopManager = nullptr;
  StaffManagementUpgrader* _staffManagementUpgrader = nullptr;
  bool _isForceHideNotification = false;
  bool _isSpawnedManager = false;
};

}  // namespace Tidewell
