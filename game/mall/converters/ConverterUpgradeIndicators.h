#pragma once
#include "game/Game.h"

// The badges above the warehouse's converters. Their icons are model names.
namespace Engine {
class Image;
}

namespace Tidewell {

class DefaultProductConverterUpgradeController;
class PackingTableManager;

// Shown while the converter's next level can be bought.
class ProductsConverterUpgradeIndicatorView : public Component, public IDisposable {
 public:
  DECLARE_FIELDS(ProductsConverterUpgradeIndicatorView);
  void Initialize(DefaultProductConverterUpgradeController& controller);
  void SetForceHide(bool forceHide);
  void Dispose() override;

 private:
  void UpdateView();

  Link<SceneObject> _notificationRoot;
  Link<Image> _notificationIcon;
  std::string _defaultLevelNotification;
  std::string _keyLevelNotification;
  const DefaultProductConverterUpgradeController* _upgradeController = nullptr;
  Subscription _canUpgradeDisposable;
  bool _forceHide = false;
};

// Shown while the table's next level, or else its manager's, can be bought.
class PackingTableConverterUpgradeIndicatorView : public Component, public IDisposable {
 public:
  DECLARE_FIELDS(PackingTableConverterUpgradeIndicatorView);
  // Both must stay alive until Dispose.
  void Initialize(DefaultProductConverterUpgradeController& controller, PackingTableManager& manager);
  void UpdateView();
  void SetForceHide(bool forceHide);
  void Dispose() override;

 private:
  Link<SceneObject> _notificationRoot;
  Link<Image> _notificationIcon;
  std::string _upgradeLevelNotification;
  std::string _upgradeKeyLevelNotification;
  std::string _shopManagerUpgradeIndication;
  std::string _shopManagerAvailableApplyCardIndication;
  Subscriptions _subscriptions;
  const DefaultProductConverterUpgradeController* _upgradeController = nullptr;
  const PackingTableManager* _packingTableManager = nullptr;
  bool _forceHide = false;
};

}  // namespace Tidewell
