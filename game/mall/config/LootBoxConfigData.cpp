/*
 * Describes the single configuration field of a loot box, its list of items.
 */
#include "game/mall/config/LootBoxConfigData.h"

namespace Tidewell {

void LootBoxConfigData::DescribeFields(FieldList<LootBoxConfigData>& f) { CONFIG_FIELD(ItemsData); }

}  // namespace Tidewell
