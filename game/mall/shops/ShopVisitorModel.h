#pragma once
#include "game/Game.h"
#include "game/characters/npc/VisitorState.h"

namespace Tidewell {

class BaseShopObject;
class VisitorCharacter;

// One visit of a character to a shop. The character is pooled, and serves another visit once it has reached the exit.
class ShopVisitorModel : public Object {
 public:
  // Sets the character's state to `state`.
  ShopVisitorModel(VisitorState state, VisitorCharacter& character);
  ~ShopVisitorModel() override;

  VisitorCharacter& Character() const;
  Property<VisitorState>& CurrentState() const;
  // A copy, which stays valid across a co_await.
  std::vector<std::string> GetNeededProducts() const;
  // Walks to position `place` of the queue in front of `object`. Returns normally on cancellation.
  Task<> WalkToQueuePlace(BaseShopObject& object, const std::vector<Link<SceneObject>>& positions, int place,
                          CancellationToken token) const;

  // Cancels the current walk. Replaced whenever the visitor starts a new one.
  CancellationSource MoveToken;

 private:
  Ref<VisitorCharacter> _character;
};

// Visitors in order of arrival. In a queue, index 0 is served next.
using ShopVisitors = ReactiveList<Ref<ShopVisitorModel>>;

}  // namespace Tidewell
