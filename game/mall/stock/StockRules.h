#pragma once
#include "game/Game.h"

namespace Tidewell {

struct MallConfigsData;
class Stock;

// The data check of one mall's warehouse: `stock` is the example of its template. Returns the mistakes found. It also
// makes the lookups that the game will make, which log an error when they miss.
std::vector<std::string> CheckStock(const MallConfigsData& mall, const Stock& stock);

}  // namespace Tidewell
