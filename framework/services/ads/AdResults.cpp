/*
 * Builds the results of loading and showing advertisements. Each factory pairs a state with an
 * error text that is fixed, formatted from the time-out or taken over from the caller, and ToText
 * joins the two for the log.
 */
#include "framework/services/ads/AdResults.h"

namespace Zolt::Core {
namespace {
constexpr const char* TimeoutFormat = "Ad wasn't loaded during {0} seconds";
constexpr const char* CanceledText = "Operation was canceled";
// A cancelled load reads "Canceled; Error=Operation was canceled;".
constexpr const char* ResultFormat = "{0}; Error={1};";
}  // namespace

AdLoadResult AdLoadResult::Timeout(float timeout) { return {AdLoadState::Timeout, Format(TimeoutFormat, timeout)}; }
AdLoadResult AdLoadResult::Canceled() { return {AdLoadState::Canceled, CanceledText}; }
AdLoadResult AdLoadResult::MediatorError(std::string mediatorMessage) {
  return {AdLoadState::MediatorError, std::move(mediatorMessage)};
}
AdLoadResult AdLoadResult::Unexpected(std::string message) { return {AdLoadState::Unexpected, std::move(message)}; }
std::string AdLoadResult::ToText() const { return Format(ResultFormat, State, Error); }

// The show factories here stand for failures and set Displayed to false. Showed, Closed and
// NoInternet have no factory, so such results are filled in directly.
AdShowResult AdShowResult::NotReady() { return {AdShowState::NotReady, false, "Ads mediator is not ready yet"}; }
AdShowResult AdShowResult::AlreadyShowing() {
  return {AdShowState::AlreadyShowing, false, "There is another show operation"};
}
AdShowResult AdShowResult::MediatorError(std::string mediatorMessage) {
  return {AdShowState::MediatorError, false, std::move(mediatorMessage)};
}
AdShowResult AdShowResult::Timeout(float timeout) {
  return {AdShowState::Timeout, false, Format(TimeoutFormat, timeout)};
}
AdShowResult AdShowResult::Canceled() { return {AdShowState::Canceled, false, CanceledText}; }
AdShowResult AdShowResult::Unexpected(std::string message) {
  return {AdShowState::Unexpected, false, std::move(message)};
}
// Displayed is not part of this text; AdsService logs it separately.
std::string AdShowResult::ToText() const { return Format(ResultFormat, State, Error); }

}  // namespace Zolt::Core
