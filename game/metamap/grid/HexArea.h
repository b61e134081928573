#pragma once
#include "game/foundation/ids/HexType.h"
#include "game/foundation/util/Bounds.h"
#include "game/metamap/grid/HexMapEntity.h"

namespace Zolt::Core {
class AnalyticsService;
class CommonProfile;
}  // namespace Zolt::Core

namespace Tidewell {

class BaseHex;
struct HexCostsConfigData;
class HexMapGrid;
struct HexMapStateProfileData;
class HexRegion;

// The smallest unit of progress: a group of hexes that are on sale at the same time. While it is active it mirrors its
// hexes' states into the saved list, by their position in Hexes().
class HexArea : public HexMapEntity {
 public:
  DECLARE_FIELDS(HexArea);
  HexArea() : HexMapEntity("area") {}

  void Initialize(CommonProfile& commonProfile, HexRegion& parentRegion, HexMapStateProfileData& hexMapState,
                  const HexCostsConfigData& hexCostsData, AnalyticsService& analyticsService,
                  float hexBuyCostCoefficient, float hexRepairCostCoefficient);
  void Dispose();

  const std::string& Id() const { return _uniqueId; }
  const std::vector<Link<BaseHex>>& Hexes() const { return _hexesInArea; }
  int HexesCount() const { return static_cast<int>(_hexesInArea.size()); }
  HexRegion& ParentRegion() const { return *_parentRegion; }
  float HexRepairCostCoefficient() const { return _hexRepairCostCoefficient; }
  Bounds GetBounds() const;
  int CountBoughtHexes() const;

  // Starts the unlock animation of every hex and completes with that of the last one.
  Task<> ShowRegionActivatedAnimation();

 protected:
  void OnNotActive(bool isImmediate) override;
  void OnActive(bool isImmediate) override;
  void OnCompleted(bool isImmediate) override;

 private:
  void RestoreHexes();
  void OfferHexesNextToBoughtOnes();
  void OnHexStateChanged(std::size_t index, HexState state);

  std::string _uniqueId;
  Link<HexMapGrid> _parentGrid;
  std::vector<Link<BaseHex>> _hexesInArea;

  CommonProfile* _commonProfile = nullptr;
  HexRegion* _parentRegion = nullptr;
  HexMapStateProfileData* _hexMapState = nullptr;
  AnalyticsService* _analyticsService = nullptr;
  float _hexRepairCostCoefficient = 1;
  Subscriptions _hexesStatesDisposables;
};

}  // namespace Tidewell
