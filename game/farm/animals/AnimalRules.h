#pragma once

namespace Tidewell {

class FarmCheck;

// Data check of a farm's animal yards.
void CheckAnimals(FarmCheck& check);

}  // namespace Tidewell
