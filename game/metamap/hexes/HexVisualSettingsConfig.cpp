/*
 * Loads the look that hexes share and turns a coloured mesh name into the names of its grey
 * versions, or a hex type into its icon. The two mesh getters wrap the silent Find methods: an
 * empty name returns at once, a hit is copied out, and a miss is logged and gives empty names.
 * Each lookup is a linear scan in which the first matching entry wins.
 */
#include "game/metamap/hexes/HexVisualSettingsConfig.h"

#include "framework/core/util/CoreLogger.h"

namespace Tidewell {

namespace {

void LogError(const std::string& message) { CoreLogger::LogError("HexVisualSettingsConfig", message); }

}  // namespace

void HexVisualSettingsConfig::DescribeFields(FieldList<HexVisualSettingsConfig>& f) {
  CONFIG_FIELD(BuyLabelPrefab).Required();
  CONFIG_FIELD(EnoughCoinsColor);
  CONFIG_FIELD(NotEnoughCoinsColor);
  CONFIG_FIELD(HexNotWorkingBubblePrefab).Required();
  CONFIG_FIELD(HexIsBrokenIcon).Model();
  CONFIG_FIELD(HexIsMissingIcon).Model();
  CONFIG_FIELD(HexTypeIcons);
  CONFIG_FIELD(BlinkVfxData);
  CONFIG_FIELD(RoadMeshNaming).Tip("a decor mesh whose name contains this is looked up among the road tones");
  CONFIG_FIELD(HexToneMeshData);
  CONFIG_FIELD(RoadToneMeshData);
  CONFIG_FIELD(DecorToneMeshData);
}

// Several coloured meshes can share one entry and so one pair of greys. The result points into
// HexToneMeshData and is valid only while that list stays unchanged.
const HexVisualSettingsConfig::HexToneMeshConfigData* HexVisualSettingsConfig::FindHexTones(
    const std::string& colorMesh) const {
  for (const auto& tones : HexToneMeshData)
    if (std::ranges::count(tones.ColorHexToneMeshes, colorMesh) > 0) return &tones;
  return nullptr;
}

const std::string* HexVisualSettingsConfig::FindDecorTone(const std::string& colorMesh) const {
  // The name alone decides which list is searched. With the default "Road", MapRoad09 is looked up
  // among the road tones, and a miss there ends the search without a try in DecorToneMeshData.
  if (IsRoadMesh(colorMesh)) {
    for (const auto& tone : RoadToneMeshData)
      if (std::ranges::count(tone.ColorRoadToneMeshes, colorMesh) > 0) return &tone.LightGrayRoadToneMesh;
    return nullptr;
  }
  const auto tone = std::ranges::find(DecorToneMeshData, colorMesh, &DecorToneMeshConfigData::ColorDecorToneMesh);
  return tone == DecorToneMeshData.end() ? nullptr : &tone->LightGrayDecorToneMesh;
}

HexVisualSettingsConfig::TileTones HexVisualSettingsConfig::GetHexToneMeshByColorMesh(
    const std::string& colorMesh) const {
  if (colorMesh.empty()) return {};
  if (const auto* tones = FindHexTones(colorMesh)) return {tones->LightGrayHexToneMesh, tones->DarkGrayHexToneMesh};
  LogError("Cannot find hex tone mesh data for " + colorMesh + " mesh!");
  return {};
}

std::string HexVisualSettingsConfig::GetDecorToneMeshByColorMesh(const std::string& colorMesh) const {
  // An empty name stands for no decor, so it must not be logged as a missing entry.
  if (colorMesh.empty()) return {};
  if (const std::string* tone = FindDecorTone(colorMesh)) return *tone;
  // Asks IsRoadMesh again so that the message names the list that was searched.
  LogError((IsRoadMesh(colorMesh) ? "Cannot find road tone mesh data for " : "Cannot find decor tone mesh data for ") +
           colorMesh + " mesh!");
  return {};
}

std::string HexVisualSettingsConfig::GetHexTypeIcon(HexType hexType) const {
  const auto icon = std::ranges::find(HexTypeIcons, hexType, &HexTypeIconData::HexType);
  if (icon != HexTypeIcons.end()) return icon->HexTypeIcon;
  LogError(Format("Cannot get hex type icon data for {0} type!", hexType));
  return {};
}

void HexRegionVisualSettingsConfig::DescribeFields(FieldList<HexRegionVisualSettingsConfig>& f) {
  CONFIG_FIELD(HexRegionLockPrefab).Required();
  CONFIG_FIELD(UnlockAnimationTimeSeconds)
      .Range(0, 10)
      .Tip("from the start of the lock's animation until it is removed");
  CONFIG_FIELD(UnlockAnimationDelaySeconds).Range(0, 10).Tip("before the camera starts to move");
}

}  // namespace Tidewell
