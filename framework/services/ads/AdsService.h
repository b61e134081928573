#pragma once
#include "framework/core/app/Service.h"
#include "framework/services/ads/AdPlacementInfo.h"

namespace Zolt::Core {

class CommonProfile;
struct IAdsMediator;
class NetworkService;
class NoInternetPopup;
template <class TPanel>
class PanelLoader;
enum class AdKind;
struct AdLoadResult;

enum class AdsResult {
  None = 0,
  Success = 1,     // the only result that earns a reward
  Aborted = 2,     // the caller cancelled during the load
  Canceled = 3,    // the player closed a rewarded advertisement early
  NoInternet = 4,  // the player closed the no-internet popup
  Failed = 5,
};
ENUM_NAMES(AdsResult, None, Success, Aborted, Canceled, NoInternet, Failed)

// The game's entry point for full-screen advertisements. Around the mediator it offers a retry when offline, limits the
// load time, blocks input, mutes the game, and counts the advertisements in CommonProfile.
// The operations are virtual so that tests of game code can replace the service.
class AdsService : public Service {
 public:
  static constexpr float ADS_TIMEOUT_SECONDS = 3;

  std::vector<RequireService> Requirements() const override;
  // Without a mediator nothing is ever ready and every show fails.
  void Construct(NetworkService& networkService, CommonProfile& profile, PanelLoader<NoInternetPopup>& noInternetLoader,
                 IAdsMediator* adsMediator);

  virtual const Property<bool>& IsRewardReady() const;
  virtual const Property<bool>& IsInterReady() const;
  // `token` counts only while the advertisement loads, and gives `Aborted` instead of throwing.
  virtual Task<AdsResult> ShowRewarded(AdPlacementInfo placementInfo, CancellationToken token = {});
  // For AdsInterWithTimerService only.
  virtual Task<AdsResult> ShowInterstitial(AdPlacementInfo placementInfo, CancellationToken token = {});

 private:
  Task<AdsResult> Show(AdKind kind, AdPlacementInfo placementInfo, CancellationToken token);
  Task<AdLoadResult> LoadInTime(AdKind kind, CancellationToken token);
  Task<AdsResult> ShowLoaded(AdKind kind, AdPlacementInfo placementInfo);

  NetworkService* _networkService = nullptr;
  CommonProfile* _profile = nullptr;
  IAdsMediator* _adsMediator = nullptr;
  PanelLoader<NoInternetPopup>* _noInternetLoader = nullptr;
  const Property<bool> _neverReady{false};
};

}  // namespace Zolt::Core
