/*
 * Declares the entry point of the map module, which creates a level through a factory and disposes
 * it at the end.
 */
#pragma once
#include "framework/core/app/IBeginable.h"
#include "game/metamap/level/MapLevel.h"

namespace Zolt::Core {
// A declaration is enough for a pointer, whereas the nested MapLevel::Factory needs the full
// header.
template <class TPanel>
class PanelLoader;
}

namespace Tidewell {

struct MapLevelsConfig;
class MapScreen;

// Starts the map module: builds the level and shows the map screen.
class MetaMapModuleManager : public Object, public IBeginable, public IDisposable {
 public:
  void Construct(PanelLoader<MapScreen>& mapScreen, MapLevel::Factory& mapLevelFactory,
                 const MapLevelsConfig& mapLevelsConfig);
  void Begin() override;
  void Dispose() override;

 private:
  Task<> ShowScreen();

  PanelLoader<MapScreen>* _screen = nullptr;
  MapLevel::Factory* _mapLevelFactory = nullptr;
  const MapLevelsConfig* _mapLevelsConfig = nullptr;
  // Does not keep the level alive; null until Begin.
  Weak<MapLevel> _mapLevel;
};

}  // namespace Tidewell
