#pragma once
#include "engine/ui/Label.h"
#include "game/foundation/pools/SimpleObjectPool.h"

namespace Tidewell {

class TextLabelSimplePool : public SimpleObjectPool<Label> {
 public:
  FIELDS(TextLabelSimplePool) { f.Base<SimpleObjectPool<Label>>(); }
};

}  // namespace Tidewell
