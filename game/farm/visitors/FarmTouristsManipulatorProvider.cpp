#include "game/farm/visitors/FarmTouristsManipulatorProvider.h"

#include "framework/core/util/CoreLogger.h"
#include "game/farm/visitors/VisitorHomeModel.h"

namespace Tidewell {

void FarmTouristsManipulatorProvider::UnregisterExternalManipulator(IFarmTouristsManipulator& activeManipulator) {
  if (_activeManipulator == &activeManipulator) _activeManipulator = nullptr;
}

Task<> FarmTouristsManipulatorProvider::ManipulateVisitor(Ref<IHotelTouristsManipulator> hotelTouristsManipulator,
                                                          Ref<VisitorHomeModel> visitorHomeModel,
                                                          CancellationToken token) {
  if (_activeManipulator)
    return _activeManipulator->ManipulateVisitor(std::move(hotelTouristsManipulator), std::move(visitorHomeModel),
                                                 std::move(token));
  CoreLogger::LogError("FarmTouristsManipulatorProvider", "Cannot find any registered farm tourists manipulators");
  return {};
}

}  // namespace Tidewell
