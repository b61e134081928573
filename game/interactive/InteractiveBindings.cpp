/*
 * Makes the interactive objects, purchase areas and zones known to the game. Component types go
 * into the shared register, so that scenes and templates can name them. The register and the
 * observable for purchase areas are bound in the container that the caller passes in, so they are
 * reached through that container and not through a scene.
 */
#include "game/interactive/InteractiveBindings.h"

#include "framework/services/audio/AudioService.h"
#include "game/ads/GameAdsBridge.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/bridges/VibrationBridge.h"
#include "game/foundation/config/ILevelConfigs.h"
#include "game/foundation/config/MoneyStackConfig.h"
#include "game/foundation/saves/ILevelProgress.h"
#include "game/interactive/objects/ContainersCounter.h"
#include "game/interactive/objects/CurrencyStack.h"
#include "game/interactive/objects/PlaceCaption.h"
#include "game/interactive/purchase/GlobalPurchaseAreaBoughtObservable.h"
#include "game/interactive/purchase/GrowInAnimation.h"
#include "game/interactive/purchase/NodeGauge.h"
#include "game/interactive/purchase/PurchaseAreasRegister.h"
#include "game/interactive/zones/BobAnimation.h"
#include "game/interactive/zones/OpenPopupZone.h"
#include "game/interactive/zones/RingAroundMark.h"
#include "game/interactive/zones/RisingForPlayer.h"

namespace Tidewell {

void AddInteractiveComponents() {
  // The calls follow the subfolders: objects, purchase, then zones.
  ComponentRegister::Add<ContainersCounter, CurrencyStack, PlaceCaption, PlaceCaptionView>();
  ComponentRegister::Add<GrowInAnimation, NodeGauge>();
  ComponentRegister::Add<BobAnimation, OpenPopupZone, RingAroundMark, RisingForPlayer>();
}

void InstallInteractive(Container& container) {
  container.Bind<PurchaseAreasRegister>();
  container.Bind<GlobalPurchaseAreaBoughtObservable>();
}

}  // namespace Tidewell
