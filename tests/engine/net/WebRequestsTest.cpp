#include "engine/net/WebRequests.h"
#include "tests/engine/net/LoopbackServer.h"

#include <chrono>

namespace Engine {
namespace {

using testing::HasSubstr;

class WebRequestsTest : public testing::Test {
 protected:
  WebRequestsTest() { setenv("no_proxy", "*", 1); }

  WebResponse Ask(const std::string& address, float timeout = 600) {
    std::optional<WebResponse> answer;
    requests.Get(address, timeout, [&](const WebResponse& response) { answer = response; });
    EXPECT_FALSE(answer) << "answers come with Update()";
    frames = 0;
    for (; !answer; frames++) {  // the request's own time-out ends this
      requests.Update(0.001f);
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    return *answer;
  }

  double clock = 1'700'000'000.75;
  WebRequests requests{Network::Real, [this] { return clock; }};
  int frames = 0;
};

TEST_F(WebRequestsTest, EachKindOfResponseGivesItsOutcomeAndStatus) {
  LoopbackServer server({
      {"/fine", "HTTP/1.1 200 OK\r\nDATE:  Tue, 14 Nov 2023 22:13:20 GMT \r\nX: 1\r\nx: 2\r\n\r\nhello"},
      {"/missing", "HTTP/1.1 404 Not Found\r\nDate: today\r\n\r\n"},
      {"/moved", "HTTP/1.1 302 Found\r\nOld: yes\r\nLocation: /fine\r\n\r\n"},
      {"/out", "HTTP/1.1 302 Found\r\nLocation: file:///etc/passwd\r\n\r\n"},
      {"/round", "HTTP/1.1 302 Found\r\nLocation: /round\r\n\r\n"},
      {"/large", "HTTP/1.1 200 OK\r\n\r\n" + std::string(3000, 'x')},
      {"/broken", "HTTP/1.1 200 OK\r\nContent-Length: 100\r\n\r\nonly this"},
      {"/mute", ""},
  });
  requests.SetSizeLimit(2000);

  WebResponse fine = Ask(server.Address("/fine"));
  EXPECT_EQ(fine.Outcome, WebOutcome::Answered);
  EXPECT_EQ(fine.Status, 200);
  EXPECT_EQ(fine.Body, "hello");
  EXPECT_EQ(fine.Header("Date"), "Tue, 14 Nov 2023 22:13:20 GMT");
  EXPECT_EQ(fine.Header("x"), "1, 2");

  struct Case {
    const char* path;
    WebOutcome outcome;
    int status;
  };
  for (auto [path, outcome, status] : {Case{"/missing", WebOutcome::Answered, 404},
                                       {"/moved", WebOutcome::Answered, 200},
                                       {"/out", WebOutcome::Incomplete, 302},
                                       {"/round", WebOutcome::Incomplete, 302},
                                       {"/large", WebOutcome::Incomplete, 200},
                                       {"/broken", WebOutcome::Incomplete, 200},
                                       {"/mute", WebOutcome::ConnectionError, 0}}) {
    WebResponse response = Ask(server.Address(path));
    EXPECT_EQ(response.Outcome, outcome) << path << ": " << response.Error;
    EXPECT_EQ(response.Status, status) << path;
    EXPECT_EQ(response.Header("old"), "") << path;
    EXPECT_LE(response.Body.size(), 2000u);
  }
  EXPECT_EQ(Ask("file:///etc/passwd").Outcome, WebOutcome::ConnectionError);
  EXPECT_EQ(Ask("http://").Outcome, WebOutcome::ConnectionError);
}

TEST_F(WebRequestsTest, SilentServerTimesOutWithoutBlockingUpdate) {
  LoopbackServer server({});
  bool isAnswered = false;
  const int pending = requests.Get(server.Address("/silent"), 3600, [&](const WebResponse&) { isAnswered = true; });
  EXPECT_EQ(Ask(server.Address("/silent"), 0.05f).Outcome, WebOutcome::TimedOut);
  EXPECT_FALSE(isAnswered) << "Update returned while this request was pending";
  requests.Cancel(pending);
}

// Connecting, and above all setting up TLS, must not take the frame's time.
TEST_F(WebRequestsTest, RealTransferProceedsWithoutUpdate) {
  LoopbackServer server({});
  requests.Post(server.Address("/event"), {}, "body", 600, {});
  const auto limit = std::chrono::steady_clock::now() + std::chrono::minutes(1);  // reached only by a failing test
  while (server.Requests().empty() && std::chrono::steady_clock::now() < limit)
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
  EXPECT_THAT(server.Requests(), testing::ElementsAre(testing::EndsWith("body")));
}

TEST_F(WebRequestsTest, ClosedPortGivesAConnectionError) {
  std::string address = LoopbackServer({}).Address("/");  // closed by the time of the request
  EXPECT_EQ(Ask(address).Outcome, WebOutcome::ConnectionError);
}

TEST_F(WebRequestsTest, SwitchingTheNetworkOffFailsPendingRequests) {
  LoopbackServer server({});
  std::vector<WebOutcome> outcomes;
  auto note = [&](const WebResponse& response) { outcomes.push_back(response.Outcome); };
  requests.Get(server.Address("/silent"), 60, note);
  requests.Update(0);
  EXPECT_TRUE(outcomes.empty());
  requests.SetNetwork(Network::Off);
  EXPECT_FALSE(requests.IsNetworkPresent());
  requests.Get(server.Address("/silent"), 60, note);
  requests.Update(0);
  EXPECT_THAT(outcomes, testing::ElementsAre(WebOutcome::ConnectionError, WebOutcome::ConnectionError));
}

TEST_F(WebRequestsTest, LocalNetworkAnswersWithTheClocksDate) {
  requests.SetNetwork(Network::Local);
  WebResponse response = Ask("http://example.org/");
  EXPECT_EQ(frames, 1);
  EXPECT_EQ(response.Header("date"), "Tue, 14 Nov 2023 22:13:20 GMT");
  clock += 3600 * 24 * 107;
  EXPECT_EQ(Ask("http://example.org/").Header("date"), "Thu, 29 Feb 2024 22:13:20 GMT");

  requests.GetLocalServer().SetResponseKind(LocalServer::ResponseKind::Malformed);
  EXPECT_EQ(Ask("http://example.org/").Outcome, WebOutcome::Answered);
  requests.GetLocalServer().SetResponseKind(LocalServer::ResponseKind::Failing);
  EXPECT_EQ(Ask("http://example.org/").Outcome, WebOutcome::ConnectionError);
}

TEST_F(WebRequestsTest, LocalDelaysAndTimeoutsFollowGameTime) {
  requests.SetNetwork(Network::Local);
  requests.GetLocalServer().SetDelay(3);
  std::string events;
  requests.Get("http://a", 60, [&](const WebResponse& response) {
    events += response.Outcome == WebOutcome::Answered ? "answered " : "? ";
  });
  requests.Get("http://b", 2, [&](const WebResponse& response) {
    events += response.Outcome == WebOutcome::TimedOut ? "timed-out " : "? ";
  });
  for (int second = 1; second <= 4; second++) {
    requests.Update(1);
    events += std::to_string(second) + " ";
  }
  EXPECT_EQ(events, "1 timed-out 2 answered 3 4 ");
}

TEST_F(WebRequestsTest, CallbacksMaySendAndCancel) {
  requests.SetNetwork(Network::Local);
  std::string events;
  int second = 0;
  requests.Get("http://a", 1, [&](const WebResponse&) {
    events += "a";
    requests.Cancel(second);
    requests.Get("http://c", 1, [&](const WebResponse&) { events += "c"; });
  });
  second = requests.Get("http://b", 1, [&](const WebResponse&) { events += "b"; });
  requests.Update(0);
  EXPECT_EQ(events, "a");
  requests.Update(0);
  EXPECT_EQ(events, "ac");
}

}  // namespace
}  // namespace Engine
