#pragma once
#include "engine/motion/ModelView.h"
#include "engine/ui/widgets/Label.h"
#include "engine/world/SceneObject.h"

namespace Engine {

// A trigger that counts the colliders inside it and plays a sound when one enters.
class StepPlate : public Component {
 public:
  FIELDS(StepPlate) {
    FIELD(_plate).Required();
    FIELD(_count).Required().Tip("shows the number of colliders inside");
    FIELD(_color).Tip("tint while occupied");
    FIELD(_sound).Tip("an address, like sounds/coin-1.ogg");
  }
  void TriggerEntered(Collider&) override;
  void TriggerExited(Collider&) override { Show(_standing - 1); }

 private:
  void Show(int standing);

  Link<ModelView> _plate;
  Link<Label> _count;
  Color _color{0xFFCB2E};
  std::string _sound;
  int _standing = 0;
};

}  // namespace Engine
