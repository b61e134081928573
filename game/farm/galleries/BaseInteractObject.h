#pragma once
#include "engine/core/TimeSpan.h"
#include "game/Game.h"
#include "game/characters/npc/IVisitorInteractObject.h"

namespace Tidewell {

struct ICharacterFixedTimeInteractionData;
class VisitorCharacter;

// Base class of gallery objects that serve visitors, such as a cash box or a hotel home.
class BaseInteractObject : public Component, public IVisitorInteractObject, public IDisposable {
 public:
  FIELDS(BaseInteractObject) {
    FIELD(_visitorInteractionPoint).Required().Tip("where a visitor stands while being served");
  }

  Transform& GetVisitorInteractionPoint() const override { return *_visitorInteractionPoint; }
  virtual const ICharacterFixedTimeInteractionData& VisitorInteractionData() const = 0;
  virtual TimeSpan VisitorInteractionTime() const = 0;
  // Called once, when the object is bought or loaded as bought. The id is the key of its saved progress.
  virtual void InitializeAfterPurchased(const std::string& purchasableObjectId) = 0;
  // Plays the visitor's animation and waits VisitorInteractionTime(). Returns normally if `token` is cancelled.
  virtual Task<> InteractWithVisitorInternal(Ref<VisitorCharacter> visitor, CancellationToken token);

 private:
  Link<SceneObject> _visitorInteractionPoint;
};

}  // namespace Tidewell
