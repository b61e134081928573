/*
 * Sends HTTP requests without blocking the frame and hands the results to callbacks. Get() and
 * Post() both go through Start(), which rejects bad input or starts a transfer, and queues the
 * request in `_waiting`. Update() asks IsThrough() about each one, moves the finished ones to
 * `_through`, and only then calls their callbacks. Over the real network, a worker thread drives
 * libcurl and fills a Transfer shared with the request, whose atomic `IsDone` hands the response
 * back to the main thread. The local server is asked on the main thread, once its simulated delay
 * has passed.
 */
#include "engine/net/WebRequests.h"

#include <atomic>
#include <map>
#include <mutex>
#include <thread>

#include <arpa/inet.h>
#include <curl/curl.h>
#include <ifaddrs.h>
#include <net/if.h>
#include <strings.h>

namespace Engine {

namespace {

// One request over the real network. From Transfers::Add() until `IsDone` is set, only the worker thread touches the
// members that are not atomic.
struct Transfer {
  // The handle goes first, because it refers to the header list and the error buffer until it is
  // cleaned up. It must have left the multi handle by then.
  ~Transfer() {
    curl_easy_cleanup(Handle);
    curl_slist_free_all(HeaderList);
  }

  CURL* Handle = curl_easy_init();
  curl_slist* HeaderList = nullptr;
  WebResponse Response;
  size_t BytesLeft = 0;
  char Error[CURL_ERROR_SIZE] = {};
  std::atomic<bool> IsDone = false;
  std::atomic<bool> IsCancelled = false;
};

// libcurl passes one header line at a time, status lines included. Returning a count other than
// `size` makes it abort the transfer with a write error. BytesLeft isn't refilled after a
// redirect, so the headers of earlier hops count too.
size_t TakeHeader(char* data, size_t one, size_t size, void* target) {
  Transfer& transfer = *static_cast<Transfer*>(target);
  if (size > transfer.BytesLeft) return 0;
  transfer.BytesLeft -= size;
  std::string_view line(data, size);
  if (line.starts_with("HTTP/")) transfer.Response.ClearHeaders();  // keep only the last redirect's headers
  size_t colon = line.find(':');
  if (colon == std::string_view::npos) return size;
  std::string_view value = line.substr(colon + 1);
  // "Age:  5 \r\n" gives "5". If the value is blank, min() turns npos into the whole length, and
  // below npos + 1 wraps to 0, so the result is empty.
  value.remove_prefix(std::min(value.find_first_not_of(" \t\r\n"), value.size()));
  value = value.substr(0, value.find_last_not_of(" \t\r\n") + 1);
  transfer.Response.AddHeader(line.substr(0, colon), value);
  return size;
}

size_t TakeBody(char* data, size_t one, size_t size, void* target) {
  Transfer& transfer = *static_cast<Transfer*>(target);
  if (size > transfer.BytesLeft) return 0;
  transfer.BytesLeft -= size;
  transfer.Response.Body.append(data, size);
  return size;
}

// A connection that drops after a 200 gives Incomplete; one that drops before any status gives
// ConnectionError. A time-out is reported as such in both cases.
void Finish(Transfer& transfer, CURLcode result) {
  long status = 0;
  curl_easy_getinfo(transfer.Handle, CURLINFO_RESPONSE_CODE, &status);
  transfer.Response.Status = static_cast<int>(status);
  if (result != CURLE_OK) {
    transfer.Response.Outcome = result == CURLE_OPERATION_TIMEDOUT ? WebOutcome::TimedOut
                                : status == 0                      ? WebOutcome::ConnectionError
                                                                   : WebOutcome::Incomplete;
    transfer.Response.Error = transfer.Error[0] ? transfer.Error : curl_easy_strerror(result);
  }
  // Must come last: the main thread may move Response away as soon as it sees this.
  transfer.IsDone = true;
}

}  // namespace

struct WebRequests::Request {
  int Number = 0;
  std::string Address;
  std::optional<std::string> PostBody;
  std::vector<std::string> Headers;
  Answered Callback;
  WebResponse Response;
  float Timeout = 0;
  float Age = 0;
  // Set if the request failed before it was sent. The end of a transfer shows in
  // RealTransfer->IsDone instead.
  bool IsDone = false;
  std::shared_ptr<Transfer> RealTransfer;  // only over the real network
};

// Runs the transfers on a worker thread: libcurl reads the system's certificates for every new TLS connection, which
// takes several frames' time.
class WebRequests::Transfers {
 public:
  Transfers() {
    // Runs once per process. If it fails, `_all` stays null, no thread starts, and Add() refuses
    // every transfer.
    static const CURLcode ready = curl_global_init(CURL_GLOBAL_DEFAULT);
    if (ready == CURLE_OK) _all = curl_multi_init();
    if (_all) _worker = std::thread([this] { Run(); });
  }
  ~Transfers() {
    if (!_all) return;
    // Set before the wakeup, or the worker could find it unset and go back to sleep. The join
    // precedes the cleanup because the worker still removes its handles from `_all` on its way
    // out.
    _isStopping = true;
    curl_multi_wakeup(_all);
    _worker.join();
    curl_multi_cleanup(_all);
  }

