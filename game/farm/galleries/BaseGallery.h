#pragma once
#include "game/Game.h"

namespace Tidewell {

class BuffsManager;

// A building of the farm, with everything that belongs to it.
class BaseGallery : public Component, public IDisposable {
 public:
  void Construct(BuffsManager& buffsManager) { _buffsManager = &buffsManager; }
  // Once, when the farm has been made, or when the player has bought the building.
  virtual void Initialize() = 0;

 protected:
  BuffsManager* _buffsManager = nullptr;
};

}  // namespace Tidewell
