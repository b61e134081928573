#pragma once
#include "engine/core/Color.h"
#include "engine/world/Template.h"
#include "game/foundation/ids/HexType.h"
#include "game/foundation/util/MaterialBlinkVfxData.h"

namespace Tidewell {

class HexAnimation;
class HexBuyLabel;
class HexNotWorkingBubble;

struct HexTypeIconData {
  FIELDS(HexTypeIconData) {
    CONFIG_FIELD(HexType).Required();
    CONFIG_FIELD(HexTypeIcon).Model();
  }
  Tidewell::HexType HexType = Tidewell::HexType::Empty;
  std::string HexTypeIcon;
};

// The look that all hexes share: price label, bubble, icons, and the grey tones of each coloured mesh. Meshes and icons
// are model names; an empty name shows nothing.
struct HexVisualSettingsConfig {
  struct HexToneMeshConfigData {
    FIELDS(HexToneMeshConfigData) {
      CONFIG_FIELD(DarkGrayHexToneMesh).Model();
      CONFIG_FIELD(LightGrayHexToneMesh).Model();
      CONFIG_FIELD(ColorHexToneMeshes).Model();
    }
    std::string DarkGrayHexToneMesh, LightGrayHexToneMesh;
    std::vector<std::string> ColorHexToneMeshes;
  };
  struct RoadToneMeshConfigData {
    FIELDS(RoadToneMeshConfigData) {
      CONFIG_FIELD(LightGrayRoadToneMesh).Model();
      CONFIG_FIELD(ColorRoadToneMeshes).Model();
    }
    std::string LightGrayRoadToneMesh;
    std::vector<std::string> ColorRoadToneMeshes;
  };
  struct DecorToneMeshConfigData {
    FIELDS(DecorToneMeshConfigData) {
      CONFIG_FIELD(ColorDecorToneMesh).Model();
      CONFIG_FIELD(LightGrayDecorToneMesh).Model();
    }
    std::string ColorDecorToneMesh, LightGrayDecorToneMesh;
  };
  struct TileTones {
    std::string LightGray, DarkGray;
  };

  DECLARE_FIELDS(HexVisualSettingsConfig);
  TemplateRef<HexBuyLabel> BuyLabelPrefab;
  Color EnoughCoinsColor, NotEnoughCoinsColor;
  TemplateRef<HexNotWorkingBubble> HexNotWorkingBubblePrefab;
  std::string HexIsBrokenIcon, HexIsMissingIcon;
  std::vector<HexTypeIconData> HexTypeIcons;
  MaterialBlinkVfxData BlinkVfxData;
  std::string RoadMeshNaming = "Road";
  std::vector<HexToneMeshConfigData> HexToneMeshData;
  std::vector<RoadToneMeshConfigData> RoadToneMeshData;
  std::vector<DecorToneMeshConfigData> DecorToneMeshData;

  // These three log an error and return empty names if there is no entry. An empty mesh name is no error.
  TileTones GetHexToneMeshByColorMesh(const std::string& colorMesh) const;
  std::string GetDecorToneMeshByColorMesh(const std::string& colorMesh) const;
  std::string GetHexTypeIcon(HexType hexType) const;

  // The same lookups without logging; null if there is no entry.
  const HexToneMeshConfigData* FindHexTones(const std::string& colorMesh) const;
  const std::string* FindDecorTone(const std::string& colorMesh) const;
  bool IsRoadMesh(const std::string& mesh) const { return mesh.find(RoadMeshNaming) != std::string::npos; }
};

// The lock over a region and the timing of its unlock sequence.
struct HexRegionVisualSettingsConfig {
  DECLARE_FIELDS(HexRegionVisualSettingsConfig);
  TemplateRef<HexAnimation> HexRegionLockPrefab;
  float UnlockAnimationTimeSeconds = 1;
  float UnlockAnimationDelaySeconds = 1;
};

}  // namespace Tidewell
