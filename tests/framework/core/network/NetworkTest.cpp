/*
 * Runs the network service against the application's local server and measures, in simulated
 * seconds, when it notices a change. The fixture gives the server a clock of its own, so that a
 * wrong device clock can be told from the right time. A test starts the service, switches how the
 * server answers or whether the network exists, and advances until the expected state appears. The
 * expected times are sums of the check interval, the recheck delay and the request timeout.
 */
#include "framework/core/network/NetworkService.h"
#include "tests/framework/TestApplication.h"

namespace Zolt::Core {
namespace {

class NetworkTests : public TestApplication {
 protected:
  NetworkTests() {
    // The server's clock ignores clockShift.
    GetLocalServer() =
        LocalServer([this] { return (Noon + TimeSpan::FromSeconds(Time::UnscaledNow())).ToUnixSeconds(); });
    container->Bind<CommonConfig>();
    container->Bind<NetworkService>();
    service = &container->Get<NetworkService>();
  }
  ~NetworkTests() override { container->Close(); }

  LocalServer& GetLocalServer() { return application.GetWeb().GetLocalServer(); }
  void Start() { service->Load().Forget(); }
  // Advances until the state is reached and returns the elapsed seconds.
  double SecondsUntil(NetworkState state) {
    // Gives up after 300 seconds, so a state that never comes fails the caller's comparison
    // instead of hanging the test.
    const double start = Time::Real();
    while (service->Reachability().Get() != state && Time::Real() < start + 300) Advance(Frame);
    return Time::Real() - start;
  }

  Ref<Container> container = New<Container>();
  NetworkService* service = nullptr;
};

TEST_F(NetworkTests, InternetTimeFollowsTheServerAndIgnoresMalformedDates) {
  clockShift = 7200;
  Start();
  EXPECT_TRUE(IsReady(service->State())) << "nobody waits for the first answer";
  // Before the first answer internet time is simply the device's time, here two hours ahead.
  EXPECT_EQ(InternetTime::UtcNow(), Time::UtcNow());
  EXPECT_FALSE(InternetTime::IsTimeSync());

  const auto secondsFromRight = [this] {
    // The distance from the true time, which is Noon plus the time elapsed in the test.
    return std::abs((InternetTime::UtcNow() - Noon).TotalSeconds() - Time::UnscaledNow());
  };
  Advance(1);
  EXPECT_TRUE(InternetTime::IsTimeSync());
  EXPECT_LE(secondsFromRight(), 1);

  GetLocalServer().SetResponseKind(LocalServer::ResponseKind::Malformed);
  Advance(15);
  // A malformed answer still proves that the network works, and the earlier correction stays in
  // use.
  EXPECT_TRUE(service->IsNetworkReachable());
  EXPECT_LE(secondsFromRight(), 1);

  // The device clock jumps from two hours ahead to a day behind. The 15 seconds cover the next
  // check, which has to correct the time again.
  clockShift = -86400;
  GetLocalServer().SetResponseKind(LocalServer::ResponseKind::Normal);
  Advance(15);
  EXPECT_LE(secondsFromRight(), 1);
}

TEST_F(NetworkTests, ReachabilityFollowsTheNetworkWithinOneCheckInterval) {
  Start();
  EXPECT_LT(SecondsUntil(NetworkState::Reachable), 0.1);

  GetLocalServer().SetResponseKind(LocalServer::ResponseKind::Failing);
  // Up to 10 seconds pass until the next check, and its failure must be confirmed by another one 3
  // seconds later. Recovery needs a single good answer, hence 10 alone.
  EXPECT_NEAR(SecondsUntil(NetworkState::NotReachable), 10 + 3, 0.2);
  GetLocalServer().SetResponseKind(LocalServer::ResponseKind::Normal);
  EXPECT_NEAR(SecondsUntil(NetworkState::Reachable), 10, 0.2);

  service->ForceDisabled = true;
  EXPECT_NEAR(SecondsUntil(NetworkState::NotReachable), 10, 0.2);
  service->ForceDisabled = false;
  EXPECT_NEAR(SecondsUntil(NetworkState::Reachable), 10, 0.2);

  application.GetWeb().SetNetwork(Network::Off);
  EXPECT_NEAR(SecondsUntil(NetworkState::NotReachable), 10, 0.2) << "without any connection nothing is sent";
}

TEST_F(NetworkTests, AServerThatNeverAnswersIsNotReachable) {
  GetLocalServer().SetDelay(1000);
  Start();
  // Two requests time out after 60 seconds each, with the 3-second recheck delay between them: 123
  // in all.
  EXPECT_NEAR(SecondsUntil(NetworkState::NotReachable), 60 + 3 + 60, 0.5);
}

TEST_F(NetworkTests, ChecksAtMostOnceASecond) {
  container->Get<CommonConfig>().InternetReachabilityCheckDelaySec = 0;
  Start();
  Advance(0.5);
  GetLocalServer().SetResponseKind(LocalServer::ResponseKind::Failing);
  container->Get<CommonConfig>().RecheckReachabilitySec = 0;
  // The second check comes a second after the first, about 0.5 seconds from here. Its recheck
  // follows at once, since that delay is 0.
  EXPECT_NEAR(SecondsUntil(NetworkState::NotReachable), 0.55, 0.1);
}

TEST_F(NetworkTests, ThrowingSubscriberDoesNotEndTheChecks) {
  Start();
  Advance(1);
  auto subscription = service->Reachability().SubscribeToChanges([](NetworkState state) {
    if (state == NetworkState::NotReachable) throw std::runtime_error("a listener's own trouble");
  });
  service->ForceDisabled = true;
  // Long enough for the check at about 10 seconds to report NotReachable and make the listener
  // throw.
  Advance(15);
  service->ForceDisabled = false;
  // About 16 seconds have passed and the next check is due near 20, so recovery takes less than a
  // full interval if the checks go on.
  EXPECT_LT(SecondsUntil(NetworkState::Reachable), 10);
  EXPECT_THAT(problems, testing::ElementsAre(testing::HasSubstr("a listener's own trouble")));
}

}  // namespace
}  // namespace Zolt::Core
