#pragma once
#include "game/Game.h"
#include "game/farm/visitors/IFarmTouristsManipulator.h"

namespace Tidewell {

// Connects the hotel to the gallery that gives its visitors farm work, without a direct dependency. Non-owning.
class FarmTouristsManipulatorProvider : public Object {
 public:
  // Replaces any manipulator registered earlier.
  void RegisterExternalManipulator(IFarmTouristsManipulator& activeManipulator) {
    _activeManipulator = &activeManipulator;
  }
  void UnregisterExternalManipulator(IFarmTouristsManipulator& activeManipulator);

  bool CanManipulateVisitor() const { return _activeManipulator != nullptr; }
  // Logs an error and completes at once unless CanManipulateVisitor().
  Task<> ManipulateVisitor(Ref<IHotelTouristsManipulator> hotelTouristsManipulator,
                           Ref<VisitorHomeModel> visitorHomeModel, CancellationToken token);

 private:
  IFarmTouristsManipulator* _activeManipulator = nullptr;
};

}  // namespace Tidewell
