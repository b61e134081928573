/*
 * Declares a saved tutorial and the state that its playing shares with the cheat. Construct reads
 * the progress, Created collects the steps, and Started queues the object for PlayAsync, which
 * needs the results of both. PlayAsync and CheatCompleted complete steps through one private
 * method, so effects, events and saves are the same either way.
 */
#pragma once
#include "game/tutorials/BaseTutorialStep.h"
#include "game/tutorials/ILinearTutorial.h"

namespace Zolt::Core {
class AnalyticsService;
class PlayedTimeProvider;
}  // namespace Zolt::Core

namespace Tidewell {

class ProfilesMediator;
class StepsCompletedProfile;
class TutorialLinearIdCheckerRegister;

// A tutorial whose progress is saved. It queues itself when it starts, replays the completion of the steps up to its
// last saved one, and then plays the rest in order.
class LinearTutorial : public Component, public ITutorialSaveId, public ILinearTutorial {
 public:
  DECLARE_FIELDS(LinearTutorial);
  void Construct(ITutorialsIterator& iterator, TutorialLinearIdCheckerRegister& idChecker,
                 StepsCompletedProfile& profile, AnalyticsService& analyticsService,
                 PlayedTimeProvider& playedTimeProvider, ProfilesMediator& profilesMediator);
  void Created() override;
  void Started() override;

  const std::string& SaveId() const override { return _analyticAndSaveId; }
  const SceneObject& RootSteps() const { return *_rootSteps; }
  bool IsFirstShopOnly() const override { return _isFirstShopOnly; }
  Task<> PlayAsync(CancellationToken token) override;
  void CheatCompleted() override;

 private:
  void OnStepTutorialCompleted(int index);
  Task<> SaveProfiles();
  void Finish();
  int StepCount() const { return static_cast<int>(_tutorialSteps.size()); }

  Link<SceneObject> _rootSteps{"."};
  bool _isFirstShopOnly = false;
  // Also the key of the saved progress and start time, so a changed id starts the tutorial afresh.
  std::string _analyticAndSaveId;

  // Null until Construct; Started uses this to detect a missing injection.
  ITutorialsIterator* _iterator = nullptr;
  TutorialLinearIdCheckerRegister* _idChecker = nullptr;
  StepsCompletedProfile* _profile = nullptr;
  AnalyticsService* _analyticsService = nullptr;
  PlayedTimeProvider* _playedTimeProvider = nullptr;
  ProfilesMediator* _profilesMediator = nullptr;

  std::vector<Ref<BaseTutorialStep>> _tutorialSteps;
  CancellationSource _playingCts;
  int _lastCompletedStep = 0;
  // One past the last saved step, or 0 if nothing is saved.
  int _startFromSaveSteps = 0;
  // True from the first request for a save until the end of that update.
  bool _isSavePlanned = false;
};

}  // namespace Tidewell
