#include "game/mall/shops/ShopVisitorModel.h"

#include "game/characters/npc/VisitorCharacter.h"

namespace Tidewell {

ShopVisitorModel::ShopVisitorModel(VisitorState state, VisitorCharacter& character) : _character(&character) {
  CurrentState() = state;
}

ShopVisitorModel::~ShopVisitorModel() = default;

VisitorCharacter& ShopVisitorModel::Character() const { return *_character; }

Property<VisitorState>& ShopVisitorModel::CurrentState() const { return _character->CurrentState; }

}  // namespace Tidewell
