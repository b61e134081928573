/*
 * Gives the pool of labels a class of its own, which ComponentRegister can list by name.
 */
#pragma once
#include "engine/ui/Label.h"
#include "game/foundation/SimpleObjectPool.h"

namespace Tidewell {

class TextLabelSimplePool : public SimpleObjectPool<Label> {
 public:
  FIELDS(TextLabelSimplePool) { f.Base<SimpleObjectPool<Label>>(); }
};

}  // namespace Tidewell
