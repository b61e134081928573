#pragma once
#include "game/metamap/roads/Car.h"

namespace Tidewell {

class CarsMover;
class HexContinent;
class HexMapRoad;
struct MetaMapCarsConfig;

// At random intervals, sends cars along the roads whose target works. Each road has at most one car at a time.
class CarsSpawner : public Object, public ITickable, public IDisposable {
 public:
  void Construct(Car::Factory& carFactory, const MetaMapCarsConfig& carsConfig);
  // The continent must live until Dispose().
  void Initialize(const HexContinent& hexContinent);
  void Tick() override;
  void Dispose() override { _disposableCts.Cancel(); }

 private:
  struct PathRuntimeData {
    const HexMapRoad* PathData;
    bool IsBusy = false;
  };

  Task<> RunCarPass(CancellationToken token);

  const MetaMapCarsConfig* _carsConfig = nullptr;
  Car::Factory* _carFactory = nullptr;
  Ref<CarsMover> _carsMover;
  CancellationSource _disposableCts;
  double _timeNextSpawnCar = 0;
  std::vector<PathRuntimeData> _pathRuntimeDatas;
};

}  // namespace Tidewell
