#include "game/app/GameComponents.h"

#include "engine/EngineComponents.h"
#include "framework/FrameworkComponents.h"
#include "game/characters/CharactersComponents.h"
#include "game/conditions/ConditionsComponents.h"
#include "game/economy/EconomyComponents.h"
#include "game/farm/FarmComponents.h"
#include "game/foundation/FoundationComponents.h"
#include "game/interactive/InteractiveComponents.h"
#include "game/tutorials/TutorialsComponents.h"
#include "game/ui/GameUiComponents.h"

namespace Tidewell {

void AddGameComponents() {
  Engine::AddEngineComponents();
  Zolt::Core::AddFrameworkComponents();
  AddFoundationComponents();
  AddEconomyComponents();
  AddConditionsComponents();
  AddCharactersComponents();
  AddInteractiveComponents();
  AddFarmComponents();
  AddTutorialsComponents();
  AddGameUiComponents();
}

}  // namespace Tidewell
