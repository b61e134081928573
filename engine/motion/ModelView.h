#pragma once
#include "engine/core/Color.h"
#include "engine/view/DrawList.h"
#include "engine/view/Model.h"
#include "engine/view/Pose.h"
#include "engine/world/Component.h"

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

struct IPoseSource;

// Shows a model where its object stands, in the pose that an Animator or a ClipPlayer on the same object gives it.
class ModelView : public Component {
 public:
  FIELDS(ModelView);

  const std::string& ModelName() const { return _modelName; }
  void SetModel(const std::string& name);
  void SetModel(std::shared_ptr<const Model> model);
  const Model& GetModel() const;

  bool IsVisible() const { return _isVisible; }
  void SetVisible(bool isVisible) { _isVisible = isVisible; }
  void SetShadow(bool hasShadow) { _hasShadow = hasShadow; }
  Color Tint() const { return _tint; }
  void SetTint(Color tint) { _tint = tint; }
  // A colour over the whole thing, as much as it is opaque.
  Color Blink() const { return _blink; }
  void SetBlink(Color blink) { _blink = blink; }

  // Where a node stands now, for things that hang on it: "HandR", "Back". Without such a node it is the object's place.
  glm::mat4 NodeInWorld(std::string_view node);

  void AddTo(DrawList& list);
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
  mutable std::shared_ptr<const Model> _model;  // loaded when somebody looks
  IPoseSource* _poseSource = nullptr;
  std::optional<Pose> _pose;
  std::optional<std::uint32_t> _poseVersion;
  std::vector<glm::mat4> _parts;
  std::size_t _place = 0;  // in the world's list
};

}  // namespace Engine
