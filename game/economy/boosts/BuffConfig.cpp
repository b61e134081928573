/*
 * Sets the limits of the boost settings, checks them and finds the entry or pickup template for a
 * type. FindMistake judges the config alone, while FindBoostsThatNeverAppear compares it with the
 * spawn points of a level. The lookups return pointers into the config's own lists, so they hold
 * only while those lists stay unchanged.
 */
#include "game/economy/boosts/BuffConfig.h"

#include "framework/core/util/CoreLogger.h"
#include "game/economy/boosts/BuffSpawnPoint.h"

namespace Tidewell {

void ConcreteBuffConfigModel::DescribeFields(FieldList<ConcreteBuffConfigModel>& f) {
  CONFIG_FIELD(Type).Required();
  CONFIG_FIELD(ConditionInfo).Tip("when it is met, the first pickup appears without a cooldown");
  CONFIG_FIELD(CooldownSeconds).Range(1, 86400).Tip("wait before each pickup");
  CONFIG_FIELD(DurationSeconds).Range(0, 86400).Tip("of the effect; the popup shows whole minutes");
  CONFIG_FIELD(WaitingStateDuration).Range(1, 86400).Tip("how long an untouched pickup stays");
  CONFIG_FIELD(BuffPowerInPercents).Range(0, 100).Tip("factor on the stat, or on the highest purchase price for Money");
  // At least 1, so that no offer is free of advertisements.
  CONFIG_FIELD(AdsCountPrice).Range(1, 100);
  CONFIG_FIELD(CurrencyCost);
}

std::string BuffConfig::FindMistake() const {
  // Without an entry GetBuffModel would return null, and a second one would never be used, since
  // the search stops at the first. A further boost type has to join this list to be checked. An
  // empty text means no mistake.
  for (const BuffType type : {BuffType::Speed, BuffType::Capacity, BuffType::Money})
    if (std::ranges::count(Buffs, type, &ConcreteBuffConfigModel::Type) != 1)
      return Format("Buffs needs exactly one entry of type {0}", type);
  return {};
}

std::vector<std::string> BuffConfig::FindBoostsThatNeverAppear(const std::vector<BuffSpawnPoint*>& points) const {
  std::vector<std::string> mistakes;
  for (const ConcreteBuffConfigModel& buff : Buffs) {
    const auto allowsIt = [&](const BuffSpawnPoint* point) {
      return std::ranges::count(point->PossibleBuffTypes(), buff.Type) > 0;
    };
    if (!TryGetBuffViewTemplate(buff.Type))
      mistakes.push_back(Format("the {0} boost has no pickup template", buff.Type));
    // True for an empty list of points as well, so a level without spawn points reports every
    // configured boost. A boost that also lacks a template gets two messages.
    if (std::ranges::none_of(points, allowsIt))
      mistakes.push_back(Format("the {0} boost has no spawn point that allows it", buff.Type));
  }
  return mistakes;
}

const ConcreteBuffConfigModel* BuffConfig::GetBuffModel(BuffType type) const {
  const auto found = std::ranges::find(Buffs, type, &ConcreteBuffConfigModel::Type);
  if (found != Buffs.end()) return &*found;
  CoreLogger::LogError("BuffConfig", Format("No {0} type in collection", type));
  return nullptr;
}

const TemplateRef<BuffView>* BuffConfig::TryGetBuffViewTemplate(BuffType type) const {
  for (const TemplateRef<BuffView>& source : BuffViewTemplates)
    if (const BuffView* view = source.Example(); view && view->Type() == type) return &source;
  return nullptr;
}

}  // namespace Tidewell
