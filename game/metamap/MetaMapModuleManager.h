#pragma once
#include "framework/core/app/IBeginable.h"
#include "game/Game.h"

namespace Zolt::Core {
template <class TPanel>
class PanelLoader;
}

namespace Tidewell {

class MapScreen;

// STAND-IN: shows only the map screen; the hex map is missing.
class MetaMapModuleManager : public Object, public IBeginable {
 public:
  void Construct(PanelLoader<MapScreen>& screen);
  void Begin() override { ShowScreen().Forget(); }

 private:
  Task<> ShowScreen();
  PanelLoader<MapScreen>* _screen = nullptr;
};

}  // namespace Tidewell
