#pragma once
#include "game/Game.h"

namespace Tidewell {

class BaseTutorialStep;
struct ITutorialSaveId;

// Logs missing and duplicate save ids. It changes nothing: tutorials with one id share one saved entry.
class TutorialLinearIdCheckerRegister : public Object {
 public:
  // Throws std::invalid_argument unless `tutorial` is a Component.
  void RegisterId(const ITutorialSaveId& tutorial);

 private:
  std::map<std::string, std::string> _objectNamesById;
};

// Logs missing and duplicate analytics ids of steps. An authoring aid that the game does not call.
class TutorialStepsAnalyticEventIdCheckerRegister : public Object {
 public:
  void RegisterStep(const std::string& id, const BaseTutorialStep& step);

 private:
  std::map<std::string, std::string> _objectNamesById;
};

// Proposes save ids. An authoring aid that the game does not call.
class TutorialGeneratorSaveIds {
 public:
  // The object's name and a number for a Component; for anything else logs an error and returns a GUID.
  static std::string GenerateId(const ITutorialSaveId& tutorial);
};

}  // namespace Tidewell
