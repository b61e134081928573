/*
 * Describes the fields of the mall's activity settings and answers lookups on them. Each
 * DescribeFields binds a struct's members to a range, a required mark or a tip. The lookups scan a
 * list from its start and take the first entry of the wanted type, so list order matters when a
 * type occurs twice. What a missing entry means differs by lookup: null, a weight of 0, or a
 * logged error with an empty name.
 */
#include "game/mall/activities/UniqueActivitiesConfig.h"

#include "engine/core/Random.h"
#include "framework/core/util/CoreLogger.h"

namespace Tidewell {
namespace {

constexpr double MaxWeight = 1e6;
constexpr double MaxSeconds = 1e6;
constexpr int MaxGems = 100000;

}  // namespace

void ActivityWeightModel::DescribeFields(FieldList<ActivityWeightModel>& f) {
  CONFIG_FIELD(Type);
  // UniqueActivitiesManager draws only from types with a weight above 0, so 0 is a valid way to
  // switch an activity off.
  CONFIG_FIELD(Weight).Range(0, MaxWeight).Tip("0: never");
}

// ---- VIP client

void VipClientProductsModel::DescribeFields(FieldList<VipClientProductsModel>& f) {
  // Count is the number of different products, while From and To bound the amount of each. Count 3
  // with From 2 and To 5 orders three products, 2 to 5 of each.
  CONFIG_FIELD(Count).Range(1, 10).Tip("number of different products");
  CONFIG_FIELD(Weight).Range(0, MaxWeight);
  CONFIG_FIELD(From).Range(1, 1000).Tip("least amount of each product");
  CONFIG_FIELD(To).Range(1, 1000).Tip("greatest amount of each product");
}

void ShopProductsDropModel::DescribeFields(FieldList<ShopProductsDropModel>& f) {
  CONFIG_FIELD(Type);
  CONFIG_FIELD(Weight).Range(0, MaxWeight);
  CONFIG_FIELD(ProductsDropConfig).Tip("needs an entry with _count 1");
}

void VipClientRewardConfigModel::DescribeFields(FieldList<VipClientRewardConfigModel>& f) {
  CONFIG_FIELD(Weight).Range(0, MaxWeight);
  // Two independent flags, so one entry can name both currencies.
  CONFIG_FIELD(Money);
  CONFIG_FIELD(Crystals);
}

void VipClientConfigModel::DescribeFields(FieldList<VipClientConfigModel>& f) {
  CONFIG_FIELD(ActiveTimeSeconds).Range(0, MaxSeconds);
  // A coefficient of 0.1 turns a plain cost of 200 into 20 crystals.
  CONFIG_FIELD(MoneyToCrystalsCoef).Range(0, 1000).Tip("crystals for each unit of the products' plain cost");
  CONFIG_FIELD(ObjectCondition);
  CONFIG_FIELD(RewardConfig);
  CONFIG_FIELD(ShopProductsDropModels).Tip("only shops whose products the player can pick up");
}

// The result points into ShopProductsDropModels, so it must not be kept beyond a change to that
// list or the end of the config.
const ShopProductsDropModel* VipClientConfigModel::TryGetDropModelByType(ShopTypes type) const {
  const auto found = std::ranges::find(ShopProductsDropModels, type, &ShopProductsDropModel::Type);
  return found == ShopProductsDropModels.end() ? nullptr : &*found;
}

// ---- angry visitor

void ActivityAngerConfigInfo::DescribeFields(FieldList<ActivityAngerConfigInfo>& f) {
  CONFIG_FIELD(ActivateAngerCondition);
  CONFIG_FIELD(MaxIntervalToNextVisitor).Range(0.1, MaxSeconds).Tip("between two visitors turning dissatisfied");
  CONFIG_FIELD(MinIntervalToNextVisitor).Range(0.1, MaxSeconds);
  CONFIG_FIELD(DurationDissatisfied).Range(0, MaxSeconds);
  // The floor of 0.1 keeps this above zero, so the player has to stay for at least a moment.
  CONFIG_FIELD(DurationInteractionTriggerWithAngry).Range(0.1, MaxSeconds).Tip("how long the player must stay");
  CONFIG_FIELD(AngerVisitorServicesContainerPrefab).Required();
  CONFIG_FIELD(BubbleIcon).Model().Required();
  CONFIG_FIELD(AngryParticlesPrefab);
  CONFIG_FIELD(AngryEndedParticlesPrefab);
  CONFIG_FIELD(AngryEndedParticlesDuration).Range(0, MaxSeconds);
  CONFIG_FIELD(BlinkVfxData);
  // The upper end is not paid: a minimum of 2 and a maximum of 5 give 2, 3 or 4. To pay one fixed
  // amount, set the maximum one higher than the minimum.
  CONFIG_FIELD(MaxGemsReward).Range(0, MaxGems).Tip("exclusive");
  CONFIG_FIELD(MinGemsReward).Range(0, MaxGems);
  CONFIG_FIELD(IsDebugLog);
}

// ---- broken object

void BrokenObjectActivityModel::DescribeFields(FieldList<BrokenObjectActivityModel>& f) {
  CONFIG_FIELD(SecondsToFixBrokenObject).Range(0.1, MaxSeconds);
  CONFIG_FIELD(MinGemsReward).Range(0, MaxGems);
  // Unlike the other gem rewards here, the upper end can be paid: 2 and 5 give 2, 3, 4 or 5. Mind
  // the difference when copying numbers between activities.
  CONFIG_FIELD(MaxGemsReward).Range(0, MaxGems).Tip("inclusive");
  CONFIG_FIELD(ActivityCondition);
  CONFIG_FIELD(BreakableShopElementsTypes).Tip("at most one entry for each type of shop");
}

// Any type not named here counts as unbreakable, so a new ShopElementType stays out until it is
// added.
bool BrokenObjectActivityModel::CanBreak(ShopElementType type) {
  using enum ShopElementType;
  return type == Generator || type == Container || type == Cashbox || type == ObjectWithIntermediateState;
}

// ---- strike

void WorkersStrikeActivityConfigInfo::DescribeFields(FieldList<WorkersStrikeActivityConfigInfo>& f) {
  CONFIG_FIELD(ActivateCondition);
  CONFIG_FIELD(StrikeZonePrefab).Required();
  CONFIG_FIELD(ActivityBubbleIcon).Model().Required();
  CONFIG_FIELD(AngryInteractions).Required();
  CONFIG_FIELD(SecondsToCalmDownByPlayer).Range(0.1, MaxSeconds);
  CONFIG_FIELD(MinSecondsAnimDelay).Range(0, MaxSeconds).Tip("before a worker other than the first joins the protest");
  CONFIG_FIELD(MaxSecondsAnimDelay).Range(0, MaxSeconds);
  CONFIG_FIELD(MinGemsReward).Range(0, MaxGems);
  CONFIG_FIELD(MaxGemsReward).Range(0, MaxGems).Tip("exclusive");
}

// Returns a reference to an element of AngryInteractions, so the config must outlive its use.
// There has to be an entry to pick from, which is why the field is required.
const CharacterNonFixedTimeInteractionData& WorkersStrikeActivityConfigInfo::GetRandomStrikeAnimation() const {
  return Random::Pick(AngryInteractions);
}

// ---- thief

void ThiefConfigModel::DescribeFields(FieldList<ThiefConfigModel>& f) {
  CONFIG_FIELD(ActivateCondition);
  CONFIG_FIELD(DurationInteraction).Range(0.1, MaxSeconds).Tip("how long the player must stay");
  CONFIG_FIELD(BlinkVfxData).Tip("of the blocked pile");
  CONFIG_FIELD(MaxGemsReward).Range(0, MaxGems).Tip("exclusive");
  CONFIG_FIELD(MinGemsReward).Range(0, MaxGems);
}

// ---- all events

void UniqueActivitiesConfig::DescribeFields(FieldList<UniqueActivitiesConfig>& f) {
  // May be 0, as this delay is waited for once, before the first draw.
  CONFIG_FIELD(SecondsFromSessionStart).Range(0, MaxSeconds);
  // The floor of 1 matters: when no possible activity has a weight, the manager keeps retrying at
  // this interval, and 0 would leave no pause between tries.
  CONFIG_FIELD(SecondsBetweenActivities).Range(1, MaxSeconds);
  CONFIG_FIELD(Weights);
  CONFIG_FIELD(IconModels).Tip("shown in the arrow");
  CONFIG_FIELD(VipClientConfig);
  CONFIG_FIELD(ActivityAngerConfig);
  CONFIG_FIELD(BrokenObjectActivityModel);
  CONFIG_FIELD(WorkersStrikeActivityConfig);
  CONFIG_FIELD(ThiefConfigModel);
  CONFIG_FIELD(RewardParticlesPrefab).Tip("shown where an event pays crystals");
}

// Weights of repeated entries are not added up: with entries of 2 and then 3 for one type, the
// result is 2. The 0 for a missing entry keeps that type out of the draw.
float UniqueActivitiesConfig::GetWeightByType(ActivityTypes type) const {
  const auto found = std::ranges::find(Weights, type, &ActivityWeightModel::Type);
  return found == Weights.end() ? 0 : found->Weight;
}

std::string UniqueActivitiesConfig::GetActivitySpriteByType(ActivityTypes type) const {
  const auto found = std::ranges::find(IconModels, type, &ActivityIconModel::Type);
  if (found != IconModels.end()) return found->Sprite;
  CoreLogger::LogError("UniqueActivitiesConfig", Format("No {0} type in collection", type));
  return {};
}

}  // namespace Tidewell
