/*
 * Checks the authored daily deals and answers questions about them: how many advertisement rewards
 * are left, which candidate a slot gets, and which icon a currency has. The FindMistake methods
 * return an empty text when the data is usable.
 */
#include "game/store/deals/DailyRewardModels.h"

#include "engine/core/Rounding.h"
#include "framework/core/util/CoreLogger.h"
#include "game/foundation/util/EnumerableExtensions.h"

namespace Tidewell {

// A float holds whole numbers exactly up to 16777216; larger amounts may be rounded before the
// multiplication.
int ScaleAmount(float coefficient, int amount) { return Round::Truncate(coefficient * static_cast<float>(amount)); }

std::string DailyRewardContent::FindMistake() const {
  if (IsCard ? CardPickup.ToText().empty() : CurrencyType == ConsumableCurrencyTypes::None)
    return "a deal needs a currency or a card pickup";
  // Only the number in use is checked, so the other may stay 0.
  return (IsUseCoef ? Coef > 0 : ConcreteAmount > 0) ? "" : "the amount must be above 0";
}

// The order counts from 0 and must not be negative. With 3 entries, order 2 gives the last one and
// order 3 gives nothing.
std::optional<int> DailyRewardForAdsModel::TryGetVideoCountByOrder(int lootBoxOrder) const {
  if (GetLeftAmount(lootBoxOrder) == 0) return std::nullopt;
  return DropConfig[lootBoxOrder].AdsAmount;
}

int DailyRewardForAdsModel::GetLeftAmount(int lootBoxOrder) const {
  return std::max(0, static_cast<int>(DropConfig.size()) - lootBoxOrder);
}

std::string DailyRewardPurchasableModel::FindMistake() const {
  // Candidates with weight 0 are accepted beside one that can be picked; an empty list is a
  // mistake.
  const bool canPick = std::ranges::any_of(PossibleRewards, [](const auto& reward) { return reward.Weight > 0; });
  return canPick ? "" : "a slot needs a candidate with a weight above 0";
}

const DailyRewardWeightModel& DailyRewardPurchasableModel::GetReward() const {
  return EnumerableExtensions::SelectWeightedRandom(PossibleRewards, &DailyRewardWeightModel::Weight);
}

std::string DailyRewardIconsConfig::GetSpriteByType(ConsumableCurrencyTypes type) const {
  const auto icon = std::ranges::find(CurrencyIcons, type, &CurrencyIconsConfig::Type);
  if (icon != CurrencyIcons.end()) return icon->Sprite;
  CoreLogger::LogError("DailyRewardIconsConfig",
                       "Type " + EnumName(type) + " not presented in collection. Returning default value");
  // Without any icons the result is an empty text.
  return CurrencyIcons.empty() ? std::string() : CurrencyIcons.front().Sprite;
}

}  // namespace Tidewell
