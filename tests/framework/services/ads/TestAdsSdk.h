/*
 * Plays the SDK's part for the mediator under test. Calls are written to Calls or kept as flags,
 * and Initialize stores the callback through which Send later delivers events. No call triggers an
 * event by itself, so the test decides on their order, number and thread.
 */
#pragma once
#include "framework/services/ads/IAdsSdk.h"

namespace Zolt::Core {

// An IAdsSdk that records its calls and sends only the events that the test asks for.
class TestAdsSdk : public Object, public IAdsSdk {
 public:
  bool IsTablet() const override { return Tablet; }
  float ScreenDensity() const override { return 2.625f; }
  void SetVerboseLogging(bool) override {}
  void SetSdkKey(const std::string& key) override { Calls.push_back("key " + key); }
  void SetUserId(const std::string&) override {}
  void SetMuted(bool isMuted) override { IsMuted = isMuted; }
  void SetExtraParameter(const std::string& key, const std::string& value) override {
    Calls.push_back(key + "=" + value);
  }
  void SetHasUserConsent(bool hasConsent) override { HasConsent = hasConsent; }
  void Initialize(Callback callback) override {
    // Send goes through this callback, so a test can send events only after the mediator has
    // initialized the SDK.
    _callback = std::move(callback);
    Calls.emplace_back("initialize");
  }
  void Load(AdKind, const std::string& adUnitId) override {
    // Throws before recording, so a failed attempt does not show up in Count.
    if (IsLoadBroken) throw std::runtime_error("The SDK is broken");
    Calls.push_back("load " + adUnitId);
  }
  void Show(AdKind, const std::string& adUnitId, const std::string& placement) override {
    if (IsBroken) throw std::runtime_error("The SDK is broken");
    Calls.push_back("show " + adUnitId + " " + placement);
  }
  void CreateBanner(const std::string& adUnitId) override { Calls.push_back("create " + adUnitId); }
  void SetBannerExtraParameter(const std::string&, const std::string& key, const std::string& value) override {
    // Leaves out the ad unit id, so a banner parameter is recorded like a general one, for example
    // "adaptive_banner=false".
    SetExtraParameter(key, value);
  }
  void SetBannerBackgroundColor(const std::string&, Color) override {}
  // Showing and hiding change only the flag. DestroyBanner leaves it alone, so it turns false only
  // through HideBanner.
  void ShowBanner(const std::string&) override { IsBannerShown = true; }
  void HideBanner(const std::string&) override { IsBannerShown = false; }
  void DestroyBanner(const std::string& adUnitId) override { Calls.push_back("destroy " + adUnitId); }
  void ShowMediationDebugger() override {}

  // May be called on any thread.
  void Send(AdsSdkEvent::Type what, AdKind kind = AdKind::Rewarded) const {
    // Every event carries the same error and country, whatever its type; the fields not named here
    // keep their defaults.
    _callback({.What = what, .Kind = kind, .Error = {"NoFill", "no fill", {}, {}}, .CountryCode = "NZ"});
  }
  // Compares whole entries: "show reward" does not count "show reward place".
  long Count(const std::string& call) const { return std::ranges::count(Calls, call); }

  std::vector<std::string> Calls;
  bool IsBroken = false;      // Show throws
  bool IsLoadBroken = false;  // Load throws
  bool Tablet = false, IsMuted = false, HasConsent = false, IsBannerShown = false;

 private:
  Callback _callback;
};

}  // namespace Zolt::Core
