#pragma once
#include "engine/motion/PoseSource.h"
#include "game/Game.h"

namespace Tidewell {

// Shows how much there is of something by the width of a part of the model beside it.
class NodeGauge : public Component, public IPoseSource {
 public:
  FIELDS(NodeGauge);
  void SetShare(float share);
  float Share() const { return _share; }

  void Show(const Model& model, Pose& pose) override;
  std::uint32_t PoseVersion() const override { return _version; }

 private:
  std::string _node;
  float _share = 0;
  std::uint32_t _version = 0;
};

}  // namespace Tidewell
