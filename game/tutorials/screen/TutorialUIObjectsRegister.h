#pragma once
#include "game/foundation/cameras/WorldToUIConverter.h"
#include "game/foundation/config/IKeysProviderConfig.h"

namespace Tidewell {

// Something on the screen that a tutorial can point at and wait for.
struct ITutorialUIObject {
  virtual ~ITutorialUIObject() = default;
  virtual const std::string& Id() const = 0;
  virtual const std::string& Name() const = 0;
  virtual bool IsReversePointerScaleByX() const = 0;
  virtual glm::vec3 GetPointerScreenPosition() const = 0;
  virtual ClickArea GetScreenClickArea() const = 0;
  // Completes at the next click.
  virtual Task<> WaitForClick(CancellationToken token) = 0;
};

// Finds the ITutorialUIObjects of a module by id. It does not own them.
class TutorialUIObjectsRegister : public Object {
 public:
  static constexpr const char* NONE_TUTORIAL_OBJECT_ID = "none";

  // Logs an error and does nothing for the id "none" or one that is taken.
  void Register(ITutorialUIObject& element);
  // Removes the entry of the element's id, whichever element holds it.
  void UnRegister(const ITutorialUIObject& element) { _objects.erase(element.Id()); }
  // Null for "none"; null and an error in the log for an unknown id.
  ITutorialUIObject* TryGetTutorialObject(const std::string& id) const;

 private:
  std::map<std::string, Weak<ITutorialUIObject>> _objects;
};

// The ids from which an author chooses. The game does not read it.
class TutorialUiObjectIdsConfig : public IKeysProviderConfig {
 public:
  FIELDS(TutorialUiObjectIdsConfig) { FIELD(_keys); }
  // "none", then the configured ids.
  std::vector<std::string> GetKeys() const override;

 private:
  std::vector<std::string> _keys;
};

}  // namespace Tidewell
