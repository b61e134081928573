#pragma once
#include "engine/data/ConfigRef.h"
#include "framework/ui/Popup.h"
#include "game/foundation/config/CurrencyViewsConfig.h"
#include "game/foundation/ids/BuffType.h"

namespace Engine {
class Button;
class Image;
class Label;
}  // namespace Engine

namespace Zolt::Core {
class AdsService;
class AudioService;
}  // namespace Zolt::Core

namespace Tidewell {

struct ConcreteBuffConfigModel;
class CurrencyStorage;

enum class BuffActivationPopupResult { None = 0, Close = 1, ActivateWithAds = 2, ActivateWithHardCurrency = 3 };
ENUM_NAMES(BuffActivationPopupResult, None, Close, ActivateWithAds, ActivateWithHardCurrency)

struct BuffActivationPopupResultExtension {
  // Throws std::out_of_range for a result that activates nothing.
  static std::string ToAnalyticsString(BuffActivationPopupResult result);
};

// Offers one boost for rewarded advertisements or for a currency, and takes the payment. Call Initialize(config), then
// ShowAndWaitForResult(). Advertisements watched towards a price of several are counted in CurrencyStorage under the
// type's name. Presses are ignored while a payment is pending and once the popup is closing.
class BaseBuffPopup : public PopupOf<BuffActivationPopupResult> {
 public:
  DECLARE_FIELDS(BaseBuffPopup);
  void Construct(AdsService& adsService, CurrencyStorage& currencyStorage, AudioService& audioService);

  // `config` must outlive the popup.
  void Initialize(const ConcreteBuffConfigModel& config);
  // Sends the kind of payment as soon as it is taken, before the popup starts to hide.
  const Subject<BuffActivationPopupResult>& RxPaid() const { return _rxPaid; }
  virtual Tidewell::BuffType BuffType() const = 0;

 protected:
  using PopupOf::Initialize;
  void DeInitialize() override;
  void HideByCloseButton() override;
  // The number shown as the power: by default the factor in percent, rounded towards zero.
  virtual int GetBuffPower() const;

 private:
  Task<> OnAdsButtonClicked();
  Task<> OnCurrencyButtonClicked();
  // Empty if the press must be ignored. Further presses are ignored while the returned guard lives.
  Subscription TryBeginPayment();
  void HideAsPaid(BuffActivationPopupResult payment);
  void ConfigureAdsText();
  void ConfigureCurrencyCost();

  Link<Button> _adsButton;
  Link<Button> _currencyButton;
  Link<Label> _buffPowerText;
  std::string _buffPowerTextFormat = "{0}";
  bool _hasDuration = false;
  Link<Label> _durationText;
  std::string _durationTextFormat = "{0}";
  Link<SceneObject> _durationRoot;
  Link<Label> _currencyCost;
  Link<Image> _currencyIcon;
  ConfigRef<CurrencyViewsConfig> _currencyViewsConfig;
  Link<Label> _adsText;
  std::string _singleAdText;
  std::string _multiplyAdText = "{0}/{1}";

  AdsService* _adsService = nullptr;
  CurrencyStorage* _currencyStorage = nullptr;
  AudioService* _audioService = nullptr;
  const ConcreteBuffConfigModel* _buffConfigModel = nullptr;
  Subject<BuffActivationPopupResult> _rxPaid;
  Subscriptions _subscriptions;
  bool _isPaying = false;
};

}  // namespace Tidewell
