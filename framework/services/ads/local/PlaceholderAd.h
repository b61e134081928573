#pragma once
#include "framework/services/sdk/PlatformWindow.h"

namespace Engine {
class Label;
class ProgressBar;
}  // namespace Engine

namespace Zolt::Core {

// The full-screen card that LocalAdsSdk shows in place of an advertisement. A bar runs for `_seconds` of unscaled time;
// then `Finished` is sent. The card waits for a tap on its close button, which works at any time, and closes by itself
// after `_finishedSeconds` more.
class PlaceholderAd : public PlatformWindow {
 public:
  DECLARE_FIELDS(PlaceholderAd);
  // Call before showing.
  void SetRewarded(bool isRewarded) { _isRewarded = isRewarded; }
  const Signal& Finished() const { return _finished; }

 protected:
  void Initialize() override;

 private:
  Task<> Play();

  float _seconds = 3;
  float _finishedSeconds = 10;
  Link<ProgressBar> _bar;
  Link<Label> _status;
  std::string _rewardedFormat, _rewardedFinishedText;
  std::string _interstitialFormat, _interstitialFinishedText;
  bool _isRewarded = false;
  Signal _finished;
};

}  // namespace Zolt::Core
