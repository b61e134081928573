#pragma once
#include "engine/core/TimeSpan.h"
#include "game/Game.h"

namespace Tidewell {

struct ICharacterFixedTimeInteractionData;
class VisitorCharacter;

// Something in a building that serves visitors: a cash desk, a guest's home.
class BaseInteractObject : public Component {
 public:
  FIELDS(BaseInteractObject) { FIELD(_visitorInteractionPoint).Required(); }
  Transform& GetVisitorInteractionPoint() const { return *_visitorInteractionPoint; }

  // It has been bought, now or long ago. The id is the one it saves its progress under.
  virtual void InitializeAfterPurchased(const std::string& purchasableObjectId) = 0;
  virtual void Dispose() = 0;

 protected:
  virtual const ICharacterFixedTimeInteractionData& VisitorInteractionData() const = 0;
  virtual TimeSpan VisitorInteractionTime() const = 0;
  // Serves a visitor who stands there. Ends early, without an error, when the token is cancelled.
  virtual Task<> InteractWithVisitorInternal(Ref<VisitorCharacter> visitor, CancellationToken token);

 private:
  Link<SceneObject> _visitorInteractionPoint;
};

}  // namespace Tidewell
