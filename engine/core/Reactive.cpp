#include "engine/core/Reactive.h"

#include <cxxabi.h>

#include <cstdlib>

#include "engine/core/Failure.h"
#include "engine/core/Time.h"

namespace Engine {

// Destructors call this, and a group ends its subscriptions one by one, so one failure must not reach the others.
void Subscription::Dispose() noexcept {
  auto end = std::exchange(_end, nullptr);
  if (end) Attempt("the end of a subscription", end);
}

namespace Detail {

void ReportListenerFailure(const std::type_info& listener) {
  ReportFailure([&] {
    char* const text = abi::__cxa_demangle(listener.name(), nullptr, nullptr, nullptr);
    std::string name = text ? text : listener.name();
    std::free(text);
    return "the subscriber " + name;
  });
}

namespace {

Task<> RunAfter(Ref<CancelState> state, double seconds, std::function<void()> action) {
  co_await Seconds(seconds, CancellationToken(state));
  action();
}

Task<> RunAtEndOfUpdate(Ref<CancelState> state, std::function<void()> action) {
  co_await EndOfUpdate(CancellationToken(state));
  action();
}

Subscription EndWith(Ref<CancelState> state) {
  return Subscription([state] { state->Cancel(); });
}

}  // namespace

Subscription After(double seconds, std::function<void()> action) {
  auto state = New<CancelState>();
  RunAfter(state, seconds, std::move(action)).Forget();
  return EndWith(state);
}

Subscription AtEndOfUpdate(std::function<void()> action) {
  auto state = New<CancelState>();
  RunAtEndOfUpdate(state, std::move(action)).Forget();
  return EndWith(state);
}

}  // namespace Detail
}  // namespace Engine
