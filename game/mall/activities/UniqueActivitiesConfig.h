#pragma once
#include "engine/world/Template.h"
#include "game/Game.h"
#include "game/characters/animation/CharacterInteractionData.h"
#include "game/conditions/kinds/ConditionData.h"
#include "game/foundation/ids/ActivityTypes.h"
#include "game/foundation/util/MaterialBlinkVfxData.h"

// Authored data of one mall's special events. Times are in seconds.
namespace Tidewell {

class AngerVisitorServicesContainer;
class WorkersStrikeZone;

using ActivityConditionData = ShopObjectsCountByShopZoneIdConditionData;

class ActivityWeightModel {
 public:
  FIELDS(ActivityWeightModel);
  ActivityTypes Type() const { return _type; }
  float Weight() const { return _weight; }

 private:
  ActivityTypes _type = ActivityTypes::None;
  float _weight = 1;
};

class ActivityIconModel {
 public:
  FIELDS(ActivityIconModel);
  ActivityTypes Type() const { return _type; }
  const std::string& Sprite() const { return _sprite; }

 private:
  ActivityTypes _type = ActivityTypes::None;
  std::string _sprite;
};

// ---- VIP client

// One size of order: Count() different products, From() to To() of each.
class VipClientProductsModel {
 public:
  FIELDS(VipClientProductsModel);
  int Count() const { return _count; }
  float Weight() const { return _weight; }
  int From() const { return _from; }
  int To() const { return _to; }

 private:
  int _count = 1;
  float _weight = 1;
  int _from = 1;
  int _to = 1;
};

// A type of shop that the VIP visits, with the sizes of order there.
class ShopProductsDropModel {
 public:
  FIELDS(ShopProductsDropModel);
  ShopTypes Type() const { return _type; }
  float Weight() const { return _weight; }
  const std::vector<VipClientProductsModel>& ProductsDropConfig() const { return _productsDropConfig; }

 private:
  ShopTypes _type = ShopTypes::None;
  float _weight = 1;
  std::vector<VipClientProductsModel> _productsDropConfig;
};

class VipClientRewardConfigModel {
 public:
  FIELDS(VipClientRewardConfigModel);
  float Weight() const { return _weight; }
  bool Money() const { return _money; }
  bool Crystals() const { return _crystals; }

 private:
  float _weight = 1;
  bool _money = false;
  bool _crystals = false;
};

class VipClientConfigModel {
 public:
  FIELDS(VipClientConfigModel);
  int ActiveTimeSeconds() const { return _activeTimeSeconds; }
  float MoneyToCrystalsCoef() const { return _moneyToCrystalsCoef; }
  const ActivityConditionData& ObjectCondition() const { return _objectCondition; }
  const std::vector<VipClientRewardConfigModel>& RewardConfig() const { return _rewardConfig; }
  // Null if the VIP does not visit that type of shop.
  const ShopProductsDropModel* TryGetDropModelByType(ShopTypes type) const;

 private:
  int _activeTimeSeconds = 90;
  float _moneyToCrystalsCoef = 0;
  ActivityConditionData _objectCondition;
  std::vector<VipClientRewardConfigModel> _rewardConfig;
  std::vector<ShopProductsDropModel> _shopProductsDropModels;
};

// ---- angry visitor

class ActivityAngerConfigInfo {
 public:
  FIELDS(ActivityAngerConfigInfo);
  const ActivityConditionData& ActivateAngerCondition() const { return _activateAngerCondition; }
  float MaxIntervalToNextVisitor() const { return _maxIntervalToNextVisitor; }
  float MinIntervalToNextVisitor() const { return _minIntervalToNextVisitor; }
  float DurationDissatisfied() const { return _durationDissatisfied; }
  float DurationInteractionTriggerWithAngry() const { return _durationInteractionTriggerWithAngry; }
  const TemplateRef<AngerVisitorServicesContainer>& AngerVisitorServicesContainerPrefab() const {
    return _angerVisitorServicesContainerPrefab;
  }
  const std::string& BubbleIcon() const { return _bubbleIcon; }
  const TemplateRef<SceneObject>& AngryParticlesPrefab() const { return _angryParticlesPrefab; }
  const TemplateRef<SceneObject>& AngryEndedParticlesPrefab() const { return _angryEndedParticlesPrefab; }
  float AngryEndedParticlesDuration() const { return _angryEndedParticlesDuration; }
  const MaterialBlinkVfxData& BlinkVfxData() const { return _blinkVfxData; }
  // Exclusive.
  int MaxGemsReward() const { return _maxGemsReward; }
  int MinGemsReward() const { return _minGemsReward; }
  bool IsDebugLog() const { return _isDebugLog; }

 private:
  ActivityConditionData _activateAngerCondition;
  float _maxIntervalToNextVisitor = 8;
  float _minIntervalToNextVisitor = 4;
  float _durationDissatisfied = 3;
  float _durationInteractionTriggerWithAngry = 4;
  TemplateRef<AngerVisitorServicesContainer> _angerVisitorServicesContainerPrefab;
  std::string _bubbleIcon;
  TemplateRef<SceneObject> _angryParticlesPrefab;
  TemplateRef<SceneObject> _angryEndedParticlesPrefab;
  float _angryEndedParticlesDuration = 2;
  MaterialBlinkVfxData _blinkVfxData;
  int _maxGemsReward = 0;
  int _minGemsReward = 0;
  bool _isDebugLog = false;
};

// ---- broken object

class ShopElementsTypePair {
 public:
  FIELDS(ShopElementsTypePair);
  ShopTypes ShopType() const { return _shopType; }
  const std::vector<ShopElementType>& ElementTypes() const { return _elementTypes; }

