#include "game/farm/purchase/BasePurchaseArea.h"

#include "engine/core/Failure.h"
#include "engine/motion/Particles.h"
#include "framework/core/saves/CommonProfile.h"
#include "framework/core/util/CoreLogger.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "framework/services/audio/AudioService.h"
#include "framework/services/audio/ScopedSound.h"
#include "game/ads/GameAdsBridge.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"
#include "game/economy/currency/CurrencyDrain.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/farm/level/PlayerProgressProfile.h"
#include "game/farm/purchase/PurchasableObjectBlockersHelper.h"
#include "game/farm/purchase/PurchasableObjectsConfig.h"
#include "game/farm/purchase/PurchaseAreaIndicator.h"
#include "game/farm/purchase/PurchaseAreaServicesLocator.h"
#include "game/foundation/analytics/AnalyticsEvents.h"
#include "game/foundation/analytics/AnalyticsWords.h"
#include "game/foundation/bridges/FeedbackSounds.h"
#include "game/foundation/bridges/VibrationBridge.h"
#include "game/interactive/purchase/GlobalPurchaseAreaBoughtObservable.h"
#include "game/interactive/purchase/GrowInAnimation.h"
#include "game/interactive/purchase/PurchaseAreasRegister.h"

namespace Tidewell {

namespace {

// Takes only the parts that the price has now: a saved part that it has lost would be owed, but never shown. Of a new
// part no more is owed than was left in all, so that an update doesn't ask again for what is paid.
template <class Key>
void RestoreAmounts(OrderedMap<Key, int>& price, const OrderedMap<Key, int>& saved) {
  if (saved.IsEmpty()) return;
  std::int64_t left = 0;
  for (const auto& [key, amount] : saved) left += amount;
  for (auto& [key, amount] : price) {
    const int* remaining = saved.Find(key);
    amount = remaining ? *remaining : static_cast<int>(std::min<std::int64_t>(amount, left));
  }
}

}  // namespace

void BasePurchaseArea::DescribeFields(FieldList<BasePurchaseArea>& f) {
  FIELD(_purchasableObjectId).Required().Tip("id in PurchasableObjectsConfig, such as Farm1/Well");
  FIELD(_areaConfig);
  FIELD(_areaIndicator);
  FIELD(_productsFlyPoint).Tip("target of the products paid as part of the price");
  FIELD(_playerTrigger);
  FIELD(_blockedStateObject).Tip("scenery that stands here until the area is for sale");
  FIELD(_activePurchasingStateObject).Tip("active while for sale");
  FIELD(_completedPurchaseStateObject).Tip("active once bought");
  FIELD(_completedPurchaseParticlesObject);
  FIELD(_moneyParticles).Tip("banknote particles that fly from the player to this area");
}

SceneObject& BasePurchaseArea::AreaIndicator() const { return _areaIndicator->Owner(); }

// ---- states

void BasePurchaseArea::Initialize(const PurchaseAreaServicesLocator& servicesLocator, float priceCoef,
                                  GalleryType galleryType) {
  _servicesLocator = &servicesLocator;
  _galleryType = galleryType;
  if (servicesLocator.ProgressProfile->RxBoughtObjects.Contains(_purchasableObjectId))
    return SetCompletedPurchaseState();
  _config = servicesLocator.PurchasableObjectsConfig->GetPurchasableObjectData(_purchasableObjectId);
  if (!_config) {
    CoreLogger::LogError("BasePurchaseArea", "Nothing is sold as " + _purchasableObjectId + "; see " + Owner().Path());
    return ShowState(false, false);
  }
  _costData.emplace(_config->CostData, priceCoef);
  _initialPos = Owner().Position();
  if (servicesLocator.PurchasableObjectBlockersHelper->IsObjectBlocked(*_config))
    SetBlockedState();
  else
    SetActivePurchasingState();
}

void BasePurchaseArea::SetBlockedState() {
  ShowState(false, false);
  _servicesLocator->PurchasableObjectBlockersHelper->WaitForBlockersToComplete(*_config,
                                                                               [area = Weak<BasePurchaseArea>(this)] {
                                                                                 if (area) area->Open();
                                                                               });
}

void BasePurchaseArea::Open() {
  SetActivePurchasingState();
  GrowInAnimation::Play(_isPurchased ? *_completedPurchaseStateObject : *_activePurchasingStateObject);
}

void BasePurchaseArea::SetActivePurchasingState() {
  if (_costData->IsCostZero()) return OnAreaBoughtSilent();
  auto& progress = _servicesLocator->ProgressProfile->ObjectsPurchaseProgress;
  PurchaseAreaProfileData remaining(*_costData);
  if (const auto* saved = progress.Find(_purchasableObjectId)) {
    RestoreAmounts(remaining.CurrentCurrencyCosts, saved->CurrentCurrencyCosts);
    RestoreAmounts(remaining.CurrentProductsCost, saved->CurrentProductsCost);
  }
  progress.Set(_purchasableObjectId, std::move(remaining));
  _profileData = progress.Find(_purchasableObjectId);
  ShowState(true, false);
  _areaIndicator->Initialize(*_profileData, *_costData);
}

void BasePurchaseArea::SetCompletedPurchaseState() { ShowState(false, true); }

void BasePurchaseArea::ShowState(bool isForSale, bool isPurchased) {
  if (_blockedStateObject) _blockedStateObject->SetActive(!isForSale && !isPurchased);
  _activePurchasingStateObject->SetActive(isForSale);
  _completedPurchaseStateObject->SetActive(isPurchased);
  _playerEntered.Dispose();
  if (isForSale) {
    _playerEntered = _playerTrigger->PlayerEnteredTrigger().Subscribe([this](const PlayerVisit& visit) {
      StartWithdrawMoneyAsync(Ref<PlayerCharacter>(visit.Player), visit.Token).Forget();
    });
    _servicesLocator->PurchaseAreasRegister->RegisterActivatePurchasing(*this);
  } else {
    _servicesLocator->PurchaseAreasRegister->UnregisterActivatePurchasing(*this);
  }
  _isPurchased = isPurchased;  // set last: subscribers initialize the sold object
}

// ---- payment

Task<> BasePurchaseArea::StartWithdrawMoneyAsync(Ref<PlayerCharacter> player, CancellationToken token) {
  _servicesLocator->VibrationBridge->PerformVibration(VibrationPlacement::GrabAndSpendMoney);
  if (co_await WithdrawProcessAsync(player, token) && !token.IsCancelled()) OnAreaBought();
}

Task<bool> BasePurchaseArea::WithdrawProcessAsync(Ref<PlayerCharacter> player, CancellationToken token) {
  const Ref<BaseProductsHolder> productsHolder(&player->ProductsHolder());
  if (!CanWithdrawAnyResource(*productsHolder)) co_return _profileData->IsCostZero();
  ScopedSound sound(*_servicesLocator->AudioService, MoneySpentSounds());

  std::vector<Task<>> payments;
  for (auto& [currency, amount] : _profileData->CurrentCurrencyCosts)
    payments.push_back(WithdrawCurrencyAsync(player, currency, token));
  co_await WhenAll(std::move(payments));
  if (_moneyParticles) _moneyParticles->Stop();
  if (!token.IsCancelled()) {
    payments.clear();
    for (auto& [product, amount] : _profileData->CurrentProductsCost)
      payments.push_back(WithdrawProductAsync(productsHolder, product, token));
    co_await WhenAll(std::move(payments));
  }

  sound.Release();
  if (_profileData && _profileData->IsCostZero()) co_return true;  // the sound isn't a loop and plays to its end
  co_await _servicesLocator->AudioService->StopSound(MoneySpentSounds());
  co_return false;
}

bool BasePurchaseArea::CanWithdrawAnyResource(const BaseProductsHolder& productsHolder) const {
  for (auto& [currency, amount] : _profileData->CurrentCurrencyCosts)
    if (_servicesLocator->CurrencyStorage->GetSpendableValue(currency) > 0) return true;
  for (auto& [product, amount] : _profileData->CurrentProductsCost)
    if (productsHolder.HasProduct(product)) return true;
  return false;
}

bool BasePurchaseArea::CanBePaid() const {
  return _profileData && std::ranges::all_of(_profileData->CurrentCurrencyCosts, [this](const auto& cost) {
           // Without the money that is being paid, by which the price has fallen already.
           return _servicesLocator->CurrencyStorage->HasEnoughCurrency(cost.first, cost.second);
         });
}

Task<> BasePurchaseArea::WithdrawCurrencyAsync(Ref<PlayerCharacter> player, ConsumableCurrencyTypes currency,
                                               CancellationToken token) {
  int& price = *_profileData->CurrentCurrencyCosts.Find(currency);
  CurrencyDrain drain(*_servicesLocator->CurrencyStorage, currency, price, _areaConfig->PaymentTime,
                      GetMoneyOperationInfo());
  if (!drain.IsOver()) ShowMoneyFlying(*player);
  for (; !drain.IsOver() && !token.IsCancelled(); co_await NextFrame())
    if (drain.Flow(Time::Delta()) > 0) _areaIndicator->UpdateView();
  drain.Finish();
  _areaIndicator->UpdateView();
}

Task<> BasePurchaseArea::WithdrawProductAsync(Ref<BaseProductsHolder> productsHolder, std::string productId,
                                              CancellationToken token) {
  int& price = *_profileData->CurrentProductsCost.Find(productId);
  int held = productsHolder->GetCountProducts(productId);
  // In this order: once the player has left, another visit may complete the purchase and destroy the price.
  while (!token.IsCancelled() && price > 0 && held-- > 0 && productsHolder->HasProduct(productId)) {
    --price;
    co_await productsHolder->RemoveProductAsync(productId, _productsFlyPoint->Position(), token,
                                                BaseProductsHolder::Receipt::AtOnce);
    if (_profileData) _areaIndicator->UpdateView();
    co_await NextFrame();
  }
}

void BasePurchaseArea::ShowMoneyFlying(const PlayerCharacter& player) {
  if (!_moneyParticles) return;
  _moneyParticles->SetOffset(
      _moneyParticles->Owner().ToLocal(player.Owner().Position() + glm::vec3(0, PocketHeight, 0)));
  _moneyParticles->Play();
}

// ---- completion

void BasePurchaseArea::OnAreaBought() {
  AddToBoughtObjects();
  _servicesLocator->AdsBridge->ShowInter({.Origin = AdsOrigins::BOUGHT_ZONE, .Item = _purchasableObjectId});
  _servicesLocator->GlobalBoughtObservable->InvokePurchaseAreBoughtEvent();
  // The price is paid, so the object must come whatever fails here.
  Attempt("the effects of a purchase", [this] {
    _completedPurchaseParticlesObject->Owner().SetActive(true);
    _completedPurchaseParticlesObject->Play();
    _servicesLocator->AudioService->PlaySound(FeedbackSounds::Building);
  });
  SetCompletedPurchaseState();
  GrowInAnimation::Play(*_completedPurchaseStateObject);
  SendAreaBoughtAnalytics();
}

void BasePurchaseArea::OnAreaBoughtSilent() {
  AddToBoughtObjects();
  SetCompletedPurchaseState();
}

void BasePurchaseArea::AddToBoughtObjects() {
  _profileData = nullptr;
  _servicesLocator->ProgressProfile->ObjectsPurchaseProgress.Remove(_purchasableObjectId);
  _servicesLocator->ProgressProfile->RxBoughtObjects.Add(_purchasableObjectId);
}

MoneyOperationMetaInfoModel BasePurchaseArea::GetMoneyOperationInfo() const {
  return {"Buy object", _purchasableObjectId, _initialPos};
}

void BasePurchaseArea::SendAreaBoughtAnalytics() const {
  _servicesLocator->AnalyticsService->LogEvent(BuildingInstallEvent(
      EnumName(_galleryType), _purchasableObjectId, _initialPos, _servicesLocator->CommonProfile->LevelNumber()));
}

}  // namespace Tidewell
