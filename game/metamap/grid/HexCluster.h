/*
 * Declares the level between regions and the continent: its state is set from above, and it passes
 * states down to its regions through its own sequence.
 */
#pragma once
#include "game/metamap/grid/HexMapEntity.h"

namespace Tidewell {

struct HexClusterCostsConfigData;
struct HexCostsConfigData;
struct HexMapStateProfileData;
class HexRegion;

// A sequence of regions.
class HexCluster : public HexMapEntity {
 public:
  DECLARE_FIELDS(HexCluster);
  HexCluster() : HexMapEntity("cluster") {}

  void Initialize(HexMapStateProfileData& hexMapState, const HexClusterCostsConfigData& clusterCostsData,
                  const HexCostsConfigData& hexCostsData);
  void Dispose();

  const std::vector<Link<HexRegion>>& Regions() const { return _hexRegions; }
  // Gives 0 while the cluster is not unlocked.
  int CountBoughtHexes(int startFromRegionIndex, int startFromAreaIndex) const;

 protected:
  void OnNotActive(bool isImmediate) override;
  void OnActive(bool isImmediate) override;
  void OnCompleted(bool isImmediate) override;

 private:
  void OnRegionCompleted();

  std::vector<Link<HexRegion>> _hexRegions;
  // Borrowed and shared with the whole hierarchy; Initialize() must set it before the first state
  // change.
  HexMapStateProfileData* _hexMapState = nullptr;
  HexMapEntitySequence _regions;
};

}  // namespace Tidewell
