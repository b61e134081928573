/*
 * Checks that ProfileServerDataModel carries progress from the sections of one device to those of
 * another. Each Device has a program container of its own, so two of them share no sections. Send
 * gathers the sections into the model and writes it as JSON, and ParseInfoAfterReceive puts a
 * received text back into the sections. The last test adds ServerProfileHelper, which passes on a
 * text that arrives from the server and then signals ProfileUpdated.
 */
#include "engine/data/JsonText.h"
#include "framework/core/server/ServerProfileHelper.h"
#include "game/app/installers/ServerInstaller.h"
#include "game/app/server/ProfileServerDataModel.h"
#include "game/foundation/saves/CurrencyProfile.h"
#include "game/mall/saves/CurrentShopProgressProfile.h"
#include "game/tutorials/StepsCompletedProfile.h"
#include "tests/framework/TestApplication.h"

namespace Tidewell {
namespace {

using testing::ElementsAre;

// The profile sections of one device.
struct Device {
  Device() {
    program->Bind<CommonProfile>();
    program->Bind<StockProfile>();
    program->Bind<InappShopProfile>();
    program->Bind<CurrencyProfile>();
    program->Bind<ActivitiesProfile>();
    program->Bind<StepsCompletedProfile>();
    program->Bind<MetaMapProgressProfile>();
    program->Bind<CurrentShopProgressProfile>();
    New<ServerInstaller>()->InstallBindings(*program);
    program->Run();
  }
  ~Device() { program->Close(); }
  template <class T>
  T& Get() {
    return program->Get<T>();
  }
  std::string Send() {
    auto& model = Get<ProfileServerDataModel>();
    // Brings the model up to the sections' present state, so it has to come before the writing.
    model.PrepareInfoForSend();
    return WriteJson(model, JsonMode::Fill);
  }
  Ref<Container> program = New<Container>("program");
};

class ProfileServerDataModelTests : public TestApplication {};

TEST_F(ProfileServerDataModelTests, SentProgressIsRestoredOnAnotherDevice) {
  Device first, second;
  auto& stock = first.Get<StockProfile>();
  stock.StockLevelProgress.CurrentLevelIndex = 3;
  stock.StaffProgress.SpeedProgress = 2;
  stock.BuiltHrRooms.Add("room");
  stock.StockOrdersProgress["gate"].emplace_back("milk", 5).CurrentValue = 4;
  stock.OrderCompleteDate["gate"] = Noon;
  stock.TableManagersLevelProgress.Set(BaseCardType::StockIkeaTableTools, std::make_shared<Property<int>>(6));
  first.Get<InappShopProfile>().DailyAdLootBoxOpenedCount = 3;
  first.Get<InappShopProfile>().FreeLootBoxLastOpenTime = Noon;
  first.Get<InappShopProfile>().PiggyBankProfileData.ActivatedDate = Noon;
  first.Get<CurrencyProfile>().CurrentGoldValue = 70;
  first.Get<CurrencyProfile>().RewardsProgress["video"] = 2;
  first.Get<ActivitiesProfile>().BrokeObjectData.ObjectIndex = 1;
  first.Get<StepsCompletedProfile>().SaveIdAndCompletedStepsLocale["farm"] = 4;
  first.Get<MetaMapProgressProfile>().HexMapState.TotalHexesBoughtCount = 8;
  first.Get<MetaMapProgressProfile>().GetStockHexProfileData(1).CurrentRangeIndex = 9;
  first.Get<CurrentShopProgressProfile>().CurrentShopStaffProgress.Add("cashier");
  // Present only on the receiver, so it must be gone afterwards: a received list replaces the old
  // one instead of being added to it.
  second.Get<StockProfile>().BuiltHrRooms.Add("another");

  const std::string sent = first.Send();
  second.Get<ProfileServerDataModel>().ParseInfoAfterReceive(sent);
  // Sending from the second device gathers its sections anew, so equal texts cover each field the
  // model writes. It is an ASSERT because the lines below reach into entries that exist only if
  // the transfer worked.
  ASSERT_EQ(second.Send(), sent);
  auto& arrived = second.Get<StockProfile>();
  EXPECT_THAT(arrived.BuiltHrRooms.Items(), ElementsAre("room"));
  EXPECT_EQ(arrived.StockOrdersProgress["gate"].at(0).CurrentValue, 4);
  EXPECT_EQ(**arrived.TableManagersLevelProgress.Find(BaseCardType::StockIkeaTableTools), 6);
  EXPECT_EQ(second.Get<InappShopProfile>().DailyAdLootBoxOpenedCount, 3);
  EXPECT_EQ(second.Get<InappShopProfile>().FreeLootBoxLastOpenTime.Get(), Noon);
  EXPECT_TRUE(second.Get<InappShopProfile>().FreeCrystalsLastCollectTime.Get().IsNever());
  EXPECT_EQ(second.Get<StepsCompletedProfile>().SaveIdAndCompletedStepsLocale["farm"], 4);
  EXPECT_EQ(second.Get<MetaMapProgressProfile>().GetStockHexProfileData(1).CurrentRangeIndex, 9);
}

TEST_F(ProfileServerDataModelTests, FieldsMissingFromAMessageKeepTheirValues) {
  Device device;
  // Fills the model before the changes below. A parse that also wrote back what the model already
  // held would lose the video entry and the order.
  device.Send();
  auto& stock = device.Get<StockProfile>();
  device.Get<CurrencyProfile>().RewardsProgress["video"] = 2;
  // The address of this element is compared below, which shows that the list was left alone and
  // not rebuilt with equal contents.
  OrderProgressModel& order = stock.StockOrdersProgress["gate"].emplace_back("milk", 5);
  device.Get<ProfileServerDataModel>().ParseInfoAfterReceive(R"({"CurrentGoldValue": 12})");
  EXPECT_EQ(device.Get<CurrencyProfile>().CurrentGoldValue, 12);
  EXPECT_EQ(device.Get<CurrencyProfile>().RewardsProgress["video"], 2);
  EXPECT_EQ(&stock.StockOrdersProgress["gate"].at(0), &order) << "others refer to it";
}

TEST_F(ProfileServerDataModelTests, TextFromTheServerIsInTheSectionsBeforeProfileUpdatedIsSent) {
  Device device;
  device.program->Bind<ServerService>();
  device.program->Bind<ServerProfileHelper>();
  // Device's constructor has already called Run once; this call covers the two services bound
  // since.
  device.program->Run();
  auto& helper = device.Get<ServerProfileHelper>();
  const auto& fromServer = device.Get<ServerService>().ProfileUpdatedFromServer();
  std::vector<int> balances;
  // The balance is read inside the handler, so 12 proves that the section was filled before the
  // signal.
  const Subscription updates =
      helper.ProfileUpdated().Subscribe([&] { balances.push_back(device.Get<CurrencyProfile>().CurrentGoldValue); });

  fromServer.Send(R"({"CurrentGoldValue": 12})");
  // From here on the helper no longer signals updates, so 99 must not reach the list.
  helper.Dispose();
  fromServer.Send(R"({"CurrentGoldValue": 99})");

  EXPECT_THAT(balances, ElementsAre(12));
}

}  // namespace
}  // namespace Tidewell
