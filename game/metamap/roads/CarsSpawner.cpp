/*
 * Turns a random timer into car traffic. When the delay has run out, Tick starts a pass, which
 * goes through the road list in order and awaits a car's whole trip before it looks at the next
 * road. Passes share the list and its busy flags, so several can be under way on different roads.
 * Construct must run before Initialize, which already uses the factory and the config.
 */
#include "game/metamap/roads/CarsSpawner.h"

#include "engine/core/Random.h"
#include "game/metamap/grid/HexContinent.h"
#include "game/metamap/hexes/BaseHex.h"
#include "game/metamap/roads/CarsMover.h"
#include "game/metamap/roads/HexMapRoad.h"
#include "game/metamap/roads/HexWorkStatusController.h"
#include "game/metamap/roads/MetaMapCarsConfig.h"

namespace Tidewell {

void CarsSpawner::Construct(Car::Factory& carFactory, const MetaMapCarsConfig& carsConfig) {
  _carFactory = &carFactory;
  _carsConfig = &carsConfig;
  _carsMover = New<CarsMover>(carsConfig);
}

void CarsSpawner::Initialize(const HexContinent& hexContinent) {
  _carFactory->PreparePoolsForCarPrefabs(_carsConfig->CarPrefabs);
  // A road without road hexes has no place for a car to drive.
  for (const HexMapRoad& road : hexContinent.HexMapRoads())
    if (!road.RoadHexes().empty()) _pathRuntimeDatas.push_back({&road});
}

void CarsSpawner::Tick() {
  if (_pathRuntimeDatas.empty() || _carsConfig->CarPrefabs.empty() || Time::Now() <= _timeNextSpawnCar) return;
  const auto& delay = _carsConfig->RandomDelayBetweenSpawning;
  // With a range of 2 to 6 and a random value of 0.25, the next pass starts a little over 3
  // seconds from now.
  _timeNextSpawnCar = Time::Now() + std::lerp(delay.MinRange, delay.MaxRange, static_cast<float>(Random::Value()));
  RunCarPass(_disposableCts).Forget();
}

// Drives the free roads one after another. Passes overlap; IsBusy keeps them apart.
Task<> CarsSpawner::RunCarPass(CancellationToken token) {
  // The reference stays in use across the co_await, so the list must not change while a pass is
  // suspended.
  for (PathRuntimeData& road : _pathRuntimeDatas) {
    if (road.IsBusy || !road.PathData->ToHex().WorkStatusController().CanWork()) continue;
    const Ref<Car> car = _carFactory->Create(Random::Pick(_carsConfig->CarPrefabs));
    if (!car) continue;
    road.IsBusy = true;
    co_await _carsMover->RunCarAsync(road.PathData, car, token);
    car->DeSpawn();
    road.IsBusy = false;
  }
}

}  // namespace Tidewell
