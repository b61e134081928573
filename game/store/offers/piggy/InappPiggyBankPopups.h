/*
 * Declares the popup that offers the piggy bank, the popup that opens a bought one, and the
 * animation settings of the latter. Each popup receives its service in Construct and its content
 * in Configure. Neither changes the player's crystals or the saved bank: the first hands a tap to
 * its caller, and the second only displays an amount it was given.
 */
#pragma once
#include "engine/data/ConfigRef.h"
#include "engine/motion/Easing.h"
#include "framework/ui/Popup.h"
#include "game/Game.h"

namespace Engine {
class CanvasGroup;
class Label;
class ProgressBar;
}  // namespace Engine

namespace Zolt::Core {
class AudioService;
struct ProductConfigModel;
}  // namespace Zolt::Core

namespace Tidewell {

class ConfettiBurst;
struct InappPiggyBankConfig;
class ProductBuyer;

// Shows how full the bank is. Its buy button works only for a full bank.
class InappPiggyBankPopup : public PopupBase {
 public:
  DECLARE_FIELDS(InappPiggyBankPopup);
  void Construct(ProductBuyer& buyer) { _buyer = &buyer; }
  // Call once, before showing.
  void Configure(const InappPiggyBankConfig& config, const ProductConfigModel& product, int currentFill, int capacity,
                 std::function<void()> buyCallback);
  // The price request is handed the popup's own label, so it has to end with the popup.
  void Destroyed() override { _priceRequest.Cancel(); }

 private:
  Link<Label> _description;
  std::string _defaultDescription;
  std::string _piggyBankIsFullDescription;
  Link<Label> _bonusPercent;
  std::string _bonusPercentFormat = "+{0}%";
  Link<SceneObject> _piggyBankInProgressState;
  Link<SceneObject> _piggyBankInMaxState;
  Link<RectTransform> _progressPointer;
  Link<Label> _currentFill;
  Link<Label> _maxFill;
  Link<ProgressBar> _progressSlider;
  Link<Button> _buyButton;
  Link<Label> _priceLabel;

  // Used only to fill the price label. The purchase itself goes through the callback given to
  // Configure.
  ProductBuyer* _buyer = nullptr;
  CancellationSource _priceRequest;
};

// Durations are in seconds.
struct PiggyBankOpenAnimationConfig {
  DECLARE_FIELDS(PiggyBankOpenAnimationConfig);
  float PiggyBankStartScale = 0;
  float PiggyBankTargetScale = 1;
  float PiggyBankScaleDuration = 0;
  Ease PiggyBankScaleEase = Ease::Linear;
  // Added to the scale during the punch, one amount for each axis. The default of zero leaves the
  // bank's size unchanged.
  glm::vec3 PiggyBankOpenAddScale{0};
  float PiggyBankOpenDuration = 0;
  int PiggyBankOpenVibrato = 1;
  float PiggyBankOpenElasticity = 0;
  // By default the bank goes from opaque to transparent and the crystals the other way, so the
  // crystals take the bank's place.
  float PiggyBankStartAlpha = 1;
  float PiggyBankTargetAlpha = 0;
  float PiggyBankAlphaDuration = 0;
  Ease PiggyBankAlphaEase = Ease::Linear;
  float CrystalsStartScale = 0;
  float CrystalsTargetScale = 1;
  float CrystalsScaleDuration = 0;
  // A curve, unlike the other easings here, which pick an Ease value.
  Curve CrystalsScaleEase;
  float CrystalsStartAlpha = 0;
  float CrystalsTargetAlpha = 1;
  float CrystalsAlphaDuration = 0;
  Ease CrystalsAlphaEase = Ease::Linear;
};

// Follows the purchase: the bank grows into view, bursts at a tap and shows its crystals, which are granted already.
class InappPiggyBankOpenPopup : public PopupBase {
 public:
  DECLARE_FIELDS(InappPiggyBankOpenPopup);
  void Construct(AudioService& audioService) { _audioService = &audioService; }
  void Configure(int crystals);

 protected:
  void Initialize() override;

 private:
  Task<> AnimatePiggyBankAppearingAsync();
  void OnOpenPiggyBankButtonClicked();
  void AnimateCrystalsFlySequence();

  ConfigRef<PiggyBankOpenAnimationConfig> _config;
  Link<Button> _openPiggyBankButton;
  // This class attaches no click handler to it. It closes the popup only by being one of the close
  // buttons.
  Link<Button> _continueButton;
  Link<CanvasGroup> _piggyBankImage;
  Link<SceneObject> _crystalItem;
  Link<CanvasGroup> _crystalItemCanvasGroup;
  Link<Label> _crystalItemCount;
  std::string _crystalItemCountFormat = "{0}";
  Link<ConfettiBurst> _confetti;

  AudioService* _audioService = nullptr;
};

}  // namespace Tidewell
