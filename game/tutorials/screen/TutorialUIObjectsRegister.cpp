/*
 * Maps ids to on-screen elements for tutorials, and lists the configured ids for authors.
 */
#include "game/tutorials/screen/TutorialUIObjectsRegister.h"

#include "framework/core/util/CoreLogger.h"

namespace Tidewell {

void TutorialUIObjectsRegister::Register(ITutorialUIObject& element) {
  const bool isNone = element.Id() == NONE_TUTORIAL_OBJECT_ID;
  // emplace() does not replace an entry, so the first element keeps a contested id and the second
  // is only logged.
  if (!isNone && _objects.emplace(element.Id(), element).second) return;
  CoreLogger::LogError("TutorialUIObjectsRegister cannot register " + element.Name() + " with id " + element.Id() +
                       (isNone ? ", cause its id is none!" : ", cause its id is duplicate!"));
}

ITutorialUIObject* TutorialUIObjectsRegister::TryGetTutorialObject(const std::string& id) const {
  if (id == NONE_TUTORIAL_OBJECT_ID) return nullptr;
  // An entry whose element has died counts as not found, but it stays in the map until
  // UnRegister() is called with its id.
  if (const auto found = _objects.find(id); found != _objects.end() && found->second) return found->second.Get();
  CoreLogger::LogError("TutorialUIObjectsRegister cannot find object with id " + id + "!");
  return nullptr;
}

std::vector<std::string> TutorialUiObjectIdsConfig::GetKeys() const {
  std::vector<std::string> keys{TutorialUIObjectsRegister::NONE_TUTORIAL_OBJECT_ID};
  keys.insert(keys.end(), _keys.begin(), _keys.end());
  return keys;
}

}  // namespace Tidewell
