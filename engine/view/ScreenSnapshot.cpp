/*
 * Lists the living snapshots and, in TakeAll, has a picture drawn once for those without one.
 */
#include "engine/view/ScreenSnapshot.h"

#include <vector>

namespace Engine {
namespace {
std::vector<ScreenSnapshot*>& Wanted() {
  static std::vector<ScreenSnapshot*> wanted;
  return wanted;
}
}  // namespace

ScreenSnapshot::ScreenSnapshot(const BlurStyle& style) : _style(style) { Wanted().push_back(this); }
ScreenSnapshot::~ScreenSnapshot() { std::erase(Wanted(), this); }

void ScreenSnapshot::TakeAll(const std::function<TexturePart(const BlurStyle&)>& draw) {
  // `draw` must not create or destroy a snapshot, which would change the list during the loop.
  for (auto* snapshot : Wanted())
    if (!snapshot->_picture) snapshot->_picture = draw(snapshot->_style);
}

}  // namespace Engine
