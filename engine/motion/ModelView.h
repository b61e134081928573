#pragma once
#include "engine/core/Color.h"
#include "engine/model/Model.h"
#include "engine/model/Pose.h"
#include "engine/view/DrawList.h"
#include "engine/world/Component.h"

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

struct IPoseSource;

// Draws a model at its object's transform, posed by an Animator or ClipPlayer on the same object.
class ModelView : public Component {
 public:
  FIELDS(ModelView) {
    FIELD(_modelName).Name("_model").Tip("a file in assets/models, without extension");
    FIELD(_tint).Tip("multiplies the colours; only those of the nodes named Paint..., if the model has any");
    FIELD(_isVisible);
    FIELD(_hasShadow);
  }

  const std::string& ModelName() const { return _modelName; }
  void SetModel(const std::string& name);
  void SetModel(std::shared_ptr<const Model> model);
  const Model& GetModel() const;

  bool IsVisible() const { return _isVisible; }
  void SetVisible(bool isVisible) { _isVisible = isVisible; }
  void SetShadow(bool hasShadow) { _hasShadow = hasShadow; }
  Color Tint() const { return _tint; }
  void SetTint(Color tint) { _tint = tint; }
  // A colour blended over the whole model; its alpha is the blend factor.
  Color Blink() const { return _blink; }
  void SetBlink(Color blink) { _blink = blink; }

  // World transform of a node such as "HandR" in the current pose; the object's own if there is no such node.
  glm::mat4 NodeInWorld(std::string_view node);

  void AddTo(DrawList& list, DrawRole role = DrawRole::Scenery);
  void SetPoseSource(IPoseSource* source);

  void Enabled() override;
  void Disabled() override;

 private:
  friend class WorldView;
  bool RefreshPose();

  std::string _modelName;
  Color _tint;
  Color _blink = Color::Clear();
  bool _isVisible = true;
  bool _hasShadow = true;
  mutable std::shared_ptr<const Model> _model;  // loaded lazily by GetModel()
  IPoseSource* _poseSource = nullptr;
  std::optional<Pose> _pose;
  std::optional<std::uint32_t> _poseVersion;
  std::vector<glm::mat4> _parts;
  std::size_t _place = 0;  // index in WorldView::Models()
};

}  // namespace Engine
