/*
 * Fills in and animates the two popups of the piggy bank. The first turns a fill and a capacity
 * into texts, a bar and a pointer, and passes taps on its buy button to the caller's callback. The
 * second is a chain in which each step uncovers what the next one needs: the bank grows, the open
 * button appears, a tap starts the burst, and the continue button comes last. Both take their
 * content through Configure before they are shown.
 */
#include "game/store/offers/piggy/InappPiggyBankPopups.h"

#include "engine/motion/Sequence.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/widgets/Label.h"
#include "engine/ui/widgets/ProgressBar.h"
#include "framework/services/audio/AudioService.h"
#include "game/foundation/bridges/FeedbackSounds.h"
#include "game/foundation/bridges/SoundKeys.h"
#include "game/store/common/ProductBuyer.h"
#include "game/store/offers/piggy/InappPiggyBankConfig.h"
#include "game/ui/animation/ConfettiBurst.h"

namespace Tidewell {
namespace {

// Applies `from` at once.
Tween Fade(CanvasGroup& group, float from, float to, float seconds, Ease ease) {
  // In a sequence this line runs while the sequence is being built, not when its step is reached.
  // The crystals therefore take their start alpha right after the tap, although their fade begins
  // only once the bank has burst.
  group.SetAlpha(from);
  return Tween::Value<float>(group, from, to, seconds, [&group](float alpha) { group.SetAlpha(alpha); }).SetEase(ease);
}

}  // namespace

void InappPiggyBankPopup::DescribeFields(FieldList<InappPiggyBankPopup>& f) {
  f.Base<Panel>();
  FIELD(_description).Required();
  FIELD(_defaultDescription);
  FIELD(_piggyBankIsFullDescription);
  FIELD(_bonusPercent).Required();
  FIELD(_bonusPercentFormat).Tip("{0}: percent");
  FIELD(_piggyBankInProgressState).Required();
  FIELD(_piggyBankInMaxState).Required();
  FIELD(_progressPointer)
      .Required()
      .Tip("a child of a rectangle as wide as the bar; anchored at the end of the filling");
  FIELD(_currentFill).Required();
  FIELD(_maxFill).Required();
  FIELD(_progressSlider).Required();
  FIELD(_buyButton).Required();
  FIELD(_priceLabel).Required();
}

void InappPiggyBankPopup::Configure(const InappPiggyBankConfig& config, const ProductConfigModel& product,
                                    int currentFill, int capacity, std::function<void()> buyCallback) {
  // The caller has to cap the fill at the capacity, because only equality counts as full: 100 of
  // 100 enables the button, 99 of 100 does not. The texts, the two state objects, the pointer and
  // the button all follow this one flag, so they cannot disagree.
  const bool isFull = currentFill == capacity;
  _description->SetText(isFull ? _piggyBankIsFullDescription : _defaultDescription);
  _bonusPercent->SetText(_bonusPercentFormat, config.UIBonusPercent);
  _piggyBankInProgressState->SetActive(!isFull);
  _piggyBankInMaxState->SetActive(isFull);
  _progressPointer->Owner().SetActive(!isFull);
  _currentFill->SetText(std::to_string(currentFill));
  _maxFill->SetText(std::to_string(capacity));
  // The casts keep the fraction: 30 of 120 gives 0.25, where integer division would give 0. A
  // capacity of 0 gives an empty bar instead of a division by zero.
  const float share = capacity > 0 ? static_cast<float>(currentFill) / static_cast<float>(capacity) : 0;
  _progressSlider->SetValue(share);
  // Both anchors get the same point, so the pointer moves without being stretched. A share of 0.25
  // puts it a quarter of the way along its parent, which is why the parent must be as wide as the
  // bar.
  _progressPointer->SetAnchors({share, 1}, {share, 1});
  _buyButton->SetInteractable(isFull);
  // Each call adds a subscription. After a second Configure one tap would run both callbacks.
  Disposers() += _buyButton->Clicked().Subscribe(std::move(buyCallback));
  _buyer->SetPriceLabel(*_priceLabel, product, _priceRequest);
}

// ---- opening the bank

void PiggyBankOpenAnimationConfig::DescribeFields(FieldList<PiggyBankOpenAnimationConfig>& f) {
  CONFIG_FIELD(PiggyBankStartScale).Range(0, 10);
  CONFIG_FIELD(PiggyBankTargetScale).Range(0, 10);
  CONFIG_FIELD(PiggyBankScaleDuration).Range(0, 10);
  CONFIG_FIELD(PiggyBankScaleEase);
  // Has no range because it is a vector with an amount for each axis.
  CONFIG_FIELD(PiggyBankOpenAddScale);
  CONFIG_FIELD(PiggyBankOpenDuration).Range(0, 10);
  CONFIG_FIELD(PiggyBankOpenVibrato).Range(1, 100);
  CONFIG_FIELD(PiggyBankOpenElasticity).Range(0, 1);
  CONFIG_FIELD(PiggyBankStartAlpha).Range(0, 1);
  CONFIG_FIELD(PiggyBankTargetAlpha).Range(0, 1);
  CONFIG_FIELD(PiggyBankAlphaDuration).Range(0, 10);
  CONFIG_FIELD(PiggyBankAlphaEase);
  CONFIG_FIELD(CrystalsStartScale).Range(0, 10);
  CONFIG_FIELD(CrystalsTargetScale).Range(0, 10);
  CONFIG_FIELD(CrystalsScaleDuration).Range(0, 10);
  CONFIG_FIELD(CrystalsScaleEase);
  CONFIG_FIELD(CrystalsStartAlpha).Range(0, 1);
  CONFIG_FIELD(CrystalsTargetAlpha).Range(0, 1);
  CONFIG_FIELD(CrystalsAlphaDuration).Range(0, 10);
  CONFIG_FIELD(CrystalsAlphaEase);
}

void InappPiggyBankOpenPopup::DescribeFields(FieldList<InappPiggyBankOpenPopup>& f) {
  f.Base<Panel>();
  FIELD(_config).Required();
  FIELD(_openPiggyBankButton).Required();
  FIELD(_continueButton).Required().Tip("must also be among the close buttons");
  FIELD(_piggyBankImage).Required();
  FIELD(_crystalItem).Required();
  FIELD(_crystalItemCanvasGroup).Required();
  FIELD(_crystalItemCount).Required();
  FIELD(_crystalItemCountFormat).Tip("{0}: crystals");
  FIELD(_confetti).Required();
}

void InappPiggyBankOpenPopup::Configure(int crystals) { _crystalItemCount->SetText(_crystalItemCountFormat, crystals); }

// Hides both buttons and the crystals first, so that nothing can be tapped or seen before its turn
// in the animation.
void InappPiggyBankOpenPopup::Initialize() {
  Panel::Initialize();
  _openPiggyBankButton->Owner().SetActive(false);
  _continueButton->Owner().SetActive(false);
  Disposers() += _openPiggyBankButton->Clicked().Subscribe([this] { OnOpenPiggyBankButtonClicked(); });
  _crystalItem->SetActive(false);
  StartTask(AnimatePiggyBankAppearingAsync());
}

// Sets the start scale before waiting for the Show state, so the bank does not appear at its full
// size while the popup is still coming in. Sound and growth begin after the wait.
Task<> InappPiggyBankOpenPopup::AnimatePiggyBankAppearingAsync() {
  SceneObject& bank = _piggyBankImage->Owner();
  bank.SetActive(true);
  bank.SetLocalScale(_config->PiggyBankStartScale);
  co_await WaitForState(PanelState::Show);
  _audioService->PlaySound(UiSounds::LootboxAppear);
  Tween::Scale(bank, _config->PiggyBankTargetScale, _config->PiggyBankScaleDuration)
      .SetEase(_config->PiggyBankScaleEase)
      .OnComplete([this] { _openPiggyBankButton->Owner().SetActive(true); });
}

void InappPiggyBankOpenPopup::OnOpenPiggyBankButtonClicked() {
  // Hidden before the sequence starts, so a second tap cannot start another sequence over the
  // first.
  _openPiggyBankButton->Owner().SetActive(false);
  _crystalItem->SetActive(true);
  AnimateCrystalsFlySequence();
}

// Append adds a step after the earlier ones and Join runs a tween beside the step just added. The
// bank is punched and fades together, then the sound and confetti fire, then the crystals grow and
// fade in together. The continue button waits for the end, so the player cannot leave through it
// before the crystals are shown.
void InappPiggyBankOpenPopup::AnimateCrystalsFlySequence() {
  const PiggyBankOpenAnimationConfig& config = *_config;
  _audioService->PlaySound(UiSounds::LootboxWhoosh);
  Sequence(*this)
      .Append(Tween::PunchScale(_piggyBankImage->Owner(), config.PiggyBankOpenAddScale, config.PiggyBankOpenDuration,
                                config.PiggyBankOpenVibrato, config.PiggyBankOpenElasticity))
      .Join(Fade(*_piggyBankImage, config.PiggyBankStartAlpha, config.PiggyBankTargetAlpha,
                 config.PiggyBankAlphaDuration, config.PiggyBankAlphaEase))
      .AppendCallback([this] {
        _audioService->PlaySound(FeedbackSounds::Goal);
        _confetti->Play();
      })
      .Append(Tween::Scale(*_crystalItem, config.CrystalsTargetScale, config.CrystalsScaleDuration)
                  .From(config.CrystalsStartScale)
                  .SetEase(config.CrystalsScaleEase))
      .Join(Fade(*_crystalItemCanvasGroup, config.CrystalsStartAlpha, config.CrystalsTargetAlpha,
                 config.CrystalsAlphaDuration, config.CrystalsAlphaEase))
      .OnComplete([this] { _continueButton->Owner().SetActive(true); });
}

}  // namespace Tidewell
