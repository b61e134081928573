#pragma once
#include "game/Game.h"

namespace Tidewell {

class VisitorHomeModel;

// The guest house's side of a guest's work on the farm. Both do nothing for a guest who is there already.
struct IHotelTouristsManipulator {
  virtual ~IHotelTouristsManipulator() = default;
  virtual Task<> TryReturnToHome(Ref<VisitorHomeModel> visitorHomeModel, CancellationToken token) = 0;
  virtual Task<> TryGoToWork(Ref<VisitorHomeModel> visitorHomeModel, CancellationToken token) = 0;
};

// The farm's side: finds work for a guest. Ends when he has had enough.
struct IFarmTouristsManipulator {
  virtual ~IFarmTouristsManipulator() = default;
  virtual Task<> ManipulateVisitor(Ref<IHotelTouristsManipulator> originManipulator,
                                   Ref<VisitorHomeModel> visitorHomeModel, CancellationToken token) = 0;
};

}  // namespace Tidewell
