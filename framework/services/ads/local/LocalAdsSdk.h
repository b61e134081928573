#pragma once
#include "framework/services/ads/IAdsSdk.h"

namespace Zolt::Core {

// The desktop implementation of IAdsSdk. Every load succeeds after a short delay, a full-screen advertisement is a
// PlaceholderAd, and the banner is a strip at the bottom of the screen. It is silent, earns no revenue and sends
// nothing anywhere, so it ignores the settings that a real SDK needs for those.
class LocalAdsSdk : public Object, public IAdsSdk {
 public:
  void Construct(Container& container) { _container = &container; }

  bool IsTablet() const override { return false; }
  float ScreenDensity() const override;

  void SetVerboseLogging(bool) override {}
  void SetSdkKey(const std::string&) override {}
  void SetUserId(const std::string&) override {}
  void SetMuted(bool) override {}
  void SetExtraParameter(const std::string&, const std::string&) override {}
  void SetHasUserConsent(bool) override {}
  void Initialize(Callback callback) override;

  void Load(AdKind kind, const std::string& adUnitId) override;
  void Show(AdKind kind, const std::string& adUnitId, const std::string& placement) override;

  void CreateBanner(const std::string& adUnitId) override;
  void SetBannerExtraParameter(const std::string&, const std::string&, const std::string&) override {}
  void SetBannerBackgroundColor(const std::string&, Color) override {}
  void ShowBanner(const std::string& adUnitId) override;
  void HideBanner(const std::string& adUnitId) override;
  void DestroyBanner(const std::string& adUnitId) override;

  void ShowMediationDebugger() override;

 private:
  Task<> SendLater(AdsSdkEvent event);
  Task<> ShowCard(AdKind kind, std::string adUnitId, std::string placement);

  Container* _container = nullptr;
  Callback _callback;
  Weak<SceneObject> _banner;
  Subscription _bannerClicks;
};

}  // namespace Zolt::Core
