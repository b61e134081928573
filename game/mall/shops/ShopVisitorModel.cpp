#include "game/mall/shops/ShopVisitorModel.h"

#include "game/characters/npc/VisitorCharacter.h"
#include "game/mall/objects/BaseShopObject.h"

namespace Tidewell {

ShopVisitorModel::ShopVisitorModel(VisitorState state, VisitorCharacter& character) : _character(&character) {
  CurrentState() = state;
}

ShopVisitorModel::~ShopVisitorModel() = default;

VisitorCharacter& ShopVisitorModel::Character() const { return *_character; }

Property<VisitorState>& ShopVisitorModel::CurrentState() const { return _character->CurrentState; }

std::vector<std::string> ShopVisitorModel::GetNeededProducts() const { return _character->NeededProducts(); }

Task<> ShopVisitorModel::WalkToQueuePlace(BaseShopObject& object, const std::vector<Link<SceneObject>>& positions,
                                          int place, CancellationToken token) const {
  std::vector<Ref<SceneObject>> points;
  for (const auto& position : positions) points.emplace_back(&*position);
  return _character->MoveToShopObjectWithQueue(&object, std::move(points), place, std::move(token));
}

}  // namespace Tidewell
