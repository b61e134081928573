#pragma once

namespace Tidewell {

class FarmCheck;

// Data check of a farm's wells and garden zones.
void CheckGardens(FarmCheck& check);

}  // namespace Tidewell
