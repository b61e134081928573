#include "game/metamap/roads/MetaMapCarsConfig.h"

#include "game/metamap/roads/Car.h"

namespace Tidewell {

void MetaMapCarsConfig::FloatRange::DescribeFields(FieldList<FloatRange>& f) {
  FIELD(MinRange).Name("_minRange").Range(0, 3600);
  FIELD(MaxRange).Name("_maxRange").Range(0, 3600);
}

void MetaMapCarsConfig::DescribeFields(FieldList<MetaMapCarsConfig>& f) {
  FIELD(CarPrefabs).Name("_carPrefabs").Required();
  FIELD(RandomDelayBetweenSpawning).Name("_randomDelayBetweenSpawning");
  FIELD(DelayToReturn).Name("_delayToReturn").Range(0, 3600);
  FIELD(HexRadius).Name("_hexRadius").Range(0.01, 100).Tip("from a hex's centre to where cars enter and leave it");
  FIELD(DurationShowing).Name("_durationShowing").Range(0, 60);
  FIELD(EaseShowing).Name("_easeShowing");
  FIELD(DurationHiding).Name("_durationHiding").Range(0, 60);
  FIELD(EaseHiding).Name("_easeHiding");
  FIELD(SpeedMove).Name("_speedMove").Range(0.01, 100).Tip("units per second");
  FIELD(CenterHexOffsetFactor)
      .Name("_centerHexOffsetFactor")
      .Range(-10, 10)
      .Tip("how far past a hex's centre a car turns");
  FIELD(DurationRotation)
      .Name("_durationRotation")
      .Range(0, 1)
      .Tip("look-ahead, as a fraction of the way through a hex");
}

}  // namespace Tidewell
