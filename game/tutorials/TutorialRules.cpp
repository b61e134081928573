/*
 * Checks tutorials as data, without playing them. For each template it collects the tutorials,
 * looks at the last step of each and compares save ids across the whole list of templates.
 */
#include "game/tutorials/TutorialRules.h"

#include <map>

#include "engine/core/Format.h"
#include "engine/world/Template.h"
#include "game/tutorials/BaseTutorialStep.h"
#include "game/tutorials/LinearTutorial.h"

namespace Tidewell {
namespace {

std::vector<LinearTutorial*> FindTutorials(const std::string& address) {
  const Template* level = Template::Find(address);
  const LinearTutorial* first = level ? level->ExampleInChildren<LinearTutorial>() : nullptr;
  if (!first) return {};
  // The lookup gives a single tutorial, so the search climbs to the top of its tree and collects
  // the rest from there.
  const SceneObject* root = &first->Owner();
  while (root->Parent()) root = root->Parent();
  return root->GetAllInChildren<LinearTutorial>();
}

}  // namespace

Problems CheckTutorials(const std::vector<std::string>& templateAddresses) {
  Problems problems;
  // Declared outside the loops, so it also catches an id used twice in one template; the message
  // then names that same template.
  std::map<std::string, std::string> addressesBySaveId;
  for (const std::string& address : templateAddresses) {
    for (const LinearTutorial* tutorial : FindTutorials(address)) {
      const auto report = [&](const std::string& what) {
        problems.push_back({address + ".json", 0, tutorial->Owner().Name(), what});
      };
      const auto steps = CollectTutorialSteps(tutorial->RootSteps());
      // The empty test must come first, because back() on an empty vector is undefined.
      if (steps.empty() || !steps.back()->IsSaveStep())
        report(Format("the tutorial {0} doesn't end with a save step, so it repeats", tutorial->SaveId()));
      if (const auto [other, isNew] = addressesBySaveId.emplace(tutorial->SaveId(), address); !isNew)
        report(Format("the save id {0} is also used in {1}", tutorial->SaveId(), other->second));
    }
  }
  return problems;
}

}  // namespace Tidewell
