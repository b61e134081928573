/*
 * Draws a model at its object's place, in its rest pose or in one supplied by a pose source. The
 * model is looked up by name when first needed. The pose is kept until the source reports another
 * version, and NodeInWorld() and AddTo() both refresh it, so attached objects match what is drawn.
 */
#include "engine/motion/ModelView.h"

#include "engine/model/Models.h"
#include "engine/motion/PoseSource.h"
#include "engine/motion/WorldView.h"
#include "engine/world/SceneObject.h"
#include "engine/world/World.h"

namespace Engine {

void ModelView::SetModel(const std::string& name) {
  if (name == _modelName) return;
  _modelName = name;
  _model = nullptr;
  // A pose is built for one model and must go with it; the source's version alone wouldn't reveal
  // the change.
  _pose.reset();
}

void ModelView::SetModel(std::shared_ptr<const Model> model) {
  _modelName = model ? model->Name() : "";
  _model = std::move(model);
  _pose.reset();
}

const Model& ModelView::GetModel() const {
  // One shared empty model stands in when no name is set, so callers needn't test for null.
  static const auto nothing = std::make_shared<Model>("", Model::Mesh{});
  if (!_model) _model = _modelName.empty() ? nothing : Models::Get(_modelName);
  return *_model;
}

void ModelView::Enabled() {
  World::Current().System<WorldView>().Add(*this);
  // Looks on the object again each time, replacing a source set earlier through SetPoseSource().
  SetPoseSource(Owner().Get<IPoseSource>());
}

void ModelView::Disabled() { World::Current().System<WorldView>().Remove(*this); }

void ModelView::SetPoseSource(IPoseSource* source) {
  _poseSource = source;
  _pose.reset();
}

// Returns false if there is no pose source, so that the rest pose applies.
bool ModelView::RefreshPose() {
  if (!_poseSource) return false;
  const std::uint32_t version = _poseSource->PoseVersion();
  if (_pose && _poseVersion == version) return true;
  if (!_pose) _pose.emplace(GetModel());
  // Stored before Show(), so that a change of version during that call leads to another refresh
  // next time.
  _poseVersion = version;
  _poseSource->Show(GetModel(), *_pose);
  _pose->Resolve(_parts);
  return true;
}

glm::mat4 ModelView::NodeInWorld(std::string_view name) {
  const Model& model = GetModel();
  const int node = model.FindNode(name);
  // An unknown node falls back to the object's own transform.
  if (node < 0) return Owner().WorldMatrix();
  if (RefreshPose()) return Owner().WorldMatrix() * _pose->NodeMatrix(node);
  return Owner().WorldMatrix() * Pose(model).NodeMatrix(node);
}

void ModelView::AddTo(DrawList& list, DrawRole role) {
  if (!_isVisible) return;
  const Model& model = GetModel();
  const glm::vec3 tint(_tint.R, _tint.G, _tint.B);
  const DrawStyle style{.Tint = tint * tint,  // close to linear, like the colours that it multiplies
                        .Blink = {_blink.R, _blink.G, _blink.B, _blink.A},
                        .Layer = std::uint8_t(Owner().Layer()),
                        .HasShadow = _hasShadow,
                        .Role = role};
  if (RefreshPose())
    list.Add(model, Owner().WorldMatrix(), _parts, style);
  else
    list.Add(model, Owner().WorldMatrix(), style);
}

}  // namespace Engine
