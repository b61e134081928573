#pragma once
#include "engine/model/Clip.h"
#include "engine/motion/NameId.h"

#include <memory>
#include <utility>
#include <vector>

namespace Engine {

// Replacement clips for one Animator, keyed by the clip names used in its graph.
class ClipOverrides {
 public:
  // A null clip removes the override.
  void Set(NameId name, std::shared_ptr<const Clip> clip) {
    std::erase_if(_clips, [&](auto& entry) { return entry.first == name; });
    if (clip) _clips.emplace_back(name, std::move(clip));
  }
  std::shared_ptr<const Clip> Find(NameId name) const {
    for (auto& [key, clip] : _clips)
      if (key == name) return clip;
    return nullptr;
  }
  bool IsEmpty() const { return _clips.empty(); }

 private:
  std::vector<std::pair<NameId, std::shared_ptr<const Clip>>> _clips;
};

}  // namespace Engine
