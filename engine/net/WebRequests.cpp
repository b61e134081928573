#include "engine/net/WebRequests.h"

#include <arpa/inet.h>
#include <curl/curl.h>
#include <ifaddrs.h>
#include <net/if.h>
#include <strings.h>

namespace Engine {

struct WebRequests::Request {
  ~Request() {
    if (Transfer) curl_easy_cleanup(Transfer);
    curl_slist_free_all(HeaderList);
  }

  int Number = 0;
  std::string Address;
  std::optional<std::string> PostBody;
  std::vector<std::string> Headers;
  curl_slist* HeaderList = nullptr;
  Answered Callback;
  WebResponse Response;
  float Timeout = 0;
  float Age = 0;
  bool IsDone = false;

  CURL* Transfer = nullptr;  // only over the real network
  size_t BytesLeft = 0;
  char Error[CURL_ERROR_SIZE] = {};
};

class WebRequests::Transfers {
 public:
  Transfers() {
    static const CURLcode ready = curl_global_init(CURL_GLOBAL_DEFAULT);
    if (ready == CURLE_OK) _all = curl_multi_init();
  }
  ~Transfers() { curl_multi_cleanup(_all); }

  bool Add(Request& request) { return _all && curl_multi_add_handle(_all, request.Transfer) == CURLM_OK; }
  void Remove(Request& request) { curl_multi_remove_handle(_all, request.Transfer); }

  void Update() {
    int running = 0;
    curl_multi_perform(_all, &running);
    int left = 0;
    while (CURLMsg* message = curl_multi_info_read(_all, &left)) {
      if (message->msg != CURLMSG_DONE) continue;
      char* request = nullptr;
      CURLcode result = message->data.result;
      curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &request);
      Finish(*reinterpret_cast<Request*>(request), result);
    }
  }

  static size_t TakeHeader(char* data, size_t one, size_t size, void* target) {
    Request& request = *static_cast<Request*>(target);
    if (size > request.BytesLeft) return 0;
    request.BytesLeft -= size;
    std::string_view line(data, size);
    if (line.starts_with("HTTP/")) request.Response.ClearHeaders();  // keep only the last redirect's headers
    size_t colon = line.find(':');
    if (colon == std::string_view::npos) return size;
    std::string_view value = line.substr(colon + 1);
    value.remove_prefix(std::min(value.find_first_not_of(" \t\r\n"), value.size()));
    value = value.substr(0, value.find_last_not_of(" \t\r\n") + 1);
    request.Response.AddHeader(line.substr(0, colon), value);
    return size;
  }

  static size_t TakeBody(char* data, size_t one, size_t size, void* target) {
    Request& request = *static_cast<Request*>(target);
    if (size > request.BytesLeft) return 0;
    request.BytesLeft -= size;
    request.Response.Body.append(data, size);
    return size;
  }

 private:
  static void Finish(Request& request, CURLcode result) {
    long status = 0;
    curl_easy_getinfo(request.Transfer, CURLINFO_RESPONSE_CODE, &status);
    request.Response.Status = static_cast<int>(status);
    request.IsDone = true;
    if (result == CURLE_OK) return;
    request.Response.Outcome = result == CURLE_OPERATION_TIMEDOUT ? WebOutcome::TimedOut
                               : status == 0                      ? WebOutcome::ConnectionError
                                                                  : WebOutcome::Incomplete;
    request.Response.Error = request.Error[0] ? request.Error : curl_easy_strerror(result);
  }

  CURLM* _all = nullptr;
};

WebRequests::WebRequests(Network network, std::function<double()> clock)
    : _network(network), _answerer(std::move(clock)) {}

WebRequests::~WebRequests() {
  for (auto& request : _waiting) {
    if (request->Transfer) _transfers->Remove(*request);
  }
}

int WebRequests::Get(const std::string& address, float timeoutSeconds, Answered answered) {
  return Start(std::make_unique<Request>(), address, timeoutSeconds, std::move(answered));
}

int WebRequests::Post(const std::string& address, std::vector<std::string> headers, std::string body,
                      float timeoutSeconds, Answered answered) {
  auto request = std::make_unique<Request>();
  request->Headers = std::move(headers);
  request->PostBody = std::move(body);
  return Start(std::move(request), address, timeoutSeconds, std::move(answered));
}

int WebRequests::Start(std::unique_ptr<Request> request, const std::string& address, float timeoutSeconds,
                       Answered answered) {
  const auto hasLineBreak = [](const std::string& header) { return header.find_first_of("\r\n") != header.npos; };
  request->Number = ++_lastNumber;
  request->Address = address;
  request->Callback = std::move(answered);
  request->Timeout = timeoutSeconds;

  if (strncasecmp(address.c_str(), "http://", 7) != 0 && strncasecmp(address.c_str(), "https://", 8) != 0) {
    request->Response.Outcome = WebOutcome::ConnectionError;
    request->Response.Error = "Not an http or https address: " + address;
    request->IsDone = true;
  } else if (std::ranges::any_of(request->Headers, hasLineBreak)) {
    request->Response.Outcome = WebOutcome::ConnectionError;
    request->Response.Error = "A header contains a line break";
    request->IsDone = true;
  } else if (_network == Network::Real) {
    StartTransfer(*request);
  }
  _waiting.push_back(std::move(request));
  return _lastNumber;
}

