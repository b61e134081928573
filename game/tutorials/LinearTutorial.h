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
class TriggerTransmitter;
class TutorialLinearIdCheckerRegister;
class TutorialPlayStateProxy;

// A tutorial whose progress is saved. It queues itself when it starts, replays the completion of the steps up to its
// last saved one, and then plays the rest in order.
class LinearTutorial : public Component, public ITutorialSaveId, public ILinearTutorial {
 public:
  DECLARE_FIELDS(LinearTutorial);
  void Construct(ITutorialsIterator& iterator, TutorialLinearIdCheckerRegister& idChecker,
                 StepsCompletedProfile& profile, AnalyticsService& analyticsService,
                 PlayedTimeProvider& playedTimeProvider, TutorialPlayStateProxy& playState,
                 ProfilesMediator& profilesMediator);
  void Created() override;
  void Started() override;

  const std::string& SaveId() const override { return _analyticAndSaveId; }
  const SceneObject& RootSteps() const { return *_rootSteps; }
  bool IsFirstShopOnly() const override { return _isFirstShopOnly; }
  bool IsAfterOthers() const override { return _isAfterOthers; }
  Task<> PlayAsync(CancellationToken token) override;
  void CheatCompleted() override;

 private:
  // Plays the step unless, and until, its TutorialTask is done. Returns the index of the step to play next: the
  // following one, unless the step's TutorialHandsRule was broken.
  Task<int> PlayStepAsync(int index, CancellationToken playing);
  // The index of the first step on the object; StepCount() if there is none.
  int FindFirstStepOn(const SceneObject& object) const;
  void OnStepTutorialCompleted(int index);
  Task<> SaveProfiles();
  void Finish();
  int StepCount() const { return static_cast<int>(_tutorialSteps.size()); }

  Link<SceneObject> _rootSteps{"."};
  bool _isFirstShopOnly = false;
  bool _isAfterOthers = false;
  std::string _analyticAndSaveId;
  Link<TriggerTransmitter> _area;

  ITutorialsIterator* _iterator = nullptr;
  TutorialLinearIdCheckerRegister* _idChecker = nullptr;
  StepsCompletedProfile* _profile = nullptr;
  AnalyticsService* _analyticsService = nullptr;
  PlayedTimeProvider* _playedTimeProvider = nullptr;
  TutorialPlayStateProxy* _playState = nullptr;
  ProfilesMediator* _profilesMediator = nullptr;

  std::vector<Ref<BaseTutorialStep>> _tutorialSteps;
  Property<bool> _isPlayerOutsideArea;
  Property<bool> _isTooDear;  // for the player's balance
  Subscriptions _areaSubscriptions;
  CancellationSource _playingCts;
  int _lastCompletedStep = 0;
  int _startFromSaveSteps = 0;
  bool _isSavePlanned = false;
};

}  // namespace Tidewell
