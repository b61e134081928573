#pragma once
#include "engine/motion/PoseSource.h"
#include "engine/world/Component.h"

#include <vector>

namespace Engine {

// Base class of Animator and ClipPlayer. Time advances every frame; the pose is computed lazily by Show().
class NodeAnimation : public Component, public IPoseSource {
 public:
  virtual void Advance(float seconds) = 0;
  std::uint32_t PoseVersion() const override { return _poseVersion; }

  void Enabled() override;
  void Disabled() override;

 protected:
  void ChangePose() { ++_poseVersion; }

 private:
  std::uint32_t _poseVersion = 0;
};

// World system that advances all enabled NodeAnimation components once per frame, after the tweens.
class Animations {
 public:
  Animations();
  void Add(NodeAnimation& animation) { _all.push_back(&animation); }
  void Remove(NodeAnimation& animation);
  void Update();

 private:
  std::vector<NodeAnimation*> _all;  // entries removed during Update() are null until it ends
  bool _isUpdating = false;
};

}  // namespace Engine
