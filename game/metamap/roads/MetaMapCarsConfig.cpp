/*
 * Declares the car settings as config fields, with limits on the numeric ones that are listed here
 * directly.
 */
#include "game/metamap/roads/MetaMapCarsConfig.h"

namespace Tidewell {

void MetaMapCarsConfig::DescribeFields(FieldList<MetaMapCarsConfig>& f) {
  CONFIG_FIELD(CarPrefabs).Required();
  CONFIG_FIELD(RandomDelayBetweenSpawning);
  CONFIG_FIELD(DelayToReturn).Range(0, 3600);
  CONFIG_FIELD(HexRadius).Range(0.01, 100).Tip("from a hex's centre to where cars enter and leave it");
  CONFIG_FIELD(DurationShowing).Range(0, 60);
  CONFIG_FIELD(EaseShowing);
  CONFIG_FIELD(DurationHiding).Range(0, 60);
  CONFIG_FIELD(EaseHiding);
  // The lower bound is above 0, since a car without speed would never arrive.
  CONFIG_FIELD(SpeedMove).Range(0.01, 100).Tip("units per second");
  // A negative value puts the turn before the centre, and 0 puts it at the centre.
  CONFIG_FIELD(CenterHexOffsetFactor).Range(-10, 10).Tip("how far past a hex's centre a car turns");
  CONFIG_FIELD(DurationRotation).Range(0, 1).Tip("look-ahead, as a fraction of the way through a hex");
}

}  // namespace Tidewell
