#pragma once
#include "engine/core/Color.h"
#include "framework/services/ads/AdResults.h"

namespace Zolt::Core {

// What the SDK knows about one advertisement.
struct AdInfo {
  DECLARE_FIELDS(AdInfo);
  std::string AdUnitId;
  std::string NetworkName;
  std::string NetworkPlacement;
  std::string CreativeId;
  std::string Placement;
  double Revenue = 0;
  std::string RevenuePrecision;
  std::string AdFormat;

  // As JSON, for the log.
  std::string ToText() const;
};

struct AdErrorInfo {
  std::string Code;
  std::string Message;
  std::string AdLoadFailureInfo;
  std::string MediatedNetworkErrorMessage;

  std::string ToText() const;
};

// One callback of the SDK.
struct AdsSdkEvent {
  enum class Type {
    Initialized,  // carries only `CountryCode`
    Loaded,
    LoadFailed,
    Displayed,       // not for banners
    DisplayFailed,   // not for banners
    RewardReceived,  // rewarded only
    Hidden,          // not for banners
    Clicked,
    RevenuePaid,  // banners only
  };
  Type What = Type::Initialized;
  AdKind Kind = AdKind::Interstitial;
  std::string AdUnitId = {};
  AdInfo Info = {};
  AdErrorInfo Error = {};
  std::string CountryCode = {};
};

// The calls that MaxMediator makes to an ad mediation SDK. A publisher implements this for a real SDK; LocalAdsSdk is
// the desktop implementation. All calls are made on the main thread.
struct IAdsSdk {
  // May be called on any thread, at any time, also from inside a call to the SDK and after the mediator is gone.
  using Callback = std::function<void(AdsSdkEvent)>;

  virtual ~IAdsSdk() = default;
  virtual bool IsTablet() const = 0;
  virtual float ScreenDensity() const = 0;

  virtual void SetVerboseLogging(bool isEnabled) = 0;
  virtual void SetSdkKey(const std::string& key) = 0;
  virtual void SetUserId(const std::string& userId) = 0;
  virtual void SetMuted(bool isMuted) = 0;
  virtual void SetExtraParameter(const std::string& key, const std::string& value) = 0;
  virtual void SetHasUserConsent(bool hasConsent) = 0;
  // Answers with `Initialized`. All later events go to the same callback.
  virtual void Initialize(Callback callback) = 0;

  // Interstitial or rewarded. While an advertisement covers the game, the game must be without focus or paused.
  virtual void Load(AdKind kind, const std::string& adUnitId) = 0;
  virtual void Show(AdKind kind, const std::string& adUnitId, const std::string& placement) = 0;

  // At the bottom centre of the screen.
  virtual void CreateBanner(const std::string& adUnitId) = 0;
  virtual void SetBannerExtraParameter(const std::string& adUnitId, const std::string& key,
                                       const std::string& value) = 0;
  virtual void SetBannerBackgroundColor(const std::string& adUnitId, Color color) = 0;
  virtual void ShowBanner(const std::string& adUnitId) = 0;
  virtual void HideBanner(const std::string& adUnitId) = 0;
  virtual void DestroyBanner(const std::string& adUnitId) = 0;

  virtual void ShowMediationDebugger() = 0;
};

}  // namespace Zolt::Core
