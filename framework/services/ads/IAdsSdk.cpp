/*
 * Turns the SDK's advertisement and error records into text. AdInfo is written as JSON under the
 * key names in its field list, AdErrorInfo through one format string; the mediator puts both into
 * its log lines and error results.
 */
#include "framework/services/ads/IAdsSdk.h"

#include "engine/data/JsonText.h"

namespace Zolt::Core {

void AdInfo::DescribeFields(FieldList<AdInfo>& f) {
  FIELD(AdUnitId).Name("adUnitId");
  FIELD(NetworkName).Name("networkName");
  FIELD(NetworkPlacement).Name("networkPlacement");
  FIELD(CreativeId).Name("creativeId");
  FIELD(Placement).Name("placement");
  FIELD(Revenue).Name("revenue");
  FIELD(RevenuePrecision).Name("revenuePrecision");
  FIELD(AdFormat).Name("adFormat");
}

std::string AdInfo::ToText() const { return WriteJson(*this, JsonMode::Replace); }

std::string AdErrorInfo::ToText() const {
  return Format("[code: {0}, message: {1}, load failure: {2}, network message: {3}]", Code, Message, AdLoadFailureInfo,
                MediatedNetworkErrorMessage);
}

}  // namespace Zolt::Core
