#pragma once
#include "engine/motion/PoseSource.h"
#include "engine/world/Component.h"

#include <vector>

namespace Engine {

// What Animator and ClipPlayer have in common. Only their time runs each frame; poses wait until somebody looks.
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

// Advances all of them, after the tweens.
class Animations {
 public:
  Animations();
  void Add(NodeAnimation& animation) { _all.push_back(&animation); }
  void Remove(NodeAnimation& animation);
  void Update();

 private:
  std::vector<NodeAnimation*> _all;  // null once they have left
  bool _isUpdating = false;
};

}  // namespace Engine