void WebRequests::Cancel(int number) {
  auto isIt = [number](const std::unique_ptr<Request>& request) { return request->Number == number; };
  std::erase_if(_through, isIt);
  auto found = std::find_if(_waiting.begin(), _waiting.end(), isIt);
  if (found == _waiting.end()) return;
  if ((*found)->Transfer) _transfers->Remove(**found);
  _waiting.erase(found);
}

void WebRequests::Update(float elapsedSeconds) {
  if (_transfers) _transfers->Update();

  for (auto& request : _waiting) {
    if (!IsThrough(*request, elapsedSeconds)) continue;
    if (request->Transfer) _transfers->Remove(*request);
    _through.push_back(std::move(request));
  }
  std::erase(_waiting, nullptr);

  // A callback may send or cancel requests.
  while (!_through.empty()) {
    std::unique_ptr<Request> request = std::move(_through.front());
    _through.pop_front();
    if (request->Callback) request->Callback(request->Response);
  }
}

void WebRequests::SetNetwork(Network network) { _network = network; }

bool WebRequests::IsNetworkPresent() const {
  if (_network != Network::Real) return _network == Network::Local;
  ifaddrs* addresses = nullptr;
  if (getifaddrs(&addresses) != 0) return true;  // unknown: let the request decide
  bool isPresent = false;
  for (ifaddrs* each = addresses; each; each = each->ifa_next) {
    if (!each->ifa_addr || !(each->ifa_flags & IFF_RUNNING) || (each->ifa_flags & IFF_LOOPBACK)) continue;
    int family = each->ifa_addr->sa_family;
    isPresent |= family == AF_INET;
    isPresent |=
        family == AF_INET6 && !IN6_IS_ADDR_LINKLOCAL(&reinterpret_cast<sockaddr_in6*>(each->ifa_addr)->sin6_addr);
  }
  freeifaddrs(addresses);
  return isPresent;
}

void WebRequests::StartTransfer(Request& request) {
  if (!_transfers) _transfers = std::make_unique<Transfers>();
  request.BytesLeft = _sizeLimit;
  CURL* transfer = request.Transfer = curl_easy_init();
  if (transfer) {
    curl_easy_setopt(transfer, CURLOPT_URL, request.Address.c_str());
    curl_easy_setopt(transfer, CURLOPT_PRIVATE, &request);
    curl_easy_setopt(transfer, CURLOPT_TIMEOUT_MS, std::max(1L, std::lround(request.Timeout * 1000.0)));
    curl_easy_setopt(transfer, CURLOPT_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(transfer, CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(transfer, CURLOPT_FOLLOWLOCATION, request.PostBody ? 0L : 1L);
    curl_easy_setopt(transfer, CURLOPT_MAXREDIRS, 10L);
    curl_easy_setopt(transfer, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(transfer, CURLOPT_QUICK_EXIT, 1L);  // don't block on a slow DNS lookup when cancelling
    curl_easy_setopt(transfer, CURLOPT_SUPPRESS_CONNECT_HEADERS, 1L);
    curl_easy_setopt(transfer, CURLOPT_ERRORBUFFER, request.Error);
    curl_easy_setopt(transfer, CURLOPT_HEADERFUNCTION, &Transfers::TakeHeader);
    curl_easy_setopt(transfer, CURLOPT_HEADERDATA, &request);
    curl_easy_setopt(transfer, CURLOPT_WRITEFUNCTION, &Transfers::TakeBody);
    curl_easy_setopt(transfer, CURLOPT_WRITEDATA, &request);
    for (const std::string& header : request.Headers)
      request.HeaderList = curl_slist_append(request.HeaderList, header.c_str());
    curl_easy_setopt(transfer, CURLOPT_HTTPHEADER, request.HeaderList);
    if (request.PostBody) {
      curl_easy_setopt(transfer, CURLOPT_POSTFIELDS, request.PostBody->data());
      curl_easy_setopt(transfer, CURLOPT_POSTFIELDSIZE, static_cast<long>(request.PostBody->size()));
      // A proxy from the environment would see the credentials of a plain http request.
      if (strncasecmp(request.Address.c_str(), "http://", 7) == 0) curl_easy_setopt(transfer, CURLOPT_PROXY, "");
    }
    if (_transfers->Add(request)) return;
    curl_easy_cleanup(std::exchange(request.Transfer, nullptr));
  }
  request.Response.Outcome = WebOutcome::ConnectionError;
  request.Response.Error = "The request couldn't be started";
  request.IsDone = true;
}

bool WebRequests::IsThrough(Request& request, float elapsedSeconds) {
  if (request.IsDone) return true;
  if (_network == Network::Off) {
    request.Response = WebResponse();
    request.Response.Outcome = WebOutcome::ConnectionError;
    request.Response.Error = "The network is off";
    return true;
  }
  if (request.Transfer) return false;

  request.Age += elapsedSeconds;
  if (request.Age < _answerer.Delay() && request.Age < request.Timeout) return false;
  if (_answerer.Delay() < request.Timeout) {
    request.Response = _answerer.Answer(request.Address);
  } else {
    request.Response.Outcome = WebOutcome::TimedOut;
    request.Response.Error = "No answer within " + std::to_string(request.Timeout) + " seconds";
  }
  return true;
}

}  // namespace Engine
