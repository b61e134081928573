#pragma once
#include "engine/core/TimeSpan.h"
#include "game/Game.h"

namespace Tidewell {

struct ICharacterFixedTimeInteractionData;
class VisitorCharacter;

// Something in a building that serves visitors: a cash desk, a guest room.
class BaseInteractObject : public Component, public IDisposable {
 public:
  FIELDS(BaseInteractObject);

  SceneObject& GetVisitorInteractionPoint() const { return *_visitorInteractionPoint; }
  virtual const ICharacterFixedTimeInteractionData& VisitorInteractionData() const = 0;
  virtual TimeSpan VisitorInteractionTime() const = 0;
  // Once, when it has been bought, or is found bought. It saves its progress under that id.
  virtual void InitializeAfterPurchased(const std::string& purchasableObjectId) = 0;
  // Ends quietly when the token is cancelled.
  virtual Task<> InteractWithVisitorInternal(Ref<VisitorCharacter> visitor, CancellationToken token);

 private:
  Link<SceneObject> _visitorInteractionPoint;
};

}  // namespace Tidewell
