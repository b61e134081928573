#include "game/mall/activities/UniqueActivitiesConfig.h"

#include "engine/core/Random.h"
#include "framework/core/util/CoreLogger.h"
#include "game/mall/activities/ActivityZones.h"

namespace Tidewell {
namespace {

constexpr double MaxWeight = 1e6;
constexpr double MaxSeconds = 1e6;
constexpr int MaxGems = 100000;

}  // namespace

void ActivityWeightModel::DescribeFields(FieldList<ActivityWeightModel>& f) {
  FIELD(_type);
  FIELD(_weight).Range(0, MaxWeight).Tip("0: never");
}

void ActivityIconModel::DescribeFields(FieldList<ActivityIconModel>& f) {
  FIELD(_type);
  FIELD(_sprite).Model().Required();
}

// ---- VIP client

void VipClientProductsModel::DescribeFields(FieldList<VipClientProductsModel>& f) {
  FIELD(_count).Range(1, 10).Tip("number of different products");
  FIELD(_weight).Range(0, MaxWeight);
  FIELD(_from).Range(1, 1000).Tip("least amount of each product");
  FIELD(_to).Range(1, 1000).Tip("greatest amount of each product");
}

void ShopProductsDropModel::DescribeFields(FieldList<ShopProductsDropModel>& f) {
  FIELD(_type);
  FIELD(_weight).Range(0, MaxWeight);
  FIELD(_productsDropConfig).Tip("needs an entry with _count 1");
}

void VipClientRewardConfigModel::DescribeFields(FieldList<VipClientRewardConfigModel>& f) {
  FIELD(_weight).Range(0, MaxWeight);
  FIELD(_money);
  FIELD(_crystals);
}

void VipClientConfigModel::DescribeFields(FieldList<VipClientConfigModel>& f) {
  FIELD(_activeTimeSeconds).Range(0, MaxSeconds);
  FIELD(_moneyToCrystalsCoef).Range(0, 1000).Tip("crystals for each unit of the products' plain cost");
  FIELD(_objectCondition);
  FIELD(_rewardConfig);
  FIELD(_shopProductsDropModels).Tip("only shops whose products the player can pick up");
}

const ShopProductsDropModel* VipClientConfigModel::TryGetDropModelByType(ShopTypes type) const {
  const auto found = std::ranges::find(_shopProductsDropModels, type, &ShopProductsDropModel::Type);
  return found == _shopProductsDropModels.end() ? nullptr : &*found;
}

// ---- angry visitor

void ActivityAngerConfigInfo::DescribeFields(FieldList<ActivityAngerConfigInfo>& f) {
  FIELD(_activateAngerCondition);
  FIELD(_maxIntervalToNextVisitor).Range(0.1, MaxSeconds).Tip("between two visitors turning dissatisfied");
  FIELD(_minIntervalToNextVisitor).Range(0.1, MaxSeconds);
  FIELD(_durationDissatisfied).Range(0, MaxSeconds);
  FIELD(_durationInteractionTriggerWithAngry).Range(0.1, MaxSeconds).Tip("how long the player must stay");
  FIELD(_angerVisitorServicesContainerPrefab).Required();
  FIELD(_bubbleIcon).Model().Required();
  FIELD(_angryParticlesPrefab);
  FIELD(_angryEndedParticlesPrefab);
  FIELD(_angryEndedParticlesDuration).Range(0, MaxSeconds);
  FIELD(_blinkVfxData);
  FIELD(_maxGemsReward).Range(0, MaxGems).Tip("exclusive");
  FIELD(_minGemsReward).Range(0, MaxGems);
  FIELD(_isDebugLog);
}

// ---- broken object

void ShopElementsTypePair::DescribeFields(FieldList<ShopElementsTypePair>& f) {
  FIELD(_shopType);
  FIELD(_elementTypes);
}

void BrokenObjectActivityModel::DescribeFields(FieldList<BrokenObjectActivityModel>& f) {
  FIELD(_secondsToFixBrokenObject).Range(0.1, MaxSeconds);
  FIELD(_minGemsReward).Range(0, MaxGems);
  FIELD(_maxGemsReward).Range(0, MaxGems).Tip("inclusive");
  FIELD(_activityCondition);
  FIELD(_breakableShopElementsTypes).Tip("at most one entry for each type of shop");
}

bool BrokenObjectActivityModel::CanBreak(ShopElementType type) {
  using enum ShopElementType;
  return type == Generator || type == Container || type == Cashbox || type == ObjectWithIntermediateState;
}

// ---- strike

void WorkersStrikeActivityConfigInfo::DescribeFields(FieldList<WorkersStrikeActivityConfigInfo>& f) {
  FIELD(_activateCondition);
  FIELD(_strikeZonePrefab).Required();
  FIELD(_activityBubbleIcon).Model().Required();
  FIELD(_angryInteractions).Required();
  FIELD(_secondsToCalmDownByPlayer).Range(0.1, MaxSeconds);
  FIELD(_minSecondsAnimDelay).Range(0, MaxSeconds).Tip("before a worker other than the first joins the protest");
  FIELD(_maxSecondsAnimDelay).Range(0, MaxSeconds);
  FIELD(_minGemsReward).Range(0, MaxGems);
  FIELD(_maxGemsReward).Range(0, MaxGems).Tip("exclusive");
}

const CharacterNonFixedTimeInteractionData& WorkersStrikeActivityConfigInfo::GetRandomStrikeAnimation() const {
  return Random::Pick(_angryInteractions);
}

// ---- thief

void ThiefConfigModel::DescribeFields(FieldList<ThiefConfigModel>& f) {
  FIELD(_activateCondition);
  FIELD(_durationInteraction).Range(0.1, MaxSeconds).Tip("how long the player must stay");
  FIELD(_blinkVfxData).Tip("of the blocked pile");
  FIELD(_maxGemsReward).Range(0, MaxGems).Tip("exclusive");
  FIELD(_minGemsReward).Range(0, MaxGems);
}

// ---- all events

void UniqueActivitiesConfig::DescribeFields(FieldList<UniqueActivitiesConfig>& f) {
  FIELD(_secondsFromSessionStart).Range(0, MaxSeconds);
  FIELD(_secondsBetweenActivities).Range(1, MaxSeconds);
  FIELD(_weights);
  FIELD(_iconModels).Tip("shown in the arrow");
  FIELD(_vipClientConfig);
  FIELD(_activityAngerConfig);
  FIELD(_brokenObjectActivityModel);
  FIELD(_workersStrikeActivityConfig);
  FIELD(_thiefConfigModel);
  FIELD(_rewardParticlesPrefab).Tip("shown where an event pays crystals");
}

float UniqueActivitiesConfig::GetWeightByType(ActivityTypes type) const {
  const auto found = std::ranges::find(_weights, type, &ActivityWeightModel::Type);
  return found == _weights.end() ? 0 : found->Weight();
}

std::string UniqueActivitiesConfig::GetActivitySpriteByType(ActivityTypes type) const {
  const auto found = std::ranges::find(_iconModels, type, &ActivityIconModel::Type);
  if (found != _iconModels.end()) return found->Sprite();
  CoreLogger::LogError("UniqueActivitiesConfig", Format("No {0} type in collection", type));
  return {};
}

}  // namespace Tidewell
