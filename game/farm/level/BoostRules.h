#pragma once

namespace Tidewell {

class FarmCheck;

// Data check of the shared boost configuration against one farm.
void CheckBoosts(FarmCheck& check);

}  // namespace Tidewell
