#pragma once

namespace Tidewell {

class FarmCheck;

// Data check of a farm's manufactures.
void CheckManufactures(FarmCheck& check);

}  // namespace Tidewell
