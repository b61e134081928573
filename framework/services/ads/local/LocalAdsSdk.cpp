/*
 * Answers advertisement requests with local windows and made-up events. Initialize has to come
 * first, because it stores the callback through which the later events go out. Load only schedules
 * a Loaded event, Show runs a card in a coroutine that reports each stage, and the banner calls
 * work on one shared banner object, whatever ad unit id they are given.
 */
#include "framework/services/ads/local/LocalAdsSdk.h"

#include "engine/ui/Screen.h"
#include "engine/world/PartOf.h"
#include "framework/core/util/CoreLogger.h"
#include "framework/services/ads/local/PlaceholderAd.h"

namespace Zolt::Core {
namespace {

using EventType = AdsSdkEvent::Type;
constexpr double AnswerSeconds = 0.2;

AdsSdkEvent MakeEvent(EventType what, AdKind kind, const std::string& adUnitId, const std::string& placement = {}) {
  AdsSdkEvent event{what, kind, adUnitId};
  event.Info.AdUnitId = adUnitId;
  event.Info.NetworkName = "local";
  event.Info.CreativeId = "placeholder";
  event.Info.Placement = placement;
  event.Info.RevenuePrecision = "exact";
  event.Info.AdFormat = kind == AdKind::Banner ? "BANNER" : kind == AdKind::Rewarded ? "REWARDED" : "INTER";
  return event;
}

}  // namespace

// That of a phone whose screen is 1080 pixels wide, scaled like the canvases.
float LocalAdsSdk::ScreenDensity() const { return 2.625f * std::min(Screen::Size().x / 1080, Screen::Size().y / 1920); }

void LocalAdsSdk::Initialize(Callback callback) {
  _callback = std::move(callback);
  SendLater({.What = EventType::Initialized, .CountryCode = "ZZ"}).Forget();  // the code for an unknown country
}

// The event is taken by value because the coroutine outlives the caller's argument. Unscaled time
// lets the answer arrive even while the game's time is stopped.
Task<> LocalAdsSdk::SendLater(AdsSdkEvent event) {
  co_await Seconds(AnswerSeconds, {}, ClockKind::Unscaled);
  _callback(std::move(event));
}

void LocalAdsSdk::Load(AdKind kind, const std::string& adUnitId) {
  SendLater(MakeEvent(EventType::Loaded, kind, adUnitId)).Forget();
}

void LocalAdsSdk::Show(AdKind kind, const std::string& adUnitId, const std::string& placement) {
  ShowCard(kind, adUnitId, placement).Forget();
}

// The strings are copies, since Show returns while the card is still open. A rewarded card that
// runs to its end gives Displayed, RewardReceived, Hidden; one closed early gives only Displayed
// and Hidden.
Task<> LocalAdsSdk::ShowCard(AdKind kind, std::string adUnitId, std::string placement) {
  const auto send = [&](EventType what) { _callback(MakeEvent(what, kind, adUnitId, placement)); };
  Ref<PlaceholderAd> card;
  // A std::exception raised while the card is built becomes DisplayFailed with its text, and no
  // Displayed or Hidden follows.
  try {
    card = PlatformWindow::Instantiate(*_container, "templates/local/PlaceholderAd").Get<PlaceholderAd>();
    if (!card) throw std::runtime_error("The template has no PlaceholderAd");
  } catch (const std::exception& failure) {
    AdsSdkEvent event = MakeEvent(EventType::DisplayFailed, kind, adUnitId, placement);
    event.Error.Message = failure.what();
    _callback(std::move(event));
    co_return;
  }
  card->SetRewarded(kind == AdKind::Rewarded);
  // The handler refers to `kind` and `send`, which live in this coroutine's frame together with
  // the subscription.
  const Subscription reward = card->Finished().Subscribe([&] {
    if (kind == AdKind::Rewarded) send(EventType::RewardReceived);
  });
  Task<PopupResult> closed = card->ShowAndWaitForResult();
  send(EventType::Displayed);
  co_await std::move(closed);
  send(EventType::Hidden);
}

void LocalAdsSdk::CreateBanner(const std::string& adUnitId) {
  // Removing the previous banner first keeps at most one alive. The new one stays hidden until
  // ShowBanner, and Loaded follows after the usual delay.
  DestroyBanner(adUnitId);
  _banner = PlatformWindow::Instantiate(*_container, "templates/local/PlaceholderBanner");
  _bannerClicks = PartOf<Button>(*_banner, "Safe/Strip").Clicked().Subscribe([this, adUnitId] {
    _callback(MakeEvent(EventType::Clicked, AdKind::Banner, adUnitId));
  });
  _banner->SetActive(false);
  Load(AdKind::Banner, adUnitId);
}

void LocalAdsSdk::ShowBanner(const std::string& adUnitId) {
  // Without a banner no event is sent either.
  if (!_banner) return;
  _banner->SetActive(true);
  SendLater(MakeEvent(EventType::RevenuePaid, AdKind::Banner, adUnitId)).Forget();
}

void LocalAdsSdk::HideBanner(const std::string&) {
  if (_banner) _banner->SetActive(false);
}

void LocalAdsSdk::DestroyBanner(const std::string&) {
  _bannerClicks.Dispose();
  // The field is emptied before the object is destroyed, so a repeated call finds nothing to
  // destroy.
  if (const auto banner = std::exchange(_banner, {})) banner->Destroy();
}

void LocalAdsSdk::ShowMediationDebugger() {
  CoreLogger::Log("LocalAdsSdk", "No ad networks are connected: every advertisement is a local placeholder");
}

}  // namespace Zolt::Core
