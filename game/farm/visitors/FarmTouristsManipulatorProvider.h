#pragma once
#include "game/Game.h"
#include "game/farm/visitors/IFarmTouristsManipulator.h"

namespace Tidewell {

// Where guest houses find somebody who has work for their guests.
class FarmTouristsManipulatorProvider : public Object {
 public:
  // The last one who comes gets the guests.
  void RegisterExternalManipulator(IFarmTouristsManipulator& activeManipulator) {
    _activeManipulator = &activeManipulator;
  }
  void UnregisterExternalManipulator(IFarmTouristsManipulator& activeManipulator);

  bool CanManipulateVisitor() const { return _activeManipulator != nullptr; }
  // To be asked for only while there is somebody.
  Task<> ManipulateVisitor(Ref<IHotelTouristsManipulator> hotelTouristsManipulator,
                           Ref<VisitorHomeModel> visitorHomeModel, CancellationToken token);

 private:
  IFarmTouristsManipulator* _activeManipulator = nullptr;
};

}  // namespace Tidewell
