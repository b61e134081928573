#pragma once
#include "engine/data/ConfigRef.h"
#include "engine/motion/Tween.h"
#include "game/foundation/util/Bounds.h"
#include "game/metamap/grid/HexMapEntity.h"

namespace Zolt::Core {
class AnalyticsService;
class AudioService;
class CommonProfile;
}  // namespace Zolt::Core

namespace Tidewell {

class CameraFocusController;
class HexAnimation;
class HexArea;
struct HexCostsConfigData;
struct HexMapStateProfileData;
class HexMapVfxController;
struct HexRegionCostsConfigData;
struct HexRegionVisualSettingsConfig;
class StockHex;

// A sequence of areas with one stock hex. A region that is not active yet shows a lock. When it is reached in play, its
// first area becomes active only after the unlock sequence, during which input is blocked.
class HexRegion : public HexMapEntity {
 public:
  DECLARE_FIELDS(HexRegion);
  HexRegion() : HexMapEntity("region") {}
  void Construct(Container& container, CameraFocusController& cameraFocusController, CommonProfile& commonProfile,
                 AnalyticsService& analyticsService, HexMapVfxController& vfxController, AudioService& audioService);

  void Initialize(HexMapStateProfileData& hexMapState, const HexRegionCostsConfigData& regionCostsData,
                  const HexCostsConfigData& hexCostsData);
  void Dispose();

  const std::vector<Link<HexArea>>& Areas() const { return _hexAreas; }
  // Null if the region has none.
  StockHex* RegionStockHex() const { return _regionStockHex.Get(); }
  Bounds GetRegionBounds() const;
  int CountBoughtHexes(int startFromAreaIndex) const;
  // Answers a tap on a region that is still locked. Does nothing in any other.
  void PulseLock();

 protected:
  void OnNotActive(bool isImmediate) override;
  void OnActive(bool isImmediate) override;
  void OnCompleted(bool isImmediate) override;

 private:
  Task<> Activate(bool isImmediate);
  Task<> PlayUnlockSequence();
  void OnAreaCompleted();

  ConfigRef<HexRegionVisualSettingsConfig> _config;
  Link<StockHex> _regionStockHex;
  std::vector<Link<HexArea>> _hexAreas;

  Container* _container = nullptr;
  CameraFocusController* _cameraFocusController = nullptr;
  CommonProfile* _commonProfile = nullptr;
  AnalyticsService* _analyticsService = nullptr;
  HexMapVfxController* _vfxController = nullptr;
  AudioService* _audioService = nullptr;
  HexMapStateProfileData* _hexMapState = nullptr;
  HexMapEntitySequence _areas;
  Weak<HexAnimation> _regionLockInstance;
  Tween _lockPulse;
};

}  // namespace Tidewell
