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
  FIELDS(HexTypeIconData);
  Tidewell::HexType HexType = Tidewell::HexType::Empty;
  std::string HexTypeIcon;
};

// The look that all hexes share: price label, bubble, icons, and the grey tones of each coloured mesh. Meshes and icons
// are model names; an empty name shows nothing.
class HexVisualSettingsConfig {
 public:
  struct HexToneMeshConfigData {
    FIELDS(HexToneMeshConfigData);
    std::string DarkGrayHexToneMesh, LightGrayHexToneMesh;
    std::vector<std::string> ColorHexToneMeshes;
  };
  struct RoadToneMeshConfigData {
    FIELDS(RoadToneMeshConfigData);
    std::string LightGrayRoadToneMesh;
    std::vector<std::string> ColorRoadToneMeshes;
  };
  struct DecorToneMeshConfigData {
    FIELDS(DecorToneMeshConfigData);
    std::string ColorDecorToneMesh, LightGrayDecorToneMesh;
  };
  struct TileTones {
    std::string LightGray, DarkGray;
  };

  FIELDS(HexVisualSettingsConfig);
  const TemplateRef<HexBuyLabel>& BuyLabelPrefab() const { return _buyLabelPrefab; }
  Color EnoughCoinsColor() const { return _enoughCoinsColor; }
  Color NotEnoughCoinsColor() const { return _notEnoughCoinsColor; }
  const TemplateRef<HexNotWorkingBubble>& HexNotWorkingBubblePrefab() const { return _hexNotWorkingBubblePrefab; }
  const std::string& HexIsBrokenIcon() const { return _hexIsBrokenIcon; }
  const std::string& HexIsMissingIcon() const { return _hexIsMissingIcon; }
  const MaterialBlinkVfxData& BlinkVfxData() const { return _blinkVfxData; }

  // These three log an error and return empty names if there is no entry. An empty mesh name is no error.
  TileTones GetHexToneMeshByColorMesh(const std::string& colorMesh) const;
  std::string GetDecorToneMeshByColorMesh(const std::string& colorMesh) const;
  std::string GetHexTypeIcon(HexType hexType) const;

  // The same lookups without logging; null if there is no entry.
  const HexToneMeshConfigData* FindHexTones(const std::string& colorMesh) const;
  const std::string* FindDecorTone(const std::string& colorMesh) const;
  bool IsRoadMesh(const std::string& mesh) const { return mesh.find(_roadMeshNaming) != std::string::npos; }

 private:
  TemplateRef<HexBuyLabel> _buyLabelPrefab;
  Color _enoughCoinsColor, _notEnoughCoinsColor;
  TemplateRef<HexNotWorkingBubble> _hexNotWorkingBubblePrefab;
  std::string _hexIsBrokenIcon, _hexIsMissingIcon;
  std::vector<HexTypeIconData> _hexTypeIcons;
  MaterialBlinkVfxData _blinkVfxData;
  std::string _roadMeshNaming = "Road";
  std::vector<HexToneMeshConfigData> _hexToneMeshData;
  std::vector<RoadToneMeshConfigData> _roadToneMeshData;
  std::vector<DecorToneMeshConfigData> _decorToneMeshData;
};

// The lock over a region and the timing of its unlock sequence.
class HexRegionVisualSettingsConfig {
 public:
  FIELDS(HexRegionVisualSettingsConfig);
  const TemplateRef<HexAnimation>& HexRegionLockPrefab() const { return _hexRegionLockPrefab; }
  float UnlockAnimationTimeSeconds() const { return _unlockAnimationTimeSeconds; }
  float UnlockAnimationDelaySeconds() const { return _unlockAnimationDelaySeconds; }

 private:
  TemplateRef<HexAnimation> _hexRegionLockPrefab;
  float _unlockAnimationTimeSeconds = 1;
  float _unlockAnimationDelaySeconds = 1;
};

}  // namespace Tidewell
