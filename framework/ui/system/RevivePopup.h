/*
 * Defines the revive popup, its results and the references it works with. Construct supplies the
 * services, and Initialize then uses them together with the linked widgets.
 */
#pragma once
#include "engine/motion/Sequence.h"
#include "framework/ui/Popup.h"

namespace Engine {
class CanvasGroup;
class Label;
class Ring;
}  // namespace Engine

namespace Zolt::Core {

class AdsService;
struct ILocalizer;

// The popup's own methods end it with Restart or Revive.
enum class RevivePopupResult { None = 0, Restart = 1, Revive = 2, Lose = 3 };
ENUM_NAMES(RevivePopupResult, None, Restart, Revive, Lose)

// Offers to continue for a rewarded advertisement. The restart button appears after a countdown.
class RevivePopup : public PopupOf<RevivePopupResult> {
 public:
  DECLARE_FIELDS(RevivePopup);
  void Construct(ILocalizer* localizer, AdsService& adsService);

  Task<> OnRevive();
  void OnRestart() { HideWithResult(RevivePopupResult::Restart); }

 protected:
  void Initialize() override;

 private:
  void AnimateReviveRestart();

  // Decides whether the restart button is wired and the countdown runs.
  bool _isNeedReviveTimer = false;
  Link<Button> _reviveButton;
  Link<Ring> _reviveProgress;
  Link<Button> _restartButton;
  Link<CanvasGroup> _restartGroup;
  // Each label is optional; an unset one is skipped.
  Link<Label> _titleText, _subtitleText, _reviveText, _restartText;
  // Keys for the localizer, not text to display.
  std::string _titleKey = "revive.title";
  std::string _subtitleKey = "revive.subtitle";
  std::string _restartKey = "revive.restart";
  std::string _reviveKey = "revive.revive";

  // May be null; the labels are then left untouched.
  ILocalizer* _localizer = nullptr;
  AdsService* _adsService = nullptr;
  // Kept as a member so that OnRevive can stop it.
  Sequence _countdown;
};

}  // namespace Zolt::Core