 private:
  ShopTypes _shopType = ShopTypes::None;
  std::vector<ShopElementType> _elementTypes;
};

class BrokenObjectActivityModel {
 public:
  FIELDS(BrokenObjectActivityModel);
  // True for the types whose built objects a shop can count.
  static bool CanBreak(ShopElementType type);

  float SecondsToFixBrokenObject() const { return _secondsToFixBrokenObject; }
  int MinGemsReward() const { return _minGemsReward; }
  // Inclusive.
  int MaxGemsReward() const { return _maxGemsReward; }
  const ActivityConditionData& ActivityCondition() const { return _activityCondition; }
  const std::vector<ShopElementsTypePair>& BreakableShopElementsTypes() const { return _breakableShopElementsTypes; }

 private:
  float _secondsToFixBrokenObject = 5;
  int _minGemsReward = 0;
  int _maxGemsReward = 0;
  ActivityConditionData _activityCondition;
  std::vector<ShopElementsTypePair> _breakableShopElementsTypes;
};

// ---- strike

class WorkersStrikeActivityConfigInfo {
 public:
  FIELDS(WorkersStrikeActivityConfigInfo);
  const ActivityConditionData& ActivateCondition() const { return _activateCondition; }
  const TemplateRef<WorkersStrikeZone>& StrikeZonePrefab() const { return _strikeZonePrefab; }
  const std::string& ActivityBubbleIcon() const { return _activityBubbleIcon; }
  const CharacterNonFixedTimeInteractionData& GetRandomStrikeAnimation() const;
  float SecondsToCalmDownByPlayer() const { return _secondsToCalmDownByPlayer; }
  float MinSecondsAnimDelay() const { return _minSecondsAnimDelay; }
  float MaxSecondsAnimDelay() const { return _maxSecondsAnimDelay; }
  int MinGemsReward() const { return _minGemsReward; }
  // Exclusive.
  int MaxGemsReward() const { return _maxGemsReward; }

 private:
  ActivityConditionData _activateCondition;
  TemplateRef<WorkersStrikeZone> _strikeZonePrefab;
  std::string _activityBubbleIcon;
  std::vector<CharacterNonFixedTimeInteractionData> _angryInteractions;
  float _secondsToCalmDownByPlayer = 4;
  float _minSecondsAnimDelay = 0;
  float _maxSecondsAnimDelay = 1;
  int _minGemsReward = 0;
  int _maxGemsReward = 0;
};

// ---- thief

class ThiefConfigModel {
 public:
  FIELDS(ThiefConfigModel);
  const ActivityConditionData& ActivateCondition() const { return _activateCondition; }
  float DurationInteraction() const { return _durationInteraction; }
  const MaterialBlinkVfxData& BlinkVfxData() const { return _blinkVfxData; }
  // Exclusive.
  int MaxGemsReward() const { return _maxGemsReward; }
  int MinGemsReward() const { return _minGemsReward; }

 private:
  ActivityConditionData _activateCondition;
  float _durationInteraction = 3;
  MaterialBlinkVfxData _blinkVfxData;
  int _maxGemsReward = 0;
  int _minGemsReward = 0;
};

// ---- all events

class UniqueActivitiesConfig {
 public:
  FIELDS(UniqueActivitiesConfig);
  float SecondsFromSessionStart() const { return _secondsFromSessionStart; }
  float SecondsBetweenActivities() const { return _secondsBetweenActivities; }
  const std::vector<ActivityWeightModel>& Weights() const { return _weights; }
  // 0 for a type without an entry.
  float GetWeightByType(ActivityTypes type) const;
  // Logs an error and returns an empty name for a type without an entry.
  std::string GetActivitySpriteByType(ActivityTypes type) const;

  const VipClientConfigModel& VipClientConfig() const { return _vipClientConfig; }
  const ActivityAngerConfigInfo& ActivityAngerConfig() const { return _activityAngerConfig; }
  const Tidewell::BrokenObjectActivityModel& BrokenObjectActivityModel() const { return _brokenObjectActivityModel; }
  const WorkersStrikeActivityConfigInfo& WorkersStrikeActivityConfig() const { return _workersStrikeActivityConfig; }
  const Tidewell::ThiefConfigModel& ThiefConfigModel() const { return _thiefConfigModel; }
  const TemplateRef<SceneObject>& RewardParticlesPrefab() const { return _rewardParticlesPrefab; }

 private:
  float _secondsFromSessionStart = 60;
  float _secondsBetweenActivities = 160;
  std::vector<ActivityWeightModel> _weights;
  std::vector<ActivityIconModel> _iconModels;
  VipClientConfigModel _vipClientConfig;
  ActivityAngerConfigInfo _activityAngerConfig;
  Tidewell::BrokenObjectActivityModel _brokenObjectActivityModel;
  WorkersStrikeActivityConfigInfo _workersStrikeActivityConfig;
  Tidewell::ThiefConfigModel _thiefConfigModel;
  TemplateRef<SceneObject> _rewardParticlesPrefab;
};

}  // namespace Tidewell
