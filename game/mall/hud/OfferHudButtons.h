/*
 * Declares a common offer button and three variants that differ in what they display. An owner
 * sets the click callback, calls Show with whatever the variant needs, and then keeps the timer
 * text up to date until it calls Hide. Hide and the callback are shared, but each Show has its own
 * parameters, so it is not virtual and must be called on the concrete type.
 */
#pragma once
#include "engine/input/PointerHandlers.h"
#include "game/Game.h"

namespace Engine {
class Box;
class Image;
class Label;
}  // namespace Engine

namespace Zolt::Core {
class AudioInvoker;
}

// The offers' buttons on OldGameScreen. They are authored inactive; each offer's manager shows and feeds its own.
namespace Tidewell {

class BobAnimation;
class VibrationInvoker;

class OfferHudButton : public Component, public IClickHandler {
 public:
  DECLARE_FIELDS(OfferHudButton);
  void Hide() { Owner().SetActive(false); }
  // The callback must stay valid while the screen is shown.
  void SetClickCallback(std::function<void()> callback) { _clickCallback = std::move(callback); }
  void PointerClicked(const PointerEvent& event) override;

 private:
  Link<AudioInvoker> _audioInvoker;
  Link<VibrationInvoker> _vibrationInvoker;
  // Empty until SetClickCallback is called, and a later call replaces it, so there is one listener
  // at a time.
  std::function<void()> _clickCallback;
};

class InappEndlessOffersHudButton : public OfferHudButton {
 public:
  DECLARE_FIELDS(InappEndlessOffersHudButton);
  // Takes no content, so the timer keeps its last text until UpdateTimerTex is called.
  void Show() { Owner().SetActive(true); }
  void UpdateTimerTex(const std::string& text);

 private:
  Link<Label> _offerTimer;
};

class InappSpecialOfferHudButton : public OfferHudButton {
 public:
  DECLARE_FIELDS(InappSpecialOfferHudButton);
  void Show(std::string backgroundStyle, std::string icon);
  void UpdateTimerTex(const std::string& text);

 private:
  Link<Box> _backgroundImage;
  Link<Image> _iconImage;
  Link<Label> _offerTimer;
};

class InappPiggyBankHudButton : public OfferHudButton {
 public:
  DECLARE_FIELDS(InappPiggyBankHudButton);
  void Show(int currentFill, int capacity);
  void UpdateFill(int currentFill, int capacity);
  void UpdateTimerText(const std::string& text);

 private:
  Link<Label> _timer;
  Link<Label> _currentFill;
  // The default prints the bare number, so a fill of 250 reads "250".
  std::string _currentFillFormat = "{0}";
  Link<BobAnimation> _maxFillAnimation;
};

}  // namespace Tidewell
