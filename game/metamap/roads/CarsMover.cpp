/*
 * Drives a car along a road and back. Each trip takes the hex centers of the path, shows the car
 * at the edge of the second hex, moves it hex by hex with one tween each, and hides it before the
 * last hex. Car's own tasks return normally on cancellation, so the trip checks the token itself.
 */
#include "game/metamap/roads/CarsMover.h"

#include "engine/motion/Easing.h"
#include "game/metamap/hexes/BaseHex.h"
#include "game/metamap/roads/Car.h"
#include "game/metamap/roads/HexMapRoad.h"
#include "game/metamap/roads/MetaMapCarsConfig.h"

namespace Tidewell {

namespace {

// Gives zero for points that almost coincide, where a division would yield invalid numbers.
glm::vec3 Direction(glm::vec3 vector) {
  const float length = glm::length(vector);
  return length > 0.00001f ? vector / length : glm::vec3(0);
}

}  // namespace

Task<> CarsMover::RunCarAsync(const HexMapRoad* pathData, Ref<Car> car, CancellationToken token) {
  co_await MoveFromToHex(pathData, MoveFromHex::Firs, car, token);
  co_await Seconds(_carsConfig.DelayToReturn, token);
  co_await MoveFromToHex(pathData, MoveFromHex::Last, car, token);
}

// Enter and Exit lie on the lines to the neighbors. With a radius of 1, a center at x = 0 and the
// next at x = 2, the exit is at x = 1.
CarsMover::HexInfo CarsMover::GetHexInfo(glm::vec3 from, glm::vec3 center, glm::vec3 next) const {
  return {center + _carsConfig.HexRadius * Direction(from - center), center,
          center + _carsConfig.HexRadius * Direction(next - center)};
}

Task<> CarsMover::MoveFromToHex(const HexMapRoad* pathData, MoveFromHex from, Ref<Car> car, CancellationToken token) {
  std::vector<glm::vec3> hexCenters;
  for (const BaseHex* hex : pathData->GetFullPath()) hexCenters.push_back(hex->Owner().Position());
  if (from == MoveFromHex::Last) std::ranges::reverse(hexCenters);

  // A path needs at least three hexes, or at() throws. The first and last ones only give
  // directions: of five hexes, the car crosses the middle three.
  const HexInfo first = GetHexInfo(hexCenters.at(0), hexCenters.at(1), hexCenters.at(2));
  co_await car->ShowAsyncTask(first.Enter, LookRotation(first.Center - first.Enter), _carsConfig.DurationShowing,
                              _carsConfig.EaseShowing, token);
  for (std::size_t i = 1; i + 1 < hexCenters.size(); ++i) {
    token.ThrowIfCancelled();
    const HexInfo current = GetHexInfo(car->Owner().Position(), hexCenters[i], hexCenters[i + 1]);
    co_await MoveFromCurrentToNextHexAsyncTask(car->Owner(), current).KillOn(token);
  }
  co_await car->HideAsyncTask(_carsConfig.DurationHiding, _carsConfig.EaseHiding, token);
  // Without this, a trip cancelled while hiding would look finished to RunCarAsync().
  token.ThrowIfCancelled();
}

Tween CarsMover::MoveFromCurrentToNextHexAsyncTask(SceneObject& car, const HexInfo& hex) const {
  // The turn lies past the center by the offset. With a radius of 1 and an offset of 0.2, the car
  // drives 1.2 before it heads for the exit.
  const glm::vec3 turn = hex.Center + _carsConfig.CenterHexOffsetFactor * Direction(hex.Center - hex.Enter);
  const float toTurn = glm::distance(hex.Enter, turn), length = toTurn + glm::distance(turn, hex.Exit);
  // Continues in a straight line past the exit, so that there is always a point to look at.
  const auto pointAt = [hex, turn, toTurn](float distance) {
    return distance < toTurn ? hex.Enter + Direction(turn - hex.Enter) * distance
                             : turn + Direction(hex.Exit - turn) * (distance - toTurn);
  };
  // DurationRotation acts as a share of the path length. The minimum keeps the point looked at
  // apart from the car, so the direction is never zero.
  const float lookAhead = std::max(_carsConfig.DurationRotation * length, 0.01f);
  // The tween outlives this call, so the path is captured by copy. The car is held by reference
  // and stays alive through the caller's Ref.
  const auto move = [&car, pointAt, lookAhead](float distance) {
    car.SetPosition(pointAt(distance));
    car.SetRotation(LookRotation(pointAt(distance + lookAhead) - pointAt(distance)));
  };
  return Tween::Value<float>(car, 0, length, length / _carsConfig.SpeedMove, move).SetEase(Ease::Linear);
}

}  // namespace Tidewell
