#pragma once
#include "game/Game.h"

namespace Tidewell {

class VisitorHomeModel;

// Implemented by the hotel: moves a tourist into or out of the room. Each does nothing if already there.
struct IHotelTouristsManipulator {
  virtual ~IHotelTouristsManipulator() = default;
  virtual Task<> TryReturnToHome(Ref<VisitorHomeModel> visitorHomeModel, CancellationToken token) = 0;
  virtual Task<> TryGoToWork(Ref<VisitorHomeModel> visitorHomeModel, CancellationToken token) = 0;
};

// Implemented by the farm: gives a tourist jobs. The task completes when the tourist has finished working.
struct IFarmTouristsManipulator {
  virtual ~IFarmTouristsManipulator() = default;
  virtual Task<> ManipulateVisitor(Ref<IHotelTouristsManipulator> originManipulator,
                                   Ref<VisitorHomeModel> visitorHomeModel, CancellationToken token) = 0;
};

}  // namespace Tidewell
