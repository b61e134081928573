#pragma once
#include "framework/core/app/IBeginable.h"
#include "game/Game.h"

namespace Zolt::Core {
template <class TPanel>
class PanelLoader;
}

namespace Tidewell {

class MapScreen;

// Opens the map. The land itself is still missing.
class MetaMapModuleManager : public Object, public IBeginable {
 public:
  void Construct(PanelLoader<MapScreen>& screen);
  void Begin() override { ShowScreen().Forget(); }

 private:
  Task<> ShowScreen();
  PanelLoader<MapScreen>* _screen = nullptr;
};

}  // namespace Tidewell
