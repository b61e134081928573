#include "game/mall/popups/BuyShopPopup.h"

#include "engine/core/Rounding.h"
#include "engine/ui/widgets/Box.h"
#include "engine/ui/widgets/Image.h"
#include "engine/ui/widgets/Label.h"
#include "engine/ui/widgets/Toggle.h"
#include "framework/services/audio/AudioService.h"
#include "game/foundation/bridges/SoundKeys.h"
#include "game/foundation/config/ProductsConfig.h"
#include "game/mall/config/MallShopsConfig.h"
#include "game/mall/config/OldMallConfigsProviderService.h"
#include "game/mall/saves/OldPlayerProgressProfile.h"

namespace Tidewell {

void ShopPreview::DescribeFields(FieldList<ShopPreview>& f) {
  FIELD(_previewToggle).Required();
  FIELD(_buyButton).Required();
  FIELD(_shopPreview).Required();
  FIELD(_titleBadge).Required();
  FIELD(_titleBackground).Required().Tip("takes the shop's colour");
  FIELD(_shopTitle).Required();
  FIELD(_goods).Required();
  FIELD(_goodsFormat).Tip("{0}: pictures of the goods, {1}: the price of one");
}

void ShopPreview::Initialize(const ShopConfigModel& shopToShow, const ShopBuyPreviewModel& previewModel) {
  _shop = &shopToShow;
  _shopPreview->SetIcon(previewModel.Icon);
  _titleBadge->SetIcon(previewModel.HeaderBadge);
  _titleBackground->SetColor(previewModel.HeaderColor);
  _shopTitle->SetText(previewModel.Title);
  _clicks = _buyButton->Clicked().Subscribe([this] { _rxBuyClickedCallback.Send(_shop); });
  Owner().SetActive(true);
}

void ShopPreview::ShowGoods(const ProductsConfig& productsConfig, BuyShopZoneId zoneId) {
  const Decimal coefficient = productsConfig.GetProductCostCoefficientByShopZone(zoneId);
  std::string pictures;
  int price = 0;
  for (const std::string& id : _shop->PossibleProducts) {
    const ProductInfo* product = productsConfig.TryGetProductInfoById(id);
    if (!product) continue;
    pictures += Format("<icon=\"{0}\">", product->Icon);
    price = std::max(price, Round::HalfAwayFromZero(Decimal(product->Cost) * coefficient));
  }
  _goods->SetText(_goodsFormat, pictures, price);
}

ShopTypes ShopPreview::ShopType() const { return _shop->Type; }

const Property<bool>& ShopPreview::RxIsSelected() const { return _previewToggle->IsOn(); }

void BuyShopPopup::Construct(Container& container, OldMallConfigsProviderService& mallConfigsProvider,
                             OldPlayerProgressProfile& progressProfile, AudioService& audioService) {
  _container = &container;
  _shopsConfig = &mallConfigsProvider.ShopsConfig();
  _productsConfig = &mallConfigsProvider.ProductsConfig();
  _progressProfile = &progressProfile;
  _audioService = &audioService;
}

void BuyShopPopup::Initialize(glm::vec3 shopPreviewPosition, glm::quat shopPreviewRotation,
                              SceneObject& shopPreviewParent, BuyShopZoneId zoneId) {
  _shopPreviewPosition = shopPreviewPosition;
  _shopPreviewRotation = shopPreviewRotation;
  _shopPreviewParent = &shopPreviewParent;
  _zoneId = zoneId;
}

void BuyShopPopup::Initialize() {
  PopupOf::Initialize();
  _currentSelectedShopPreview = ShopTypes::None;
  auto tile = _shopPreviews.begin();
  for (const ShopConfigModel* shop : GetShopsToBuy()) {
    if (tile == _shopPreviews.end()) break;
    if (const ShopBuyPreviewModel* previewModel = _shopsConfig->TryGetShopPreviewByType(shop->Type))
      Offer(**tile++, *shop, *previewModel);
  }
}

void BuyShopPopup::DeInitialize() {
  for (const auto& [type, preview] : std::exchange(_shopPreviewInstances, {})) {
    if (!preview) continue;
    preview->SetActive(false);
    preview->Destroy();
  }
  _buttonsDisposables.Clear();
  PopupOf::DeInitialize();
}

void BuyShopPopup::HideByCloseButton() { ChooseShop(nullptr); }

std::vector<const ShopConfigModel*> BuyShopPopup::GetShopsToBuy() const {
  std::vector<const ShopConfigModel*> shops = _shopsConfig->Shops();
  std::erase_if(shops, [this](const ShopConfigModel* shop) {
    return std::ranges::count(_progressProfile->CurrentBuiltShops, shop->Type, &ShopProgressModel::ShopType) > 0;
  });
  // None is allowed only if a save has one of this zone's shops in another zone. The paid plot must not stay empty.
  const auto isForbidden = [this](const ShopConfigModel* shop) {
    return std::ranges::count(shop->AllowedZoneIds, _zoneId) == 0;
  };
  if (!std::ranges::all_of(shops, isForbidden)) std::erase_if(shops, isForbidden);
  return shops;
}

void BuyShopPopup::Offer(ShopPreview& tile, const ShopConfigModel& shop, const ShopBuyPreviewModel& previewModel) {
  _shopPreviewInstances[shop.Type] = previewModel.PreviewPrefab.Instantiate(
      *_container, _shopPreviewParent.Get(), Place{_shopPreviewPosition, _shopPreviewRotation}, false);
  tile.Initialize(shop, previewModel);
  tile.ShowGoods(*_productsConfig, _zoneId);
  _buttonsDisposables += tile.RxBuyClicked().Subscribe([this](const ShopConfigModel* chosen) { ChooseShop(chosen); });
  _buttonsDisposables += tile.RxIsSelected().Subscribe([this, type = tile.ShopType()](bool isSelected) {
    if (isSelected) ShowShopPreview(type);
  });
}

void BuyShopPopup::ShowShopPreview(ShopTypes type) {
  const ShopTypes previous = std::exchange(_currentSelectedShopPreview, type);
  if (previous == type) return;
  if (previous != ShopTypes::None) _audioService->PlaySound(CommonSounds::DefaultClick);
  for (const auto& [each, preview] : _shopPreviewInstances) {
    if (preview) preview->SetActive(each == type);
  }
}

void BuyShopPopup::ChooseShop(const ShopConfigModel* shop) {
  // A tap while the popup hides must not change the choice.
  if (IsHiddenOrHiding(State())) return;
  _audioService->PlaySound(UiSounds::WindowClose);
  HideWithResult(shop);
}

}  // namespace Tidewell
