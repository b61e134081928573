/*
 * Finds tutorials and steps with missing or repeated ids, and makes up new save ids. Both
 * registers work alike: an empty id is logged and not stored, and any other goes into a map from
 * id to object name, where a failed insertion means a duplicate.
 */
#include "game/tutorials/TutorialIdCheckers.h"

#include <stdexcept>

#include "engine/core/Random.h"
#include "framework/core/util/CoreLogger.h"
#include "game/tutorials/BaseTutorialStep.h"
#include "game/tutorials/ILinearTutorial.h"

namespace Tidewell {

void TutorialLinearIdCheckerRegister::RegisterId(const ITutorialSaveId& tutorial) {
  const auto* component = dynamic_cast<const Component*>(&tutorial);
  if (!component) throw std::invalid_argument("Only a scene component can register a tutorial save id");
  const std::string& name = component->Owner().Name();
  // Returning before the map is touched keeps two tutorials without an id from being reported as
  // duplicates of each other.
  if (tutorial.SaveId().empty())
    return CoreLogger::LogError("TutorialLinearIdCheckerRegister:We have not assign SaveId for: '" + name + "'");
  // emplace keeps the first owner. If A, B and C share an id, B and C are both reported against A.
  const auto [known, isNew] = _objectNamesById.emplace(tutorial.SaveId(), name);
  if (isNew) return;
  CoreLogger::LogError("TutorialLinearIdCheckerRegister We have duplicate old: '" + known->second + "'");
  CoreLogger::LogError("TutorialLinearIdCheckerRegister current duplicate: '" + name + "'");
}

void TutorialStepsAnalyticEventIdCheckerRegister::RegisterStep(const std::string& id, const BaseTutorialStep& step) {
  const std::string key = "TutorialStepsAnalyticEventIdCheckerRegister";
  const std::string& name = step.Owner().Name();
  if (step.AnalyticEventId().empty())
    return CoreLogger::LogError(key + ":We have not assign AnalyticEventId for: '" + name + "'");
  const auto [known, isNew] = _objectNamesById.emplace(id, name);
  if (isNew) return;
  CoreLogger::LogError(key + " We have duplicate id='" + id + "' old object name: '" + known->second + "'");
  CoreLogger::LogError(key + " current duplicate object name: '" + name + "'");
}

// The number is the component's address in decimal, so it can differ in the next run. An id has to
// be stored once and not generated again.
std::string TutorialGeneratorSaveIds::GenerateId(const ITutorialSaveId& tutorial) {
  if (const auto* component = dynamic_cast<const Component*>(&tutorial))
    return component->Owner().Name() + std::to_string(reinterpret_cast<std::uintptr_t>(component));
  CoreLogger::LogError("For the setterSaveId failed set id");
  std::string guid = "xxxxxxxx-xxxx-4xxx-8xxx-xxxxxxxxxxxx";
  for (char& digit : guid) {
    // Only the 30 x places get random digits. The hyphens and the fixed 4 and 8, which mark a
    // random GUID, stay.
    if (digit == 'x') digit = "0123456789abcdef"[Random::Index(16)];
  }
  return guid;
}

}  // namespace Tidewell
