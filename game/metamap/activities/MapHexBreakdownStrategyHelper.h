#pragma once
#include "game/Game.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"
#include "game/foundation/ids/HexType.h"

namespace Tidewell {

class ActivitiesProfile;
class BaseHex;
class BrokenHexBubble;
class CameraFocusController;
class CurrencyStorage;
class HexContinent;
struct MapActivitiesConfig;
struct MapHexBreakdownProfileData;

// Breaks a hex whenever the saved breakdown record names a kind, shows the repair bubble, and clears the record when
// the player pays. If no hex of that kind works, it logs an error and the breakdown stays pending until the next visit.
class MapHexBreakdownStrategyHelper : public Object, public IDisposable {
 public:
  void Construct(Container& container, const MapActivitiesConfig& config, CurrencyStorage& currencyStorage,
                 ActivitiesProfile& profile, CameraFocusController& focusController);
  // Call after the continent's Initialize(). Restores a saved breakdown and moves the camera to it, or discards it if
  // its cell no longer holds a working hex of that kind.
  void Initialize(HexContinent& hexContinent);
  void Dispose() override;

 private:
  void DiscardStaleRecord();
  void OnHexBreakdownActivityTriggered(HexType hexType);
  BaseHex* TryGetTargetHex(HexType hexType) const;
  std::vector<BaseHex*> RoadHexesOfUnlockedRegions() const;
  void Break(BaseHex& hex, ConsumableCurrencyTypes currency, int cost);
  void TryRepair(ConsumableCurrencyTypes currency, int cost);

  Container* _container = nullptr;
  const MapActivitiesConfig* _config = nullptr;
  CurrencyStorage* _currencyStorage = nullptr;
  MapHexBreakdownProfileData* _profileData = nullptr;
  CameraFocusController* _focusController = nullptr;
  HexContinent* _hexContinent = nullptr;
  BaseHex* _targetHex = nullptr;  // null unless a hex is broken
  Weak<BrokenHexBubble> _bubble;
  Subscription _hexTypeDisposable, _currencyDisposable;
};

}  // namespace Tidewell
