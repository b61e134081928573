/*
 * Multiplies one node's X scale by a share clamped to 0 to 1; without that node, the pose stays
 * reset.
 */
#include "game/interactive/purchase/NodeGauge.h"

#include "engine/model/Model.h"

namespace Tidewell {

void NodeGauge::SetShare(float share) {
  _share = std::clamp(share, 0.0f, 1.0f);
  // Lets readers of PoseVersion notice the change.
  ++_version;
}

void NodeGauge::Show(const Model& model, Pose& pose) {
  pose.Reset();
  if (const int node = model.FindNode(_node); node >= 0) pose.At(node).Scale.x *= _share;
}

}  // namespace Tidewell
