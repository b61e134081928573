#include "game/mall/progression/ProgressionRules.h"

#include <set>

#include "game/mall/config/PlayerExpLevelsConfig.h"
#include "game/mall/config/PlayerExpRewardViewsConfig.h"
#include "game/mall/config/PlayerSkinsConfig.h"

namespace Tidewell {

Problems CheckProgression(const PlayerExpLevelsConfig& levels, const PlayerSkinsConfig& skins,
                          const PlayerExpRewardViewsConfig& views) {
  constexpr const char* LevelsFile = "data/mall/PlayerExpLevelsConfig.json";
  constexpr const char* SkinsFile = "data/mall/PlayerSkinsConfig.json";
  Problems problems;
  const auto report = [&](const char* file, const std::string& what) { problems.push_back({file, 0, "", what}); };
  const auto expectSkin = [&](const char* file, const std::string& id) {
    if (std::ranges::count(skins.SkinsInfo, id, &PlayerSkinInfo::Id) == 0)
      report(file, Format("there is no skin \"{0}\"", id));
  };

  std::set<std::string> rewardedSkins;
  for (const PlayerExpLevelInfo& level : levels.ExpLevelsInfo) {
    if (const auto* skin = dynamic_cast<const SkinExpLevelRewardInfo*>(&level.GetRewardInfo())) {
      expectSkin(LevelsFile, skin->SkinId);
      if (!rewardedSkins.insert(skin->SkinId).second)
        report(LevelsFile, Format("the levels give \"{0}\" twice", skin->SkinId));
    }
    const auto* stat = dynamic_cast<const PlayerUpgradeExpLevelRewardInfo*>(&level.GetRewardInfo());
    if (stat && !views.PlayerUpgradeRewardViewData.HasPlayerStatViewData(stat->StatId))
      report(LevelsFile, Format("PlayerExpRewardViewsConfig lacks the stat {0}", stat->StatId));
  }

  expectSkin(SkinsFile, skins.DefaultSkinId);
  expectSkin(SkinsFile, skins.DefaultAlternativeSkinId);
  for (const PlayerSkinInfo& skin : skins.SkinsInfo) {
    if (skin.Type == SkinType::GetFromPlayerLevel && !rewardedSkins.contains(skin.Id))
      report(SkinsFile, Format("no level gives \"{0}\"", skin.Id));
    if (skin.Type == SkinType::ShouldBuy && skin.PriceOptions.empty())
      report(SkinsFile, Format("\"{0}\" has no price", skin.Id));
  }
  return problems;
}

}  // namespace Tidewell
