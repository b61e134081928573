#pragma once

namespace Tidewell {

class FarmCheck;

// Data check of a farm's cash boxes, shelves, visitors and market workers.
void CheckMarket(FarmCheck& check);

}  // namespace Tidewell
