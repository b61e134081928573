#pragma once
#include "framework/Framework.h"

namespace Zolt::Core {

enum class AdKind { Interstitial, Rewarded, Banner };

enum class AdLoadState { Timeout = 0, Canceled = 1, MediatorError = 2, Unexpected = 3, Loaded = 4 };
ENUM_NAMES(AdLoadState, Timeout, Canceled, MediatorError, Unexpected, Loaded)

// The outcome of loading an advertisement. `Error` is empty for `Loaded`.
struct AdLoadResult {
  AdLoadState State = AdLoadState::Timeout;
  std::string Error;

  static AdLoadResult Ready() { return {AdLoadState::Loaded, {}}; }
  static AdLoadResult Timeout(float timeout);
  static AdLoadResult Canceled();
  static AdLoadResult MediatorError(std::string mediatorMessage);
  static AdLoadResult Unexpected(std::string message);
  std::string ToText() const;
};

enum class AdShowState {
  NoInternet = 0,
  NotReady = 1,  // nothing was loaded; a load has been started instead
  AlreadyShowing = 2,
  MediatorError = 3,
  Timeout = 4,   // the SDK never reported the end of the show
  Canceled = 5,  // the mediator was terminated
  Unexpected = 6,
  Showed = 7,  // ran to its end; a rewarded advertisement granted its reward
  Closed = 8,  // closed before the reward
};
ENUM_NAMES(AdShowState, NoInternet, NotReady, AlreadyShowing, MediatorError, Timeout, Canceled, Unexpected, Showed,
           Closed)

// The outcome of showing an advertisement.
struct AdShowResult {
  AdShowState State = AdShowState::NoInternet;
  bool Displayed = false;  // only logged
  std::string Error = {};

  static AdShowResult NotReady();
  static AdShowResult AlreadyShowing();
  static AdShowResult MediatorError(std::string mediatorMessage);
  static AdShowResult Timeout(float timeout);
  static AdShowResult Canceled();
  static AdShowResult Unexpected(std::string message);
  std::string ToText() const;
};

}  // namespace Zolt::Core
