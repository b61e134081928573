/*
 * Sets up a small world in which tests can move characters. The TestYard constructor overwrites
 * the farm's product list, lays the ground and fills the container; the Add methods then place
 * characters, walls or objects from JSON text, and Push steers through the input axes. TestStats
 * takes the place of the player's real stats, so a test can change speed or capacity while it
 * runs.
 */
#pragma once
#include "engine/data/Assets.h"
#include "engine/data/JsonText.h"
#include "engine/input/Input.h"
#include "engine/navigation/NavigationObstacle.h"
#include "engine/physics/Physics.h"
#include "engine/physics/WalkableGround.h"
#include "framework/core/app/ModuleHistory.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "framework/services/audio/AudioService.h"
#include "game/characters/animation/CharacterInteractionsAnimationSystem.h"
#include "game/characters/npc/VisitorCharacter.h"
#include "game/characters/npc/WorkerCharacter.h"
#include "game/characters/player/IPlayerStatsInfoProvider.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/farm/level/FarmLevelsConfigProviderService.h"
#include "game/foundation/bridges/VibrationBridge.h"
#include "game/foundation/config/JoystickInputConfig.h"
#include "game/foundation/config/ProductsConfig.h"
#include "game/foundation/pools/MonoPoolsManager.h"
#include "game/foundation/session/Navigator.h"
#include "tests/framework/TestApplication.h"

namespace Tidewell {

// Player stats that a test sets directly.
struct TestStats : IPlayerStatsInfoProvider {
  Property<float> Speed{4};
  Property<int> Capacity{5};
  // Shared by the three bonus getters, so a change to it would change all three bonuses at once.
  Property<Decimal> None;
  const Property<float>& RxCurrentMoveSpeed() const override { return Speed; }
  const Property<int>& RxCurrentProductsCapacity() const override { return Capacity; }
  const Property<Decimal>& RxCurrentIncomeBonusPercent() const override { return None; }
  const Property<Decimal>& RxCurrentMetaIncomeBonusPercent() const override { return None; }
  const Property<Decimal>& RxCurrentCoinsIncomeBonusPercent() const override { return None; }
};

// Fixture with 40 x 40 units of walkable ground, the shipped character templates and three products: "Test/Wheat" and
// "Test/Pumpkin" are returnable, "Test/Gift" is not.
class TestYard : public TestApplication {
 protected:
  TestYard() {
    // Products returns a reference, so the text replaces the content of the loaded farm1 asset
    // itself, and code that loads this asset meets the test products. A full id joins the config's
    // name and the product's: Test and Wheat give Test/Wheat.
    const Problems mistakes = ReadJson(R"({ "_name": "Test", "_defaultProductHeightOffset": 0.5, "_products": [
      { "_id": "Wheat", "_height": 0.3, "_icon": "WheatSheaf", "_prefabVariants": ["templates/products/Wheat"] },
      { "_id": "Pumpkin", "_height": 0.5, "_icon": "Pumpkin", "_prefabVariants": ["templates/products/Pumpkin"] },
      { "_id": "Gift", "_height": 0.4, "_icon": "Star", "_isReturnable": false, "_prefabVariants": ["templates/products/Wheat"] }
    ] })",
                                       Products(), JsonMode::Replace);
    for (auto& mistake : mistakes) ADD_FAILURE() << mistake.ToText();

    auto ground = scene->Create("ground");
    ground->Add<WalkableGround>().SetSize({40, 40});
    container->BindInstance(scene->Create("navigator")->Add<Navigator>());
    container->BindInstance(stats);
    container->BindInstance(*history);
    container->BindInstance(Assets::Load<FarmLevelsConfig>("data/FarmLevelsConfig.json"));
    container->BindInstance(Assets::Load<JoystickInputConfig>("data/JoystickInputConfig.json"));
    container->BindInstance(
        Assets::Load<CharacterInteractionAnimationsConfig>("data/CharacterInteractionAnimationsConfig.json"));
    container->Bind<CommonProfile>();
    container->Bind<FarmLevelsConfigProviderService>();
    container->Bind<AudioConfig>();
    container->Bind<AudioService>();
    container->Bind<AnalyticsService>();
    container->Bind<VibrationConfig>();
    container->Bind<VibrationService>();
    container->Bind<VibrationBridge>();
    container->Bind<MonoPoolsManager>();
    container->Bind<CharacterInteractionsAnimationSystem>();
    container->Bind<VisitorCharacter::Factory>();
    container->Bind<WorkerCharacter::Factory>();
    // Started without being awaited, as a constructor can't be a coroutine.
    container->Get<FarmLevelsConfigProviderService>().Load().Forget();
  }
  ~TestYard() override {
    // The axes are static and outlive the yard; a stick left pushed would still be pushed in the
    // next test.
    Push({0, 0});
    container->Close();
  }

  static ProductsConfig& Products() { return Assets::Load<ProductsConfig>("data/farms/farm1/Products.json"); }

  SceneObject& AddFromText(std::string_view text) {
    Problems mistakes;
    const auto made = Template::FromText(text, "test", mistakes);
    // ADD_FAILURE marks the test as failed without stopping it, so each mistake in the text gets
    // listed.
    for (auto& mistake : mistakes) ADD_FAILURE() << mistake.ToText();
    return *made->Instantiate(*container);
  }
  PlayerCharacter& AddPlayer() {
    auto* player = TemplateRef<PlayerCharacter>("templates/characters/Player").Instantiate(*container);
    // The player is made straight from its template, so Initialize is called here; workers come
    // from their factory instead.
    player->Initialize();
    return *player;
  }
  WorkerCharacter& AddWorker(glm::vec3 place = glm::vec3(0)) {
    return *container->Get<WorkerCharacter::Factory>().CreateWorker(
        TemplateRef<WorkerCharacter>("templates/characters/Worker"), place, Turned(0), nullptr);
  }
  SceneObject& AddWall(glm::vec3 place, glm::vec3 size) {
    auto wall = scene->Create("wall");
    wall->SetPosition(place);
    wall->Add<Collider>().SetSize(size);
    // The collider is there for physics and the obstacle for navigation, so a wall needs both. The
    // caller gets a plain reference, which relies on the scene to keep the wall alive.
    wall->Add<NavigationObstacle>();
    return *wall;
  }
  static void Push(glm::vec2 stick) {
    // The values stay until the next Push, so a test has to push {0, 0} to release the stick.
    Input::SetAxis("Horizontal", stick.x);
    Input::SetAxis("Vertical", stick.y);
  }

  // Members are destroyed in reverse order, so container, declared last, goes before the stats and
  // history bound in it.
  TestStats stats;
  Ref<ModuleHistory> history = New<ModuleHistory>();
  Ref<Container> container = New<Container>("yard");
};

}  // namespace Tidewell
