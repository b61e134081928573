#include "engine/world/Template.h"
#include "game/farm/level/PlayerProgressProfile.h"
#include "game/farm/purchase/BasePurchaseArea.h"
#include "game/interactive/purchase/PurchaseAreasRegister.h"
#include "tests/framework/TestApplication.h"

namespace Tidewell {
namespace {

class Patch : public BasePurchaseArea {
 public:
  FIELDS(Patch) { f.Base<BasePurchaseArea>(); }
};

class PurchaseAreasRegisterTest : public TestApplication {
 protected:
  PurchaseAreasRegisterTest() {
    ComponentRegister::Add<Patch>();
    areas.Construct(*progress);
  }
  Patch& Add(const std::string& id) {
    Problems mistakes;
    const auto made = Template::FromText(
        R"({ "components": { "Patch": { "_purchasableObjectId": ")" + id + R"(" } } })", id, mistakes);
    templates.push_back(made);
    return *made->Instantiate(*container)->Get<Patch>();
  }
  IOpenPurchaseArea* LastOpened() {
    IOpenPurchaseArea* last = nullptr;
    EXPECT_EQ(areas.TryGetLastOpenPurchaseArea(last), last != nullptr);
    return last;
  }

  Ref<Container> container = New<Container>("module");
  Ref<PlayerProgressProfile> progress = container->Create<PlayerProgressProfile>();
  PurchaseAreasRegister areas;
  std::vector<Ref<Template>> templates;
};

TEST_F(PurchaseAreasRegisterTest, LastOpenAreaIsChosenByFirstRegistrationTime) {
  EXPECT_EQ(LastOpened(), nullptr);
  auto& barn = Add("Barn");
  auto& press = Add("Press");
  areas.RegisterActivatePurchasing(barn);
  Advance(5);
  areas.RegisterActivatePurchasing(press);
  Advance(5);
  areas.RegisterActivatePurchasing(barn);
  EXPECT_EQ(LastOpened(), &press);

  // After a restart, areas with a saved time count only once they register again.
  PurchaseAreasRegister later;
  later.Construct(*progress);
  Advance(5);
  later.RegisterActivatePurchasing(barn);
  IOpenPurchaseArea* last = nullptr;
  EXPECT_TRUE(later.TryGetLastOpenPurchaseArea(last));
  EXPECT_EQ(last, &barn);
  later.RegisterActivatePurchasing(press);
  EXPECT_TRUE(later.TryGetLastOpenPurchaseArea(last));
  EXPECT_EQ(last, &press);
}

TEST_F(PurchaseAreasRegisterTest, UnregisteringRemovesTheAreaEvenWithoutASavedTime) {
  auto& barn = Add("Barn");
  areas.RegisterActivatePurchasing(barn);
  progress->TimeActivatePurchasingNotBoughtPurchaseArea.Clear();  // as on moving to the next farm
  areas.UnregisterActivatePurchasing(barn);
  EXPECT_FALSE(areas.ActivatePurchasingPurchaseAreas().Contains("Barn"));
  EXPECT_EQ(LastOpened(), nullptr);
}

}  // namespace
}  // namespace Tidewell
