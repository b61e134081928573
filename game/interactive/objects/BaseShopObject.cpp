/*
 * Makes the visitor interaction point a required field of shop objects.
 */
#include "game/interactive/objects/BaseShopObject.h"

namespace Tidewell {

void BaseShopObject::DescribeFields(FieldList<BaseShopObject>& f) { FIELD(_visitorInteractionPoint).Required(); }

}  // namespace Tidewell
