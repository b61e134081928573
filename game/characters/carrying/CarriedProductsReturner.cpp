#include "game/characters/carrying/CarriedProductsReturner.h"

#include "engine/host/Application.h"
#include "engine/world/Scene.h"
#include "framework/core/saves/ProfileSaverService.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/player/ILazyPlayerInstanceProvider.h"
#include "game/characters/player/PlayerCharacter.h"

#include <ranges>

namespace Tidewell {
namespace {

void ReturnAtOnce(BaseProductsHolder& holder) {
  std::vector<Ref<BaseProductsHolder::ProductInHandModel>> returned;
  for (const auto& product : std::vector(holder.CurrentProducts().Items())) {
    // Taken from the product, because a "Put back" in progress would call it again.
    const auto returnToSource = std::exchange(product->ReturnProductToSource, nullptr);
    if (!returnToSource) continue;
    returnToSource();
    returned.push_back(product);
  }
  // Only now, because a holder of several kinds removes the lowest product of a kind, whichever is meant.
  for (const auto& product : std::views::reverse(returned))
    // Below a product that is being put back, it can't be removed. The "Put back" does that.
    if (!product->IsThrown && !holder.RemoveProduct(product->ID)) product->IsThrown = true;
  // The level runs on while the loading screen fades in; nothing may be picked up again. Not 0, which would show
  // the "full" indicator.
  if (holder.MaxProductsCapacity() > 0) holder.SetMaxProductsCapacity(-1);
}

}  // namespace

void CarriedProductsReturner::Construct(ILazyPlayerInstanceProvider& playerProvider, ProfileSaverService& profileSaver,
                                        CancellationToken moduleLifetime) {
  _playerProvider = &playerProvider;
  _profileSaver = &profileSaver;
  _moduleLifetime = std::move(moduleLifetime);
}

void CarriedProductsReturner::Begin() {
  _moduleEnded.Set(_moduleLifetime, [this] { ReturnAll(); });
  _quitting = Application::Get().Quitting.Subscribe([this] {
    ReturnAll();
    _profileSaver->Save();  // the saver subscribed earlier and has already written the profiles
  });
}

void CarriedProductsReturner::Dispose() {
  _moduleEnded.Reset();
  _quitting.Dispose();
}

void CarriedProductsReturner::ReturnAll() {
  const PlayerCharacter* player = _playerProvider->PlayerInstance();
  if (!player) return;
  // Not ProductsHolder(), which throws for a character whose template is damaged.
  for (auto* character : player->Owner().GetScene()->FindAll<BaseCharacterWithProductHolder>(false))
    for (auto* holder : character->Owner().GetAllInChildren<BaseProductsHolder>()) ReturnAtOnce(*holder);
}

}  // namespace Tidewell
