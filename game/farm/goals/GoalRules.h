#pragma once

namespace Tidewell {

class FarmCheck;

// Data check of a farm's goals.
void CheckGoals(FarmCheck& check);

}  // namespace Tidewell
