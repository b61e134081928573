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
  DECLARE_FIELDS(ShopLevelUpgradeIndicatorView);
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
  Subscription _canUpgradeDisposable;
  bool _forceHide = false;
};

// A view and the model to put in it.
struct RendererMeshInfo {
  DECLARE_FIELDS(RendererMeshInfo);
  Link<ModelView> Renderer;
  std::string Mesh;
};
// A ModelView draws both kinds of model.
using SkinnedRendererMeshInfo = RendererMeshInfo;

// The models that a shop changes to when it completes one range of levels.
struct ShopLevelRangeVisualUpgrade {
  FIELDS(ShopLevelRangeVisualUpgrade) {
    CONFIG_FIELD(MeshInfo);
    CONFIG_FIELD(SkinnedMeshInfo);
  }
  std::vector<RendererMeshInfo> MeshInfo;
  std::vector<SkinnedRendererMeshInfo> SkinnedMeshInfo;

  void ActivateVisualUpgrades() const;
};

}  // namespace Tidewell
