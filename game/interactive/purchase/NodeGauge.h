#pragma once
#include "engine/motion/PoseSource.h"
#include "game/Game.h"

namespace Tidewell {

// Progress bar in a model: scales the X axis of one node of the sibling ModelView by a share from 0 to 1.
class NodeGauge : public Component, public IPoseSource {
 public:
  FIELDS(NodeGauge) {
    FIELD(_node).Required();
    FIELD(_share).Range(0, 1);
  }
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