  bool Add(std::shared_ptr<Transfer> transfer) {
    if (!_all) return false;
    const std::lock_guard lock(_mutex);
    _added.push_back(std::move(transfer));
    curl_multi_wakeup(_all);
    return true;
  }
  void Cancel(Transfer& transfer) {
    transfer.IsCancelled = true;
    curl_multi_wakeup(_all);
  }

 private:
  void Run() {
    constexpr int LongestSleepMilliseconds = 60'000;  // libcurl shortens it to its next time-out
    while (!_isStopping) {
      // Comes before the removal, so that a transfer cancelled while still in `_added` is taken
      // out again before curl_multi_perform() can send anything.
      StartAdded();
      RemoveIf([](const Transfer& transfer) { return transfer.IsCancelled.load(); });
      int count = 0;
      curl_multi_perform(_all, &count);
      // Complete() gets copies of the handle and result, since removing the handle invalidates the
      // message.
      while (const CURLMsg* message = curl_multi_info_read(_all, &count))
        if (message->msg == CURLMSG_DONE) Complete(message->easy_handle, message->data.result);
      // A wakeup sent before this call makes it return at once, so an Add() or Cancel() during the
      // steps above isn't left waiting.
      curl_multi_poll(_all, nullptr, 0, LongestSleepMilliseconds, nullptr);
    }
    RemoveIf([](const Transfer&) { return true; });
  }

  void StartAdded() {
    // Holds the lock only for the swap, so that Add() on the main thread never waits for libcurl
    // to take the handles.
    std::unique_lock lock(_mutex);
    const auto added = std::exchange(_added, {});
    lock.unlock();
    for (const auto& transfer : added) {
      if (curl_multi_add_handle(_all, transfer->Handle) == CURLM_OK)
        _running.emplace(transfer->Handle, transfer);
      else
        Finish(*transfer, CURLE_FAILED_INIT);
    }
  }

  void Complete(CURL* handle, CURLcode result) {
    curl_multi_remove_handle(_all, handle);
    // The extracted node keeps the worker's reference until Finish() has returned, even if the
    // main thread drops its own meanwhile.
    Finish(*_running.extract(handle).mapped(), result);
  }

  // Doesn't call Finish(), so IsDone stays false. The handle leaves `_all` before the entry is
  // erased, because erasing may destroy the Transfer and with it the handle.
  void RemoveIf(bool (*isToRemove)(const Transfer&)) {
    std::erase_if(_running, [&](const auto& entry) {
      if (!isToRemove(*entry.second)) return false;
      curl_multi_remove_handle(_all, entry.first);
      return true;
    });
  }

  CURLM* _all = nullptr;
  std::mutex _mutex;
  std::vector<std::shared_ptr<Transfer>> _added;        // guarded by _mutex
  std::map<CURL*, std::shared_ptr<Transfer>> _running;  // worker thread only
  std::atomic<bool> _isStopping = false;
  std::thread _worker;
};

WebRequests::WebRequests(Network network, std::function<double()> clock)
    : _network(network), _localServer(std::move(clock)) {}

// Defined here because Request and Transfers are incomplete types in the header. Destroying
// `_transfers` stops and joins the worker.
WebRequests::~WebRequests() = default;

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
  // Rejected requests are queued as well, so the caller has the number before the callback comes.
  _waiting.push_back(std::move(request));
  return _lastNumber;
}

void WebRequests::Cancel(int number) {
  auto isIt = [number](const std::unique_ptr<Request>& request) { return request->Number == number; };
  // A callback may cancel a request that the same Update() has already moved here.
  std::erase_if(_through, isIt);
  auto found = std::find_if(_waiting.begin(), _waiting.end(), isIt);
  if (found == _waiting.end()) return;
  if ((*found)->RealTransfer) _transfers->Cancel(*(*found)->RealTransfer);
  _waiting.erase(found);
}

void WebRequests::Update(float elapsedSeconds) {
  // No callback runs in this loop: a new request would grow `_waiting` during the iteration, and
  // Cancel() would meet the null pointers left by the moves.
  for (auto& request : _waiting) {
    if (!IsThrough(*request, elapsedSeconds)) continue;
    _through.push_back(std::move(request));
  }
  std::erase(_waiting, nullptr);

  // A callback may send or cancel requests.
  while (!_through.empty()) {
    // Taken out before the call, so that the callback can't destroy its own request through
    // Cancel(). Requests it sends wait for the next Update().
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
    // Any IPv4 address counts, but an IPv6 one only if it isn't link-local, since an interface
    // gives itself such an address without a router.
    isPresent |= family == AF_INET;
    isPresent |=
        family == AF_INET6 && !IN6_IS_ADDR_LINKLOCAL(&reinterpret_cast<sockaddr_in6*>(each->ifa_addr)->sin6_addr);
  }
  freeifaddrs(addresses);
  return isPresent;
}

