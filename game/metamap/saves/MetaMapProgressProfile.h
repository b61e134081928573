#pragma once
#include "framework/core/saves/ProfileSection.h"
#include "game/Game.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"
#include "game/foundation/ids/HexType.h"

namespace Tidewell {

struct HexStateProfileData {
  FIELDS(HexStateProfileData) { FIELD(State); }
  HexState State = HexState::None;
};

// Purchase progress: the active cluster, region and area, and the states of that area's hexes.
struct HexMapStateProfileData {
  FIELDS(HexMapStateProfileData) {
    FIELD(CurrentActiveClusterIndex).NonNegative();
    FIELD(CurrentActiveRegionIndex).NonNegative();
    FIELD(CurrentActiveAreaIndex).NonNegative();
    FIELD(CurrentHexesStatesInArea);
    FIELD(TotalHexesBoughtCount).NonNegative();
    FIELD(IsInitialStateWasSetup);
  }
  int CurrentActiveClusterIndex = 0;
  int CurrentActiveRegionIndex = 0;
  int CurrentActiveAreaIndex = 0;
  std::vector<HexStateProfileData> CurrentHexesStatesInArea;
  Property<int> TotalHexesBoughtCount;
  bool IsInitialStateWasSetup = false;
};

// Saved state of a hex that produces Coins, Money or Meta. Other currencies log an error and change nothing.
class CurrencyProducerHexProfileData {
 public:
  DECLARE_FIELDS(CurrencyProducerHexProfileData);
  CurrencyProducerHexProfileData() = default;  // for deserialization
  CurrencyProducerHexProfileData(int baseCoinsCapacityLimit, int baseMoneyCapacityLimit, int baseMetaCapacityLimit,
                                 int baseCoinsProduction, int baseMoneyProduction, int baseMetaProduction);

  int CurrentRangeIndex = 0;
  int CurrentLevelIndex = -1;  // not upgraded
  std::optional<DateTime> LastProductionStartTime;

  // Amount produced per cycle.
  int GetProductionValue(ConsumableCurrencyTypes currencyType) const;
  void UpdateProductionValue(ConsumableCurrencyTypes currencyType, int delta);
  // Amount produced and not yet collected.
  int GetProducedCurrencyValue(ConsumableCurrencyTypes currencyType) const;
  void SetProducedCurrencyValue(ConsumableCurrencyTypes currencyType, int value);
  // Upper limit of the uncollected amount.
  int GetCapacityLimit(ConsumableCurrencyTypes currencyType) const;
  void UpdateCapacityLimit(ConsumableCurrencyTypes currencyType, int delta);

 private:
  int _coinsProduction = 0, _moneyProduction = 0, _metaProduction = 0;
  int _producedCoins = 0, _producedMoney = 0, _producedMeta = 0;
  int _coinsCapacityLimit = 0, _moneyCapacityLimit = 0, _metaCapacityLimit = 0;
};

// Before version 1.9.0; see StockHexProfileDataNew.
struct StockHexProfileData {
  FIELDS(StockHexProfileData) { FIELD(CurrentRangeIndex).NonNegative(); }
  int CurrentRangeIndex = 0;
};

struct StockHexProfileDataNew {
  FIELDS(StockHexProfileDataNew) { FIELD(CurrentRangeIndex).NonNegative(); }
  Property<int> CurrentRangeIndex;
};

// Saved state of the hex map, shared by all farms. Each list is indexed by the hex's unique index within its type.
class MetaMapProgressProfile : public ProfileSection {
 public:
  PROFILE_SECTION(MetaMapProgressProfile);
  // Creates the record on first access.
  StockHexProfileDataNew& GetStockHexProfileData(int uniqueIndex);

  HexMapStateProfileData HexMapState;
  std::deque<CurrencyProducerHexProfileData> MallHexesProgress;
  std::deque<CurrencyProducerHexProfileData> ShopHexesProgress;
  std::vector<StockHexProfileData> StockHexesProgress;  // legacy; empty since 1.9.0
  std::deque<StockHexProfileDataNew> StockHexesProgressNew;

 protected:
  std::vector<BumpToVersion> Migrations() override;

 private:
  void MigrateTo_1_9_0();
};

}  // namespace Tidewell
