#pragma once
#include "engine/world/Template.h"
#include "game/Game.h"

// The places where the player stands to calm an angry visitor or striking workers.
namespace Tidewell {

class CancellablePlayerTrigger;
class FillableBubble;

// The trigger and the bubble that are attached to an angry visitor.
class AngerVisitorServicesContainer : public Component {
 public:
  class Factory : public Object {
   public:
    void Construct(Container& container) { _container = &container; }
    // Throws std::runtime_error if the template is missing.
    AngerVisitorServicesContainer& Create(const TemplateRef<AngerVisitorServicesContainer>& prefab, SceneObject& parent,
                                          const std::string& bubbleIcon);

   private:
    Container* _container = nullptr;
  };

  DECLARE_FIELDS(AngerVisitorServicesContainer);
  CancellablePlayerTrigger& TriggerTransmitter() const;
  FillableBubble& StatusBubble() const;

 private:
  Link<CancellablePlayerTrigger> _triggerTransmitter;
  Link<FillableBubble> _statusBubble;
};

// Where a shop's workers gather for a strike.
class WorkersStrikeZone : public Component {
 public:
  DECLARE_FIELDS(WorkersStrikeZone);
  FillableBubble& Bubble() const;
  CancellablePlayerTrigger& PlayerTrigger() const;
  // Past the last point, logs an error and starts again with the first.
  SceneObject& GetWorkerPoint(int index) const;

 private:
  Link<FillableBubble> _bubble;
  Link<CancellablePlayerTrigger> _playerTrigger;
  std::vector<Link<SceneObject>> _workersPoints;
};

}  // namespace Tidewell
