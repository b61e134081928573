#pragma once
#include "game/tutorials/screen/TutorialUIObjectsRegister.h"

namespace Engine {
class Button;
}

namespace Tidewell {

// Lets tutorials point at a button. Registered from its start to its destruction, in modules that have a register.
class TutorialUiObject : public Component, public ITutorialUIObject {
 public:
  DECLARE_FIELDS(TutorialUiObject);
  void Construct(WorldToUIConverter* worldToUIConverter, TutorialUIObjectsRegister* objectsRegister);
  void Started() override;
  void Destroyed() override;

  const std::string& Id() const override { return _tutorialObjectId; }
  const std::string& Name() const override { return Owner().Name(); }
  bool IsReversePointerScaleByX() const override { return _isReversePointerScaleByX; }
  glm::vec3 GetPointerScreenPosition() const override;
  ClickArea GetScreenClickArea() const override;
  Task<> WaitForClick(CancellationToken token) override;

 private:
  std::string _tutorialObjectId = TutorialUIObjectsRegister::NONE_TUTORIAL_OBJECT_ID;
  Link<SceneObject> _pointerTransform{"."};
  glm::vec3 _pointerOffset{0};
  bool _isReversePointerScaleByX = false;
  Link<Button> _button{"."};

  Weak<WorldToUIConverter> _worldToUIConverter;
  Weak<TutorialUIObjectsRegister> _register;  // a panel may outlive the module that injected it
};

}  // namespace Tidewell
