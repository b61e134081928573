/*
 * Brings a level template to life in an order that its parts depend on. The factory builds the
 * objects without injection, binds the shared ones, prepares the camera, injects and awakens the
 * tree, and finally initializes the continent and those who work on its hexes.
 */
#include "game/metamap/level/MapLevel.h"

#include "engine/world/PartOf.h"
#include "engine/world/Scene.h"
#include "engine/world/World.h"
#include "game/metamap/activities/MapHexBreakdownStrategyHelper.h"
#include "game/metamap/camera/CameraLookZone.h"
#include "game/metamap/camera/CameraPositionController.h"
#include "game/metamap/camera/CameraZoomController.h"
#include "game/metamap/camera/DragGestureDetector.h"
#include "game/metamap/grid/HexContinent.h"
#include "game/metamap/grid/HexMapGrid.h"
#include "game/metamap/roads/CarsSpawner.h"

namespace Tidewell {

void MapLevel::DescribeFields(FieldList<MapLevel>& f) {
  FIELD(_hexMapGrid).Required();
  FIELD(_hexContinent).Required();
  FIELD(_lookZone).Required();
  FIELD(_dragGestureDetector).Required();
}

void MapLevel::Dispose() { _hexContinent->Dispose(); }

void MapLevel::Factory::Construct(Container& container, CameraPositionController& cameraPositionController,
                                  CarsSpawner& carsSpawner, CameraZoomController& cameraZoomController,
                                  MapHexBreakdownStrategyHelper& hexBreakdownStrategyHelper) {
  _container = &container;
  _cameraPositionController = &cameraPositionController;
  _carsSpawner = &carsSpawner;
  _cameraZoomController = &cameraZoomController;
  _hexBreakdownStrategyHelper = &hexBreakdownStrategyHelper;
}

MapLevel& MapLevel::Factory::Create(const Template& mapLevelPrefab) {
  TaskScope::Enter enter(&_container->GetTaskScope());
  // Not Instantiate(), which injects at once: the hexes ask for the continent, which is not bound yet.
  const Ref<SceneObject> root = mapLevelPrefab.BuildRoots().at(0);
  // Looks for the component before the scene adopts anything, so a template without a MapLevel
  // throws and leaves the scene as it was.
  MapLevel& level = PartOf<MapLevel>(*root, "");
  Scene& scene = *World::Current().ActiveScene();
  // The scene keeps the level from here on, so the returned reference outlives the local root.
  scene.Adopt(root);
  // All three must be bound before InjectTree, which resolves requests such as StockHex's for the
  // continent.
  _container->BindInstance(*level._dragGestureDetector);
  _container->BindInstance(*level._hexMapGrid);
  _container->BindInstance(*level._hexContinent);

  _cameraZoomController->Initialize(*level._lookZone);
  _cameraPositionController->Initialize(*level._lookZone);
  InjectTree(*_container, *root);
  scene.Awaken();

  // The continent goes first, because the breakdown helper and the car spawner are both
  // initialized with it.
  level._hexContinent->Initialize();
  _hexBreakdownStrategyHelper->Initialize(*level._hexContinent);
  _carsSpawner->Initialize(*level._hexContinent);
  return level;
}

}  // namespace Tidewell
