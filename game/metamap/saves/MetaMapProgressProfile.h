#pragma once
#include "framework/core/saves/ProfileSection.h"
#include "game/Game.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"
#include "game/foundation/ids/HexType.h"

namespace Tidewell {

struct HexStateProfileData {
  FIELDS(HexStateProfileData);
  HexState State = HexState::None;
};

// How far the player has come on the map.
struct HexMapStateProfileData {
  FIELDS(HexMapStateProfileData);
  int CurrentActiveClusterIndex = 0;
  int CurrentActiveRegionIndex = 0;
  int CurrentActiveAreaIndex = 0;
  std::vector<HexStateProfileData> CurrentHexesStatesInArea;
  Property<int> TotalHexesBoughtCount;
  bool IsInitialStateWasSetup = false;
};

// A hex that makes Coins, Money or Meta. Other currencies are errors, and change nothing.
class CurrencyProducerHexProfileData {
 public:
  FIELDS(CurrencyProducerHexProfileData);
  CurrencyProducerHexProfileData() = default;  // to be filled from a file
  CurrencyProducerHexProfileData(int baseCoinsCapacityLimit, int baseMoneyCapacityLimit, int baseMetaCapacityLimit,
                                 int baseCoinsProduction, int baseMoneyProduction, int baseMetaProduction);

  int CurrentRangeIndex = 0;
  int CurrentLevelIndex = -1;  // not upgraded
  std::optional<DateTime> LastProductionStartTime;

  // What one turn of work brings.
  int GetProductionValue(ConsumableCurrencyTypes currencyType) const;
  void UpdateProductionValue(ConsumableCurrencyTypes currencyType, int delta);
  // What waits to be collected.
  int GetProducedCurrencyValue(ConsumableCurrencyTypes currencyType) const;
  void SetProducedCurrencyValue(ConsumableCurrencyTypes currencyType, int value);
  // How much of it can wait.
  int GetCapacityLimit(ConsumableCurrencyTypes currencyType) const;
  void UpdateCapacityLimit(ConsumableCurrencyTypes currencyType, int delta);

 private:
  int _coinsProduction = 0, _moneyProduction = 0, _metaProduction = 0;
  int _producedCoins = 0, _producedMoney = 0, _producedMeta = 0;
  int _coinsCapacityLimit = 0, _moneyCapacityLimit = 0, _metaCapacityLimit = 0;
};

// Before version 1.9.0; see StockHexProfileDataNew.
struct StockHexProfileData {
  FIELDS(StockHexProfileData);
  int CurrentRangeIndex = 0;
};

struct StockHexProfileDataNew {
  FIELDS(StockHexProfileDataNew);
  Property<int> CurrentRangeIndex;
};

// The map of hexes, the same for all farms. Records lie at the index that a hex has among those of its type.
class MetaMapProgressProfile : public ProfileSection {
 public:
  PROFILE_SECTION(MetaMapProgressProfile);
  // Made when it is first asked for.
  StockHexProfileDataNew& GetStockHexProfileData(int uniqueIndex);

  HexMapStateProfileData HexMapState;
  std::deque<CurrencyProducerHexProfileData> MallHexesProgress;
  std::deque<CurrencyProducerHexProfileData> ShopHexesProgress;
  std::vector<StockHexProfileData> StockHexesProgress;  // of older files; empty since 1.9.0
  std::deque<StockHexProfileDataNew> StockHexesProgressNew;

 protected:
  std::vector<BumpToVersion> Migrations() override;

 private:
  void MigrateTo_1_9_0();
};

}  // namespace Tidewell
