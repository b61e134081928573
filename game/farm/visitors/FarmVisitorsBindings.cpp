#include "game/farm/visitors/FarmVisitorsBindings.h"

#include "game/farm/visitors/FarmTouristsManipulatorProvider.h"

namespace Tidewell {

void InstallFarmVisitors(Container& container) { container.Bind<FarmTouristsManipulatorProvider>(); }

}  // namespace Tidewell
