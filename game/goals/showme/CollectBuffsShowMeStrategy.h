/*
 * Declares the strategy for collect-buffs conditions together with its own settings, which
 * GoalsShowMeConfig holds by value. Construct must run before the other methods, since they read
 * the pointers it stores. CanShowShowMe and GetMessage answer at once, while ShowAsync runs as a
 * task until the camera show ends.
 */
#pragma once
#include "engine/world/Template.h"
#include "game/conditions/kinds/ConditionData.h"
#include "game/goals/showme/BaseGoalShowMeStrategy.h"

namespace Tidewell {

class BuffsManager;
struct GoalsShowMeConfig;
class HighlightObjectShowMeFacade;
struct ILazyPlayerInstanceProvider;

// Shows the boost pickup nearest to the player.
class CollectBuffsShowMeStrategy : public BaseGoalShowMeStrategy<CollectBuffsConditionData> {
 public:
  class Config {
   public:
    FIELDS(Config) {
      FIELD(_cameraDistance).Range(1, 1000);
      FIELD(_collectBuffsHighlightVfxTemplate).Required();
      FIELD(_messageWhenShowMeUnavailable).Required();
    }

    float CameraDistance() const { return _cameraDistance; }
    const TemplateRef<SceneObject>& CollectBuffsHighlightVfxTemplate() const {
      return _collectBuffsHighlightVfxTemplate;
    }
    const std::string& MessageWhenShowMeUnavailable() const { return _messageWhenShowMeUnavailable; }

   private:
    // The default must stay within the range of 1 to 1000 declared above.
    float _cameraDistance = 34;
    TemplateRef<SceneObject> _collectBuffsHighlightVfxTemplate;
    std::string _messageWhenShowMeUnavailable;
  };

  void Construct(GoalsShowMeConfig& config, BuffsManager& buffsManager, ILazyPlayerInstanceProvider& playerProvider,
                 HighlightObjectShowMeFacade& facade);

  bool CanShowShowMe() override;
  std::string GetMessage() override { return _config->MessageWhenShowMeUnavailable(); }
  Task<> ShowAsync(CancellationToken token) override;

 private:
  // Points into the GoalsShowMeConfig given to Construct, which must therefore outlive the
  // strategy.
  const Config* _config = nullptr;
  // Copied in Construct, so a later change of the setting does not reach this strategy.
  TimeSpan _durationHoldFollowCameras;
  const BuffsManager* _buffsManager = nullptr;
  const ILazyPlayerInstanceProvider* _playerProvider = nullptr;
  HighlightObjectShowMeFacade* _facade = nullptr;
};

}  // namespace Tidewell
