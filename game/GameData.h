#pragma once

namespace Engine {
class DataChecker;
}

namespace Tidewell {

// Tells the checker what the files below assets/data are.
void ExpectGameData(Engine::DataChecker& checker);

}  // namespace Tidewell
