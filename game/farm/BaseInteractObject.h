#pragma once
#include "engine/core/TimeSpan.h"
#include "game/Game.h"

namespace Tidewell {

struct ICharacterFixedTimeInteractionData;
class VisitorCharacter;

<<<<<<< HEAD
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
=======
// Something in a building that serves visitors: a cash desk, a guest room.
class BaseInteractObject : public Component, public IDisposable {
 public:
  FIELDS(BaseInteractObject) { FIELD(_visitorInteractionPoint).Required().Tip("where a visitor stands who is served"); }

  SceneObject& GetVisitorInteractionPoint() const { return *_visitorInteractionPoint; }
  virtual const ICharacterFixedTimeInteractionData& VisitorInteractionData() const = 0;
  virtual TimeSpan VisitorInteractionTime() const = 0;
  // Once, when it has been bought, or is found bought. It saves its progress under that id.
  virtual void InitializeAfterPurchased(const std::string& purchasableObjectId) = 0;
  // Ends quietly when the token is cancelled.
>>>>>>> characters
  virtual Task<> InteractWithVisitorInternal(Ref<VisitorCharacter> visitor, CancellationToken token);

 private:
  Link<SceneObject> _visitorInteractionPoint;
};

}  // namespace Tidewell
