#pragma once
#include "engine/motion/Tween.h"
#include "game/Game.h"

namespace Tidewell {

class Car;
class HexMapRoad;
struct MetaMapCarsConfig;

// Drives cars through the road hexes of a road. They appear and vanish at the borders of its source and target.
class CarsMover : public Object {
 public:
  explicit CarsMover(const MetaMapCarsConfig& carsConfig) : _carsConfig(carsConfig) {}
  // Drives to the target, pauses, and drives back. The road needs at least one road hex. Cancellation throws Cancelled.
  Task<> RunCarAsync(const HexMapRoad* pathData, Ref<Car> car, CancellationToken token);

 private:
  enum class MoveFromHex { Firs = 0, Last = 1 };  // from the road's source, or from its target
  struct HexInfo {
    glm::vec3 Enter, Center, Exit;
  };

  HexInfo GetHexInfo(glm::vec3 from, glm::vec3 center, glm::vec3 next) const;
  Task<> MoveFromToHex(const HexMapRoad* pathData, MoveFromHex from, Ref<Car> car, CancellationToken token);
  Tween MoveFromCurrentToNextHexAsyncTask(SceneObject& car, const HexInfo& hex) const;

  const MetaMapCarsConfig& _carsConfig;
};

}  // namespace Tidewell
