#pragma once
#include "engine/data/ConfigRef.h"
#include "game/Game.h"
#include "game/foundation/ids/HexType.h"

namespace Zolt::Core {
class AnalyticsService;
class AudioService;
class CommonProfile;
}  // namespace Zolt::Core

namespace Tidewell {

class BaseHexMeshController;
class CurrencyStorage;
class GameAdsBridge;
class HexArea;
class HexBuyLabel;
class HexMapVfxController;
struct HexVisualSettingsConfig;
class HexWorkStatusController;
class MonoPoolsManager;
class ProfilesMediator;

// A hex of the map: its state, price, purchase and the routing of taps. Its HexArea initializes it and decides when it
// can be bought. Subclasses add what a bought hex does.
class BaseHex : public Component {
 public:
  DECLARE_FIELDS(BaseHex);
  void Construct(CurrencyStorage& currencyStorage, CommonProfile& commonProfile, ProfilesMediator& profilesMediator,
                 MonoPoolsManager& poolsManager, GameAdsBridge& adsBridge, HexMapVfxController& vfxController,
                 AudioService& audioService);

  virtual HexType Type() const = 0;
  // Called once, before any state change. `hexCost` is in Coins.
  virtual void Initialize(HexArea& parentArea, AnalyticsService& analyticsService, int hexCost);
  virtual void Dispose();

  // Only moves forward; Bought is final.
  const Property<HexState>& State() const { return _state; }
  glm::ivec3 GridCellPos() const { return _gridCellPos; }
  int HexCost() const { return _hexCost; }
  HexArea& ParentArea() const { return *_parentArea; }
  HexWorkStatusController& WorkStatusController() const { return *_workStatusController; }
  BaseHexMeshController& MeshController() const { return *_meshController; }
  const HexVisualSettingsConfig& VisualSettings() const;
  // "Shop_hex_(3, -2, 0)", for analytics.
  std::string CellId() const;

  // A lower state logs an error and is ignored.
  void UpdateState(HexState newState);
  void OnClicked();
  void OnNeighbourWasBought();
  Task<> ShowRegionActivatedAnimation();

 protected:
  // Called before the subscribers of State() are notified.
  virtual void OnStateUpdatedInternal(HexState /*newState*/) {}
  // Called only while the hex can work.
  virtual void OnClickedInBoughtStateInternal() {}

  CurrencyStorage* _currencyStorage = nullptr;
  CommonProfile* _commonProfile = nullptr;
  GameAdsBridge* _adsBridge = nullptr;
  HexMapVfxController* _vfxController = nullptr;
  AudioService* _audioService = nullptr;
  AnalyticsService* _analyticsService = nullptr;

 private:
  void TryBuy();
  void ShowBuyLabel();
  void UpdateBuyLabelColor(int coins);
  void HideBuyLabel();

  ConfigRef<HexVisualSettingsConfig> _config;
  glm::ivec3 _gridCellPos{0};
  Link<BaseHexMeshController> _meshController;

  ProfilesMediator* _profilesMediator = nullptr;
  MonoPoolsManager* _poolsManager = nullptr;
  HexArea* _parentArea = nullptr;
  int _hexCost = 0;
  Property<HexState> _state;
  Ref<HexWorkStatusController> _workStatusController;
  Weak<HexBuyLabel> _buyLabel;
  Subscription _currencyDisposable;
};

// Scenery that only has to be bought.
class EmptyHex : public BaseHex {
 public:
  HexType Type() const override { return HexType::Empty; }
};

// A link of one or more HexMapRoads.
class RoadHex : public BaseHex {
 public:
  HexType Type() const override { return HexType::Road; }
};

}  // namespace Tidewell
