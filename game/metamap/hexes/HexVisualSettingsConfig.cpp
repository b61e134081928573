#include "game/metamap/hexes/HexVisualSettingsConfig.h"

#include "framework/core/util/CoreLogger.h"
#include "game/metamap/hexes/HexAnimation.h"
#include "game/metamap/ui/HexBubbles.h"

namespace Tidewell {

namespace {

void LogError(const std::string& message) { CoreLogger::LogError("HexVisualSettingsConfig", message); }

}  // namespace

void HexTypeIconData::DescribeFields(FieldList<HexTypeIconData>& f) {
  FIELD(HexType).Name("_hexType").Required();
  FIELD(HexTypeIcon).Name("_hexTypeIcon").Model();
}

void HexVisualSettingsConfig::HexToneMeshConfigData::DescribeFields(FieldList<HexToneMeshConfigData>& f) {
  FIELD(DarkGrayHexToneMesh).Name("_darkGrayHexToneMesh").Model();
  FIELD(LightGrayHexToneMesh).Name("_lightGrayHexToneMesh").Model();
  FIELD(ColorHexToneMeshes).Name("_colorHexToneMeshes").Model();
}

void HexVisualSettingsConfig::RoadToneMeshConfigData::DescribeFields(FieldList<RoadToneMeshConfigData>& f) {
  FIELD(LightGrayRoadToneMesh).Name("_lightGrayRoadToneMesh").Model();
  FIELD(ColorRoadToneMeshes).Name("_colorRoadToneMeshes").Model();
}

void HexVisualSettingsConfig::DecorToneMeshConfigData::DescribeFields(FieldList<DecorToneMeshConfigData>& f) {
  FIELD(ColorDecorToneMesh).Name("_colorDecorToneMesh").Model();
  FIELD(LightGrayDecorToneMesh).Name("_lightGrayDecorToneMesh").Model();
}

void HexVisualSettingsConfig::DescribeFields(FieldList<HexVisualSettingsConfig>& f) {
  FIELD(_buyLabelPrefab).Required();
  FIELD(_enoughCoinsColor);
  FIELD(_notEnoughCoinsColor);
  FIELD(_hexNotWorkingBubblePrefab).Required();
  FIELD(_hexIsBrokenIcon).Model();
  FIELD(_hexIsMissingIcon).Model();
  FIELD(_hexTypeIcons);
  FIELD(_blinkVfxData);
  FIELD(_roadMeshNaming).Tip("a decor mesh whose name contains this is looked up among the road tones");
  FIELD(_hexToneMeshData);
  FIELD(_roadToneMeshData);
  FIELD(_decorToneMeshData);
}

const HexVisualSettingsConfig::HexToneMeshConfigData* HexVisualSettingsConfig::FindHexTones(
    const std::string& colorMesh) const {
  for (const auto& tones : _hexToneMeshData)
    if (std::ranges::count(tones.ColorHexToneMeshes, colorMesh) > 0) return &tones;
  return nullptr;
}

const std::string* HexVisualSettingsConfig::FindDecorTone(const std::string& colorMesh) const {
  if (IsRoadMesh(colorMesh)) {
    for (const auto& tone : _roadToneMeshData)
      if (std::ranges::count(tone.ColorRoadToneMeshes, colorMesh) > 0) return &tone.LightGrayRoadToneMesh;
    return nullptr;
  }
  const auto tone = std::ranges::find(_decorToneMeshData, colorMesh, &DecorToneMeshConfigData::ColorDecorToneMesh);
  return tone == _decorToneMeshData.end() ? nullptr : &tone->LightGrayDecorToneMesh;
}

HexVisualSettingsConfig::TileTones HexVisualSettingsConfig::GetHexToneMeshByColorMesh(
    const std::string& colorMesh) const {
  if (colorMesh.empty()) return {};
  if (const auto* tones = FindHexTones(colorMesh)) return {tones->LightGrayHexToneMesh, tones->DarkGrayHexToneMesh};
  LogError("Cannot find hex tone mesh data for " + colorMesh + " mesh!");
  return {};
}

std::string HexVisualSettingsConfig::GetDecorToneMeshByColorMesh(const std::string& colorMesh) const {
  if (colorMesh.empty()) return {};
  if (const std::string* tone = FindDecorTone(colorMesh)) return *tone;
  LogError((IsRoadMesh(colorMesh) ? "Cannot find road tone mesh data for " : "Cannot find decor tone mesh data for ") +
           colorMesh + " mesh!");
  return {};
}

std::string HexVisualSettingsConfig::GetHexTypeIcon(HexType hexType) const {
  const auto icon = std::ranges::find(_hexTypeIcons, hexType, &HexTypeIconData::HexType);
  if (icon != _hexTypeIcons.end()) return icon->HexTypeIcon;
  LogError(Format("Cannot get hex type icon data for {0} type!", hexType));
  return {};
}

void HexRegionVisualSettingsConfig::DescribeFields(FieldList<HexRegionVisualSettingsConfig>& f) {
  FIELD(_hexRegionLockPrefab).Required();
  FIELD(_unlockAnimationTimeSeconds).Range(0, 10).Tip("from the start of the lock's animation until it is removed");
  FIELD(_unlockAnimationDelaySeconds).Range(0, 10).Tip("before the camera starts to move");
}

}  // namespace Tidewell
