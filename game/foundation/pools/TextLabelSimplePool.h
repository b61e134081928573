/*
 * Makes the fixed-size pool available for labels, with the fields of its base.
 */
#pragma once
#include "engine/ui/widgets/Label.h"
#include "game/foundation/pools/SimpleObjectPool.h"

namespace Tidewell {

class TextLabelSimplePool : public SimpleObjectPool<Label> {
 public:
  FIELDS(TextLabelSimplePool) { f.Base<SimpleObjectPool<Label>>(); }
};

}  // namespace Tidewell