void WebRequests::StartTransfer(Request& request) {
  // Created on first use, so no thread runs while only the local server is used.
  if (!_transfers) _transfers = std::make_unique<Transfers>();
  const auto transfer = std::make_shared<Transfer>();
  transfer->BytesLeft = _sizeLimit;
  if (CURL* handle = transfer->Handle) {
    curl_easy_setopt(handle, CURLOPT_URL, request.Address.c_str());
    // At least 1, because libcurl takes 0 as no time-out: 0.25 s gives 250, and 0.0004 s would
    // round to 0.
    curl_easy_setopt(handle, CURLOPT_TIMEOUT_MS, std::max(1L, std::lround(request.Timeout * 1000.0)));
    curl_easy_setopt(handle, CURLOPT_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(handle, CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(handle, CURLOPT_FOLLOWLOCATION, request.PostBody ? 0L : 1L);
    curl_easy_setopt(handle, CURLOPT_MAXREDIRS, 10L);
    // Keeps libcurl from using signals for time-outs, which isn't possible safely with several
    // threads.
    curl_easy_setopt(handle, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(handle, CURLOPT_QUICK_EXIT, 1L);  // don't block on a slow DNS lookup when cancelling
    curl_easy_setopt(handle, CURLOPT_SUPPRESS_CONNECT_HEADERS, 1L);
    curl_easy_setopt(handle, CURLOPT_ERRORBUFFER, transfer->Error);
    curl_easy_setopt(handle, CURLOPT_HEADERFUNCTION, &TakeHeader);
    curl_easy_setopt(handle, CURLOPT_HEADERDATA, transfer.get());
    curl_easy_setopt(handle, CURLOPT_WRITEFUNCTION, &TakeBody);
    curl_easy_setopt(handle, CURLOPT_WRITEDATA, transfer.get());
    // libcurl doesn't copy the list, so the Transfer owns it for as long as the handle exists.
    for (const std::string& header : request.Headers)
      transfer->HeaderList = curl_slist_append(transfer->HeaderList, header.c_str());
    curl_easy_setopt(handle, CURLOPT_HTTPHEADER, transfer->HeaderList);
    if (request.PostBody) {
      // The size must be set before the body is copied; otherwise libcurl would measure it as a C
      // string and stop at a zero byte.
      curl_easy_setopt(handle, CURLOPT_POSTFIELDSIZE, static_cast<long>(request.PostBody->size()));
      curl_easy_setopt(handle, CURLOPT_COPYPOSTFIELDS, request.PostBody->data());
      // A proxy from the environment would see the credentials of a plain http request.
      if (strncasecmp(request.Address.c_str(), "http://", 7) == 0) curl_easy_setopt(handle, CURLOPT_PROXY, "");
    }
    if (_transfers->Add(transfer)) {
      request.RealTransfer = transfer;
      return;
    }
  }
  // Reached if there is no handle or the worker couldn't be set up. The failure is reported by the
  // next Update().
  request.Response.Outcome = WebOutcome::ConnectionError;
  request.Response.Error = "The request couldn't be started";
  request.IsDone = true;
}

bool WebRequests::IsThrough(Request& request, float elapsedSeconds) {
  if (request.IsDone) return true;
  // Checked before Network::Off, so a response that has already arrived is still delivered.
  if (request.RealTransfer && request.RealTransfer->IsDone) {
    request.Response = std::move(request.RealTransfer->Response);
    return true;
  }
  if (_network == Network::Off) {
    if (request.RealTransfer) _transfers->Cancel(*request.RealTransfer);
    request.Response.Outcome = WebOutcome::ConnectionError;
    request.Response.Error = "The network is off";
    return true;
  }
  // libcurl keeps the time-out of a real transfer; Age counts only for the local server.
  if (request.RealTransfer) return false;

  request.Age += elapsedSeconds;
  // Waits for the shorter of the two. With a delay of 2 and a time-out of 5 the answer comes at 2;
  // with 5 and 2 the request times out at 2. If they are equal, it times out.
  if (request.Age < _localServer.Delay() && request.Age < request.Timeout) return false;
  if (_localServer.Delay() < request.Timeout) {
    request.Response = _localServer.Answer(request.Address);
  } else {
    request.Response.Outcome = WebOutcome::TimedOut;
    request.Response.Error = "No answer within " + std::to_string(request.Timeout) + " seconds";
  }
  return true;
}

}  // namespace Engine
