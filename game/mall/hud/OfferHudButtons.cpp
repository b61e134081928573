/*
 * Implements the HUD buttons through which offers are shown and tapped. The base class handles the
 * tap with sound, vibration and a callback, and the derived buttons only fill in their own visuals
 * and switch their object on. None of them keeps offer state: timer text, fill and style are
 * pushed in from outside.
 */
#include "game/mall/hud/OfferHudButtons.h"

#include "engine/ui/widgets/Box.h"
#include "engine/ui/widgets/Image.h"
#include "engine/ui/widgets/Label.h"
#include "framework/services/audio/AudioInvoker.h"
#include "game/foundation/bridges/VibrationInvoker.h"
#include "game/interactive/zones/BobAnimation.h"

namespace Tidewell {

void OfferHudButton::DescribeFields(FieldList<OfferHudButton>& f) {
  FIELD(_audioInvoker).Required();
  FIELD(_vibrationInvoker).Required();
}

// Sound and vibration come first and don't depend on the callback, so a button with no callback
// set still responds to the tap.
void OfferHudButton::PointerClicked(const PointerEvent&) {
  _audioInvoker->InvokeAudio();
  _vibrationInvoker->InvokeVibration();
  if (_clickCallback) _clickCallback();
}

// ---- endless offer

void InappEndlessOffersHudButton::DescribeFields(FieldList<InappEndlessOffersHudButton>& f) {
  // Adds the inherited audio and vibration fields to this button's list.
  f.Base<OfferHudButton>();
  FIELD(_offerTimer).Required();
}

void InappEndlessOffersHudButton::UpdateTimerTex(const std::string& text) { _offerTimer->SetText(text); }

// ---- special offer

void InappSpecialOfferHudButton::DescribeFields(FieldList<InappSpecialOfferHudButton>& f) {
  f.Base<OfferHudButton>();
  FIELD(_backgroundImage).Required();
  FIELD(_iconImage).Required();
  FIELD(_offerTimer).Required();
}

void InappSpecialOfferHudButton::Show(std::string backgroundStyle, std::string icon) {
  // The look is set before the object is activated, so the button doesn't appear with the previous
  // offer's picture.
  _backgroundImage->SetStyle(std::move(backgroundStyle));
  _iconImage->SetIcon(std::move(icon));
  Owner().SetActive(true);
}

void InappSpecialOfferHudButton::UpdateTimerTex(const std::string& text) { _offerTimer->SetText(text); }

// ---- piggy bank

void InappPiggyBankHudButton::DescribeFields(FieldList<InappPiggyBankHudButton>& f) {
  f.Base<OfferHudButton>();
  FIELD(_timer).Required();
  FIELD(_currentFill).Required();
  FIELD(_currentFillFormat).Tip("{0}: crystals");
  FIELD(_maxFillAnimation).Required().Tip("enabled while the bank is full");
}

void InappPiggyBankHudButton::Show(int currentFill, int capacity) {
  UpdateFill(currentFill, capacity);
  Owner().SetActive(true);
}

// Also usable alone while the button is visible. With a capacity of 500, a fill of 499 leaves the
// animation off and 500 turns it on.
void InappPiggyBankHudButton::UpdateFill(int currentFill, int capacity) {
  _currentFill->SetText(_currentFillFormat, currentFill);
  _maxFillAnimation->SetEnabled(currentFill == capacity);
}

void InappPiggyBankHudButton::UpdateTimerText(const std::string& text) { _timer->SetText(text); }

}  // namespace Tidewell
