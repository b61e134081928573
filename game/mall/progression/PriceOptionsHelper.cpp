#include "game/mall/progression/PriceOptionsHelper.h"

#include <stdexcept>

#include "framework/services/ads/AdsService.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/economy/currency/UpgradePayment.h"

namespace Tidewell {

void PriceOptionsHelper::Construct(CurrencyStorage& currencyStorage, AdsService& adsService) {
  _currencyStorage = &currencyStorage;
  _adsService = &adsService;
}

void PriceOptionsHelper::Initialize() {
  _resourceDisposable =
      _currencyStorage->RxCurrencyValueChanged().Subscribe([this] { _priceOptionsAvailabilityUpdated.Send(); });
  _adReadyDisposable =
      _adsService->IsRewardReady().Subscribe([this](bool) { _priceOptionsAvailabilityUpdated.Send(); });
}

void PriceOptionsHelper::Dispose() {
  _resourceDisposable.Dispose();
  _adReadyDisposable.Dispose();
  _priceOptionsAvailabilityUpdated.Dispose();
  _lifeCycleTokenSrc.Cancel();
}

bool PriceOptionsHelper::IsPriceOptionAvailable(const PriceOption& priceOption) const {
  switch (priceOption.Type) {
    case PriceOptionType::SoftCurrency:
      return _currencyStorage->HasEnoughCurrency(ConsumableCurrencyTypes::Money, priceOption.PriceValue);
    case PriceOptionType::HardCurrency:
      return _currencyStorage->HasEnoughCurrency(ConsumableCurrencyTypes::Crystals, priceOption.PriceValue);
    case PriceOptionType::RewardAd: return _adsService->IsRewardReady();
    case PriceOptionType::MetaCurrency: break;
  }
  return false;
}

int PriceOptionsHelper::GetRewardAdProgress(const std::string& rewardProgressId) const {
  return _currencyStorage->GetRewardProgressValue(rewardProgressId);
}

Task<bool> PriceOptionsHelper::WithdrawPriceOption(PriceOption priceOption, std::string rewardProgressId,
                                                   std::string origin, std::string item) {
  const int price = priceOption.PriceValue;
  const MoneyOperationMetaInfoModel operation(origin, item);
  switch (priceOption.Type) {
    case PriceOptionType::SoftCurrency:
      co_return co_await _currencyStorage->RemoveCurrencyAsync(ConsumableCurrencyTypes::Money, price, operation);
    case PriceOptionType::HardCurrency:
      co_return co_await _currencyStorage->RemoveCurrencyAsync(ConsumableCurrencyTypes::Crystals, price, operation);
    case PriceOptionType::RewardAd: co_return co_await ShowPriceOptionRewardedAd(price, rewardProgressId, origin, item);
    case PriceOptionType::MetaCurrency: break;
  }
  throw std::out_of_range("Cannot pay with the price option " + EnumName(priceOption.Type));
}

Task<bool> PriceOptionsHelper::ShowPriceOptionRewardedAd(int price, std::string rewardProgressId, std::string origin,
                                                         std::string item) {
  const auto result = co_await New<UpgradePayment>(*_currencyStorage, *_adsService)
                          ->PayWithAdvertisement(std::move(origin), std::move(item), std::move(rewardProgressId), price,
                                                 _lifeCycleTokenSrc.Token());
  co_return result == UpgradePayment::Result::Paid;
}

}  // namespace Tidewell
