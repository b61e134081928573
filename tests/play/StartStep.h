#pragma once
#include "engine/data/DataVisitor.h"
#include "engine/data/JsonText.h"
#include "engine/world/Scene.h"
#include "framework/core/saves/PlayedTimeProvider.h"
#include "game/foundation/session/ProfilesMediator.h"
#include "game/tutorials/BaseTutorialStep.h"

namespace Tidewell {

// Adds a step to `owner`, with all its links to `target`, and starts it.
template <class TStep>
Task<> StartStep(SceneObject& owner, Object& target, const std::string& fields = "{}") {
  auto& step = owner.Add<TStep>();
  ReadJson(fields, step, JsonMode::Authored);
  VisitData(Fields::Of<TStep>(), &step, [&](const DataType& type, void* link, const DataPlace&) {
    if (type.Kind == DataKind::Link) type.Connect(link, &target);
  });
  owner.GetScene()->GetContainer().Inject(step);
  return step.DoAndWaitAsync({});
}

}  // namespace Tidewell
