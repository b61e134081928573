#include "game/farm/visitors/FarmVisitorsAiConfigData.h"

namespace Tidewell {

void FarmVisitorsAiConfigData::DescribeFields(FieldList<FarmVisitorsAiConfigData>& f) {
  FIELD(_actionsCount).Range(0, 1000).Required().Tip("jobs for each stay");
  FIELD(_perActionTriesCount).Range(0, 1000).Required().Tip("attempts to find each job, one second apart");
}

}  // namespace Tidewell
