#pragma once
#include "game/tutorials/screen/TutorialUIObjectsRegister.h"

namespace Tidewell {

class BaseHexCurrenciesIndicatorView;

// Lets tutorials point at a hex's collect indicator. It is registered from its start to its destruction, so it belongs
// on an object that stays active, not on the indicator's own.
class MetaMapTutorialUiHexCollectIndicator : public Component, public ITutorialUIObject {
 public:
  DECLARE_FIELDS(MetaMapTutorialUiHexCollectIndicator);
  void Construct(WorldToUIConverter& worldToUIConverter, TutorialUIObjectsRegister* objectsRegister);
  void Started() override;
  void Destroyed() override;

  const std::string& Id() const override { return _tutorialObjectId; }
  const std::string& Name() const override { return Owner().Name(); }
  bool IsReversePointerScaleByX() const override { return _isReversePointerScaleByX; }
  glm::vec3 GetPointerScreenPosition() const override;
  ClickArea GetScreenClickArea() const override;
  // Also completes if the indicator is or becomes hidden: a step that limits taps to it could never end otherwise.
  Task<> WaitForClick(CancellationToken token) override;

 private:
  std::string _tutorialObjectId = TutorialUIObjectsRegister::NONE_TUTORIAL_OBJECT_ID;
  Link<SceneObject> _pointerTransform{"."};
  glm::vec3 _pointerOffset{0};
  bool _isReversePointerScaleByX = false;
  Link<BaseHexCurrenciesIndicatorView> _hexCollectCurrencyIndicator;
  WorldToUIConverter* _worldToUIConverter = nullptr;
  Weak<TutorialUIObjectsRegister> _tutorialUIObjectsRegister;
};

// The ids from which the author of a map tutorial chooses.
class MetaMapTutorialUiObjectIdsConfig : public TutorialUiObjectIdsConfig {
 public:
  FIELDS(MetaMapTutorialUiObjectIdsConfig) { f.Base<TutorialUiObjectIdsConfig>(); }
};

}  // namespace Tidewell
