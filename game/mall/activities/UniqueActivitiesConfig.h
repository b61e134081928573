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

struct ActivityWeightModel {
  DECLARE_FIELDS(ActivityWeightModel);
  ActivityTypes Type = ActivityTypes::None;
  float Weight = 1;
};

struct ActivityIconModel {
  FIELDS(ActivityIconModel) {
    CONFIG_FIELD(Type);
    CONFIG_FIELD(Sprite).Model().Required();
  }
  ActivityTypes Type = ActivityTypes::None;
  std::string Sprite;
};

// ---- VIP client

// One size of order: Count different products, From to To of each.
struct VipClientProductsModel {
  DECLARE_FIELDS(VipClientProductsModel);
  int Count = 1;
  float Weight = 1;
  int From = 1;
  int To = 1;
};

// A type of shop that the VIP visits, with the sizes of order there.
struct ShopProductsDropModel {
  DECLARE_FIELDS(ShopProductsDropModel);
  ShopTypes Type = ShopTypes::None;
  float Weight = 1;
  std::vector<VipClientProductsModel> ProductsDropConfig;
};

struct VipClientRewardConfigModel {
  DECLARE_FIELDS(VipClientRewardConfigModel);
  float Weight = 1;
  bool Money = false;
  bool Crystals = false;
};

struct VipClientConfigModel {
  DECLARE_FIELDS(VipClientConfigModel);
  int ActiveTimeSeconds = 90;
  float MoneyToCrystalsCoef = 0;
  ActivityConditionData ObjectCondition;
  std::vector<VipClientRewardConfigModel> RewardConfig;
  std::vector<ShopProductsDropModel> ShopProductsDropModels;

  // Null if the VIP does not visit that type of shop.
  const ShopProductsDropModel* TryGetDropModelByType(ShopTypes type) const;
};

// ---- angry visitor

struct ActivityAngerConfigInfo {
  DECLARE_FIELDS(ActivityAngerConfigInfo);
  ActivityConditionData ActivateAngerCondition;
  float MaxIntervalToNextVisitor = 8;
  float MinIntervalToNextVisitor = 4;
  float DurationDissatisfied = 3;
  float DurationInteractionTriggerWithAngry = 4;
  TemplateRef<AngerVisitorServicesContainer> AngerVisitorServicesContainerPrefab;
  std::string BubbleIcon;
  TemplateRef<SceneObject> AngryParticlesPrefab;
  TemplateRef<SceneObject> AngryEndedParticlesPrefab;
  float AngryEndedParticlesDuration = 2;
  MaterialBlinkVfxData BlinkVfxData;
  // Exclusive.
  int MaxGemsReward = 0;
  int MinGemsReward = 0;
  bool IsDebugLog = false;
};

// ---- broken object

struct ShopElementsTypePair {
  FIELDS(ShopElementsTypePair) {
    CONFIG_FIELD(ShopType);
    CONFIG_FIELD(ElementTypes);
  }
  ShopTypes ShopType = ShopTypes::None;
  std::vector<ShopElementType> ElementTypes;
};

struct BrokenObjectActivityModel {
  DECLARE_FIELDS(BrokenObjectActivityModel);
  float SecondsToFixBrokenObject = 5;
  int MinGemsReward = 0;
  // Inclusive.
  int MaxGemsReward = 0;
  ActivityConditionData ActivityCondition;
  std::vector<ShopElementsTypePair> BreakableShopElementsTypes;

  // True for the types whose built objects a shop can count.
  static bool CanBreak(ShopElementType type);
};

// ---- strike

struct WorkersStrikeActivityConfigInfo {
  DECLARE_FIELDS(WorkersStrikeActivityConfigInfo);
  ActivityConditionData ActivateCondition;
  TemplateRef<WorkersStrikeZone> StrikeZonePrefab;
  std::string ActivityBubbleIcon;
  std::vector<CharacterNonFixedTimeInteractionData> AngryInteractions;
  float SecondsToCalmDownByPlayer = 4;
  float MinSecondsAnimDelay = 0;
  float MaxSecondsAnimDelay = 1;
  int MinGemsReward = 0;
  // Exclusive.
  int MaxGemsReward = 0;

  const CharacterNonFixedTimeInteractionData& GetRandomStrikeAnimation() const;
};

// ---- thief

struct ThiefConfigModel {
  DECLARE_FIELDS(ThiefConfigModel);
  ActivityConditionData ActivateCondition;
  float DurationInteraction = 3;
  MaterialBlinkVfxData BlinkVfxData;
  // Exclusive.
  int MaxGemsReward = 0;
  int MinGemsReward = 0;
};

// ---- all events

struct UniqueActivitiesConfig {
  DECLARE_FIELDS(UniqueActivitiesConfig);
  float SecondsFromSessionStart = 60;
  float SecondsBetweenActivities = 160;
  std::vector<ActivityWeightModel> Weights;
  std::vector<ActivityIconModel> IconModels;
  VipClientConfigModel VipClientConfig;
  ActivityAngerConfigInfo ActivityAngerConfig;
  Tidewell::BrokenObjectActivityModel BrokenObjectActivityModel;
  WorkersStrikeActivityConfigInfo WorkersStrikeActivityConfig;
  Tidewell::ThiefConfigModel ThiefConfigModel;
  TemplateRef<SceneObject> RewardParticlesPrefab;

  // 0 for a type without an entry.
  float GetWeightByType(ActivityTypes type) const;
  // Logs an error and returns an empty name for a type without an entry.
  std::string GetActivitySpriteByType(ActivityTypes type) const;
};

}  // namespace Tidewell
