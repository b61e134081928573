#pragma once
#include "game/Game.h"

namespace Tidewell {

class BuffsManager;

// Base class of a farm's top-level buildings (farm, market, hotel, manufacture). A gallery initializes and disposes the
// purchase areas and objects that belong to it.
class BaseGallery : public Component, public IDisposable {
 public:
  void Construct(BuffsManager& buffsManager) { _buffsManager = &buffsManager; }
  // Called once: by Level when the farm is created, or by GalleryPurchaseArea when the gallery is bought.
  virtual void Initialize() = 0;

 protected:
  BuffsManager* _buffsManager = nullptr;
};

}  // namespace Tidewell
