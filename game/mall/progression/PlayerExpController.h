#pragma once
#include "framework/core/app/IBeginable.h"
#include "game/Game.h"

namespace Zolt::Core {
class AnalyticsService;
class CommonProfile;
}  // namespace Zolt::Core

namespace Tidewell {

class OldPlayerProgressProfile;
struct PlayerExpLevel;
struct PlayerExpLevelsConfig;
class ProfilesMediator;

struct ExpAddRequest {
  std::string ExpSourceType;  // for analytics
  int ExpAmount = 0;
};

struct PlayerExpChangedInfo {
  int ExpAmountAdded = 0;
  int CurrentExpLevelIndex = 0;  // also the number of completed levels
  int ExpCollectedAtCurrentLevel = 0;
  int ExpTargetAtCurrentLevel = 0;
  bool IsMaxLevelReached = false;
  bool IsLevelUp = false;
};

// Turns progress in one part of the mall into experience points.
struct IPlayerExpSource {
  virtual ~IPlayerExpSource() = default;

  virtual const Subject<ExpAddRequest>& PlayerExpGainRequested() const = 0;
  // Both are called by PlayerExpController. Dispose may come without Initialize, twice, or while a request is sent.
  virtual void Initialize() = 0;
  virtual void Dispose() = 0;
};

struct IPlayerExpInfoProvider {
  virtual ~IPlayerExpInfoProvider() = default;

  // Sent once for each gain, however many levels it completes.
  virtual const Subject<PlayerExpChangedInfo>& PlayerExpChanged() const = 0;
  // The target is 0 at the maximum level.
  virtual PlayerExpChangedInfo GetCurrentExpInfo() const = 0;
};

// Adds the points of all sources to the saved experience, and saves at each new level. Stops the sources at the maximum
// level. It must begin after Mall::LevelDecorator, or restored shops would count as bought.
class PlayerExpController : public Object, public IPlayerExpInfoProvider, public IBeginable, public IDisposable {
 public:
  void Construct(PlayerExpLevelsConfig& config, OldPlayerProgressProfile& progressProfile, CommonProfile& commonProfile,
                 ProfilesMediator& profilesMediator, All<IPlayerExpSource> expSources,
                 AnalyticsService& analyticsService);
  void Begin() override;
  void Dispose() override;

  const Subject<PlayerExpChangedInfo>& PlayerExpChanged() const override { return _playerExpChanged; }
  PlayerExpChangedInfo GetCurrentExpInfo() const override;

 private:
  void AddExpPoints(const ExpAddRequest& request);
  void DispatchChange(const ExpAddRequest& request, int target, bool isLevelUp);
  bool HasReachedMaxLevel() const;
  int GetTargetExpPoints() const;

  const PlayerExpLevelsConfig* _config = nullptr;
  PlayerExpLevel* _expLevel = nullptr;
  const CommonProfile* _commonProfile = nullptr;
  ProfilesMediator* _profilesMediator = nullptr;
  std::vector<IPlayerExpSource*> _expSources;
  AnalyticsService* _analyticsService = nullptr;
  Subject<PlayerExpChangedInfo> _playerExpChanged;
  Subscriptions _sourcesSubscriptions;
};

}  // namespace Tidewell
