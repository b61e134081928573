#pragma once
#include "game/Game.h"

// How the level of a shop shows in the world.
namespace Engine {
class Image;
class ModelView;
}  // namespace Engine

namespace Tidewell {

struct IShopLevelStateProvider;

// The marker above a shop or the warehouse, shown while its next level can be bought.
class ShopLevelUpgradeIndicatorView : public Component, public IDisposable {
 public:
  FIELDS(ShopLevelUpgradeIndicatorView);
  // `provider` must stay alive until Dispose.
  void Initialize(const IShopLevelStateProvider& provider);
  void SetForceHide(bool forceHide);
  void Dispose() override;

 private:
  void Refresh();

  Link<SceneObject> _notificationRoot;
  Link<Image> _notificationIcon;
  std::string _defaultLevelNotification;
  std::string _keyLevelNotification;
  const IShopLevelStateProvider* _shopLevelStateProvider = nullptr;
  Subscription _canUpgradeSubscription;
  bool _forceHide = false;
};

// A view and the model to put in it.
class RendererMeshInfo {
 public:
  FIELDS(RendererMeshInfo);
  ModelView* Renderer() const { return _renderer.Get(); }
  const std::string& Mesh() const { return _mesh; }

 private:
  Link<ModelView> _renderer;
  std::string _mesh;
};
// A ModelView draws both kinds of model.
using SkinnedRendererMeshInfo = RendererMeshInfo;

// The models that a shop changes to when it completes one range of levels.
class ShopLevelRangeVisualUpgrade {
 public:
  FIELDS(ShopLevelRangeVisualUpgrade);
  void ActivateVisualUpgrades() const;

 private:
  std::vector<RendererMeshInfo> _meshInfo;
  std::vector<SkinnedRendererMeshInfo> _skinnedMeshInfo;
};

}  // namespace Tidewell
