#pragma once
#include "game/Game.h"

namespace Zolt::Core {
class PlayedTimeProvider;
}

namespace Tidewell {

class ProfilesMediator;

// One step of a tutorial. What a step does in DoAndWaitProtectedAsync happens only in play. Effects that must survive a
// restart belong in OnCompletedTutorial, which a resumed tutorial calls again for each of its saved steps.
class BaseTutorialStep : public Component, public IDisposable {
 public:
  // Injects a step that was added to the scene after the container had run.
  class Factory : public Object {
   public:
    void Construct(Container& container) { _container = &container; }
    BaseTutorialStep& Create(BaseTutorialStep& step);

   private:
    Container* _container = nullptr;
  };

  FIELDS(BaseTutorialStep) {
    FIELD(_isSendAnalytic);
    FIELD(_analyticEventId);
    FIELD(_isSaveStep).Tip("a restart resumes after this step");
    FIELD(_isWriteProfilesToDisk).Tip("saves every section, so that the tutorial and the level agree after a kill");
  }
  void Construct(PlayedTimeProvider& playedTimeProvider, ProfilesMediator& profilesMediator);

  const std::string& AnalyticEventId() const { return _analyticEventId; }
  bool IsSendAnalytic() const { return _isSendAnalytic; }
  bool IsSaveStep() const { return _isSaveStep; }

  // Runs the step until its condition holds or its TutorialTask is done. Returns normally if `token` is cancelled; any
  // other cancellation, such as the end of the module, throws, so that the caller can't mistake it for completion.
  Task<> DoAndWaitAsync(CancellationToken token);
  // `isAfterSavedCompleted` is true on resume. Overrides apply their effect and then call the base.
  virtual void OnCompletedTutorial(bool isAfterSavedCompleted);
  // Called after the step has completed in play; not on resume, and not after cancellation.
  void Dispose() override {}

  int StepCompletionDurationInSeconds = -1;  // played time; -1 until the step completes

 protected:
  // The default completes at once, for steps that act only on completion.
  virtual Task<> DoAndWaitProtectedAsync(CancellationToken /*token*/) { return {}; }

 private:
  std::string NameForLog() const;

  bool _isSendAnalytic = false;
  std::string _analyticEventId;
  bool _isSaveStep = false;
  bool _isWriteProfilesToDisk = false;

  PlayedTimeProvider* _playedTimeProvider = nullptr;
  ProfilesMediator* _profilesMediator = nullptr;
  std::int64_t _startTimeStep = 0;
};

// The steps on `root` and its active descendants: depth first, and in the order of their components.
std::vector<Ref<BaseTutorialStep>> CollectTutorialSteps(const SceneObject& root);

}  // namespace Tidewell
