#pragma once

namespace Tidewell {

class FarmCheck;

// Data check of a farm's hotel, its homes and its staff.
void CheckHotel(FarmCheck& check);

}  // namespace Tidewell
