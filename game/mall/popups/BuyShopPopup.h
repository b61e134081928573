#pragma once
#include "framework/ui/Popup.h"
#include "game/Game.h"
#include "game/foundation/ids/ShopTypes.h"

namespace Engine {
class Box;
class Image;
class Label;
class Toggle;
}  // namespace Engine

namespace Zolt::Core {
class AudioService;
}

namespace Tidewell {

struct MallShopsConfig;
class OldMallConfigsProviderService;
class OldPlayerProgressProfile;
class ProductsConfig;
struct ShopBuyPreviewModel;
struct ShopConfigModel;

// One shop on offer in BuyShopPopup. Inactive until it is initialized.
class ShopPreview : public Component {
 public:
  DECLARE_FIELDS(ShopPreview);

  void Initialize(const ShopConfigModel& shopToShow, const ShopBuyPreviewModel& previewModel);
  // Says what the shop sells, and what visitors pay for one piece in `zoneId`.
  void ShowGoods(const ProductsConfig& productsConfig, BuyShopZoneId zoneId);

  ShopTypes ShopType() const;
  const Subject<const ShopConfigModel*>& RxBuyClicked() const { return _rxBuyClickedCallback; }
  const Property<bool>& RxIsSelected() const;

 private:
  Link<Toggle> _previewToggle;
  Link<Button> _buyButton;
  Link<Image> _shopPreview;
  Link<Image> _titleBadge;
  Link<Box> _titleBackground;
  Link<Label> _shopTitle;
  Link<Label> _goods;
  std::string _goodsFormat;

  const ShopConfigModel* _shop = nullptr;
  Subject<const ShopConfigModel*> _rxBuyClickedCallback;
  Subscription _clicks;
};

// Lets the player choose the shop for a paid plot, and shows a model of the selected one on the plot. The result points
// into the configuration; it is null if the popup was closed without a choice.
class BuyShopPopup : public PopupOf<const ShopConfigModel*> {
 public:
  FIELDS(BuyShopPopup) {
    f.Base<Panel>();
    FIELD(_shopPreviews).Tip("at most this many shops are offered");
  }

  void Construct(Container& container, OldMallConfigsProviderService& mallConfigsProvider,
                 OldPlayerProgressProfile& progressProfile, AudioService& audioService);
  // Call before showing. Position and rotation are in world space.
  void Initialize(glm::vec3 shopPreviewPosition, glm::quat shopPreviewRotation, SceneObject& shopPreviewParent,
                  BuyShopZoneId zoneId);

 protected:
  void Initialize() override;
  void DeInitialize() override;
  void HideByCloseButton() override;

 private:
  std::vector<const ShopConfigModel*> GetShopsToBuy() const;
  void Offer(ShopPreview& tile, const ShopConfigModel& shop, const ShopBuyPreviewModel& previewModel);
  void ShowShopPreview(ShopTypes type);
  void ChooseShop(const ShopConfigModel* shop);

  std::vector<Link<ShopPreview>> _shopPreviews;

  Container* _container = nullptr;
  const MallShopsConfig* _shopsConfig = nullptr;
  const ProductsConfig* _productsConfig = nullptr;
  const OldPlayerProgressProfile* _progressProfile = nullptr;
  AudioService* _audioService = nullptr;
  glm::vec3 _shopPreviewPosition{0};
  glm::quat _shopPreviewRotation{1, 0, 0, 0};
  Weak<SceneObject> _shopPreviewParent;
  BuyShopZoneId _zoneId = BuyShopZoneId::None;
  ShopTypes _currentSelectedShopPreview = ShopTypes::None;
  std::map<ShopTypes, Weak<SceneObject>> _shopPreviewInstances;
  Subscriptions _buttonsDisposables;
};

}  // namespace Tidewell
