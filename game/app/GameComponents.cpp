/*
 * Gathers the component registration of the whole program in one call. Each feature keeps its own
 * list of types behind an Add function, and this code only calls those functions in turn, from the
 * engine through the framework to the game's features.
 */
#include "game/app/GameComponents.h"

#include "engine/EngineComponents.h"
#include "framework/FrameworkComponents.h"
#include "game/ads/AdsBindings.h"
#include "game/app/AppBindings.h"
#include "game/characters/CharactersBindings.h"
#include "game/conditions/ConditionsBindings.h"
#include "game/economy/boosts/BoostsBindings.h"
#include "game/farm/FarmBindings.h"
#include "game/foundation/FoundationBindings.h"
#include "game/goals/GoalsBindings.h"
#include "game/goals/showme/ShowMeBindings.h"
#include "game/interactive/InteractiveBindings.h"
#include "game/mall/MallBindings.h"
#include "game/metamap/MetaMapBindings.h"
#include "game/store/StoreBindings.h"
#include "game/store/offers/OffersBindings.h"
#include "game/store/shop/InappShopBindings.h"
#include "game/tutorials/TutorialsBindings.h"
#include "game/ui/GameUiBindings.h"

namespace Tidewell {

// A new feature needs its Add function called here before its components can be named in data. The
// call has to come before scenes or templates are loaded or checked, since both look the types up.
void AddGameComponents() {
  Engine::AddEngineComponents();
  Zolt::Core::AddFrameworkComponents();
  AddAppComponents();
  AddFoundationComponents();
  AddAdsComponents();
  AddStoreComponents();
  AddInappShopComponents();
  AddOffersComponents();
  AddCharactersComponents();
  AddConditionsComponents();
  AddGoalsComponents();
  AddShowMeComponents();
  AddBoostsComponents();
  AddInteractiveComponents();
  AddGameUiComponents();
  AddTutorialsComponents();
  AddMetaMapComponents();
  AddFarmComponents();
  AddMallComponents();
}

}  // namespace Tidewell
