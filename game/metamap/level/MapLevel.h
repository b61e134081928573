#pragma once
#include "engine/world/Template.h"
#include "game/Game.h"

namespace Tidewell {

class CameraLookZone;
class CameraPositionController;
class CameraZoomController;
class CarsSpawner;
class DragGestureDetector;
class HexContinent;
class HexMapGrid;
class MapHexBreakdownStrategyHelper;

// Root object of a map level.
class MapLevel : public Component {
 public:
  class Factory;

  DECLARE_FIELDS(MapLevel);
  HexContinent& Continent() const { return *_hexContinent; }
  void Dispose();

 private:
  Link<HexMapGrid> _hexMapGrid;
  Link<HexContinent> _hexContinent;
  Link<CameraLookZone> _lookZone;
  Link<DragGestureDetector> _dragGestureDetector;
};

// Instantiates a level and binds its grid, continent and gesture detector in the module's container.
class MapLevel::Factory : public Object {
 public:
  void Construct(Container& container, CameraPositionController& cameraPositionController, CarsSpawner& carsSpawner,
                 CameraZoomController& cameraZoomController, MapHexBreakdownStrategyHelper& hexBreakdownStrategyHelper);
  // Takes a template from BuildMapLevel(). The map is fully restored when this returns. The active scene owns the
  // level. Throws if the template has no MapLevel or lacks a link.
  MapLevel& Create(const Template& mapLevelPrefab);

 private:
  Container* _container = nullptr;
  CameraPositionController* _cameraPositionController = nullptr;
  CameraZoomController* _cameraZoomController = nullptr;
  CarsSpawner* _carsSpawner = nullptr;
  MapHexBreakdownStrategyHelper* _hexBreakdownStrategyHelper = nullptr;
};

}  // namespace Tidewell
