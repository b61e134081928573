#include "game/mall/activities/ActivityZones.h"

#include "framework/core/util/CoreLogger.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"
#include "game/ui/bubbles/FillableBubble.h"

namespace Tidewell {

// ---- AngerVisitorServicesContainer

AngerVisitorServicesContainer& AngerVisitorServicesContainer::Factory::Create(
    const TemplateRef<AngerVisitorServicesContainer>& prefab, SceneObject& parent, const std::string& bubbleIcon) {
  AngerVisitorServicesContainer* created = prefab.Instantiate(*_container, &parent);
  if (!created) throw std::runtime_error("There is no AngerVisitorServicesContainer in " + prefab.Address());
  // Both face as authored, however the visitor is turned.
  created->StatusBubble().Owner().SetRotation(prefab.Example()->StatusBubble().Owner().Rotation());
  created->TriggerTransmitter().Owner().SetRotation(prefab.Example()->TriggerTransmitter().Owner().Rotation());
  created->StatusBubble().SetIcon(bubbleIcon, 0);
  return *created;
}

void AngerVisitorServicesContainer::DescribeFields(FieldList<AngerVisitorServicesContainer>& f) {
  FIELD(_triggerTransmitter).Required();
  FIELD(_statusBubble).Required();
}

CancellablePlayerTrigger& AngerVisitorServicesContainer::TriggerTransmitter() const { return *_triggerTransmitter; }

FillableBubble& AngerVisitorServicesContainer::StatusBubble() const { return *_statusBubble; }

// ---- WorkersStrikeZone

void WorkersStrikeZone::DescribeFields(FieldList<WorkersStrikeZone>& f) {
  FIELD(_bubble).Required();
  FIELD(_playerTrigger).Required();
  FIELD(_workersPoints).Required().Tip("one for each worker of the largest staff");
}

FillableBubble& WorkersStrikeZone::Bubble() const { return *_bubble; }

CancellablePlayerTrigger& WorkersStrikeZone::PlayerTrigger() const { return *_playerTrigger; }

SceneObject& WorkersStrikeZone::GetWorkerPoint(int index) const {
  const int count = static_cast<int>(_workersPoints.size());
  if (index >= count) {
    CoreLogger::LogError("WorkersStrikeZone",
                         Format("Not enough worker points. Expected max {0}, got {1}", count, index + 1));
  }
  return *_workersPoints.at(index % std::max(count, 1));
}

}  // namespace Tidewell
